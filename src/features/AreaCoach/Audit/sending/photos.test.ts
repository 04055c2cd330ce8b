/*
 * Plays a coach's audit of the visit OXA and checks what becomes of her photos, comments and
 * answers on the device, on the back end and in the modal she reads. Tests begin with start, which
 * joins the app to shorthands for the visit's last standard. They then dispatch what she would do,
 * bring in trouble through connect, hold or app.world, and move time on with pass, in
 * milliseconds. Results are read from both sides: shown and status from the device's state, heldAt
 * and held from the back end. A fault has to be in place before the action that should meet it.
 */
import { OXA, pass, startAudit } from '@play/startAudit';
import axios from 'axios';
import { closeModal } from '@/components/modals/actions';
import { files } from '@/platform/files';
import { appStateChanged } from '@/state/actions';
import { EScoring } from '../../Visits/standards';
import {
  removeAuditPhoto,
  removePicklistContent,
  setActiveVisitId,
  setAuditPhotoLabel,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
  syncVisitsData,
} from '../actions';
import { postPicklistMultiSelect, postStandardOrPickListComment } from '../api';
import { pressPicklist } from '../selection';
import { selectPhotos, selectVisitSynchronizationPrimaryStatus } from '../selectors';
import type { TAuditComment, TPicklist } from '../types';

jest.mock('@/navigation/service');

afterEach(() => jest.useRealTimers());

/**
 * Picks the visit's last standard to work on. The throw narrows the type for what follows, and
 * lets a visit without standards fail here rather than in some later expectation.
 */
async function start() {
  const app = await startAudit(OXA);
  const [standard] = app.standards(OXA).slice(-1);
  if (!standard) throw new Error('The visit has no standards');
  const place = {
    visitId: OXA,
    standardId: standard.id,
    categoryId: standard.categoryId,
    subCategoryId: standard.subCategoryId,
  };
  return {
    ...app,
    standard,
    place,
    // Without an argument the photo belongs to the standard itself; take(bad) puts it to an answer
    // instead.
    take: (item: Parameters<typeof app.takePhoto>[1] = standard) => app.takePhoto(OXA, item),
    label: (photoId: number | string, photoLabel: string) =>
      app.dispatch(setAuditPhotoLabel({ photoLabel }, { ...place, photoId })),
    remove: (id: number | string) => app.dispatch(removeAuditPhoto({ id }, place)),
    shown: () => selectPhotos(app.getState(), place),
    // An item without an entry gives an empty list, so expecting [] covers both an emptied item
    // and one that never got a photo.
    heldAt: async (itemId = standard.id) => (await app.held(OXA))?.photos[itemId] ?? [],
    status: () => selectVisitSynchronizationPrimaryStatus(app.getState(), OXA),
    // Matches the beginning of the recorded call, so it counts calls of that method whatever they
    // are about, not just those for photos.
    callsOf: async (method: string) =>
      (await app.sent()).filter(({ call }) => call.startsWith(method)),
  };
}

type TApp = Awaited<ReturnType<typeof start>>;

/**
 * Reduces photos to pairs of name and label, so that the device's photos and the back end's can be
 * compared without regard to their other fields.
 */
const namesOf = (photos: readonly { fileName: string; photoLabel: string }[]) =>
  photos.map(({ fileName, photoLabel }) => [fileName, photoLabel]);

it('uploads each photo with its label, also those of one name that were taken without a network', async () => {
  const app = await start();
  app.connect(false);
  const first = await app.take();
  await app.take();
  // The photo has no id from the back end yet, so it is addressed by its localId. The label is set
  // before the upload begins and goes along with it.
  app.label(first.localId, 'Fryer');
  await pass(1000);
  expect(await app.sent()).toEqual([]);
  app.connect(true);
  await pass(1000);
  const held = await app.heldAt();
  expect(namesOf(held)).toEqual(namesOf(app.shown()));
  expect(held.map(({ photoLabel }) => photoLabel)).toEqual(['Fryer', '']);
  // Two different checksums show that both pictures arrived, and not one of them twice. The names
  // couldn't tell, as the photos may share one.
  expect(new Set(held.map(({ sha256 }) => sha256)).size).toBe(2);
  expect(app.status()).toBe('FINISHED');
});

