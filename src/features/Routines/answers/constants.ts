/** What one change of an item carries. */
export const EChecklistItemPropertyContentTypes = { PHOTO: 'PHOTO', VALUE: 'VALUE' } as const;
export type EChecklistItemPropertyContentTypes =
  (typeof EChecklistItemPropertyContentTypes)[keyof typeof EChecklistItemPropertyContentTypes];
