/** Screen readers on phones go on beside what has gone by themselves. */
export const useKeptFocus = () => {};
