/*
 * Checks what the app's store keeps from one run to the next. Each test fills the fake device,
 * either by an earlier run or by writing entries in an older shape, then starts a store on it,
 * acts, and compares the state or the entries. The slices of the features join only when `letIn`
 * has chosen a role, so what a test dispatches before it meets a smaller store. `storeNow` has to
 * be awaited where the next run depends on a write, and `stop` ends a run's tasks before another
 * begins.
 */
import { startFakeServer } from '@play/fakeServer';
import { clearDevice, databases } from '@play/platform';
import { makeIdToken } from '@play/tokens';
import { waitFor } from '@testing-library/react-native';
import {
  cleanUserSessionData,
  handleSelectVendorTool,
  setIsAppLaunchInProgress,
  setSelectedVendorTool,
} from '@/auth/launch/actions';
import { setProfile, updateProfile } from '@/auth/profile/actions';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import {
  postStandardOrPickListCommentSuccess,
  selectMultiPicklistsSuccess,
  setAuditGuidesShown,
  uploadAuditPhoto,
  uploadAuditPhotoSuccess,
} from '@/features/AreaCoach/Audit/actions';
import { fetchChecklistsSuccess } from '@/features/Routines/lists/actions';
import type { TChecklist } from '@/features/Routines/questions/types';
import {
  completeChecklistItemOffline,
  settlePendingChecklist,
} from '@/features/Routines/queue/actions';
import { submitChecklist } from '@/features/Routines/submissions/actions';
import { selectIsSubmitChecklistLoading } from '@/features/Routines/submissions/selectors';
import { tipCategoriesFetch } from '@/features/Tips/actions';
import { clockDifferenceChange, connectionChange } from '@/network/connectivity/actions';
import { selectKnownClock } from '@/network/connectivity/selectors';
import { networkManager } from '@/network/networkManager';
import { keyValueStore } from '@/platform/keyValueStore';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { followServerTime, getKnownClock, now, setClock, setKnownClock } from '@/utils/clock';
import { HOUR_IN_MS } from '@/utils/time';
import { createStore } from './createStore';
import { createEntries } from './entries';

// The toggles of a run depend on the environment, so it is fixed here; one test switches it to
// production for its second run.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const { DEV_TOOLS } = EFeatureToggleNames;

/** Starts the app's store as the next run does: from what the device keeps. */
async function start() {
  const { store, persistor, cancelTasks } = createStore();
  await new Promise<void>((resolve) => {
    // Called once by hand after subscribing, as the stored state may have been read already and no
    // further change would come.
    const check = () => persistor.getState().bootstrapped && resolve();
    persistor.subscribe(check);
    check();
  });
  return {
    store,
    stop: cancelTasks,
    /** Lets somebody in, as a launch does; what becomes of them is not looked at. */
    async letIn() {
      store.dispatch(handleSelectVendorTool());
      // There is no signal to wait for, so it yields fifty times to let the chain of promises
      // behind the launch come to its end.
      for (let turn = 0; turn < 50; turn += 1) await new Promise(setImmediate);
    },
  };
}

async function runOnce() {
  const { store, stop } = await start();
  // The launch flag, the stores and the modal belong to this run only; the user, the role and the
  // toggle are meant to last.
  store.dispatch(setIsAppLaunchInProgress(true));
  store.dispatch(updateProfile({ id: 7, firstName: 'Mia', stores: [{ id: 5 }] } as never));
  store.dispatch(setSelectedVendorTool(EVendorToolApplication.ShiftManager));
  store.dispatch(toggleFeatures({ [DEV_TOOLS]: { name: DEV_TOOLS, isEnabled: true } }));
  store.dispatch(openModal({ name: EModals.BASE_MODAL, params: {} }));
  // Waits for the write, or the next run could start from a device that hasn't got it yet.
  expect(await storeNow(EReducerBasename.Profile)).toBe(true);
  stop();
}

// The tests share one device, and what one leaves there would be the past of the next.
beforeEach(clearDevice);