// Each row gives a way to disturb the upload, which returns what lets the answer through. A lost
// answer can't be let through later, so there the function does nothing and the test can call it
// in both cases.
it.each([
  ['its answer comes late', async (app: TApp) => app.hold('photos')],
  [
    'its answer is lost',
    async (app: TApp) => {
      await app.world.disturb({ path: '**/photos', lose: 'answer' });
      return () => {};
    },
  ],
])('knows what has happened to a photo during its upload when %s', async (_, disturb) => {
  const app = await start();
  const arrive = await disturb(app);
  const kept = await app.take();
  await pass(1000);
  // The upload has already set off with an empty label, so this one has to follow in a step of its
  // own once the photo has an id.
  app.label(kept.localId, 'Fryer');
  arrive();
  await pass(12_000);
  expect(namesOf(await app.heldAt())).toEqual([[kept.fileName, 'Fryer']]);
  // After a first try uploadSaga looks for the file name on the back end before it posts again.
  // Without that look, a lost answer would end in a second POST and the same photo twice.
  expect(await app.callsOf('POST')).toHaveLength(1);

  const arriveAgain = await disturb(app);
  const removed = await app.take();
  await pass(1000);
  // The upload may still arrive after this removal. removeSaga throws NobodyKnows for as long as
  // that is so, because a photo not found yet could otherwise turn up after its removal was taken
  // for done.
  app.remove(removed.localId);
  arriveAgain();
  await pass(60_000);
  expect(namesOf(await app.heldAt())).toEqual([[kept.fileName, 'Fryer']]);
  expect(app.status()).toBe('FINISHED');
});

describe('when an upload is refused', () => {
  it('sends the item’s other photos anew, but for those that are only there, and loses none', async () => {
    const app = await start();
    await app.take();
    const onlyThere = await app.take();
    await pass(1000);
    // The second photo now exists on the back end alone. Were it removed there to be sent anew,
    // nothing could bring it back.
    await files.remove(onlyThere.localUrl);
    // Refuses the upload of the third photo, which leads sendSaga to renewSaga.
    await app.world.disturb({ method: 'POST', path: '**/photos', status: 422 });
    await app.take();
    await pass(1000);
    // Both sides are sorted, since a photo that was removed and sent anew may have changed its
    // place in the list.
    expect(namesOf(await app.heldAt()).sort()).toEqual(namesOf(app.shown()).sort());
    // Two photos were uploaded before the refusal, but renewSaga leaves out the one without a
    // file: 2 uploaded, 1 renewable, 1 DELETE.
    expect(await app.callsOf('DELETE')).toHaveLength(1);
    expect(app.status()).toBe('FINISHED');
  });

  it('gives up after a few rounds, and says so once', async () => {
    const app = await start();
    const good = await app.take();
    await pass(1000);
    await app.take();
    const bad = await app.take();
    // The file is there and can be read, so it isn't treated as lost; it is the back end that
    // won't have its content.
    await files.writeText(bad.localUrl, 'no picture');
    await pass(20 * 60_000);
    // Three photos were taken and one is refused for good, which leaves two. The photo next to the
    // bad one must get through in spite of it.
    expect(await app.heldAt()).toHaveLength(2);
    expect(namesOf(await app.heldAt())).toContainEqual(namesOf([good])[0]);
    // Bounds the calls over twenty minutes, uploads that went well included. renewSaga puts its
    // renewal aside, so that a refusal that comes again doesn't set off another one.
    expect((await app.sent()).length).toBeLessThan(10);
    expect(app.status()).toBe('FAILED');
    // An empty queue behind the visible modal means that no second message waits. The set named
    // told sees to that while the photo is tried again.
    expect(app.getState().modal).toMatchObject({ isVisible: true, queue: [] });
  });
});

