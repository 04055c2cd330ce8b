/*
 * Runs the real reducers on a small routine and checks which rows the two selectors give, by their
 * keys. Each case starts from a fresh state, replays the actions that load a shift and its
 * routine, adds answers where needed, and compares the rows in order.
 */
import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { EShiftType } from '@/features/ShiftSelection/constants';
import {
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterSuccess,
} from '../answers/actions';
import { fetchChecklistsV2Success } from '../lists/actions';
import type { TChecklistItem } from '../questions/types';
import { checklistsReducer } from '../reducer';
import { selectOpenRows, selectQuestionRows } from './questionRows';

const reducer = combineReducers({ checklists: checklistsReducer, profile: profileReducer });

/**
 * A question is unanswered unless the given fields say otherwise, since they are spread last.
 */
const item = (id: number, fields: Partial<TChecklistItem> = {}): TChecklistItem => ({
  id,
  name: `Question ${id}`,
  type: { name: 'YESNO' },
  value: null,
  ...fields,
});
/**
 * Question 2 depends on question 1 being answered with no; the answer below is in lower case and
 * still meets it.
 */
const followUp: Partial<TChecklistItem> = {
  dependency: { parentItemId: 1, expectedValue: { eq: ['NO'] }, status: 'PENDING' },
};
const snooze = { id: 1, expiredAt: '2026-03-03T08:00:00Z', status: 'SNOOZED' } as const;

/** Two sections that number their groups alike, and a group that is numbered as a question is. */
const routine = {
  id: 12,
  name: 'Start of shift',
  status: 'NOT_STARTED',
  sections: [
    {
      id: 3,
      name: 'Team',
      items: [item(1, { dependents: [2] }), item(2, followUp), item(7, { snooze })],
      groups: [{ id: 1, name: 'Sinks', items: [item(8), item(9)] }],
    },
    {
      id: 4,
      name: 'Kitchen',
      items: [item(10, { value: 'yes' })],
      groups: [{ id: 1, name: 'Fridges', items: [item(11), item(12, { value: 'yes' })] }],
    },
  ],
};

const stateKey = 'dataMandatoryRoutines';
const place = { storeId: 5, checklistId: 12, stateKey } as const;
const shift = { startTimestamp: '2026-03-02T08:00:00Z', endTimestamp: '2026-03-02T16:00:00Z' };
/**
 * The profile and the fetched list name the same store 5 and shift 9, so that the routine belongs
 * to the shift that is assigned.
 */
const loaded = [
  updateProfile({ assignedShift: { id: 9, storeId: 5, shiftType: EShiftType.DAY, ...shift } }),
  fetchChecklistsV2Success([routine], {
    ...place,
    shiftId: 9,
    status: '',
    type: 'MANDATORY_ROUTINE',
  }),
];
/**
 * The first action matches no case and just yields the initial state, on which the others are
 * folded in order.
 */
const run = (actions: UnknownAction[]) =>
  actions.reduce<ReturnType<typeof reducer>>(reducer, reducer(undefined, { type: 'start' }));

/**
 * Gives both the change and its success, as when an answer has been saved. The group id is needed
 * for questions 8 and 11, which are found under their group.
 */
const answer = (sectionId: number, itemId: number, value: string, groupId?: number) => {
  const meta = { ...place, sectionId, itemId, groupId, isPhoto: false };
  return [
    setChecklistItemPropertyAdapter({ value, contentType: ['VALUE'] }, meta),
    setChecklistItemPropertyAdapterSuccess(5, meta),
  ];
};
const keysOf = (rows: { key: string }[]) => rows.map(({ key }) => key);

it('shows a routine by sections, with what its answers lead to', () => {
  // Question 2 is missing because its condition isn't met, and question 7 because it is snoozed.
  const before = selectQuestionRows(run(loaded), 12);
  expect(keysOf(before)).toEqual([
    'section_12_3',
    'question_12_3_1',
    'group_12_3_1',
    'section_12_4',
    'question_12_4_10',
    'group_12_4_1',
  ]);
  // The follow-up appears right after question 1, its place in the section, and not at the end.
  const after = selectQuestionRows(run([...loaded, ...answer(3, 1, 'no')]), 12);
  expect(keysOf(after).slice(0, 4)).toEqual([
    'section_12_3',
    'question_12_3_1',
    'question_12_3_2',
    'group_12_3_1',
  ]);
});

it('shows every open question once, and a group until all of it is answered', () => {
  // The empty set means that nothing is being typed. Questions 10 and 12 have answers from the
  // start, so section 4 is open only through question 11 in its group.
  expect(keysOf(selectOpenRows(run(loaded), 12, new Set()))).toEqual([
    'question_12_3_1',
    'group_12_3_1',
    'group_12_4_1',
  ]);
  // Answering 1 closes it and opens 2. Group 1 of section 3 stays because 9 is still open, while
  // that of section 4 goes, as 11 was its last.
  const answers = [...answer(3, 1, 'no'), ...answer(3, 8, 'yes', 1), ...answer(4, 11, 'yes', 1)];
  expect(keysOf(selectOpenRows(run([...loaded, ...answers]), 12, new Set()))).toEqual([
    'question_12_3_2',
    'group_12_3_1',
  ]);
});
