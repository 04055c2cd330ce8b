/*
 * Checks that what a coach enters in a visit reaches the back end once and correctly, whatever the
 * network does. Comments, temperatures, answers and photos each go through describeOnce, sharing
 * the settings in `audit`. Their `send` changes the store and then asks for a sync, and their
 * `held` turns the back end's record into plain strings to compare with what was sent. The
 * remaining tests cover a restart without a network, a refusal while the coach is logged out, and
 * content that arrives after its answer was taken back.
 */
import { AxiosError } from 'axios';
import { logOut } from '@/auth/session/actions';
import {
  fetchActiveVisitSuccess,
  removePicklistContent,
  selectAuditPhotos,
  setAuditPhotoLabel,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
  syncVisitsData,
} from '@/features/AreaCoach/Audit/actions';
import { getActiveVisit } from '@/features/AreaCoach/Audit/api';
import { generatePhotoInfo, getAuditImageFolderPath } from '@/features/AreaCoach/Audit/keys';
import { hasPendingWork } from '@/features/AreaCoach/Audit/pending';
import {
  selectPendingVisitById,
  selectPhotos,
  selectStandardPickLists,
  selectVisitById,
} from '@/features/AreaCoach/Audit/selectors';
import type { TStandard } from '@/features/AreaCoach/Audit/types';
import { checkConnection } from '@/platform/connectivity';
import { files } from '@/platform/files';
import { drawPhoto } from '../../backend/photos/png.ts';
import {
  answerWith,
  asUsual,
  breakOff,
  kill,
  network,
  pass,
  startApp,
  type TApp,
  world,
} from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const visitId = 7001;

/** The last of the visit's standards, which nobody has answered yet. */
function findPlace({ getState }: TApp) {
  // Relies on the visit being in the store, so `open` has to come first; without standards it
  // throws here and not somewhere less clear later.
  const standard = Object.values<TStandard>(getState().audit.visitsStandards.entities).at(-1);
  if (!standard) throw new Error('The visit has no standards');
  const { id: standardId, categoryId, subCategoryId } = standard;
  return { visitId, standardId, categoryId, subCategoryId };
}

/**
 * Spread into each describeOnce below, which adds its own call, `send` and `held`.
 */
const audit = {
  user: 'rosa.delgado',
  async open({ dispatch, getState }: TApp) {
    // A visit that is already in the store stays untouched, so opening it again doesn't lay a
    // fresh copy over entries that still wait.
    if (selectVisitById(getState(), visitId)) return;
    // Calls the API directly and dispatches the success itself. Awaiting it is enough, with no
    // guess at how long loading takes.
    dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
  },
  isOpen: ({ getState }: TApp) => hasPendingWork(selectPendingVisitById(getState(), visitId)),
  canChange: true,
  isQueued: true,
  // What is refused for good waits for its coach: the summary names it.
  except: ['it is answered 404', 'it is answered 409'],
} as const;

/**
 * Gives undefined if the back end has no such visit, which is why the callers fall back to an
 * empty object.
 */
const held = async () => (await world.held('visits'))[visitId];

/** The coach has a second device. */
async function askElsewhere(way: string, itemId: number, body: object) {
  const { idToken } = await world.signIn(audit.user);
  const path = `/v1/visits/${visitId}/standards/${itemId}${way}`;
  // Makes sure the rival entry was accepted. Otherwise a conflict case could pass without any
  // conflict.
  expect(await world.ask('POST', path, body, idToken)).toMatchObject({ status: 204 });
}
/**
 * What `send` touched last, so that the rival writes to the same place: the standard's id for a
 * comment, the answer's id for a temperature. `send` must therefore run before `rival`.
 */
let itemId = 0;

describeOnce('a comment in a visit', {
  ...audit,
  call: /^POST .*\/comments$/,
  send(app, text) {
    itemId = findPlace(app).standardId;
    app.dispatch(setStandardOrPicklistComment({ comment: { text } }, findPlace(app)));
    app.dispatch(syncVisitsData(visitId));
  },
  rival: (text) => askElsewhere('/comments', itemId, { text }),
  held: async () =>
    Object.values((await held())?.comments ?? {}).map(({ comment }) => comment.text ?? ''),
});

/**
 * A temperature belongs to an answer and not to the standard, so the first answer is chosen if it
 * isn't yet. The words are digits because they pass through Number: '2' is sent as 2, and `held`
 * reads it back as '2'.
 */
