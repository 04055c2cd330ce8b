/*
 * Checks the audit reducer by running actions over a small visit and looking at two sides of the
 * state: what the visit shows, and what still waits to be sent. Tests start from the same loaded
 * state and go on with answers, comments or photos, followed by the confirmations of the back end.
 * The recurring rule is that a confirmation takes away just what it has confirmed, so later
 * changes stay pending. Several checks compare by identity, since parts that have not changed must
 * remain the same objects.
 */
import { makeIdToken } from '@play/tokens';
import type { UnknownAction } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { networkManager } from '@/network/networkManager';
import { createVisitSuccess } from '../VisitCreation/actions';
import { deleteActiveVisitSuccess } from '../Visits/actions';
import { EScoring, EStandardTextColors } from '../Visits/standards';
import {
  clearAndReuploadAuditPhotos,
  clearVisitInfoFromStore,
  fetchActiveVisitSuccess,
  postRemoveAuditPhotoSuccess,
  postStandardOrPickListCommentSuccess,
  removeAuditPhoto,
  saveVisitFeedback,
  selectMultiPicklistsFail,
  selectMultiPicklistsSuccess,
  setActiveVisitId,
  setAuditGuides,
  setAuditPhotoLabel,
  setAuditPhotos,
  setIsVisitCompletableStatus,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
  setVisitStartedAt,
  updatePendingActionsInProgress,
  updateVisitProgress,
  uploadAuditPhoto,
  uploadAuditPhotoLabelSuccess,
  uploadAuditPhotoSuccess,
} from './actions';
import { getStandardsToSelect, isVisitAnswerOutdated } from './pending';
import { auditInitialState, auditReducer } from './reducer';
import type { TAuditState, TServerVisit } from './types';

const visitId = 5;

/** Standard 701 has the answers 1 (fine), 2 (with second choices 21 and 22) and 3 (not applicable). */
const visit: TServerVisit = {
  id: visitId,
  standards: [
    {
      id: 7,
      standards: [
        {
          id: 70,
          standards: [
            {
              id: 701,
              standards: [
                { id: 1, scoring: EScoring.G },
                { id: 2, scoring: EScoring.R, standards: [{ id: 21 }, { id: 22 }] },
                { id: 3, scoring: EScoring.NA },
                { id: 4, scoring: EScoring.Y, keyName: 'Other', photoCommentType: 'NUMBER' },
              ],
            },
            { id: 702, standards: [{ id: 5, scoring: EScoring.G }] },
          ],
        },
      ],
    },
  ],
};
/**
 * The path of ids down to an item. Actions take it whole, while the state is keyed by parts of it,
 * such as 'c:7_s:701'.
 */
const standard = { visitId, categoryId: 7, subCategoryId: 70, standardId: 701 };
const subPicklist = { ...standard, picklistId: 2, subPicklistId: 21 };

/**
 * Applies the actions from left to right and returns the last state; the given one stays usable,
 * so a test can branch from it several times.
 */
const run = (state: TAuditState, ...actions: UnknownAction[]) =>
  actions.reduce(auditReducer, state);
const loaded = run(auditInitialState, fetchActiveVisitSuccess(visit, { visitId }));

/**
 * The ids are the whole new selection and not an addition: choose(1) after choose(1, 4) takes 4
 * back, and choose() takes back everything.
 */
const choose = (...picklistIds: number[]) =>
  setStandardAndPicklistSelectedState({ ...standard, picklistIds });
const chooseBelow = (...subPicklistIds: number[]) =>
  setPicklistAndSubPicklistSelectedState({ ...standard, picklistId: 2, subPicklistIds });
const visitOf = (state: TAuditState) => state.visits[visitId];
const pendingOf = (state: TAuditState) => state.pendingVisits[visitId];