it('doesn’t send a photo without end to a server in trouble', async () => {
  const app = await start();
  await app.world.disturb({ method: 'POST', path: '**/photos', status: 500, times: 'always' });
  await app.take();
  await pass(60 * 60_000);
  // Fewer than 40 calls in 3600 seconds: on average more than 90 seconds lie between them.
  expect((await app.sent()).length).toBeLessThan(40);
  // A round may be under way at this moment, but no two of them in so short a time.
  if (app.status() !== 'FAILED') await pass(30_000);
  expect(app.status()).toBe('FAILED');
  // Trouble on the server is no refusal of this photo, so the coach isn't interrupted for it; the
  // status alone shows it.
  expect(app.getState().modal.isVisible).toBe(false);

  await app.world.clearFaults();
  // Asking for a sync sends the photo at once, with no need to wait for the next round.
  app.dispatch(syncVisitsData(OXA));
  await pass(1000);
  expect(app.status()).toBe('FINISHED');
});

it('sends what is left of a visit when it is finished, also while a photo is on its way', async () => {
  const app = await start();
  // The photo's answer is held until arrive is called, which keeps the visit's photos busy while
  // the comment is dealt with.
  const arrive = app.hold('photos');
  await app.take();
  await app.world.disturb({ path: '**/comments', status: 503, times: 'always' });
  app.say(OXA, app.standard, 'Cold');
  await pass(12_000);
  await app.world.clearFaults();
  app.dispatch(setVisitFinishedAt({ visitId: OXA, finishedAt: '2026-03-04T11:00:00Z' }));
  await pass();
  // The comment has gone out although the photo is still on its way: finishing the visit doesn't
  // make one wait for the other.
  expect((await app.held(OXA))?.comments[app.standard.id]).toBeDefined();
  expect(app.status()).toBe('IN_PROGRESS');
  arrive();
  await pass();
  expect(app.status()).toBe('FINISHED');
});

it('lets go of a photo whose file is gone, tells the coach, and sends the others', async () => {
  const app = await start();
  app.connect(false);
  const gone = await app.take();
  const there = await app.take();
  // With the file gone, uploadSaga gets nothing from its request and hands over to giveUpSaga,
  // which takes the photo off the standard and names that standard to the coach.
  await files.remove(gone.localUrl);
  app.connect(true);
  await pass(1000);
  expect(namesOf(await app.heldAt())).toEqual(namesOf([there]));
  expect(namesOf(app.shown())).toEqual(namesOf([there]));
  // A photo that was given up no longer counts as waiting, so the visit can finish without it.
  expect(app.status()).toBe('FINISHED');
  expect(app.getState().modal.params).toMatchObject({
    subtitle: expect.stringContaining(app.standard.name ?? '-'),
  });
});

it('says nothing of a photo that the coach removes between two tries', async () => {
  const app = await start();
  await app.world.disturb({ method: 'POST', path: '**/photos', status: 500 });
  const photo = await app.take();
  await pass(1000);
  app.remove(photo.localId);
  // The next try would find no file. giveUpSaga stays silent here, because it first checks whether
  // the photo is still listed on the device.
  await files.remove(photo.localUrl);
  await pass(30_000);
  expect(app.status()).toBe('FINISHED');
  expect(app.getState().modal.isVisible).toBe(false);
});

