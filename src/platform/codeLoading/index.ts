/** On phones all code lies on the device. */
export const loadCode = <Code>(load: () => Promise<Code>): Promise<Code> => load();

/** Gets code that isn't needed yet, once the start is over. */
export const loadCodeAhead = (_load: () => Promise<unknown>): void => {};

/** The start is over: whoever calls this has let the user in, or shown the login. */
export const loadPutOffCode = (): void => {};

/** Whether the last start let somebody in: most likely this one will, too. */
export const isUserLikely = (): boolean => false;

export const setUserLikely = (_isLikely: boolean): void => {};