function typeTemperature(app: TApp, degrees: string) {
  const place = findPlace(app);
  const [answer] = selectStandardPickLists(app.getState(), place);
  itemId = answer?.id ?? 0;
  const picklistIds = [itemId];
  if (!answer?.selected)
    app.dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds }));
  const comment = { temperatureByCelsius: Number(degrees) };
  app.dispatch(setStandardOrPicklistComment({ comment }, { ...place, picklistId: answer?.id }));
  app.dispatch(syncVisitsData(visitId));
}
/**
 * Kept as a constant because the restart test below uses its `open`, `call` and `held` as well.
 */
const temperature = {
  ...audit,
  /** Whoever enters a value has chosen its answer. */
  async open(app: TApp) {
    await audit.open(app);
    const place = findPlace(app);
    const [answer] = selectStandardPickLists(app.getState(), place);
    if (!answer || answer.selected) return;
    app.dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds: [answer.id] }));
    // Gives the choice time to be sent, so that a case which then disturbs the network meets the
    // temperature alone.
    await pass(5000);
  },
  call: /^POST .*\/comments$/,
  words: ['2', '3', '4'],
  send: typeTemperature,
  rival: (degrees: string) =>
    askElsewhere('/comments', itemId, { temperatureByCelsius: Number(degrees) }),
  held: async () =>
    Object.values((await held())?.comments ?? {}).map(
      ({ comment }) => `${comment.temperatureByCelsius}`,
    ),
} as const;

describeOnce('a temperature in a visit', temperature);

it('takes a temperature that went out before a restart for the coach’s own, also without a network', async () => {
  let app = await startApp();
  await app.signIn(audit.user);
  await temperature.open(app);
  // Ends the app just as the temperature goes out. The back end still receives it, but the promise
  // never settles, so no answer comes back.
  network.carry = ({ name, deliver }) => {
    if (!temperature.call.test(name)) return deliver();
    void kill();
    return deliver().then(() => new Promise(() => {}));
  };
  typeTemperature(app, '2');
  await pass(1000);
  // Proves that the 2 arrived although the app didn't hear of it.
  expect(await temperature.held()).toContain('2');

  // The device reports no connection and each call breaks off, so the restarted app can't ask what
  // became of the 2.
  jest.mocked(checkConnection).mockResolvedValue(false);
  network.carry = breakOff;
  // Starts again without signing in, so the session has to come from what the device kept.
  app = await startApp();
  await pass(10_000);
  typeTemperature(app, '3');
  await pass(5000);
  jest.mocked(checkConnection).mockResolvedValue(true);
  network.carry = asUsual;
  // Leaves more than three minutes for the waiting work to be tried again.
  await pass(200_000);
  expect(await temperature.held()).toContain('3');
  // The 2 in the back end came from this device, so replacing it with 3 must not leave a dialog
  // open.
  expect(app.getState().modal.isVisible).toBe(false);
});

it('tries once more what was refused after its coach had left, as soon as they are back', async () => {
  const app = await startApp();
  await app.signIn(audit.user);
  await audit.open(app);
  // Gives the status to comment calls and lets the others pass, so signing in and out still works.
  const answerCommentsWith = (status: number) => {
    network.carry = (call, config) =>
      (temperature.call.test(call.name) ? answerWith(status, '{}') : asUsual)(call, config);
  };
  // The 503 keeps the comment waiting until the coach logs out. The 422 that follows is the
  // refusal, and it comes while nobody is signed in.
  answerCommentsWith(503);
  app.dispatch(setStandardOrPicklistComment({ comment: { text: 'Greasy' } }, findPlace(app)));
  await pass(1000);
  app.dispatch(logOut());
  await pass(15_000);
  answerCommentsWith(422);
  await pass(600_000);
  network.carry = asUsual;
  await app.signIn(audit.user);
  await pass(5000);
  const comments = Object.values((await held())?.comments ?? {});
  expect(comments.map(({ comment }) => comment.text)).toContain('Greasy');
});

/**
 * The ids in the order the standard lists them, filled by `send` and read by `held`. With ids 50,
 * 51 and 52, the word '1' selects 51, and `held` turns 51 back into '1'. An id from outside the
 * list would show as '-1'.
 */
let answers: readonly string[] = [];

