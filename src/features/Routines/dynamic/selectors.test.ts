/*
 * Runs real actions through the reducer and checks what the selectors make of the state: the
 * counters of a routine, the questions that are still open, and which records stay the same
 * between two states. The routine has the id 12 and seven questions. Two of them, 2 and 4, are
 * follow-ups of question 1, so five are asked at first, and the expected numbers start from there.
 */
import { answered, item, place, routine, run, withUser } from '@play/routineStates';
import type { UnknownAction } from '@reduxjs/toolkit';
import {
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterFail,
  setChecklistItemPropertyAdapterSuccess,
} from '../answers/actions';
import { fetchChecklistsV2Success } from '../lists/actions';
import { restoreChecklistItemSuccess, snoozeChecklistItemSuccess } from '../snoozes/actions';
import {
  selectCountCompletedChecklistItem,
  selectDependentIdsByIdParent,
  selectGroupItems,
  selectInProgressItemsByChecklistId,
  selectItemById,
  selectSectionItemsCompleted,
} from './selectors';

describe('dynamic routines', () => {
  const stateKey = 'dataMandatoryRoutines';
  // The selectors look under the store of the user that withUser adds, so the store id has to be
  // that user's.
  const load = fetchChecklistsV2Success([routine], {
    storeId: 6,
    shiftId: 1,
    stateKey,
    type: 'MANDATORY_ROUTINE',
    status: '',
  });
  // An answer takes two actions, the one that sets the value and the one that confirms it. The
  // counters are expected to move with the second.
  const answer = (itemId: number, value: string) => [
    setChecklistItemPropertyAdapter(answered(value), { ...place, stateKey, itemId }),
    setChecklistItemPropertyAdapterSuccess(6, { ...place, stateKey, itemId, isPhoto: false }),
  ];
  // Starts from a fresh load on each call, so the expectations below don't build on one another.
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

    // Questions 1, 5, 8, 9 and 10 are asked; the two follow-ups don't count yet.
    expect(progressAfter()).toEqual(progress(5, 0));
    // "No" leads to both follow-ups, and one of them is done already.
    expect(progressAfter(...answer(1, 'no'))).toEqual(progress(7, 2));
    // The change to "yes" takes both follow-ups out again, the done one included: 7 - 2 = 5 asked,
    // and 2 - 1 = 1 done.
    expect(progressAfter(...answer(1, 'no'), ...answer(1, 'yes'))).toEqual(progress(5, 1));
    // Set but not confirmed yet, the answer leaves the counters as they were.
    expect(progressAfter(setChecklistItemPropertyAdapter(answered('yes'), meta))).toEqual(
      progress(5, 0),
    );
    const failed = setChecklistItemPropertyAdapterFail(new Error(), { ...meta, isPhoto: false });
    // A failure has nothing to take back from the counters, so they must not drop below 0 either.
    expect(progressAfter(setChecklistItemPropertyAdapter(answered('yes'), meta), failed)).toEqual(
      progress(5, 0),
    );
    const snoozed = [...answer(5, 'yes'), snoozeChecklistItemSuccess({ ...snooze, ...where })];
    // Question 5 was answered and is then snoozed, so it leaves both counters: 5 - 1 asked and 1 -
    // 1 done.
    expect(progressAfter(...snoozed)).toEqual(progress(4, 0));
    // The restored question brings its answer back, and with it both counts.
    expect(progressAfter(...snoozed, restoreChecklistItemSuccess({ ...snooze, ...where }))).toEqual(
      progress(5, 1),
    );
    // A follow-up that is put off counts neither before nor after the answer that it hangs on.
    const followUpOff = snoozeChecklistItemSuccess({
      ...snooze,
      ...where,
      snoozedItem: { id: 2, name: '' },
    });
    // Follow-up 2 was still open, so the snooze lowers the total from 7 to 6 and leaves the 2 done
    // ones.
    expect(progressAfter(...answer(1, 'no'), followUpOff)).toEqual(progress(6, 2));
    // The follow-ups go, but just number 4 still counted: 6 - 1 = 5 asked and 2 - 1 = 1 done.
    // Taking number 2 off once more would give 4.
    expect(progressAfter(...answer(1, 'no'), followUpOff, ...answer(1, 'yes'))).toEqual(
      progress(5, 1),
    );
  });

  it('has a loaded answer out of range still to do, whatever the back end says of it', () => {
    // The limit is at most 5 and the loaded value is 9.
    const warm = item(1, {
      type: { name: 'TEMPERATURE' },
      value: '9',
      correctiveActions: { id: 1, value: { lte: 5 }, actions: [] },
    });
    const sections = [{ id: 3, name: 'Cold storage', items: [warm] }];
    // Keeps the meta of the usual load and swaps the routine's sections for the one with the warm
    // reading.
    const state = run([{ ...load, payload: [{ ...routine, sections }] }]);
    expect(selectCountCompletedChecklistItem(withUser(state), 12)?.completedItemNumber).toBe(0);
    expect(selectInProgressItemsByChecklistId(withUser(state), 12)).toHaveLength(1);
  });

  it('shows what is asked now, and gives equal records for what has not changed', () => {
    const before = withUser(run([load]));
    const after = withUser(run([load, ...answer(1, 'no')]));
    // Question 1 has follow-ups but no answer, hence an empty list and not undefined.
    expect(selectDependentIdsByIdParent(before, '12_3_1')).toEqual([]);
    expect(selectDependentIdsByIdParent(after, '12_3_1')).toEqual([2, 4]);
    // Question 1 is answered and follow-up 4 is the one that was done already, so neither is
    // listed.
    expect(selectInProgressItemsByChecklistId(after, 12).map(({ id }) => id)).toEqual([
      2, 5, 8, 9, 10,
    ]);
    // Of the seven questions now asked, six lie under section 3, those of its group included.
    expect(selectSectionItemsCompleted(after, '12_3')).toEqual({
      countItems: 6,
      countCompleted: 2,
    });
    // The key of a question in a group carries the group's id as well, here 7.
    expect(selectGroupItems(after, '12_3_7')?.items.map(({ key }) => key)).toEqual([
      '12_3_7_8',
      '12_3_7_9',
    ]);

    // The second state is built on the first one, as comparing records with toBe needs: two
    // separate loads could differ in records that no answer has touched.
    const state = run([load]);
    const next = run(answer(5, 'yes'), state);
    // Question 5 is not in group 7, so the joined group must be the very same record, although
    // selectGroupItems puts its questions together on each call.
    expect(selectGroupItems(withUser(next), '12_3_7')).toBe(
      selectGroupItems(withUser(state), '12_3_7'),
    );
    expect(selectItemById(withUser(next), '12_3_1')).toBe(
      selectItemById(withUser(state), '12_3_1'),
    );
  });
});
