/**
 * Names the two groups of courses, as values and as a type.
 */
export const ETrainingsSections = { IN_PROGRESS: 'IN_PROGRESS', COMPLETED: 'COMPLETED' } as const;
export type ETrainingsSections = (typeof ETrainingsSections)[keyof typeof ETrainingsSections];
