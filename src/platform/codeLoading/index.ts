/** On phones all code lies on the device. */
export const loadCode = <Code>(load: () => Promise<Code>): Promise<Code> => load();

/** Gets code that isn't needed yet, once there is nothing else to do. */
export const loadCodeAhead = (_load: () => Promise<unknown>): void => {};