it('keeps the user and the role for the next run, and forgets what belongs to this one', async () => {
  await runOnce();

  const { store, stop } = await start();
  const state = store.getState();
  stop();

  expect(state.profile).toMatchObject({ id: 7, firstName: 'Mia' });
  // Only a part of the profile lasts: the name is back, the stores that were set with it are not.
  expect(state.profile.stores).toBeUndefined();
  expect(state.appLaunchValidation).toMatchObject({
    selectedVendorTool: EVendorToolApplication.ShiftManager,
    isAppLaunchInProgress: false,
  });
  expect(state.featureToggles[DEV_TOOLS]?.isEnabled).toBe(true);
  expect(state.modal.isVisible).toBe(false);
});

it('starts with fresh toggles each time in production', async () => {
  await runOnce();
  // Changed only after the first run, which has stored the toggle as switched on; so the second
  // has something to ignore.
  jest.replaceProperty(require('@/config/build'), 'API_ENVIRONMENT', 'prod');

  const { store, stop } = await start();
  stop();

  expect(store.getState().featureToggles[DEV_TOOLS]?.isEnabled).toBe(false);
});

describe('what the device keeps for the features', () => {
  // Nested by user, store and routine: user 7 has an answer waiting in routine 12 of store 5.
  const PENDING = { 7: { 5: { 12: { id: 12, items: [{ id: 1, value: '3.5' }] } } } };

  /** As a run before this one has left it, in which all slices were there from the start. */
  beforeEach(async () => {
    const entries = createEntries();
    // One entry holds several slices together, and `gone` stands for one that the app doesn't
    // have.
    await entries.setItem('persist:kx', { legal: { hasAgreed: true }, network: {}, gone: [1] });
    await entries.setItem('persist:checklists', {
      current: [{ storeId: 5, data: [] }],
      pending: PENDING,
    });
  });

  it('outlives runs in which nobody signs in', async () => {
    // In these runs the features' slices never join, yet the store writes. Two in a row show that
    // the stored parts aren't dropped by the first write, nor by one that builds on it.
    for (const _ of [1, 2]) {
      const { store, stop } = await start();
      store.dispatch(toggleFeatures({ [DEV_TOOLS]: { name: DEV_TOOLS, isEnabled: true } }));
      expect(await storeNow(EReducerBasename.FeatureToggles)).toBe(true);
      stop();
    }
    const { store, stop, letIn } = await start();
    await letIn();
    // What was stored is back, and what the entry lacked, such as `history`, has its initial
    // value.
    expect(store.getState()).toMatchObject({
      legal: { hasAgreed: true },
      checklists: { current: [{ storeId: 5 }], pending: PENDING, history: {} },
      correctiveActions: {},
    });
    expect(await storeNow(EReducerBasename.Checklists)).toBe(true);
    stop();
    // Read from the device and not from the state: the entry must still hold the answers after the
    // slice itself has been written.
    expect(await createEntries().getItem('persist:checklists')).toMatchObject({ pending: PENDING });
  });

  it('isn’t lost with a part of it that can’t be read', async () => {
    // `current` should be a list. Only this part may be given up, as `pending` holds answers that
    // exist nowhere else.
    await createEntries().setItem('persist:checklists', { current: 5, pending: PENDING });
    const { store, stop, letIn } = await start();
    await letIn();
    stop();
    expect(store.getState().checklists).toMatchObject({ pending: PENDING });
  });

  it('goes through what has happened before they joined', async () => {
    const { store, stop, letIn } = await start();
    // Dispatched while the checklists aren't part of the store yet. Once they join, the stored
    // list has to be emptied all the same, and the waiting answers kept.
    store.dispatch(cleanUserSessionData());
    await letIn();
    expect(store.getState().checklists).toMatchObject({ current: [], pending: PENDING });
    stop();
  });

  it('is gone with its user, but for what waits for them; the end of a shift takes nothing', async () => {
    const entries = createEntries();
    // One name in many slices, so that a single search through the device shows whether something
    // was left behind.
    const people = { 5: [{ name: 'A colleague' }] };
    const badges = { lists: { current: people[5] } };
    const shown = { trainings: people, leaderboard: people, storeProfile: people };
    const draft = { userId: 7, question: 'Waits' };
    // Of these an earlier version has stored the second.
    await entries.setItem('persist:kx', { ...shown, metrics: people, actionsDrafts: [draft] });
    await entries.setItem('persist:badges', badges);
    await entries.setItem('persist:shiftNotes', { unsent: [{ value: 'Waits', photos: [] }] });
    const { store, stop, letIn } = await start();
    await letIn();
    // Metrics are no longer taken from the device, even if an entry has them.
    expect(store.getState().metrics).toEqual({});
    // With `keepVendorTool` this is the end of a shift: the user stays, and so does what was
    // loaded.
    store.dispatch(cleanUserSessionData({ keepVendorTool: true, softClean: true }));
    expect(store.getState()).toMatchObject({ ...shown, badges });

    // Has slices of both kinds of entries written first, then turns the whole device into text, so
    // no entry can escape the search.
    const onDevice = async () => {
      for (const slice of [EReducerBasename.Trainings, EReducerBasename.Badges]) {
        expect(await storeNow(slice)).toBe(true);
      }
      return JSON.stringify([...databases.values()].map((database) => [...database]));
    };
    expect(await onDevice()).toContain('A colleague');
    // Without `keepVendorTool` the user goes, and what colleagues' names were in must go from the
    // device as well as from the state.
    store.dispatch(cleanUserSessionData({ softClean: true }));
    const left = await onDevice();
    expect(left).not.toContain('A colleague');
    // Exactly two: the draft of an action and the unsent note, both of which wait for their
    // author.
    expect(left.match(/Waits/g)).toHaveLength(2);

    // What comes later is stored as before.
    store.dispatch(tipCategoriesFetch.success([{ id: '1', title: 'New tips' }]));
    expect(await onDevice()).toContain('New tips');
    stop();
  });
});

