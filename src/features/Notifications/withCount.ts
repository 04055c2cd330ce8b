const LARGEST = 9;

/** A label with the number of what is unread, if anything is. */
export const withCount = (label: string, count: number) =>
  count > 0 ? `${label} (${count > LARGEST ? `${LARGEST}+` : count})` : label;