it('keeps a new label, and a removal, of a photo that isn’t found only once', async () => {
  const app = await start();
  await app.take();
  await pass(1000);
  const [photo] = app.shown();
  // The pattern covers calls below a visit's standards but not the visit itself. So the label
  // meets a 404, while the look that follows still finds the photo.
  await app.world.disturb({ path: `v1/visits/*/standards/**`, status: 404 });
  app.label(photo?.id ?? 0, 'Fryer');
  await pass(1000);
  // As the look finds the photo, labelSaga throws the error on instead of giving the photo up, and
  // the new label stays on the device to be sent again.
  expect(namesOf(app.shown())).toEqual([[photo?.fileName, 'Fryer']]);
  app.dispatch(syncVisitsData(OXA));
  await pass(1000);
  expect(namesOf(await app.heldAt())).toEqual(namesOf(app.shown()));

  await app.world.disturb({ path: `v1/visits/*/standards/**`, status: 404 });
  // The same for a removal: a 404 counts as done only if the look finds no such photo. Here it is
  // found, so the removal has to be sent once more.
  app.remove(photo?.id ?? 0);
  await pass(1000);
  app.dispatch(syncVisitsData(OXA));
  await pass(1000);
  expect(await app.heldAt()).toEqual([]);
  expect(app.getState().modal.isVisible).toBe(false);
});

it('takes a photo that is gone from the back end for removed, and off the device', async () => {
  const app = await start();
  await app.take();
  const other = await app.take();
  await pass(1000);
  const [first, second] = app.shown();
  // Empties the standard on the back end behind the device's back, so both photos are gone there
  // while the device still shows them.
  await app.world.change('visits', { [OXA]: { photos: { [app.standard.id]: [] } } });
  app.remove(first?.id ?? 0);
  await pass(1000);
  expect(app.status()).toBe('FINISHED');
  // This 404 is confirmed by the look. labelSaga then tells the coach, drops the photo from the
  // state and removes its file.
  app.label(second?.id ?? 0, 'Fryer');
  await pass(1000);
  expect(app.shown()).toEqual([]);
  expect(await files.exists(other.localUrl)).toBe(false);
  expect(app.status()).toBe('FINISHED');
  // What the coach had just labelled doesn't vanish without a word.
  const subtitle = `“${app.standard.name}”: a photo that you have labelled was removed on another device.`;
  expect(app.getState().modal.params).toMatchObject({ subtitle });
});

it('drops what belongs to an answer with the answer, and nothing that comes after', async () => {
  const app = await start();
  const [good, bad] = app.picklistsOf(app.standard);
  if (!good || !bad) throw new Error('The standard has too few answers');
  const choose = (picklistId: number) => app.choose(OXA, app.standard, picklistId);
  // Does what a change of answer consists of: what belongs to the old answer is dropped on the
  // device, then the new answer is chosen.
  const replaceBad = () => {
    app.dispatch(removePicklistContent({ ...app.place, picklistId: bad.id }));
    choose(good.id);
  };
  choose(bad.id);
  await app.take(bad);
  await pass(1000);
  replaceBad();
  await pass(1000);
  expect(await app.heldAt(bad.id)).toEqual([]);
  // The photo went along with its answer on the back end; no call of its own was needed.
  expect(await app.callsOf('DELETE')).toEqual([]);

  choose(bad.id);
  // Now the answer is replaced while its photo is still on the way.
  const arrive = app.hold('photos');
  await app.take(bad);
  await pass(1000);
  replaceBad();
  await pass(1000);
  // The photo arrives for an answer that is gone, and the next choice doesn't take it along.
  const choiceArrives = app.hold('select');
  app.choose(OXA, app.standard);
  await pass(600);
  arrive();
  await pass(1000);
  choose(good.id);
  choiceArrives();
  await pass(2000);
  expect(await app.heldAt(bad.id)).toEqual([]);
  expect(app.status()).toBe('FINISHED');

  // Here the answer is dropped and chosen again before its first choice has arrived. The photo
  // taken after that belongs to the latest choice, and clearing up after the earlier one mustn't
  // touch it.
  const arriveAgain = app.hold('select');
  choose(bad.id);
  await pass(600);
  replaceBad();
  choose(bad.id);
  const last = await app.take(bad);
  await pass(1000);
  arriveAgain();
  await pass(2000);
  expect(namesOf(await app.heldAt(bad.id))).toEqual(namesOf([last]));
  expect(app.status()).toBe('FINISHED');
});

