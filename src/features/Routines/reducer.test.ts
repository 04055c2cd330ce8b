/*
 * Runs actions through the routines reducer and checks what the selectors, or the state itself,
 * show afterwards. One sample routine of store 6 is loaded either into the dynamic storage, whose
 * questions are looked up by keys such as `12_3_1`, or into the nested lists under `current`. The
 * queue under `pending` is tested next to those lists, because an answer can wait there while its
 * question shows a mark. Sequences start with a load, since an answer changes a question that is
 * already stored. No saga runs, so a request and its outcome are separate actions, and a test can
 * stop between them.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import {
  setChecklistItemProperty,
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterFail,
  setChecklistItemPropertyAdapterSuccess,
  setChecklistItemPropertyFail,
  setChecklistItemPropertySuccess,
} from './answers/actions';
import type { TItemAnswerBody, TItemChange } from './answers/types';
import {
  selectCountCompletedChecklistItem,
  selectDependentIdsByIdParent,
  selectGroupItems,
  selectInProgressItemsByChecklistId,
  selectItemById,
  selectSectionItemsCompleted,
} from './dynamic/selectors';
import { fetchChecklistsSuccess, fetchChecklistsV2Success } from './lists/actions';
import { findItems } from './lists/findItems';
import { selectIsAllItemsCompletedV2 } from './lists/selectors';
import type { TChecklist, TChecklistItem } from './questions/types';
import {
  completeChecklistItemOffline,
  settlePendingChecklist,
  submitChecklistOffline,
} from './queue/actions';
import { checklistsInitialState, checklistsReducer, tidyUpChecklists } from './reducer';
import { restoreChecklistItemSuccess, snoozeChecklistItemSuccess } from './snoozes/actions';

/**
 * An unanswered yes/no question unless told otherwise: `fields` is spread last, so it can replace
 * even the type or the value.
 */
const item = (id: number, fields: Partial<TChecklistItem> = {}): TChecklistItem => ({
  id,
  name: `Question ${id}`,
  type: { name: 'YESNO' },
  value: null,
  ...fields,
});
/**
 * Asked once the parent's answer is "no". The tests answer in lower case while the condition holds
 * `NO`, so they also rely on the comparison ignoring case.
 */
const followUp = (id: number, parentItemId: number, fields: Partial<TChecklistItem> = {}) =>
  item(id, {
    dependency: { parentItemId, expectedValue: { eq: ['NO'] }, status: 'PENDING' },
    ...fields,
  });

