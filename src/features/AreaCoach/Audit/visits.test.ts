/*
 * Plays whole visits through the store against a simulated back end, and checks what ends up in
 * the store, among the files and on that back end. A test starts the app with the visits it needs,
 * disturbs the network or changes the back end, dispatches actions and lets time pass before it
 * looks. Much of it concerns what must survive: entries that aren't sent yet, their photos, and
 * visits whose end is only suspected.
 */
import { CRUST, OXA, pass, signIn, startAudit } from '@play/startAudit';
import { selectModalParams } from '@/components/modals/selectors';
import type { TConfirmV3Params } from '@/components/modals/types';
import { resetAppStack } from '@/navigation/service';
import { files } from '@/platform/files';
import { MIN_IN_MS } from '@/utils/time';
import { setRecognitionMessage } from '../AuditSummary/actions';
import { createVisitFromEventSuccess } from '../VisitCreation/actions';
import { EScoring } from '../Visits/standards';
import {
  autoCompleteVisit,
  checkAndCleanUnUseFolder,
  cleanLocalPhotoFolder,
  clearActiveVisit,
  clearVisitInfoFromStore,
  fetchActiveVisit,
  fetchActiveVisitOffline,
  putFailedVisitAttempt,
  setActiveVisitId,
  syncVisitsData,
  updateVisitInformation,
} from './actions';
import { getAuditImageFolderPath } from './keys';
import { removePhotoFile } from './photoFiles';
import { selectVisitSynchronizationPrimaryStatus } from './selectors';

// With the service mocked, tests can read which screens resetAppStack was called with.
jest.mock('@/navigation/service');

// Keeps the fake timers of one test from reaching the next.
afterEach(() => jest.useRealTimers());

// The two rows differ in what starts the first load: an explicit fetch, or the creation of a visit
// from an event.
it.each([
  ['is loading', fetchActiveVisit(undefined, { visitId: OXA })],
  ['was new', createVisitFromEventSuccess({ response: { id: 1, metadata: { id: OXA } } })],
])('doesn’t take from the device what was entered and sent while a visit %s', async (_, load) => {
  const app = await startAudit();
  // The answer to the first load is kept back until answer() is called, so that it comes in older
  // than what the coach has entered.
  const answer = app.hold(`visits/${OXA}`, 'answer');
  app.dispatch(load);
  await pass();
  // This second load brings the standards while the first still hangs; without them there would be
  // nothing to choose.
  app.dispatch(fetchActiveVisit(undefined, { visitId: OXA }));
  await pass();
  const [standard] = app.standards(OXA).slice(-1);
  if (!standard) throw new Error('The visit has no standards');
  app.choose(OXA, standard, app.picklistsOf(standard)[0]?.id ?? 0);
  await pass(1000);
  // Nothing is pending, so the choice has been sent and no unsent entry protects it from the late
  // answer.
  expect(app.audit().pendingVisits).toEqual({});
  answer();
  await pass(1000);
  // The late answer knows nothing of the choice and must not undo it.
  expect(app.audit().visitsStandards.entities[standard.id]?.selected).toBe(true);
  expect(app.getState().loading.FETCH_ACTIVE_VISIT).toBe(false);
});

it('opens a visit without a network if the device has it, and asks for it otherwise', async () => {
  const app = await startAudit(OXA);
  app.connect(false);
  app.dispatch(fetchActiveVisitOffline(OXA));
  app.dispatch(fetchActiveVisitOffline(CRUST));
  await pass(1000);
  // Keys that are whole numbers are listed in ascending order, whichever visit was loaded first.
  expect(Object.keys(app.audit().visits)).toEqual([`${OXA}`, `${CRUST}`]);
  // The one call is from the start of the app: opening the visit offline made no other.
  expect(await app.world.calls('GET', `v1/visits/${OXA}`)).toHaveLength(1);
});

