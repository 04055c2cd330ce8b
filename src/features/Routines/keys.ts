/** Names a section, group or question inside the state; ids that are absent are left out. */
export const setKeyWithIds = (...ids: (string | number | null | undefined)[]) =>
  ids.filter(Boolean).join('_');
