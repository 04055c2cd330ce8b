/*
 * Plays lists of actions through run, sometimes on from the state of an earlier run, and checks
 * what then waits under pending and how the questions in the lists are marked. The tests share one
 * routine, 12 of store 6, and one author, user 70, so that recordOf finds the record by fixed
 * keys. Filing, correcting the time, settling and tidying up a stored state are covered through
 * the actions that callers dispatch, not by calling the helpers of the queue.
 */
import { answered, place, routine, run } from '@play/routineStates';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { clockDifferenceChange } from '@/network/connectivity/actions';
import { now } from '@/utils/clock';
import { DAY_IN_MS, HOUR_IN_MS } from '@/utils/time';
import { setChecklistItemProperty, setChecklistItemPropertyFail } from '../answers/actions';
import {
  createRoutinesRequest,
  fetchChecklistsSuccess,
  fetchChecklistsV2Success,
} from '../lists/actions';
import { findItems } from '../lists/findItems';
import { type checklistsInitialState, tidyUpChecklists } from '../reducer';
import {
  completeChecklistItemOffline,
  filePhoto,
  settlePendingChecklist,
  submitChecklistOffline,
} from './actions';
import type { TWaitingAnswer } from './types';

describe('the offline queue', () => {
  const user = { userId: 70, userName: 'Mia Hartley' };
  const address = { userId: 70, storeId: 6, checklistId: 12 };
  // Carries no entered field unless a test gives one. The queue then takes the answer as entered
  // whole, which the test with two users relies on.
  const body = (id: number, fields: Partial<TWaitingAnswer> = {}): TWaitingAnswer => ({
    id,
    type: 'YESNO',
    contentType: ['VALUE'],
    imageBase64: null,
    ...fields,
  });
  const file = (answer: TWaitingAnswer) =>
    completeChecklistItemOffline(answer, { ...place, ...user, itemId: answer.id });
  const submit = submitChecklistOffline(
    { checklistId: 12, submitTimestamp: '2026-05-01T08:00:00.000Z' },
    { ...user, storeId: 6 },
  );
  const load = fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 });
  // Gives undefined once the record is gone, since setPending drops the emptied levels of user and
  // store with it.
  const recordOf = (state: typeof checklistsInitialState) => state.pending[70]?.[6]?.[12];

  it('holds one answer for each question, and a submission that later answers don’t undo', () => {
    const photo = body(5, { contentType: ['PHOTO'], imageBase64: 'QQ==', comment: 'first' });
    // The second answer to question 5 comes after the submission. It is merged into the first:
    // content types add up, the photo and comment stay, the value is added, and the status stays
    // COMPLETED.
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

  it('puts right when a submission was pressed, once the server tells the time', () => {
    const tell = (difference: number) =>
      clockDifferenceChange({ difference, word: { difference, leap: 1000 } });
    // Filed once more with the old time, it keeps the right one; and heard of once more, the server's word changes nothing.
    const state = run([load, submit, tell(-HOUR_IN_MS), submit, tell(-HOUR_IN_MS)]);
    // 08:00 less one hour is 07:00. Correcting twice would give 06:00, and taking the time of the
    // second filing as it is would give 08:00.
    expect(recordOf(state)?.submitTimestamp).toBe('2026-05-01T07:00:00.000Z');
    const early = run([load, submit, tell(10 * 365 * DAY_IN_MS)]);
    // A record without a time would parse to NaN, which fails the comparison below instead of
    // slipping through.
    const latest = Date.parse(recordOf(early)?.submitTimestamp ?? '');
    // Ten years on top of the time pressed must not give a submission ahead of the clock.
    expect(latest).toBeLessThanOrEqual(now());
  });

  it('lets go of what was sent, but not of what has changed since', () => {
    const [first, second] = [body(5, { value: 'yes' }), body(9)];
    // Question 5 goes from yes to no after first was taken along by a request, so the queue holds
    // something newer than what was sent.
    const state = run([load, file(first), file(second), file(body(5, { value: 'no' }))]);
    const sent = settlePendingChecklist({ ...address, items: [first, second] });
    // Settling compares content, not just ids: 9 is unchanged and goes, while 5 was sent as yes,
    // now says no, and stays to be sent.
    expect(recordOf(run([sent], state))?.items).toMatchObject([{ id: 5, value: 'no' }]);

    const rest = settlePendingChecklist({ ...address, items: recordOf(state)?.items });
    // With its last answer settled, the record goes and leaves no empty user or store behind.
    expect(run([rest], state).pending).toEqual({});
    // A submission keeps the record alive without answers, because it has yet to go out itself.
    expect(recordOf(run([submit, rest], state))).toMatchObject({ status: 'COMPLETED', items: [] });
  });

  it('keeps the answers of a user who leaves, and doesn’t show them to the next one', () => {
    const request = { storeId: 6, shiftId: 1, type: 'MANDATORY_ROUTINE', status: '' } as const;
    const state = run([
      load,
      fetchChecklistsV2Success([routine], { ...request, stateKey: 'dataMandatoryRoutines' }),
      file(body(5, { value: 'yes' })),
      cleanUserSessionData(),
    ]);
    expect(recordOf(state)?.items).toMatchObject([{ id: 5, value: 'yes' }]);
    // The test function accepts every question, so an empty result means that the lists hold none,
    // although the routine had been loaded into both kinds.
    expect(findItems(state, () => true)).toEqual([]);
  });

  it('gives way to what the next user enters of the same question, and only to that', () => {
    const other = { userId: 71, userName: 'Ben Okafor' };
    // User 70 files whole answers to 5 and 9, then user 71 enters just the answer to both, in the
    // same store and routine.
    const state = run([
      load,
      file(body(5, { value: 'yes', comment: 'Twice' })),
      file(body(9, { value: 'yes' })),
      ...[5, 9].map((id) =>
        completeChecklistItemOffline(body(id, { value: 'no', entered: ['answer'] }), {
          ...place,
          ...other,
          itemId: id,
        }),
      ),
    ]);
    // Only the part that user 71 entered is taken from user 70. The comment part stays, for
    // question 9 too, where no comment text was given.
    expect(recordOf(state)?.items).toMatchObject([
      { id: 5, comment: 'Twice', entered: ['comment'] },
      { id: 9, entered: ['comment'] },
    ]);
    // What user 71 entered stands in a record of its own; the two users never share one.
    expect(state.pending[71]?.[6]?.[12]?.items).toHaveLength(2);
  });

  it('marks a question by what became of its answer, wherever the answer went out from', () => {
    const meta = { ...place, itemId: 5 };
    const answer = body(5, { value: 'yes' });
    // The answer is entered, filed for later, and then its direct upload fails, so the question is
    // marked as failed while its answer waits.
    const failed = run([
      load,
      setChecklistItemProperty(answered('yes'), meta),
      file(answer),
      setChecklistItemPropertyFail(new Error(), { ...meta, isPhoto: false }),
    ]);
    const question = ({ current }: Partial<typeof failed>) =>
      current?.[0]?.data?.[0]?.sections?.[0]?.items?.[3];
    // Both outcomes start from the same failed state, so neither check depends on the other.
    const settle = (isRefused: boolean) =>
      run([settlePendingChecklist({ ...address, items: [answer], isRefused })], failed);
    expect(question(failed)).toMatchObject({ isUploadFailed: true });
    expect(question(settle(false))).toMatchObject({ value: 'yes', isUploadFailed: false });
    const refused = { value: 'yes', isUploadFailed: true, refused: ['answer'] };
    expect(question(settle(true))).toMatchObject(refused);
    // The mark has to outlast tidying up a stored state, or the user would no longer see which
    // answer was refused.
    expect(question(tidyUpChecklists(settle(true)))).toMatchObject(refused);

    const photo = { itemId: 5, photo: { imageUrl: 'documents/photos/a.jpg' }, known: [] };
    // The photo is settled as sent after the answer was refused. That must not turn the question
    // into a saved one.
    const photographed = run(
      [
        filePhoto(photo, { ...address, ...user }),
        settlePendingChecklist({ ...address, items: [answer], isRefused: true }),
        settlePendingChecklist({ ...address, photos: [photo] }),
      ],
      failed,
    );
    expect(question(photographed)).toMatchObject(refused);
  });

  it.each([true, false])(
    'finds out of which generation a routine is that waited before an update; dynamic: %s',
    (isDynamic) => {
      // Serves as the meta of the dynamic list; the other case loads the same routine into
      // current.
      const lists = createRoutinesRequest(6, 1, 'MANDATORY_ROUTINE');
      const stored = run([
        isDynamic ? fetchChecklistsV2Success([routine], lists) : load,
        file(body(5)),
      ]);
      // Takes the field away again, as in a record filed before it existed, so that only the list
      // in which the routine stands can tell.
      const earlier = { 70: { 6: { 12: { ...recordOf(stored), isDynamic: undefined } } } };
      const { pending } = tidyUpChecklists({ ...stored, pending: earlier as never });
      expect(Boolean(pending?.[70]?.[6]?.[12]?.isDynamic)).toBe(isDynamic);
    },
  );

  it('shows what a killed run was sending as not saved, also when it waits', () => {
    // Question 1 is being sent and also waits in the queue; question 5 is being sent and waits
    // nowhere. Neither upload can still be running after a restart.
    const stored = run([
      load,
      setChecklistItemProperty(answered('yes'), { ...place, itemId: 1 }),
      file(body(1)),
      setChecklistItemProperty(answered('yes'), { ...place, itemId: 5 }),
    ]);
    const items = tidyUpChecklists(stored).current?.[0]?.data?.[0]?.sections?.[0]?.items;
    for (const item of [items?.[0], items?.[3]]) {
      expect(item).toMatchObject({ isUploading: false, isUploadFailed: true });
    }
  });
});