it('drops what belongs to an answer also where her other device has taken that answer back', async () => {
  const app = await start();
  const [good, bad] = app.picklistsOf(app.standard);
  if (!good || !bad) throw new Error('The standard has too few answers');
  app.choose(OXA, app.standard, bad.id);
  await pass(1000);
  const none = { picklists: [], subPicklists: [] };
  // Takes the answer back on the back end alone; the device still shows it as chosen.
  await app.world.change('visits', { [OXA]: { answers: { [app.standard.id]: none } } });
  await app.take(bad);
  const place = { ...app.place, picklistId: bad.id };
  app.dispatch(setStandardOrPicklistComment({ comment: { text: 'Cold' } }, place));
  await pass(1000);
  // Closing the modal counts as having read it. Until then photo and comment wait, and afterwards
  // they are sent though the answer isn't chosen there.
  app.dispatch(closeModal());
  await pass(1000);
  expect(await app.heldAt(bad.id)).toHaveLength(1);
  // Goes straight to the back end, as another device would, so this device doesn't have that text
  // in its own state.
  await postStandardOrPickListComment(OXA, bad.id, { text: 'Too warm' });

  app.dispatch(removePicklistContent(place));
  app.choose(OXA, app.standard, good.id);
  await pass(5000);
  expect(await app.heldAt(bad.id)).toEqual([]);
  expect((await app.held(OXA))?.comments[bad.id]).toBeUndefined();
  expect(app.status()).toBe('FINISHED');
});

it('sends the next answers also while the look at what has gone with one takes long', async () => {
  const app = await start();
  const [good, bad] = app.picklistsOf(app.standard);
  // The visit's first standard, whereas start works on the last, so the two answers don't replace
  // each other.
  const [next] = app.standards(OXA);
  const [answer] = next ? app.picklistsOf(next) : [];
  if (!good || !bad || !next || !answer) throw new Error('The visit has too few answers');
  app.choose(OXA, app.standard, bad.id);
  await app.take(bad);
  await pass(1000);
  const choiceArrives = app.hold('select');
  app.dispatch(removePicklistContent({ ...app.place, picklistId: bad.id }));
  app.choose(OXA, app.standard, good.id);
  await pass(1000);
  // Has to be held before the choice arrives, or the look that follows the choice could be
  // answered at once and nothing would be slow.
  const lookArrives = app.hold(`visits/${OXA}`);
  choiceArrives();
  app.choose(OXA, next, answer.id);
  await pass(15_000);
  // The other standard's answer has arrived although the look is still held.
  expect((await app.held(OXA))?.answers[next.id]?.picklists).toEqual([answer.id]);
  lookArrives();
  await pass(5000);
  expect(await app.heldAt(bad.id)).toEqual([]);
  expect(app.status()).toBe('FINISHED');
});

it('keeps back what belongs to an answer until that has arrived: it may be taken back by then', async () => {
  const app = await start();
  const [picklist] = app.picklistsOf(app.standard);
  if (!picklist) throw new Error('The standard has no answers');
  await app.world.disturb({ path: '**/select', status: 503, times: 'always' });
  app.choose(OXA, app.standard, picklist.id);
  await app.take(picklist);
  await pass(20_000);
  // workOffSaga waits in afterChoicesSaga before it looks for the next photo, so none is sent
  // while the answer can't get through.
  expect(await app.heldAt(picklist.id)).toEqual([]);
  app.dispatch(removePicklistContent({ ...app.place, picklistId: picklist.id }));
  app.choose(OXA, app.standard);
  await app.world.clearFaults();
  await pass(60_000);
  expect(await app.heldAt(picklist.id)).toEqual([]);
  expect(app.status()).toBe('FINISHED');

  app.choose(OXA, app.standard, picklist.id);
  await app.take(picklist);
  await pass(2000);
  // Two photos were taken for this answer, but the first went when the answer was taken back,
  // which leaves one.
  expect(await app.heldAt(picklist.id)).toHaveLength(1);
});