it('has the form of a planned visit that was started before its coach is without a network', async () => {
  const app = await startAudit();
  // The first two requests for the visit fail. The test dispatches no fetch of its own, so the
  // standards can only come from the app trying again within the two minutes.
  await app.world.disturb({ path: `v1/visits/${OXA}`, status: 500, times: 2 });
  app.dispatch(createVisitFromEventSuccess({ response: { id: 1, metadata: { id: OXA } } }));
  await pass(2 * MIN_IN_MS);
  expect(app.standards(OXA)).not.toEqual([]);
});

it('keeps the photos of visits that are listed, known or waiting, and no others', async () => {
  const app = await startAudit(OXA, CRUST);
  const [standard] = app.standards(OXA);
  if (!standard) throw new Error('The visit has no standards');
  app.connect(false);
  // Taken without a network, so this photo is still waiting to be sent when the folders are
  // cleaned.
  const photo = await app.takePhoto(OXA, standard);
  for (const name of ['5', '6', `${CRUST}`]) {
    await files.writeText(`${getAuditImageFolderPath(name)}/a.jpg`, 'a');
  }
  await files.writeText(`${getAuditImageFolderPath()}/stray.jpg`, 'a');
  // With the visit gone from the store, nothing speaks for its folder any more.
  app.dispatch(clearVisitInfoFromStore(CRUST));
  await signIn('grace.lindqvist');
  app.dispatch(checkAndCleanUnUseFolder([{ id: 5, isCompleted: false }]));
  await pass();
  // Folder 5 stays because its visit is listed, and that of OXA because of its waiting photo.
  // Folder 6, that of CRUST and the stray file go. The sort makes the order of the listing
  // irrelevant.
  expect((await files.list(getAuditImageFolderPath())).sort()).toEqual(['5', `${OXA}`]);
  expect(await files.exists(photo.localUrl)).toBe(true);
  app.dispatch(cleanLocalPhotoFolder({ name: '5' }));
  await pass();
  expect(await files.list(getAuditImageFolderPath())).toEqual([`${OXA}`]);
});

it('lets go of visits that were completed on another device, but of nothing that is only here', async () => {
  // Four visits, one for each case: still open, completed with an unsent comment, completed with a
  // recognition message, and completed with nothing left to lose.
  const [open, entered, said, done] = [OXA, CRUST, 7004, 7005];
  const app = await startAudit(open, entered, said, done);
  const photoOf = (id: number) => `${getAuditImageFolderPath(`${id}`)}/a.jpg`;
  for (const id of [entered, said, done]) {
    await files.writeText(photoOf(id), 'a');
    await app.world.change('visits', { [id]: { status: 'COMPLETED' } });
  }
  const [standard] = app.standards(entered);
  if (!standard) throw new Error('The visit has no standards');
  app.connect(false);
  app.say(entered, standard, 'Cold');
  app.dispatch(setRecognitionMessage({ visitId: said, message: 'Thanks' }));
  app.dispatch(setActiveVisitId(done));
  // The list is empty, so it names none of the four: absence from it can't be enough to drop a
  // visit. The completed one without entries stays too, as long as it is the active visit.
  app.dispatch(checkAndCleanUnUseFolder([]));
  await pass(1000);
  expect(Object.keys(app.audit().visits)).toHaveLength(4);

  app.dispatch(clearActiveVisit());
  app.dispatch(checkAndCleanUnUseFolder([]));
  await pass(1000);
  // Once no visit is active, only the last one goes, and its photo with it. The open visit stays
  // although it isn't listed either.
  expect(Object.keys(app.audit().visits).map(Number)).toEqual([open, entered, said]);
  const areKept = await Promise.all([entered, said, done].map((id) => files.exists(photoOf(id))));
  expect(areKept).toEqual([true, true, false]);
  expect(app.getState().modal.isVisible).toBe(false);
});