/** One question with two follow-ups, the second of them answered before; one alone; two in a group. */
const routine: TChecklist = {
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
const place = { storeId: 6, checklistId: 12, sectionId: 3 };
const answered = (value: string): TItemChange => ({ contentType: ['VALUE'], value });

/**
 * Folds the actions into a state, oldest first. The reducer leaves `before` untouched, so one
 * state can be the starting point of several runs that are then compared.
 */
const run = (actions: UnknownAction[], before = checklistsInitialState) =>
  actions.reduce(checklistsReducer, before);
/**
 * Holds just the two slices that these selectors need, hence the cast. The shift belongs to store
 * 6, the same store that the routine is loaded for.
 */
const withUser = (checklists: typeof checklistsInitialState) =>
  ({ checklists, profile: { assignedShift: { id: 1, storeId: 6 } } }) as never;

describe('dynamic routines', () => {
  const stateKey = 'dataMandatoryRoutines';
  const load = fetchChecklistsV2Success([routine], {
    storeId: 6,
    shiftId: 1,
    stateKey,
    type: 'MANDATORY_ROUTINE',
    status: '',
  });
  // An answer that got through: the request and then its success. Tests that need an unfinished or
  // failed answer dispatch the request by itself.
  const answer = (itemId: number, value: string) => [
    setChecklistItemPropertyAdapter(answered(value), { ...place, stateKey, itemId }),
    setChecklistItemPropertyAdapterSuccess(6, { ...place, stateKey, itemId, isPhoto: false }),
  ];
  const progressAfter = (...actions: UnknownAction[]) =>
    selectCountCompletedChecklistItem(withUser(run([load, ...actions])), 12);

  it('keeps a routine’s counters right through answers, follow-ups and snoozes', () => {
    const snooze = {
      id: 1,
      expiredAt: '',
      status: 'SNOOZED',
      snoozedItem: { id: 5, name: '' },
    } as const;
    const where = { ...place, routineDataType: 'MANDATORY_ROUTINE' } as const;
    const meta = { ...place, stateKey, itemId: 5 } as const;
    const progress = (totalItemsNumber: number, completedItemNumber: number) => ({
      totalItemsNumber,
      completedItemNumber,
    });

    // Questions 1, 5, 8, 9 and 10 count. The follow-ups 2 and 4 are not asked yet, so the value
    // that 4 already has adds nothing.
    expect(progressAfter()).toEqual(progress(5, 0));
    // "No" leads to both follow-ups, and one of them is done already.
    expect(progressAfter(...answer(1, 'no'))).toEqual(progress(7, 2));
    // Taking the "no" back removes both follow-ups from the total and the finished 4 from the
    // completed ones: 7 - 2 = 5 and 2 - 1 = 1, which is question 1 itself.
    expect(progressAfter(...answer(1, 'no'), ...answer(1, 'yes'))).toEqual(progress(5, 1));
    // An answer still on its way must not count as completed; that happens with the success.
    expect(progressAfter(setChecklistItemPropertyAdapter(answered('yes'), meta))).toEqual(
      progress(5, 0),
    );
    const failed = setChecklistItemPropertyAdapterFail(new Error(), { ...meta, isPhoto: false });
    // As nothing was added for the request, a failure must not subtract anything either, or the
    // counter would fall below zero.
    expect(progressAfter(setChecklistItemPropertyAdapter(answered('yes'), meta), failed)).toEqual(
      progress(5, 0),
    );
    const snoozed = [...answer(5, 'yes'), snoozeChecklistItemSuccess({ ...snooze, ...where })];
    // Snoozing an answered question takes it out of both numbers: 5 - 1 = 4 in total and 1 - 1 = 0
    // completed. Restoring it has to bring both back.
    expect(progressAfter(...snoozed)).toEqual(progress(4, 0));
    expect(progressAfter(...snoozed, restoreChecklistItemSuccess({ ...snooze, ...where }))).toEqual(
      progress(5, 1),
    );
    // A follow-up that is put off counts neither before nor after the answer that it hangs on.
    const followUpOff = snoozeChecklistItemSuccess({
      ...snooze,
      ...where,
      snoozedItem: { id: 2, name: '' },
    });
    // Of the seven questions, 2 is put off, which leaves six; 1 and 4 are the completed ones.
    expect(progressAfter(...answer(1, 'no'), followUpOff)).toEqual(progress(6, 2));
    // Question 2 has left the total already, so withdrawing the "no" may subtract just question 4:
    // 6 - 1 = 5. Subtracting both follow-ups would give 4.
    expect(progressAfter(...answer(1, 'no'), followUpOff, ...answer(1, 'yes'))).toEqual(
      progress(5, 1),
    );
  });

  it('has a loaded answer out of range still to do, whatever the back end says of it', () => {
    // The value 9 lies above the limit of 5 and no corrective action has been chosen, so having a
    // value isn't enough to be completed.
    const warm = item(1, {
      type: { name: 'TEMPERATURE' },
      value: '9',
      correctiveActions: { id: 1, value: { lte: 5 }, actions: [] },
    });
    const sections = [{ id: 3, name: 'Cold storage', items: [warm] }];
    const state = run([{ ...load, payload: [{ ...routine, sections }] }]);
    expect(selectCountCompletedChecklistItem(withUser(state), 12)?.completedItemNumber).toBe(0);
    expect(selectInProgressItemsByChecklistId(withUser(state), 12)).toHaveLength(1);
  });

  it('shows what is asked now, and gives equal records for what has not changed', () => {
    const before = withUser(run([load]));
    const after = withUser(run([load, ...answer(1, 'no')]));
    expect(selectDependentIdsByIdParent(before, '12_3_1')).toEqual([]);
    expect(selectDependentIdsByIdParent(after, '12_3_1')).toEqual([2, 4]);
    // The order follows the routine: questions of the section, then its group, then the next
    // section. 1 and 4 are missing because they are answered.
    expect(selectInProgressItemsByChecklistId(after, 12).map(({ id }) => id)).toEqual([
      2, 5, 8, 9, 10,
    ]);
    // The group's questions belong to the section's count: 1, 2, 4, 5, 8 and 9 make six. Question
    // 10 is in the other section.
    expect(selectSectionItemsCompleted(after, '12_3')).toEqual({
      countItems: 6,
      countCompleted: 2,
    });
    expect(selectGroupItems(after, '12_3_7')?.items.map(({ key }) => key)).toEqual([
      '12_3_7_8',
      '12_3_7_9',
    ]);

    const state = run([load]);
    const next = run(answer(5, 'yes'), state);
    // `toBe` compares identity, not content. Answering question 5 must leave the records of its
    // neighbours the very same objects, so that whoever compares references sees no change.
    expect(selectGroupItems(withUser(next), '12_3_7')).toBe(
      selectGroupItems(withUser(state), '12_3_7'),
    );
    expect(selectItemById(withUser(next), '12_3_1')).toBe(
      selectItemById(withUser(state), '12_3_1'),
    );
  });
});

describe('the list storage', () => {
  const load = fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 });
  const grouped = { ...place, groupId: 7, itemId: 9 };
  const find = (state: typeof checklistsInitialState) => state.current[0]?.data?.[0];

  it('shows an answer at once, and how it fares', () => {
    const sent = run([load, setChecklistItemProperty(answered('yes'), grouped)]);
    // Index 1 in the group is question 9, the one with `inputTypes` of `MFT`; that is where the
    // routine's `isAllowedMft` comes from.
    const question = (state: typeof sent) => find(state)?.sections?.[0]?.groups?.[0]?.items[1];
    expect(question(sent)).toMatchObject({ value: 'yes', isUploading: true });
    expect(find(sent)).toMatchObject({
      status: 'IN_PROGRESS',
      isAllowedMft: true,
      isAllowedIOT: false,
    });

    // A failure changes the marks but keeps the value, so the user's entry isn't lost.
    const failed = run(
      [setChecklistItemPropertyFail(new Error(), { ...grouped, isPhoto: false })],
      sent,
    );
    expect(question(failed)).toMatchObject({
      value: 'yes',
      isUploading: false,
      isUploadFailed: true,
    });
    // Goes on from the failed state, to show that a later success also clears the old failure
    // mark.
    const done = run(
      [setChecklistItemPropertySuccess(undefined, { ...grouped, isPhoto: false })],
      failed,
    );
    expect(question(done)).toMatchObject({ isUploading: false, isUploadFailed: false });
  });

  it('leaves everything as it is when the question isn’t there', () => {
    const state = run([load]);
    // Store 5 has no such list, so the reducer must return the same state object and not an equal
    // copy.
    expect(
      run([setChecklistItemProperty(answered('yes'), { ...grouped, storeId: 5 })], state),
    ).toBe(state);
    expect(selectIsAllItemsCompletedV2(withUser(state), 12)).toBe(false);
    // A routine that isn't in the list has no open question, and so counts as completed.
    expect(selectIsAllItemsCompletedV2(withUser(state), 99)).toBe(true);
  });
});