it('goes on with the posts and comments that an earlier version has stored, for their author alone', async () => {
  const entries = createEntries();
  const written = { text: 'Fridge 3 is back', mentions: [] };
  const comments = { 22201: { text: 'Half a comment', mentions: [] } };
  const runOn = async () => {
    const run = await start();
    await run.letIn();
    return run;
  };
  // The old shape: `composer` names the kind that `draft` belongs to, and `other` holds the draft
  // of the other kind. It becomes one table by kind, here `CREATE_RECOGNITION` from `draft` and
  // `CREATE_POST` from `other`.
  await entries.setItem('persist:feedDraft', {
    composer: 'CREATE_RECOGNITION',
    draft: { recognitionText: 'Thanks!' },
    other: { draft: { written } },
    commentAs: { id: 5, name: 'Closing team' },
    _persist: { version: -1, rehydrated: true },
  });
  // Comments used to lie in another slice's entry and have to be brought over.
  await entries.setItem('persist:activityFeed', { unsentComments: comments });
  const { store, stop } = await runOn();
  const begun = {
    drafts: { CREATE_POST: { written }, CREATE_RECOGNITION: { recognitionText: 'Thanks!' } },
    comments,
  };
  // The name to comment as isn't carried over, though the old entry has one.
  expect(store.getState().feedDraft).toMatchObject({ ...begun, commentAs: undefined });
  // The old entries don't say whose drafts they are; the first user to be set becomes their
  // author.
  store.dispatch(setProfile({ id: 7 }));
  expect(await storeNow(EReducerBasename.FeedDraft)).toBe(true);
  stop();
  // The old entry is removed once its comments are stored in the new place, or they would be
  // brought over again at the next start.
  expect(await createEntries().getItem('persist:activityFeed')).toBeUndefined();

  const next = await runOn();
  // Somebody else gets empty drafts, but the author's are only put aside: they return with user 7
  // below.
  next.store.dispatch(setProfile({ id: 8, velmoraId: 'v8' }));
  const { comments: othersComments, drafts } = next.store.getState().feedDraft;
  expect([othersComments, drafts.CREATE_POST]).toEqual([{}, {}]);
  next.store.dispatch(setProfile({ id: 7 }));
  expect(next.store.getState().feedDraft).toMatchObject(begun);
  next.stop();
});

