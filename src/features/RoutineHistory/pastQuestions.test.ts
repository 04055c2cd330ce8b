/*
 * Checks getPastRows against one section that has nothing and one that mixes plain questions,
 * follow-ups and questions put off. The expected list fixes three things at once: which questions
 * become rows, how follow-ups are numbered, and that the rows keep their section's place.
 */
import {
  CHECKLIST_ITEM_TYPE_YESNO,
  type EStatusDependency,
} from '@/features/Routines/questions/constants';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { ESnoozeStatus } from '@/features/Routines/snoozes/constants';
import { getPastRows } from './pastQuestions';

/**
 * The id is the code of the name's first letter, so names with the same first letter share it.
 * Nothing here compares ids or row keys.
 */
const question = (name: string, more: Partial<TChecklistItem> = {}): TChecklistItem => ({
  id: name.charCodeAt(0),
  name,
  type: { name: CHECKLIST_ITEM_TYPE_YESNO },
  ...more,
});
const followUp = (name: string, status: EStatusDependency) =>
  question(name, { dependency: { parentItemId: 1, status } });

it('numbers the follow-ups that were asked, and leaves out what was not', () => {
  const snooze = { id: 1, expiredAt: '', status: ESnoozeStatus.SNOOZED };
  // "Cleaned?" is put off and "Thrown away?" is rejected, so neither takes a number: "Moved?" gets
  // 1 and "Called?" gets 2.
  const items = [
    question('Fridge?'),
    { ...followUp('Cleaned?', 'FULFILLED'), snooze },
    followUp('Moved?', 'FULFILLED'),
    followUp('Thrown away?', 'REJECTED'),
    followUp('Called?', 'FULFILLED'),
    question('Put off', { snooze }),
    question('Freezer?'),
  ];
  const rows = getPastRows([
    { id: 1, name: 'Nothing', items: [] },
    { id: 2, name: 'Cold', items },
  ]);
  expect(rows.map((row) => (row.kind === 'question' ? row.title : row.kind))).toEqual([
    'section',
    'Fridge?',
    '1. Moved?',
    '2. Called?',
    'Freezer?',
  ]);
  // The empty section gives no rows but still counts: "Cold" stays at index 1.
  expect(rows.every(({ sectionIndex }) => sectionIndex === 1)).toBe(true);
});