describe('the offline queue', () => {
  const user = { userId: 70, userName: 'Mia Hartley' };
  const address = { userId: 70, storeId: 6, checklistId: 12 };
  const body = (id: number, fields: Partial<TItemAnswerBody> = {}): TItemAnswerBody => ({
    id,
    type: 'YESNO',
    contentType: ['VALUE'],
    imageBase64: null,
    ...fields,
  });
  const file = (answer: TItemAnswerBody) =>
    completeChecklistItemOffline(answer, { ...place, ...user, itemId: answer.id });
  const submit = submitChecklistOffline(
    { checklistId: 12, submitTimestamp: '2026-05-01T08:00:00.000Z' },
    { ...user, storeId: 6 },
  );
  const load = fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 });
  const recordOf = (state: typeof checklistsInitialState) => state.pending[70]?.[6]?.[12];

  it('holds one answer for each question, and a submission that later answers don’t undo', () => {
    const photo = body(5, { contentType: ['PHOTO'], imageBase64: 'QQ==', comment: 'first' });
    // The second answer to question 5 is merged into the first and keeps its place: the content
    // types add up, and the photo and comment survive although the later body brings neither.
    // Coming after the submission, it must not reset the status.
    const state = run([load, file(photo), file(body(9)), submit, file(body(5, { value: 'no' }))]);
    expect(recordOf(state)).toMatchObject({
      id: 12,
      name: 'Start of shift',
      status: 'COMPLETED',
      submitTimestamp: '2026-05-01T08:00:00.000Z',
      lead: 'Mia Hartley',
      items: [
        {
          id: 5,
          contentType: ['PHOTO', 'VALUE'],
          imageBase64: 'QQ==',
          comment: 'first',
          value: 'no',
        },
        { id: 9 },
      ],
    });
  });

  it('lets go of what was sent, but not of what has changed since', () => {
    const [first, second] = [body(5, { value: 'yes' }), body(9)];
    const state = run([load, file(first), file(second), file(body(5, { value: 'no' }))]);
    // Question 5 went out as "yes" but says "no" by now, so settling the sent "yes" must leave the
    // newer answer waiting. Question 9 is unchanged and goes.
    const sent = settlePendingChecklist({ ...address, items: [first, second] });
    expect(recordOf(run([sent], state))?.items).toMatchObject([{ id: 5, value: 'no' }]);

    const rest = settlePendingChecklist({ ...address, items: recordOf(state)?.items });
    // With the last answer gone, the emptied levels for store and user disappear too.
    expect(run([rest], state).pending).toEqual({});
    // A submission that hasn't been settled keeps the record alive even without answers.
    expect(recordOf(run([submit, rest], state))).toMatchObject({ status: 'COMPLETED', items: [] });
  });

  it('keeps the answers of a user who leaves, and doesn’t show them to the next one', () => {
    const request = { storeId: 6, shiftId: 1, type: 'MANDATORY_ROUTINE', status: '' } as const;
    // Fills both kinds of list, so that the empty result below says something about each of them.
    const state = run([
      load,
      fetchChecklistsV2Success([routine], { ...request, stateKey: 'dataMandatoryRoutines' }),
      file(body(5, { value: 'yes' })),
      cleanUserSessionData(),
    ]);
    expect(recordOf(state)?.items).toMatchObject([{ id: 5, value: 'yes' }]);
    expect(findItems(state, () => true)).toEqual([]);
  });

  it('marks a question by what became of its answer, wherever the answer went out from', () => {
    const meta = { ...place, itemId: 5 };
    const answer = body(5, { value: 'yes' });
    const failed = run([
      load,
      setChecklistItemProperty(answered('yes'), meta),
      file(answer),
      setChecklistItemPropertyFail(new Error(), { ...meta, isPhoto: false }),
    ]);
    const question = ({ current }: Partial<typeof failed>) =>
      current?.[0]?.data?.[0]?.sections?.[0]?.items?.[3];
    // Both outcomes start from the same failed state. Acceptance clears the mark in the list,
    // refusal leaves it, and the value stays in either case.
    const settle = (isRefused: boolean) =>
      run([settlePendingChecklist({ ...address, items: [answer], isRefused })], failed);
    expect(question(failed)).toMatchObject({ isUploadFailed: true });
    expect(question(settle(false))).toMatchObject({ value: 'yes', isUploadFailed: false });
    expect(question(settle(true))).toMatchObject({ value: 'yes', isUploadFailed: true });
  });

  it('ends the uploads that a killed run was in the middle of', () => {
    // Both questions are stored in mid-upload, but just question 1 is also filed in the queue. It
    // will go out from there and isn't shown as failed; question 5 has nothing waiting, so the
    // user must answer again.
    const stored = run([
      load,
      setChecklistItemProperty(answered('yes'), { ...place, itemId: 1 }),
      file(body(1)),
      setChecklistItemProperty(answered('yes'), { ...place, itemId: 5 }),
    ]);
    const items = tidyUpChecklists(stored).current?.[0]?.data?.[0]?.sections?.[0]?.items;
    expect(items?.[0]).toMatchObject({ isUploading: false, isUploadFailed: false });
    expect(items?.[3]).toMatchObject({ isUploading: false, isUploadFailed: true });
  });
});