it('keeps photos where they outlive updates, and removes no file that isn’t an audit’s', async () => {
  const app = await startAudit(OXA);
  const [standard] = app.standards(OXA);
  if (!standard) throw new Error('The visit has no standards');
  const { localUrl } = await app.takePhoto(OXA, standard);
  expect(localUrl).toMatch(/^documents\//);
  // Lies under documents like the audit's photos, but outside their folder, so removePhotoFile has
  // to leave it.
  const picked = 'documents/photos/mine.jpg';
  await files.writeText(picked, 'a');
  await Promise.all([localUrl, picked].map(removePhotoFile));
  expect([await files.exists(localUrl), await files.exists(picked)]).toEqual([false, true]);
});

it('changes a visit’s form, and tells its screen how that ended', async () => {
  const app = await startAudit(OXA);
  const [onSuccess, onFailure] = [jest.fn(), jest.fn()];
  const update = (data: object) =>
    app.dispatch(updateVisitInformation({ visitId: OXA, data }, { onSuccess, onFailure }));
  update({ testVisit: true });
  await pass();
  expect(app.audit().visits[OXA]?.info.testVisit).toBe(true);
  expect([onSuccess.mock.calls.length, onFailure.mock.calls.length]).toEqual([1, 0]);
  update({ type: 'Nonsense' });
  await pass();
  // The counts add up over both updates: the refused type adds a failure and no second success.
  expect([onSuccess.mock.calls.length, onFailure.mock.calls.length]).toEqual([1, 1]);
});

it('reports a failed visit, of which nothing more is sent', async () => {
  const app = await startAudit(OXA);
  const [standard] = app.standards(OXA);
  if (!standard) throw new Error('The visit has no standards');
  // Comments can't get through for the whole test, so "Cold" is still unsent when the visit is
  // reported as failed.
  await app.world.disturb({ path: '**/comments', status: 503, times: 'always' });
  app.say(OXA, standard, 'Cold');
  await pass(15_000);
  const onSuccess = jest.fn();
  app.dispatch(putFailedVisitAttempt({ reason: 'It was closed' }, { visitId: OXA, onSuccess }));
  // Leaves a minute in which a leftover comment could be tried again or an error could show up.
  await pass(60_000);
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect((await app.held(OXA))?.status).toBe('FAILED');
  // The unsent comment went with the visit instead of waiting for a visit that takes no more.
  expect(app.audit().pendingVisits).toEqual({});
  expect(app.getState().modal.isVisible).toBe(false);
});

it('finds out whether a visit has failed when the answer to that is lost', async () => {
  const app = await startAudit(OXA);
  app.dispatch(setActiveVisitId(OXA));
  const [onSuccess, onFailure] = [jest.fn(), jest.fn()];
  const fail = async (reason: string) => {
    app.dispatch(putFailedVisitAttempt({ reason }, { visitId: OXA, onSuccess, onFailure }));
    await pass(1000);
  };
  await app.world.disturb({ path: '**/fail', status: 503 });
  await fail('It was closed');
  expect([onSuccess.mock.calls.length, onFailure.mock.calls.length]).toEqual([0, 1]);
  // The report reaches the back end and only its answer is lost. The lookup finds the same reason
  // there, so the form hears of a success.
  await app.world.disturb({ path: '**/fail', lose: 'answer' });
  await fail('It was closed');
  expect([onSuccess.mock.calls.length, onFailure.mock.calls.length]).toEqual([1, 1]);

  // The coach's other device says why in other words: the first report stands.
  await fail('Nobody was there');
  // Neither callback runs: the reason differs from the one held, so it isn't taken for this
  // report, and the visit was already over.
  expect([onSuccess.mock.calls.length, onFailure.mock.calls.length]).toEqual([1, 1]);
  expect(app.getState().modal.params).toMatchObject({
    subtitle: expect.stringContaining('submitted as a failed visit attempt'),
  });
  // The first two screens of the new stack are skipped; the third is the one that shows the
  // ratings.
  const [, , ratings] = jest.mocked(resetAppStack).mock.lastCall?.[0] ?? [];
  expect(ratings).toMatchObject({ name: 'AUDIT_RATINGS', params: { visitId: OXA } });
});

it('offers to submit a failed attempt again, with its photo, once its form has been left', async () => {
  const app = await startAudit(OXA);
  const [standard] = app.standards(OXA);
  if (!standard) throw new Error('The visit has no standards');
  const { localUrl: uri, fileName } = await app.takePhoto(OXA, standard);
  await app.world.disturb({ path: '**/fail', status: 503 });
  const onFailure = jest.fn();
  const attempt = { reason: 'It was closed', photo: { uri, fileName } };
  // No open screen goes by this form, so the failure must lead to the offer and not to onFailure.
  app.dispatch(putFailedVisitAttempt(attempt, { visitId: OXA, form: 'left', onFailure }));
  await pass(60_000);
  expect(onFailure).not.toHaveBeenCalled();
  const { subtitle, confirmButton } = selectModalParams<TConfirmV3Params>(app.getState());
  expect(subtitle).toMatch('“It was closed”, hasn’t arrived');
  // Presses the confirm button as the modal would, with a close function that does nothing and the
  // real dispatch.
  confirmButton?.[0]?.event?.(() => {}, app.dispatch);
  await pass(1000);
  expect((await app.held(OXA))?.failure).toMatchObject({
    comment: 'It was closed',
    photo: { fileName },
  });
  expect(app.audit().visits[OXA]).toBeUndefined();
});

// The first row gives a single "not found" for the visit itself, the second gives it for all paths
// until the faults are cleared.
it.each([
  ['opens', `visits/${OXA}`, 1],
  ['goes on in', '**', 'always'],
] as const)(
  'takes no “not found” for the end of a visit that its coach %s: all that isn’t sent would go',
  async (_, path, times) => {
    const app = await startAudit(OXA);
    const [standard] = app.standards(OXA);
    if (!standard) throw new Error('The visit has no standards');
    // The comment is made offline so that it is unsent, and would be lost if the visit were
    // dropped.
    app.connect(false);
    app.say(OXA, standard, 'Cold');
    await app.world.disturb({ path: `v1/${path}`, status: 404, times });
    app.dispatch(fetchActiveVisit(undefined, { visitId: OXA }));
    await pass(1000);
    app.connect(true);
    await pass(60_000);
    expect(app.audit().visits[OXA]).toBeDefined();
    await app.world.clearFaults();
    // With the faults gone, a sync has to deliver the comment, which proves that it was kept and
    // not just the visit.
    app.dispatch(syncVisitsData(OXA));
    await pass(1000);
    expect((await app.held(OXA))?.comments[standard.id]?.comment).toEqual({ text: 'Cold' });
    expect(app.getState().modal.isVisible).toBe(false);
  },
);

it('leaves a visit that has been deleted on another device', async () => {
  const app = await startAudit(OXA);
  app.dispatch(setActiveVisitId(OXA));
  // Here the visit is really gone from the back end, unlike in the test before, where only the
  // answers said so.
  await app.world.change('visits', { [OXA]: null });
  app.dispatch(fetchActiveVisit(undefined, { visitId: OXA }));
  await pass(1000);
  expect(app.audit().visits[OXA]).toBeUndefined();
  // The empty queue shows that the user is told once, with no second dialog waiting behind the
  // first.
  expect(app.getState().modal).toMatchObject({
    queue: [],
    params: { title: 'OXA 3rd-P, Harbour Street: this visit is closed' },
  });
  expect(resetAppStack).toHaveBeenLastCalledWith([
    expect.objectContaining({ name: 'AREA_COACH_HOME' }),
  ]);
});

it('answers all that is open, for developers', async () => {
  const app = await startAudit(CRUST);
  app.dispatch(setActiveVisitId(CRUST));
  app.dispatch(autoCompleteVisit({ scoring: EScoring.G }));
  await pass(30_000);
  expect(app.standards(CRUST).every(({ selected }) => selected)).toBe(true);
  // Choosing the answers isn't enough; they must have been synchronized too.
  expect(selectVisitSynchronizationPrimaryStatus(app.getState(), CRUST)).toBe('FINISHED');
});