describe('answers', () => {
  // Puts what waits into the form of a request, so the tests compare what would be sent and not
  // how it is stored.
  const sentOf = (state: TAuditState) => {
    const { pendingPicklistIds, pendingSubPicklistIds } = pendingOf(state) ?? {};
    return getStandardsToSelect(pendingPicklistIds, pendingSubPicklistIds);
  };

  it('count, colour their standard and wait to be sent', () => {
    // Set to true beforehand to show that an answer resets it.
    const completable = setIsVisitCompletableStatus({ visitId, status: true });
    const answered = run(loaded, completable, choose(1));
    // Standards 701 and 702 make the total of 2. The next one to answer is 702, at index 1 in the
    // first subcategory of the first category, hence '0_0_1'.
    expect(visitOf(answered)?.progress).toMatchObject({
      7: { totalApplicable: 2, doneStandardsIds: [701] },
      nextStandardToAnswerKey: '0_0_1',
      isVisitCompletable: false,
    });
    expect(answered.visitsStandards.entities[701]).toMatchObject({
      selected: true,
      activeColor: EStandardTextColors.NotDeviated,
    });
    expect(sentOf(answered)).toEqual([{ id: 701, picklists: [1], subPicklists: [] }]);

    // An answer scored NA takes its standard out of the count: the total falls from 2 to 1, and
    // 701 is not among the done ones. Going back to answer 1 restores both.
    const notApplicable = run(answered, choose(3));
    expect(visitOf(notApplicable)?.progress[7]).toEqual({
      totalApplicable: 1,
      doneStandardsIds: [],
    });
    expect(visitOf(run(notApplicable, choose(1)))?.progress[7]).toEqual({
      totalApplicable: 2,
      doneStandardsIds: [701],
    });

    const takenBack = run(answered, choose());
    expect(takenBack.visitsStandards.entities[701]?.selected).toBe(false);
    expect(visitOf(takenBack)?.progress[7]).toEqual({ totalApplicable: 2, doneStandardsIds: [] });
    // The empty list has to be sent as well, or the back end would go on holding answer 1.
    expect(sentOf(takenBack)).toEqual([{ id: 701, picklists: [], subPicklists: [] }]);
  });

  it('are done with their second choice, which goes with them', () => {
    // Answer 2 has second choices, so by itself it does not complete the standard; 21 does.
    const half = run(loaded, choose(2));
    expect(visitOf(half)?.progress[7]?.doneStandardsIds).toEqual([]);
    const done = run(half, chooseBelow(21));
    expect(visitOf(done)?.progress[7]?.doneStandardsIds).toEqual([701]);
    expect(sentOf(done)).toEqual([{ id: 701, picklists: [2], subPicklists: [21] }]);
    expect(sentOf(run(done, chooseBelow()))).toEqual([
      { id: 701, picklists: [2], subPicklists: [] },
    ]);

    const photo = {
      ...subPicklist,
      localId: 'local_1',
      fileName: 'a',
      localUrl: 'a',
      photoLabel: '',
    };
    // Changing from answer 2 to 1 must clear everything below 2: the selected second choice, its
    // photo, and what waited to be sent for either. What is left to send is answer 1.
    const replaced = run(done, setAuditPhotos([photo], subPicklist), choose(1));
    expect(visitOf(replaced)?.subPicklists['s:701_p:2']?.some(({ selected }) => selected)).toBe(
      false,
    );
    expect(visitOf(replaced)?.subpicklistsPhotos).toBeUndefined();
    expect(pendingOf(replaced)).toEqual({ pendingPicklistIds: { 701: [1] } });
  });

  it('replace only what they change', () => {
    const answered = run(loaded, choose(1));
    const [before, after] = [visitOf(loaded), visitOf(answered)];
    expect(after?.pickLists['c:7_s:702']).toBe(before?.pickLists['c:7_s:702']);
    // Index 1 is answer 2, which was neither selected before nor after, so even within the changed
    // standard its object stays.
    expect(after?.pickLists['c:7_s:701']?.[1]).toBe(before?.pickLists['c:7_s:701']?.[1]);
    expect(after?.subPicklists).toBe(before?.subPicklists);
    expect(answered.visitsStandards.entities[702]).toBe(loaded.visitsStandards.entities[702]);
    // Progress that comes out the same returns the very same state.
    expect(run(answered, updateVisitProgress(standard))).toBe(answered);
  });

  it('stay pending when they were taken back while they were sent', () => {
    // Confirms answers 1 and 4 together. If both are still chosen, nothing is left to send. If 4
    // was taken back in the meantime, the confirmed selection differs from the current one, and
    // the standard has to be sent again.
    const sent = { visitId, standards: [{ id: 701, picklists: [1, 4], subPicklists: [] }] };
    const confirm = selectMultiPicklistsSuccess(sent, { visitId });
    expect(pendingOf(run(loaded, choose(1, 4), confirm))).toBeUndefined();
    expect(sentOf(run(loaded, choose(1, 4), choose(1), confirm))).toHaveLength(1);
  });
});