it('a note that an earlier version has kept doesn’t go with a change of it once it was finished', async () => {
  // Three cases: a note with a place but no flag counts as finished, one with neither as
  // unfinished, and a flag that is already there is left as it is.
  const notes = [
    { id: 'finished', place: 41 },
    { id: 'half' },
    { id: 'changed', wasFinished: true },
  ];
  await createEntries().setItem('persist:shiftNotes', { unsent: notes });
  const { store, stop, letIn } = await start();
  await letIn();
  stop();
  expect(store.getState().shiftNotes.unsent).toMatchObject([
    { id: 'finished', wasFinished: true },
    { id: 'half', wasFinished: false },
    { id: 'changed', wasFinished: true },
  ]);
});

it('goes on with what an earlier version has stored of the device’s clock', async () => {
  // The clock used to be part of the network slice; 5000 and 1 become `difference` and `readAt` of
  // a slice of its own.
  const network = { isConnected: true, clockDifference: 5000, clockReadAt: 1 };
  await createEntries().setItem('persist:kx', { network });
  const { store, stop, letIn } = await start();
  const known = { difference: 5000, readAt: 1 };
  // Asked before anybody is let in, as times may be needed from the very start.
  expect(selectKnownClock(store.getState())).toEqual(known);
  await letIn();
  // After the move, the rest of the network slice has to be there still.
  expect(store.getState()).toMatchObject({ network: { isConnected: true }, clock: known });
  stop();
});

it('puts right what an earlier version has noted by a wrong clock', async () => {
  const time = now();
  // The device runs five hours ahead: `noted` is what it wrote down, `right` what it should have
  // been.
  const [noted, right] = [time, time - 5 * HOUR_IN_MS].map((at) => new Date(at).toISOString());
  // `unsureTimes` names the fields that were stamped before the server's time was known; these may
  // be shifted later.
  const routine = { id: 12, items: [], submitTimestamp: noted, unsureTimes: ['submitTimestamp'] };
  const progress = { startedAt: noted, unsureTimes: ['startedAt'] };
  const visit = { info: { id: 1 }, standards: {}, progress };
  await createEntries().setItem('persist:checklists', { pending: { 7: { 5: { 12: routine } } } });
  await createEntries().setItem('persist:audit', {
    visits: { 1: visit },
    _persist: { version: 2 },
  });
  // As if the earlier run had taken its clock for right, with a difference of 0.
  setKnownClock({ difference: 0, readAt: time });
  const { store, stop, letIn } = await start();
  await letIn();
  // Now the server's word arrives, and the dispatch below passes the new difference on to the
  // slices that hold unsure times.
  followServerTime(time - 5 * HOUR_IN_MS, now());
  store.dispatch(clockDifferenceChange(getKnownClock()));
  stop();
  // Puts the shared clock back before the checks, so that a failing one can't leave it changed.
  setClock();
  const { checklists, audit } = store.getState();
  const submitted = checklists.pending[7]?.[5]?.[12]?.submitTimestamp;
  for (const at of [submitted, audit.visits[1]?.progress.startedAt]) {
    // The tolerance is for the time the test itself takes. A missing value gives NaN, which is not
    // less than anything and therefore fails.
    expect(Math.abs(Date.parse(at ?? '') - Date.parse(right ?? ''))).toBeLessThan(2000);
  }
});

