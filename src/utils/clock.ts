let clock = () => Date.now();

/** The time, in milliseconds since 1970. Read it here, not from the system, so that tests can set it. */
export const now = () => clock();

/** Gives the app another clock; without an argument the system's own comes back. */
export function setClock(next: () => number = () => Date.now()) {
  clock = next;
}