describe('comments', () => {
  // The second argument narrows the place, from the standard to an answer or to a second choice
  // below it.
  const say = (comment: object, place: object = {}) =>
    setStandardOrPicklistComment({ comment }, { ...standard, ...place });
  const confirm = (comment: object) =>
    postStandardOrPickListCommentSuccess({ comment }, { ...standard, actionId: 'a' });

  it('wait until the back end has the last one', () => {
    const marked = updatePendingActionsInProgress({ visitId, actionIds: ['a'] });
    const state = run(loaded, say({ text: 'cold' }), marked);
    expect(visitOf(state)?.standardComment).toEqual({ 'c:7_s:701': { text: 'cold' } });
    expect(pendingOf(run(state, confirm({ text: 'cold' })))).toBeUndefined();
    // The comment was emptied while 'cold' was on its way. The confirmation is for the older text,
    // so the empty comment stays pending; an empty object means there is a removal to tell.
    expect(pendingOf(run(state, say({}), confirm({ text: 'cold' })))).toEqual({
      pendingComments: { 701: {} },
    });
  });

  it('keep text and typed value of an answer called "Other" together', () => {
    const other = { picklistId: 4 };
    // The number and the text arrive in separate actions, and the second must not wipe out the
    // first. Setting the number to undefined then removes that part alone, whereas an empty
    // comment removes both.
    const both = run(loaded, say({ number: 3 }, other), say({ text: 'mops' }, other));
    expect(pendingOf(both)?.pendingComments).toEqual({ 4: { number: 3, text: 'mops' } });
    const one = run(both, say({ number: undefined }, other));
    expect(visitOf(one)?.standardComment).toEqual({ 'c:7_p:4': { text: 'mops' } });
    expect(pendingOf(run(both, say({}, other)))?.pendingComments).toEqual({ 4: {} });

    const second = { ...other, subPicklistId: 41 };
    const below = run(loaded, say({ number: 3 }, second), say({ text: 'mops' }, second));
    // What waits is keyed by the id of the deepest item: 701 for a standard, 4 for an answer, 41
    // for a second choice.
    expect(pendingOf(below)?.pendingComments).toEqual({ 41: { number: 3, text: 'mops' } });
  });
});