describeOnce('an answer in a visit', {
  ...audit,
  call: /^POST .*\/select$/,
  words: ['1', '2', '0'],
  send(app, which) {
    const place = findPlace(app);
    answers = selectStandardPickLists(app.getState(), place).map(({ id }) => `${id}`);
    const picklistIds = [Number(answers[Number(which)])];
    app.dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds }));
    app.dispatch(syncVisitsData(visitId));
  },
  held: async () =>
    Object.values((await held())?.answers ?? {}).flatMap(({ picklists }) =>
      picklists.map((id) => `${answers.indexOf(`${id}`)}`),
    ),
});

/**
 * With a picklistId the content hangs on that answer, without one on the standard.
 */
type TPlace = ReturnType<typeof findPlace> & { picklistId?: number };

/**
 * Stubs fetch to yield a tiny PNG and keeps the file first, because the photo's details are built
 * from the path that this returns.
 */
async function takePhoto(app: TApp, place: TPlace, photoLabel = '') {
  const blob = async () => new Blob([new Uint8Array(drawPhoto(1, 4, 4))]);
  global.fetch = jest.fn().mockResolvedValue({ blob });
  const path = await files.keep('blob:1', getAuditImageFolderPath(`${visitId}`), 'image.png');
  const photo = generatePhotoInfo(path, { fileName: 'image.png' }, visitId, place.standardId);
  app.dispatch(selectAuditPhotos([{ ...photo, photoLabel }], place));
}

describeOnce('a photo in a visit', {
  ...audit,
  call: /^POST .*\/photos$/,
  async send(app, photoLabel) {
    const place = findPlace(app);
    // On a second try the photo is there already, so its label is changed and no second photo is
    // taken. Until the back end has given it an id, the local one identifies it.
    const [known] = selectPhotos(app.getState(), place);
    if (known) {
      const photoId = known.id ?? known.localId;
      app.dispatch(setAuditPhotoLabel({ photoLabel }, { ...place, photoId }));
    } else await takePhoto(app, place, photoLabel);
    app.dispatch(syncVisitsData(visitId));
  },
  // An item can have several photos, so the lists are flattened. A photo saved twice gives its
  // label twice.
  held: async () =>
    Object.values((await held())?.photos ?? {})
      .flat()
      .map(({ photoLabel = '' }) => photoLabel),
});

// The third column does two jobs: it is the ending of the call to hold back and the name of the
// map in the back end's visit that is checked at the end.
it.each([
  ['a photo', takePhoto, 'photos'],
  [
    'a comment',
    (app: TApp, place: TPlace) =>
      app.dispatch(setStandardOrPicklistComment({ comment: { text: 'Cold' } }, place)),
    'comments',
  ],
] as const)(
  'keeps %s off an answer that was taken back, however late it arrives',
  async (_, enter, map) => {
    const app = await startApp();
    await app.signIn(audit.user);
    await audit.open(app);
    const place = findPlace(app);
    const [bad, good] = selectStandardPickLists(app.getState(), place);
    if (!bad || !good) throw new Error('The standard has too few answers');
    const choose = (id: number) =>
      app.dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds: [id] }));
    choose(bad.id);
    await pass(5000);
    let isDue = true;
    // Holds back the first matching call. The app is told at once of a timeout, while the call
    // itself reaches the back end a minute later, after the answer has been taken back. Any repeat
    // goes through normally, as `isDue` is false by then.
    network.carry = async ({ name, deliver }, config) => {
      if (!isDue || !name.endsWith(map)) return deliver();
      isDue = false;
      setTimeout(() => void deliver(), 60_000);
      throw new AxiosError('timeout', AxiosError.ETIMEDOUT, config);
    };
    await enter(app, { ...place, picklistId: bad.id });
    await pass(1000);
    // The content is removed before the other answer is chosen, and both happen well within the
    // minute that the held call is still under way.
    app.dispatch(removePicklistContent({ ...place, picklistId: bad.id }));
    choose(good.id);
    await pass(600_000);
    // Without this the test could pass with no call ever having been delayed.
    expect(isDue).toBe(false);
    // The late arrival must leave nothing under the answer taken back; a missing entry and an
    // empty list both count as nothing.
    expect((await held())?.[map][bad.id] ?? []).toEqual([]);
    // Nor may the app go on waiting to send something.
    expect(audit.isOpen(app)).toBe(false);
  },
);