describe('audits that an earlier version has stored', () => {
  const standard = { id: 701, name: 'Fryer' };
  // The oldest shape of a visit, without a `scoreMatrix`; the type's name is all there is to
  // derive it from.
  const visitOf = (visitTypeName: string, standards: object) => ({
    info: { visitTypeName },
    standards,
  });
  const pending = { pendingComments: { 701: { text: 'cold' } } };

  async function readAfter(stored: object) {
    // Without `_persist` in the entry it counts as the oldest version, and all steps of the
    // migration are taken.
    await createEntries().setItem('persist:audit', stored);
    const { store, stop, letIn } = await start();
    await letIn();
    stop();
    return store.getState().audit;
  }

  it('have their standards in a table, and say how they are scored', async () => {
    // Standard 701 appears in two visits, with two names. In the table it can be there only once,
    // and the later visit's 'Fryer 2' wins.
    const state = await readAfter({
      visits: {
        1: visitOf('oxa 3rd-p', { 70: [standard, { id: 702 }] }),
        2: visitOf('Pasta', { 80: [{ ...standard, name: 'Fryer 2' }] }),
        3: visitOf('Equipment Profile', {}),
        4: visitOf('Weekly Business Review', {}),
      },
      pendingVisits: { 1: { ...pending, pendingActions: { IN_PROGRESS: ['a'] } } },
    });
    expect(state.visits).toMatchObject({
      1: { info: { scoreMatrix: 'Audit' }, standards: { 70: [701, 702] } },
      2: { info: { scoreMatrix: 'QA' }, standards: { 80: [701] } },
      3: { info: { scoreMatrix: 'Non-scoring' } },
    });
    // A type that isn't known gets no value, rather than a guessed one.
    expect(state.visits[4]?.info.scoreMatrix).toBeUndefined();
    expect(state.visitsStandards).toEqual({
      ids: [701, 702],
      entities: { 701: { id: 701, name: 'Fryer 2' }, 702: { id: 702 } },
    });
    // `pendingActions` is dropped on the way; the comment that waits stays.
    expect(state.pendingVisits).toEqual({ 1: pending });
  });

  // From version 1 the standards are in their table already and only the scoring is added; version
  // 2 has passed that step too, so a missing value stays missing.
  it.each([
    [1, 'QA'],
    [2, undefined],
  ])('go on from version %p', async (version, scoreMatrix) => {
    const visitsStandards = { ids: [701], entities: { 701: standard } };
    const state = await readAfter({
      visits: { 1: visitOf('Pasta', { 70: [701] }) },
      visitsStandards,
      _persist: { version, rehydrated: true },
    });
    expect(state.visits[1]?.info.scoreMatrix).toBe(scoreMatrix);
    expect(state.visitsStandards).toEqual(visitsStandards);
    // Not in the stored entry, so it comes from the slice's initial state.
    expect(state.activeVisitId).toBeNull();
  });
});

it('tells of each slice whether it is stored: one that can’t be takes no other along', async () => {
  const { store, stop } = await start();
  // Taken before the spy replaces it, so that the other slices can still be written for real.
  const write = keyValueStore.setItems;
  const writes = jest.spyOn(keyValueStore, 'setItems').mockImplementation(async (items) => {
    // Refuses a whole batch if the profile is in it. The toggles can succeed only because they are
    // written apart from it.
    if (items.some(([name]) => name.startsWith('persist:profile'))) throw new Error('Too large');
    await write(items);
  });
  store.dispatch(updateProfile({ id: 7 }));
  store.dispatch(toggleFeatures({ [DEV_TOOLS]: { name: DEV_TOOLS, isEnabled: true } }));
  // A failed write is told by false and not thrown, so the caller has to look at the result.
  expect(await storeNow(EReducerBasename.Profile)).toBe(false);
  expect(await storeNow(EReducerBasename.FeatureToggles)).toBe(true);
  writes.mockRestore();
  stop();
});