describe('photos', () => {
  const photo = {
    visitId,
    standardId: 701,
    localId: 'local_1',
    fileName: 'fryer.jpg',
    localUrl: 'photos/fryer.jpg',
    photoLabel: '',
  };
  // Two photos that exist on the device alone, so that a test can show that handling the first
  // leaves the second waiting.
  const taken = run(
    loaded,
    setAuditPhotos([photo, { ...photo, localId: 'local_2', fileName: 'b' }], standard),
  );
  // A photo can be named by its local id or by the one from the back end, as a label may be typed
  // before or after the upload.
  const label = (photoLabel: string, photoId: number | string) =>
    setAuditPhotoLabel({ photoLabel }, { ...standard, photoId });
  const meta = { ...standard, actionId: 'PHOTO___fryer.jpg' };
  // The answer knows nothing of local ids. It is matched to the photo by file name, which gives
  // local_1 the id 99.
  const uploaded = uploadAuditPhotoSuccess(
    [{ id: 99, fileName: 'fryer.jpg', photoLabel: '' }],
    meta,
  );
  const sent = uploadAuditPhoto([photo], meta);
  const photosOf = (state: TAuditState) => visitOf(state)?.standardsPhotos?.['c:7_s:701'];
  const key = 'c:7_s:701';

  it('are on the back end once it says so, each by its file', () => {
    const state = run(taken, uploaded);
    expect(photosOf(state)).toMatchObject([
      { ...photo, id: 99, status: 'uploaded' },
      { fileName: 'b' },
    ]);
    expect(pendingOf(state)).toEqual({ pendingStandardsPhotos: { [key]: ['local_2'] } });
  });

  it('keep their files when the visit comes anew, and show without a network', () => {
    // With a single photo that is uploaded nothing waits any more, so the visit that is fetched
    // next may replace this one.
    const state = run(loaded, setAuditPhotos([photo], standard), uploaded);
    const photos = [99, 100].map((id) => ({ id, fileName: `${id}`, presignedUrl: 'new' }));
    // The fixture is shared by the other tests, so the photos are added to a copy.
    const server = structuredClone(visit);
    Object.assign(server.standards?.[0]?.standards?.[0]?.standards?.[0] ?? {}, { photos });
    const { localId, localUrl } = photo;
    // Photo 99 is known and keeps its local id and file, with the new URL added. Photo 100 was
    // never on this device, so its id serves as the local id and it has no local file.
    expect(photosOf(run(state, fetchActiveVisitSuccess(server, { visitId })))).toMatchObject([
      { id: 99, localId, localUrl, presignedUrl: 'new' },
      { id: 100, localId: '100', localUrl: '' },
    ]);
  });

  it('keep a label that was typed during the upload, and tell it', () => {
    // The answer comes back with a blank label, but the one typed meanwhile wins and is put down
    // as still to be told.
    const state = run(taken, label('Fryer', 'local_1'), uploaded);
    expect(photosOf(state)?.[0]).toMatchObject({ id: 99, photoLabel: 'Fryer' });
    expect(pendingOf(state)?.pendingStandardsPhotoLabel).toEqual({ [key]: ['local_1'] });

    const sent = uploadAuditPhotoLabelSuccess(
      { photoLabel: 'Fryer' },
      { ...standard, photoId: 99 },
    );
    // The label waits under local_1 while the confirmation names 99; both have to be understood as
    // the same photo.
    expect(pendingOf(run(state, sent))?.pendingStandardsPhotoLabel).toBeUndefined();
    // 'Fryer 2' was typed before the confirmation of 'Fryer' came, so the photo still has a label
    // to send.
    const newer = run(state, label('Fryer 2', 99), sent);
    expect(pendingOf(newer)?.pendingStandardsPhotoLabel?.[key]).toContain('99');

    // Here the answer already carries the typed label, and nothing remains to be told.
    const same = uploadAuditPhotoSuccess(
      [{ id: 99, fileName: 'fryer.jpg', photoLabel: 'Fryer' }],
      meta,
    );
    const told = run(taken, label('Fryer', 'local_1'), same);
    expect(pendingOf(told)?.pendingStandardsPhotoLabel).toBeUndefined();
  });

  it.each([
    ['before its upload', [removeAuditPhoto({ id: 'local_1' }, standard)], undefined],
    [
      'during its upload',
      [sent, removeAuditPhoto({ id: 'local_1' }, standard), uploaded],
      ['fryer.jpg'],
    ],
    [
      'after an upload that nobody has heard of since',
      [sent, removeAuditPhoto({ id: 'local_1' }, standard)],
      ['fryer.jpg'],
    ],
    ['after its upload', [uploaded, removeAuditPhoto({ id: 99 }, standard)], ['99']],
    [
      'after its upload, by its old id',
      [uploaded, removeAuditPhoto({ id: 'local_1' }, standard)],
      ['99'],
    ],
  ])('leave the back end when one is removed %s', (_, actions, removals) => {
    // What has to be removed from the back end depends on how far the upload got. Before it there
    // is nothing to remove; once it has started, the file name stands in because no id is known;
    // after it, it is id 99, even if the photo is named by its old local id.
    const state = run(taken, ...actions);
    expect(photosOf(state)).toMatchObject([{ localId: 'local_2' }]);
    expect(pendingOf(state)?.pendingStandardsPhotos).toEqual({ [key]: ['local_2'] });
    expect(pendingOf(state)?.pendingStandardsPhotosToRemove?.[key]).toEqual(removals);
    const [id = ''] = removals ?? [];
    const gone = run(state, postRemoveAuditPhotoSuccess({ id }, standard));
    expect(pendingOf(gone)?.pendingStandardsPhotosToRemove).toBeUndefined();
  });

  it('stay there, and get their label, when one that is to be sent anew was never removed', () => {
    // This copy is from before the label was typed. The label 'Fryer' expected below therefore
    // comes from the state and not from the photo that is handed in.
    const [labelled] = photosOf(run(loaded, setAuditPhotos([photo], standard), uploaded)) ?? [];
    const anew = run(
      taken,
      uploaded,
      label('Fryer', 99),
      clearAndReuploadAuditPhotos(labelled ? [labelled] : [], standard),
    );
    // Sending anew means removing 99 and uploading the file again.
    expect(pendingOf(anew)?.pendingStandardsPhotosToRemove).toEqual({ [key]: ['99'] });
    // The answer names 99 once more, so the old photo is still there and serves as the upload. Its
    // removal is called off, since it would delete the sole copy, and the label is left to be
    // told.
    const found = run(anew, uploaded);
    expect(photosOf(found)?.[0]).toMatchObject({ id: 99, photoLabel: 'Fryer' });
    expect(pendingOf(found)).toEqual({
      pendingStandardsPhotos: { [key]: ['local_2'] },
      pendingStandardsPhotoLabel: { [key]: ['local_1'] },
    });
    // A new id shows that a second copy was made: 100 takes the place of the photo, and 99 still
    // has to be removed.
    const sentAnew = [{ id: 100, fileName: 'fryer.jpg', photoLabel: 'Fryer' }];
    expect(pendingOf(run(anew, uploadAuditPhotoSuccess(sentAnew, meta)))).toEqual({
      pendingStandardsPhotos: { [key]: ['local_2'] },
      pendingStandardsPhotosToRemove: { [key]: ['99'] },
    });
  });

  it('leave alone what another device has added to the item', () => {
    // The answer lists a file this device has not taken. Being unknown here is no reason to remove
    // it from the back end.
    const answer = [
      { id: 99, fileName: 'fryer.jpg' },
      { id: 100, fileName: 'theirs.jpg' },
    ];
    const state = run(taken, uploadAuditPhotoSuccess(answer, meta));
    expect(pendingOf(state)?.pendingStandardsPhotosToRemove).toBeUndefined();
  });
});

