/*
 * Runs actions through the checklist reducer and reads back the item they leave in the list
 * storage. Each step starts from the state that the step before returned, so sent, failed and done
 * follow one answer through its life: shown at once, marked as failed, then free of both marks.
 */
import { answered, place, routine, run, withUser } from '@play/routineStates';
import { fetchChecklistsSuccess } from '../lists/actions';
import { selectIsAllItemsCompletedV2 } from '../lists/selectors';
import type { checklistsInitialState } from '../reducer';
import {
  setChecklistItemProperty,
  setChecklistItemPropertyFail,
  setChecklistItemPropertySuccess,
} from './actions';

describe('the list storage', () => {
  const load = fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 });
  const grouped = { ...place, groupId: 7, itemId: 9 };
  const find = (state: typeof checklistsInitialState) => state.current[0]?.data?.[0];

  it('shows an answer at once, and how it fares', () => {
    const sent = run([load, setChecklistItemProperty(answered('yes'), grouped)]);
    const question = (state: typeof sent) => find(state)?.sections?.[0]?.groups?.[0]?.items[1];
    expect(question(sent)).toMatchObject({ value: 'yes', isUploading: true });
    expect(find(sent)).toMatchObject({
      status: 'IN_PROGRESS',
      isAllowedMft: true,
      isAllowedIOT: false,
    });

    const failed = run(
      [setChecklistItemPropertyFail(new Error(), { ...grouped, isPhoto: false })],
      sent,
    );
    expect(question(failed)).toMatchObject({
      value: 'yes',
      isUploading: false,
      isUploadFailed: true,
    });
    // Success follows a failure here, so it also has to take back the isUploadFailed that the
    // failure left.
    const done = run(
      [setChecklistItemPropertySuccess(undefined, { ...grouped, isPhoto: false })],
      failed,
    );
    expect(question(done)).toMatchObject({ isUploading: false, isUploadFailed: false });
  });

  it('leaves everything as it is when the question isn’t there', () => {
    const state = run([load]);
    // The list was loaded for store 6, so nothing matches store 5. toBe compares identity: the
    // very same state object has to come back, not an equal copy.
    expect(
      run([setChecklistItemProperty(answered('yes'), { ...grouped, storeId: 5 })], state),
    ).toBe(state);
    expect(selectIsAllItemsCompletedV2(withUser(state), 12)).toBe(false);
    // A routine that the state doesn't hold, such as 99, counts as completed.
    expect(selectIsAllItemsCompletedV2(withUser(state), 99)).toBe(true);
  });
});