it('knows after a restart what the back end has cleared while nothing could be stored', async () => {
  const { store, stop, letIn } = await start();
  await letIn();
  const address = { storeId: 6, checklistId: 12, userId: 7 };
  // Has no `value`: the answer to question 5 is being taken back, while the list from the back end
  // still says 'yes'.
  const answer = { id: 5, type: 'YESNO', contentType: ['VALUE' as const], imageBase64: null };
  const place = { ...address, sectionId: 3, userName: 'Mia' };
  const meta = { ...place, itemId: 5, withdrawnActionsId: 50 };
  const unsaved = { ...answer, value: 'yes', isUploadFailed: true };
  // For questions 6 and 7 only the comment was entered, so a refusal must not touch their values.
  const comments = [6, 7].map((id) => ({
    ...answer,
    id,
    comment: 'Cold',
    entered: ['comment' as const],
  }));
  // Three cases: an answer alone, a comment beside an answer, and a comment without one.
  const items = [
    unsaved,
    { ...unsaved, ...comments[0] },
    { ...unsaved, ...comments[1], value: null },
  ];
  const routine = { id: 12, sections: [{ id: 3, items }] } as unknown as TChecklist;
  store.dispatch(fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 }));
  store.dispatch(completeChecklistItemOffline(answer, meta));
  for (const comment of comments) {
    store.dispatch(completeChecklistItemOffline(comment, { ...place, itemId: comment.id }));
  }
  // The last successful write: the device now holds all three entries as still waiting.
  expect(await storeNow(EReducerBasename.Checklists)).toBe(true);

  // From here on each write fails, and the device stays at what was stored a moment ago.
  const writes = jest.spyOn(keyValueStore, 'setItems').mockRejectedValue(new Error('Full'));
  const sent = [answer, ...comments];
  // The back end is through with the entries, and has cleared question 5. This is the news that
  // has to outlast the restart.
  store.dispatch(settlePendingChecklist({ ...address, items: sent, clearedActions: [5] }));
  expect(await storeNow(EReducerBasename.Checklists)).toBe(false);
  // The run is stopped before writes work again, so it can't make up for the failed one.
  stop();
  writes.mockRestore();

  const next = await start();
  await next.letIn();
  const { pending, current } = next.store.getState().checklists;
  // Nothing waits any more, although the last write that succeeded had all three in it.
  expect(pending).toEqual({});
  // Or it would go out with the routine's submission, over what the back end has by then.
  const commented = { comment: 'Cold', isUploadFailed: true, refused: ['comment'] };
  // Question 5 loses its value and is marked as refused by its answer; the other two keep theirs,
  // 'yes' and null, and are marked for the comment only.
  expect(current[0]?.data?.[0]?.sections?.[0]?.items).toMatchObject([
    { value: null, isUploadFailed: true, refused: ['answer'] },
    { ...commented, value: 'yes' },
    { ...commented, value: null },
  ]);
  next.stop();
});

