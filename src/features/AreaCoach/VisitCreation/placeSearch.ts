const PLAIN = /^[A-Za-z0-9 ]*$/;

/** Whether the back end looks for a country or franchisee by this text. */
export const doesContainCharNumSpaceOnly = (text: string) => !text.trim() || PLAIN.test(text);