it('tells once that a visit is closed, and lets go of what can’t be sent any more', async () => {
  const app = await start();
  app.connect(false);
  await app.take();
  app.say(OXA, app.standard, 'Cold');
  await app.world.change('visits', {
    [OXA]: { status: 'COMPLETED', completedAt: '2026-03-04T11:00:00Z' },
  });
  // As long as nobody says why it is refused, it waits.
  await app.world.disturb({ method: 'GET', path: `v1/visits/${OXA}`, status: 503, times: 3 });
  // The reason for the refusal is asked of the visit itself, and that look fails at first. Photo
  // and comment are kept until the back end says that the visit is closed.
  app.connect(true);
  await pass(1000);
  expect(app.status()).toBe('FAILED');
  await pass(2 * 60_000);
  expect(app.audit().pendingVisits).toEqual({});
  expect(app.getState().modal).toMatchObject({
    queue: [],
    params: { title: 'OXA 3rd-P, Harbour Street: this visit is closed' },
  });
});

/**
 * Something that the coach enters for an answer, so that one test can go through photos and
 * comments alike.
 */
type TEnter = (app: TApp, picklist: TPicklist) => unknown;

const takePhoto: TEnter = ({ take }, picklist) => take(picklist);
/**
 * Takes the content first and the answer later, which lets a row of the table fix what is typed
 * before any app exists.
 */
const type =
  (comment: TAuditComment): TEnter =>
  ({ dispatch, place }, { id }) =>
    dispatch(setStandardOrPicklistComment({ comment }, { ...place, picklistId: id }));

it.each<[string, string, TEnter, 'here' | 'there', 'other' | 'none']>([
  ['a photo', 'was changed on another device', takePhoto, 'there', 'other'],
  ['a photo', 'was taken back on another device', takePhoto, 'there', 'none'],
  // An old device takes its time over a photo.
  ['a photo', 'was changed meanwhile', takePhoto, 'here', 'other'],
  ['a comment', 'was changed on another device', type({ text: 'Cold' }), 'there', 'other'],
  ['a temperature', 'was taken back there', type({ temperatureByCelsius: 9 }), 'there', 'none'],
])('says that the answer of %s %s, and keeps it', async (_, __, enter, where, what) => {
  const app = await start();
  const { standard, place } = app;
  const [good, bad] = app.picklistsOf(standard);
  const notApplicable = app.picklistsOf(standard).find(({ scoring }) => scoring === EScoring.NA);
  if (!good || !bad || !notApplicable) throw new Error('The standard has too few answers');
  const state = async () => {
    const { answers, photos, comments } = (await app.held(OXA)) ?? {};
    return {
      status: app.status(),
      shown: app.picklistsOf(standard).flatMap(({ id, selected }) => (selected ? [id] : [])),
      held: answers?.[standard.id]?.picklists ?? [],
      kept: (photos?.[bad.id]?.length ?? 0) + Number(comments?.[bad.id] !== undefined),
    };
  };
  app.choose(OXA, standard, bad.id);
  await pass(1000);
  // With 'none' the standard ends up without an answer, and the message has no other answer to
  // name. With 'other' it names the good one.
  const chosen = what === 'none' ? [] : [good.id];
  const selection = { id: standard.id, picklists: chosen, subPicklists: [] };
  if (where === 'here') app.choose(OXA, standard, ...chosen);
  else await postPicklistMultiSelect(OXA, [selection]);
  await enter(app, bad);
  await pass(5000);
  const { subtitle } = Object(app.getState().modal.params);
  const now = what === 'none' ? 'no answer any more' : `another answer by now: “${good.name}”`;
  for (const words of [`“${standard.name}” has ${now}`, `“${bad.name}”`]) {
    expect(subtitle).toContain(words);
  }
  // Should the app end before its coach has read that, she is told again.
  expect(app.status()).toBe('WAITING');
  app.dispatch(closeModal());
  await pass(5000);
  expect(app.getState().modal.isVisible).toBe(false);
  // The device has taken over the answer that counts, and what was entered is held under the one
  // that doesn't.
  expect(await state()).toEqual({ status: 'FINISHED', shown: chosen, held: chosen, kept: 1 });

  // It counts again with its answer, and goes once she has agreed to that.
  pressPicklist(app, { ...place, picklistId: bad.id });
  await pass(5000);
  const again = { status: 'FINISHED', shown: [bad.id], held: [bad.id] };
  expect(await state()).toEqual({ ...again, kept: 1 });
  // Lets the other device change the answer once more, so the erasing below is also tried where
  // the back end has a different answer than this device shows.
  if (where === 'there') await postPicklistMultiSelect(OXA, [selection]);
  pressPicklist(app, { ...place, picklistId: notApplicable.id });
  // Stands for the coach's consent: the modal's own onConfirm is run, with closing the modal as
  // what comes after.
  Object(app.getState().modal.params).onConfirm(() => app.dispatch(closeModal()));
  await pass(5000);
  expect(await state()).toMatchObject({ held: [notApplicable.id], kept: 0 });
});