describe('a visit', () => {
  const load = (fields: Partial<TServerVisit> = {}) =>
    fetchActiveVisitSuccess({ ...visit, ...fields }, { visitId });

  it('is not replaced while something waits, and is when that has gone out', () => {
    const answered = run(loaded, choose(1));
    // A fetched visit would overwrite the unsent answer, so the state comes back as the same
    // object.
    expect(run(answered, load())).toBe(answered);
    const sent = { visitId, standards: [{ id: 701, picklists: [1], subPicklists: [] }] };
    const told = run(answered, selectMultiPicklistsSuccess(sent, { visitId }));
    // With nothing waiting, the fetched visit counts, and it has no answer selected.
    expect(visitOf(run(told, load()))?.progress[7]?.doneStandardsIds).toEqual([]);

    // Compares the state when a fetch began with the one when it ended. An answer that went out in
    // between makes the fetched visit too old, even where nothing waits at either end, as in the
    // second check. Merely making a visit the active one does not.
    expect(isVisitAnswerOutdated(answered, told, visitId)).toBe(true);
    expect(isVisitAnswerOutdated(loaded, told, visitId)).toBe(true);
    expect(isVisitAnswerOutdated(told, run(told, setActiveVisitId(visitId)), visitId)).toBe(false);
  });

  it('keeps what only the device knows, and the objects that are as they were', () => {
    const startedAt = '2026-03-01T09:00:00Z';
    // Neither 0 stars nor a blank comment says anything, so what is expected back is the category
    // alone.
    const feedbacks = [{ rating: 0, comment: '', category: 'OVERALL' }];
    const started = run(
      loaded,
      setVisitStartedAt({ visitId, startedAt }),
      saveVisitFeedback({ visitId, feedbacks }),
    );
    const again = run(started, load({ feedbacks: [] }));
    expect(visitOf(again)?.progress.startedAt).toBe(startedAt);
    expect(visitOf(again)?.info.feedbacks).toEqual([{ category: 'OVERALL' }]);
    expect(visitOf(again)?.pickLists).toBe(visitOf(loaded)?.pickLists);
    expect(again.visitsStandards.entities[701]).toBe(loaded.visitsStandards.entities[701]);
    const later = '2026-03-01T10:00:00Z';
    // A start time from the back end does replace the one of the device.
    expect(visitOf(run(started, load({ startedAt: later })))?.progress.startedAt).toBe(later);
  });

  it('goes with its standards; what waits of it goes only when it is deleted', () => {
    // A second visit without standards, to show that clearing visit 5 leaves visit 6 and takes
    // just the standards of 5.
    const other = createVisitSuccess({ response: { ...visit, id: 6, standards: [] } });
    const finished = setVisitFinishedAt({ visitId, finishedAt: '2026-03-01T11:00:00Z' });
    const state = run(loaded, other, choose(1), finished);
    const cleared = run(state, clearVisitInfoFromStore(visitId));
    expect(Object.keys(cleared.visits)).toEqual(['6']);
    expect(cleared.visitsStandards).toEqual({ ids: [], entities: {} });
    // The unsent answer outlives the visit it was given in, so it can still go out after the visit
    // has left the store.
    expect(pendingOf(cleared)).toBeDefined();
    expect(run(state, clearVisitInfoFromStore(undefined))).toBe(state);
    expect(pendingOf(run(cleared, deleteActiveVisitSuccess(visitId)))).toBeUndefined();
  });

  it('is there, with all that waits, after a logout', () => {
    const state = run(loaded, setActiveVisitId(visitId), choose(1));
    // Logging out ends the active visit and leaves the rest, including unsent work.
    expect(run(state, cleanUserSessionData())).toEqual({ ...state, activeVisitId: null });
  });
});

