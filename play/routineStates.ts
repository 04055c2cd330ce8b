/*
 * Supplies checklist data and states for tests that need no store. Questions are built from
 * defaults, put together into one routine, and actions are folded over a state by the real
 * reducer. The result can then be wrapped in the shape that selectors read.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { TItemChange } from '@/features/Routines/answers/types';
import type { TChecklist, TChecklistItem } from '@/features/Routines/questions/types';
import { checklistsInitialState, checklistsReducer } from '@/features/Routines/reducer';

export const item = (id: number, fields: Partial<TChecklistItem> = {}): TChecklistItem => ({
  id,
  name: `Question ${id}`,
  type: { name: 'YESNO' },
  value: null,
  ...fields,
});
/**
 * A dependency given in the fields replaces the default one whole; the two aren't merged.
 */
export const followUp = (id: number, parentItemId: number, fields: Partial<TChecklistItem> = {}) =>
  item(id, {
    dependency: { parentItemId, expectedValue: { eq: ['NO'] }, status: 'PENDING' },
    ...fields,
  });

/** One question with two follow-ups, the second of them answered before; one alone; two in a group. */
export const routine: TChecklist = {
  id: 12,
  name: 'Start of shift',
  status: 'NOT_STARTED',
  dueDate: '2999-01-01T10:00:00+01:00',
  sections: [
    {
      id: 3,
      name: 'Team',
      items: [
        item(1, { dependents: [2, 4] }),
        followUp(2, 1),
        followUp(4, 1, { value: 'yes' }),
        item(5, { snoozeOptions: [] }),
      ],
      groups: [{ id: 7, name: 'Sinks', items: [item(8), item(9, { inputTypes: ['MFT'] })] }],
    },
    { id: 34, name: 'Cold storage', items: [item(10)] },
  ],
};
export const place = { storeId: 6, checklistId: 12, sectionId: 3 };
export const answered = (value: string): TItemChange => ({ contentType: ['VALUE'], value });

/**
 * Applies the actions from first to last. Pass an earlier result as the second argument to go on
 * from there.
 */
export const run = (actions: UnknownAction[], before = checklistsInitialState) =>
  actions.reduce(checklistsReducer, before);
/**
 * Has just these two slices, so a selector that reads another one finds undefined. The shift is in
 * store 6, as in the place above.
 */
export const withUser = (checklists: typeof checklistsInitialState) =>
  ({ checklists, profile: { assignedShift: { id: 1, storeId: 6 } } }) as never;