it('asks also before it erases what was added on another device, once its coach is back on this one', async () => {
  const app = await start();
  const [good, bad] = app.picklistsOf(app.standard);
  if (!good || !bad) throw new Error('The standard has too few answers');
  app.dispatch(setActiveVisitId(OXA));
  app.choose(OXA, app.standard, bad.id);
  await pass(1000);
  await postStandardOrPickListComment(OXA, bad.id, { temperatureByCelsius: 9 });
  // The temperature went straight to the back end. Coming back to the foreground gives this device
  // the occasion to learn of it before the answer is changed.
  app.dispatch(appStateChanged('active'));
  await pass(1000);
  pressPicklist(app, { ...app.place, picklistId: good.id });
  await pass(5000);
  expect(app.getState().modal.name).toBe('CONFIRM_V2');
  // Nobody has confirmed yet, so the temperature must still be there.
  expect((await app.held(OXA))?.comments[bad.id]).toBeDefined();
});

it('says once that an answer has changed, whatever was added to it', async () => {
  const app = await start();
  const [good, bad] = app.picklistsOf(app.standard);
  if (!good || !bad) throw new Error('The standard has too few answers');
  app.choose(OXA, app.standard, bad.id);
  await pass(1000);
  const selection = { id: app.standard.id, picklists: [good.id], subPicklists: [] };
  await postPicklistMultiSelect(OXA, [selection]);
  app.connect(false);
  await app.take(bad);
  await app.take(bad);
  type({ text: 'Cold' })(app, bad);
  // Read before the next look has its answer.
  const { adapter } = axios.defaults;
  if (typeof adapter !== 'function') throw new Error('There is no back end');
  // Delays answers by three seconds. The loop below closes a modal within about a second, so she
  // has read the message while other looks are still under way.
  axios.defaults.adapter = async (config) => {
    const answer = await adapter(config);
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return answer;
  };
  app.connect(true);
  const told: string[] = [];
  for (let second = 0; second < 90; second += 1) {
    await pass(1000);
    if (app.getState().modal.isVisible) {
      told.push(Object(app.getState().modal.params).subtitle);
      app.dispatch(closeModal());
    }
    // She is still where she takes photos for that answer.
    if (second === 45) await app.take(bad);
  }
  // Three photos and a comment met the changed answer, yet one message was shown.
  // meetOtherAnswerSaga checks what was read after its look, so a look begun before the reading
  // counts it too.
  expect(told).toHaveLength(1);
  // Two photos from the time without a network and one from the 45th second: none is lost for
  // having waited.
  expect(await app.heldAt(bad.id)).toHaveLength(3);
  expect((await app.held(OXA))?.comments[bad.id]).toBeDefined();
  expect(app.status()).toBe('FINISHED');
});