it('remembers whose work waits until it has gone out', () => {
  // The reducer takes the owner from the user who is signed in at the time, so the token has to be
  // in place before an action runs.
  const signIn = (id: number) =>
    networkManager.addAuthHeader(makeIdToken({ drovbot_user: JSON.stringify({ id }) }));
  signIn(1);
  const mine = run(loaded, choose(1));
  signIn(2);
  const both = run(mine, chooseBelow(21));
  // User 2 adds to work that user 1 began, and the owner stays '1' until that work is out. The
  // next answer then belongs to '2'.
  expect(both.pendingOwners).toEqual({ [visitId]: '1' });

  const sent = { visitId, standards: [{ id: 701, picklists: [1], subPicklists: [] }] };
  const free = run(both, selectMultiPicklistsSuccess(sent, { visitId }));
  expect(free.pendingOwners).toEqual({});
  expect(run(free, choose(1)).pendingOwners).toEqual({ [visitId]: '2' });
});

it('forgets a failed request when its content has gone out with another', () => {
  // Request 'a' fails, and the same answer then succeeds as request 'b'. The failed entry must go
  // too, since nothing is left that it could send again.
  const failed = run(
    loaded,
    choose(1),
    updatePendingActionsInProgress({ visitId, actionIds: ['a'] }),
    selectMultiPicklistsFail('no answer', { visitId, actionId: 'a' }),
  );
  expect(pendingOf(failed)?.pendingActions).toEqual({ FAILED: ['a'] });
  const sent = { visitId, standards: [{ id: 701, picklists: [1], subPicklists: [] }] };
  const told = run(failed, selectMultiPicklistsSuccess(sent, { visitId, actionId: 'b' }));
  expect(pendingOf(told)).toBeUndefined();
});

it('keeps whether a guide was shown when its text comes', () => {
  const guides = [{ visitName: 'Pasta', localizedContent: 'Weigh it.' }, { visitName: 'Soup' }];
  const { auditGuides } = run(auditInitialState, setAuditGuides(guides));
  // A guide that comes with a text starts as not yet shown; one without a text gets an empty
  // entry.
  expect(auditGuides.Pasta).toEqual({ hasShown: false, localizedContent: 'Weigh it.' });
  expect(auditGuides.Soup).toEqual({});
});