it('sends no entry of an audit again that arrived while nothing could be stored', async () => {
  const ids = { visitId: 1, standardId: 702 };
  const place = { ...ids, categoryId: 7 };
  const photo = (localId: string) => ({
    ...ids,
    localId,
    fileName: localId,
    localUrl: '',
    photoLabel: '',
  });
  // Made up of the category and the standard, 7 and 702; photos and their labels are filed under
  // it.
  const photoKey = 'c:7_s:702';
  const visit = {
    info: { id: 1 },
    categories: {},
    standards: {},
    pickLists: {},
    subPicklists: {},
    progress: {},
    standardsPhotos: { [photoKey]: ['PHOTO_a', 'PHOTO_b', 'PHOTO_c'].map(photo) },
  };
  // What is never sent in this test and must therefore still wait in the next run: all of it
  // belongs to standard 702.
  const unsent = { pendingPicklistIds: { 702: [3] }, pendingComments: { 702: { text: 'cold' } } };
  // On top of that, entries for standard 701 that will arrive, and three photos that end up in
  // different states.
  const waiting = {
    pendingPicklistIds: { ...unsent.pendingPicklistIds, 701: [1] },
    pendingSubPicklistIds: { 1: [11] },
    pendingComments: { ...unsent.pendingComments, 701: { text: 'warm' } },
    pendingStandardsPhotos: { [photoKey]: ['PHOTO_a', 'PHOTO_b', 'PHOTO_c'] },
    pendingStandardsPhotoLabel: { [photoKey]: ['PHOTO_a'] },
  };
  const audit = { visits: { 1: visit }, pendingVisits: { 1: waiting }, pendingOwners: { 1: '7' } };
  await createEntries().setItem('persist:audit', audit);
  const { store, stop, letIn } = await start();
  await letIn();
  // A small change, just to have the slice written once with everything still waiting.
  store.dispatch(setAuditGuidesShown('Pasta'));
  expect(await storeNow(EReducerBasename.Audit)).toBe(true);

  const writes = jest.spyOn(keyValueStore, 'setItems').mockRejectedValue(new Error('Full'));
  const answer = { id: 701, picklists: [1], subPicklists: [11] };
  // The back end has taken the choice and the sub-choice of 701; neither may wait in the next run.
  store.dispatch(selectMultiPicklistsSuccess({ visitId: 1, standards: [answer] }));
  const comment = { comment: { text: 'warm' } };
  store.dispatch(postStandardOrPickListCommentSuccess(comment, { ...place, standardId: 701 }));
  // Photos a and b set out, but only a is confirmed; c was never tried.
  store.dispatch(uploadAuditPhoto(['PHOTO_a', 'PHOTO_b'].map(photo), place));
  store.dispatch(uploadAuditPhotoSuccess([{ ...photo('PHOTO_a'), id: 5 }], place));
  expect(await storeNow(EReducerBasename.Audit)).toBe(false);
  stop();
  writes.mockRestore();

  const next = await start();
  await next.letIn();
  next.stop();
  const { pendingVisits, visits } = next.store.getState().audit;
  // Standard 701 is gone from each table, sub-choices and the photo's label too, while all three
  // photos still wait.
  expect(pendingVisits[1]).toEqual({
    ...unsent,
    pendingStandardsPhotos: waiting.pendingStandardsPhotos,
  });
  // Whether it has the photos that were on their way, the back end is asked first.
  expect(visits[1]?.standardsPhotos).toEqual({
    [photoKey]: [
      { ...photo('PHOTO_a'), isTried: true },
      { ...photo('PHOTO_b'), isTried: true },
      photo('PHOTO_c'),
    ],
  });
});

it('leaves no button waiting for what a change of role has cut off', async () => {
  const { store, stop } = await start();
  store.dispatch(setSelectedVendorTool(EVendorToolApplication.ShiftManager));
  const submission = { checklistId: 12, submitTimestamp: '', isOverdue: false };
  store.dispatch(submitChecklist({ ...submission, isSuccessRoutine: false }, 5));
  expect(selectIsSubmitChecklistLoading(store.getState())).toBe(true);
  // Giving up the role cuts off the running submission, and no success or failure will come to
  // reset the loading state; it has to end with the role.
  store.dispatch(setSelectedVendorTool(null));
  expect(selectIsSubmitChecklistLoading(store.getState())).toBe(false);
  stop();
});

it('sends what waits of a routine as soon as the user is back in a role', async () => {
  const server = startFakeServer({
    'GET checklists/12': () => ({ body: { id: 12 } }),
    'PUT checklists/12/items': () => ({ status: 204 }),
  });
  const { store, stop } = await start();
  // The token has to belong to user 7 like the queued answer, which is to be sent in that user's
  // name.
  networkManager.addAuthHeader(makeIdToken({ drovbot_user: '{"id":7}' }));
  store.dispatch(updateProfile({ id: 7, shiftManagerAccess: true }));
  const answer = { id: 5, type: 'YESNO', contentType: ['VALUE' as const], imageBase64: null };
  const place = { storeId: 6, checklistId: 12, sectionId: 3, itemId: 5 };
  // Queued while no role is chosen, so nothing is there yet to send it; choosing one below has to
  // be enough.
  store.dispatch(completeChecklistItemOffline(answer, { ...place, userId: 7, userName: 'Mia' }));
  store.dispatch(connectionChange(true));
  store.dispatch(handleSelectVendorTool());
  try {
    // Exactly one request: the return of the connection and the choice of a role must not both
    // send the answer.
    await waitFor(() => expect(server.requestsTo('PUT checklists/12/items')).toHaveLength(1));
  } finally {
    // Also when the wait fails, or this run's tasks would go on into whatever comes next.
    stop();
  }
});
