/*
 * Plays whole days of restaurant staff in the app while the network, the device or the clock
 * misbehaves. A test puts a function into `network.carry`, which decides the fate of each call,
 * then dispatches actions, lets time go by with `pass`, and compares `screens`, the app's state
 * and what the back end holds in `world`. What the device keeps is carried from one `startApp` to
 * the next, so a second start stands for the next run. The handler has to be in place before the
 * action whose call it is to meet; a call already held by an earlier handler stays with that one.
 */
import {
  answerWith,
  asUsual,
  breakOff,
  FAULTS,
  kill,
  logIn,
  network,
  pass,
  screens,
  startApp,
  type TApp,
  type TCall,
  world,
} from '@play/device';
import { clearDevice, databases } from '@play/platform';
import { userStores } from '@/auth/profile/actions';
import { logOut } from '@/auth/session/actions';
import { closeModal } from '@/components/modals/actions';
import { commentSubmission } from '@/features/ActivityFeed/actions';
import { updateNewPostText } from '@/features/ActivityFeed/draft/actions';
import { selectNewPostText } from '@/features/ActivityFeed/draft/selectors';
import { fetchChecklists } from '@/features/Routines/lists/actions';
import { postCheckListAttachmentsRequest } from '@/features/Routines/photos/actions';
import {
  completeChecklistItemOffline,
  syncPendingChecklists,
} from '@/features/Routines/queue/actions';
import { submitChecklist } from '@/features/Routines/submissions/actions';
import type { TStoredChecklists } from '@/features/Routines/types';
import { networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { deepLinks } from '@/platform/deepLinks';
import { files } from '@/platform/files';
import { followServerTime, now, setClock } from '@/utils/clock';
import { getISODate } from '@/utils/dates';
import { HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';
import { itemsOf } from '../../backend/routines/rules.ts';

jest.mock('@/navigation/service');
// Only the environment is replaced; the rest of the build configuration stays real.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/**
 * `findTrouble` counts this screen: a second one in the list means that the user was moved about
 * after she had arrived.
 */
const STORE = 'STORE_NAVIGATOR';

/** What a start asks the back end, with a token that is about to expire. */
const CALLS = [
  'GET /i18n/locales',
  'GET /i18n/locales/en/mobile',
  'GET /my-current-shift',
  'GET /v1/feature-flags/platforms/mobile',
  'GET /v1/points/type',
  'GET /v1/users/profile',
  'GET /v1/wiki/content/brandFeature/custom',
  'POST /oauth2/token',
  'POST /v1/notification/register',
];

/** Lets one call go wrong, and then everything go right. */
function befallOnce(name: string, befall: typeof asUsual) {
  // Falls before the fault is played, so a repeated call with the same name is delivered even
  // while the first one still hangs.
  let isDue = true;
  // Takes the place of the handler before it, so a fault that never came due in one round can't
  // reach into the next.
  network.carry = (call, config) => {
    if (!isDue || call.name !== name) return call.deliver();
    isDue = false;
    return befall(call, config);
  };
}

/** What isn't as it should be with Mia, who leads a running shift. */
function findTrouble({ getState }: TApp) {
  // Gives an empty list when all is well and a list of one finding otherwise, so callers can loop
  // over it and note nothing in the good case.
  const { profile, modal } = getState();
  const isAtWork = profile.assignedShift?.storeId === 1101 && screens.at(-1) === STORE;
  // Being at work is not enough: a modal in the way, or a second arrival at the store after a
  // detour, counts as a disturbance too.
  const isDisturbed = modal.isVisible || screens.filter((screen) => screen === STORE).length > 1;
  // The finding is itself an array, hence the double brackets: the caller's loop gets the whole
  // trail of screens with the modal's name as one value.
  return isAtWork && !isDisturbed ? [] : [[...screens, modal.name]];
}

it('a shift manager stands in her running shift, whichever answer to a start is a bad one', async () => {
  // Has to come before the sign-in, as the lifetime belongs to the token that is handed out there.
  // With 30 seconds left, the next start asks for a new one, which is why `POST /oauth2/token` is
  // among `CALLS`.
  await world.change('signIn', { idTokenSeconds: 30 });
  await (await startApp()).signIn('mia.hartley');
  const calls = new Set<string>();
  // A set, since a call that is made twice in a start should be listed once.
  network.carry = ({ name, deliver }) => {
    calls.add(name);
    return deliver();
  };
  await startApp();
  // Holds the list to what a start really asks. If a call is added to the app, this fails first,
  // instead of the loops quietly leaving it out. Sorted, because the order of arrival doesn't
  // matter.
  expect([...calls].sort()).toEqual(CALLS);

  // Troubles are gathered under fault and call, and compared at the end, so one failure shows
  // every bad combination and not just the first.
  const trouble: Record<string, unknown> = {};
  for (const [fault, befall] of Object.entries(FAULTS)) {
    for (const name of CALLS) {
      befallOnce(name, befall);
      const app = await startApp();
      // Leaves room for the app to try again after the single fault; what counts is where she
      // stands afterwards.
      await pass(10_000);
      for (const found of findTrouble(app)) trouble[`${fault}: ${name}`] = found;
    }
  }
  expect(trouble).toEqual({});
});

it('a shift manager gets into her running shift, whichever answer to her sign-in is a bad one', async () => {
  // The sign-in is tried without the fault that never answers, and below without the token call,
  // so this test says nothing about those two.
  const { 'no answer': _, ...faults } = FAULTS;
  const trouble: Record<string, unknown> = {};
  for (const [fault, befall] of Object.entries(faults)) {
    for (const name of CALLS.filter((call) => call !== 'POST /oauth2/token')) {
      // Each round needs a device without a session, or the start would let her in before `signIn`
      // is reached.
      await clearDevice();
      const app = await startApp();
      // Set after the start, unlike in the test above: the start at the login page may ask some of
      // the same calls and would use up the one fault.
      befallOnce(name, befall);
      await app.signIn('mia.hartley');
      await pass(10_000);
      for (const found of findTrouble(app)) trouble[`${fault}: ${name}`] = found;
    }
  }
  expect(trouble).toEqual({});
});

it('a shift manager who has just seen her restaurant is let in again without a network', async () => {
  const app = await startApp();
  // Holds the device's content as it was at the first moment the store screen showed. `??=`
  // ignores later changes of state, and the clone is needed because `databases` goes on changing.
  let stored: typeof databases | undefined;
  app.subscribe(() => {
    if (screens.at(-1) === STORE) stored ??= structuredClone(databases);
  });
  await app.signIn('mia.hartley');
  // The app has to be ended before the snapshot is put back, or it could write over it.
  await kill();
  // Nothing more is written once the system has ended the app.
  for (const [name, entries] of stored ?? []) databases.set(name, entries);

  // Both ways of noticing the network have to agree: calls break off, and the check for a
  // connection says no.
  network.carry = breakOff;
  jest.mocked(checkConnection).mockResolvedValue(false);
  await startApp();
  // The full list is compared, so even a short stop at the login page on the way would fail.
  expect(screens).toEqual([STORE]);
});

it('what a start had to do without comes later, and leaves the user where they are', async () => {
  await (await startApp()).signIn('mia.hartley');
  // From here on the start gets no answers and has to live on what the first run has stored.
  network.carry = breakOff;
  const app = await startApp();
  await world.change('people', { 'mia.hartley': { profile: { lastName: 'Hartley-Jones' } } });
  // The back end takes her shift away while the app can't hear of it.
  await world.change('restaurants', { 1101: { shift: { userId: null, assignee: null } } });
  await pass(20_000);
  // A missing answer is no reason to send her off: with the stored shift she stays where she is
  // for these 20 seconds.
  expect(findTrouble(app)).toEqual([]);

  network.carry = asUsual;
  // No action is dispatched here; the app has to ask again by itself within the minute.
  await pass(MIN_IN_MS);
  expect(app.getState().profile.lastName).toBe('Hartley-Jones');
  // Somebody has taken her out of the shift meanwhile: now that is the back end's own word.
  expect(screens).toEqual([STORE, 'SHIFT_SELECTION_NAVIGATOR']);
});

const mia = { userId: 201, userName: 'Mia Hartley' };
/**
 * The shape of `unsentWork`: one entry for each person with the number of routines that wait. The
 * id is a string here, while the profile has a number.
 */
const unsentOfMia = [{ ...mia, userId: String(mia.userId), routines: 1 }];

/** A question of Mia's restaurant, to be answered by her. */
async function findQuestion({ dispatch, getState }: TApp, index = 0) {
  // Notes the question as it is now; the functions returned below compare the back end's later
  // state with this one.
  const storeId = 1101;
  const { assignedShift } = getState().profile;
  // Loads the routines into the app as well. Some tests call `findQuestion` for this alone and
  // drop the result.
  dispatch(fetchChecklists(undefined, { storeId, shiftId: assignedShift?.id ?? 0 }));
  await pass(1000);
  // Reads the back end anew at each call. `index` counts through the open routines of the store,
  // so it points to the same question only as long as none of these is submitted.
  const find = async () => {
    const { byId } = await world.held('routines');
    const open = Object.values(byId).filter((one) => one.storeId === storeId && !one.submitted);
    const questions = open.flatMap(({ id: checklistId, sections }) =>
      itemsOf(sections).map((item) => ({ checklistId, item })),
    );
    const question = questions.filter(({ item }) => item.type.name === 'YESNO')[index];
    if (!question) throw new Error('There is nothing to answer');
    const { checklistId, item } = question;
    return { item, place: { storeId, checklistId, itemId: item.id, sectionId: 0 } };
  };
  const { item, place } = await find();
  // Differs from what is there in each case: 'yes' becomes 'no', and 'no' or an empty answer
  // becomes 'yes'. An answer that arrives can therefore be told from one that doesn't.
  const value = item.value === 'yes' ? 'no' : 'yes';
  return {
    answer() {
      const body = { id: item.id, type: item.type.name, value, imageBase64: null };
      // The answer is put into the queue first; the sync below has nothing of it to send
      // otherwise.
      dispatch(
        completeChecklistItemOffline({ ...body, contentType: ['VALUE'] }, { ...place, ...mia }),
      );
      dispatch(syncPendingChecklists());
    },
    async photograph() {
      const imageUrl = `documents/photos/${item.id}.jpg`;
      // The request carries only the path, so the file has to exist before it is dispatched.
      await files.writeText(imageUrl, 'a picture');
      dispatch(postCheckListAttachmentsRequest({ imageUrl }, place));
    },
    // Counts what was added since `findQuestion` ran: 0 means lost, 1 arrived, 2 sent twice.
    countPhotos: async () => (await find()).item.attachments.length - item.attachments.length,
    isAnswered: async () => (await find()).item.value === value,
    /** Who is said to have answered something. */
    async authors() {
      // Looks at the person of each call, not at the user of the app, which shows whether late
      // work still went out in its author's name.
      const calls = await world.calls('PUT', 'checklists/**');
      return new Set(calls.map(({ person }) => person));
    },
  };
}

/** A routine of Mia's that isn't due yet. */
async function findRoutine() {
  // Doesn't ask whether the routine is submitted, so the same search finds it again afterwards and
  // tests can read `submittedBy` and `submitted` from it.
  const { byId } = await world.held('routines');
  const routine = Object.values(byId).find(
    ({ storeId, template, due }) =>
      storeId === 1101 && template.name.startsWith('Dining room') && due && due > Date.now(),
  );
  if (!routine) throw new Error('There is nothing to submit');
  return routine;
}

/**
 * A name that `FAULTS` lacks gives undefined, and the fallbacks to `asUsual` further down would
 * then let the call through without a fault.
 */
const { 'an error': failed, 'no connection': lost, 'no answer': silent, 'a page': page } = FAULTS;

it.each([
  ['arrives', asUsual],
  ['is refused, as she has left', answerWith(401, '{}')],
  ['fails', failed],
  ['is lost', lost],
  ['is never answered', silent],
  ['ends at a hotel’s login', page],
])(
  'who signs in has nothing to do with what the last user still waits for: it %s',
  async (outcome, befall = asUsual) => {
    const app = await startApp();
    await app.signIn('mia.hartley');
    const question = await findQuestion(app);
    // Filled in two lines below: a promise runs its function at once, so `arrive` is the real one
    // before any call can be held.
    let arrive = () => {};
    const late = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    // Holds answers on their way out and requests for the profile until `arrive` is called, and
    // only then plays the outcome of this row.
    network.carry = async (call, config) => {
      if (!/PUT|profile/.test(call.name)) return call.deliver();
      await late;
      return befall(call, config);
    };
    question.answer();
    app.dispatch(userStores.request());
    // Gives both calls time to set out, so that they meet the holding handler and not the one that
    // follows.
    await pass(100);
    // Calls that are already held keep waiting in the old handler; everything new, such as the
    // logout and the next sign-in, goes through.
    network.carry = asUsual;
    app.dispatch(logOut());
    await pass(15_000);
    expect(screens.at(-1)).toBe('AUTH_NAVIGATOR');

    await app.signIn('dale.morrow');
    // Only now, with Dale signed in, do Mia's two calls meet their fate.
    arrive();
    await pass(60_000);
    const { profile, unsentWork, modal } = app.getState();
    // Dale reaches his store and stays: a refused token or a failure of Mia's must not throw him
    // out.
    expect(screens.slice(-2)).toEqual(['AUTH_NAVIGATOR', STORE]);
    expect(profile).toMatchObject({ id: 204, assignedShift: { storeId: 3101 } });
    // Mia had asked for her stores; an answer that comes this late must not land in Dale's
    // profile.
    expect(profile.stores ?? []).toEqual([]);
    expect(modal.isVisible).toBe(false);
    // What comes to nothing is sent again before the next one is let in.
    const hasArrived = outcome !== 'is never answered';
    // Whatever is sent again goes out under Mia's name, though Dale is the one at the device.
    expect([...(await question.authors())]).toEqual(hasArrived ? ['mia.hartley'] : []);
    expect(await question.isAnswered()).toBe(hasArrived);
    expect(unsentWork).toEqual(hasArrived ? [] : unsentOfMia);
  },
);

it('who leaves while a start still asks for the profile disturbs nobody at the login page', async () => {
  await (await startApp()).signIn('mia.hartley');
  // Keeps the profile back for four seconds, long enough for the logout below to overtake it.
  network.carry = async (call, config) => {
    if (!call.name.endsWith('profile')) return call.deliver();
    await new Promise((resolve) => setTimeout(resolve, 4000));
    return asUsual(call, config);
  };
  const app = await startApp();
  app.dispatch(logOut());
  await pass(30_000);
  // Exactly one change of screen: neither the late answer nor its missing user may lead anywhere
  // else or open a modal.
  expect(screens).toEqual([STORE, 'AUTH_NAVIGATOR']);
  expect(app.getState().modal.isVisible).toBe(false);
});

// The third value is what is left in `unsentWork` while Mia is away; the checks below derive from
// it whether the routine is still open.
it.each([
  ['arrives late', ({ deliver }: TCall) => deliver(), []],
  ['is lost, and goes out once they are back', breakOff, unsentOfMia],
])('a submission whose author has left %s', async (_, befall, unsent) => {
  const app = await startApp();
  await app.signIn('mia.hartley');
  await findQuestion(app);
  const { id: checklistId, sections } = await findRoutine();
  // Fills in every answer directly at the back end, so that nothing stands in the way of the
  // submission.
  for (const item of itemsOf(sections)) item.value = 'yes';
  await world.change('routines', { byId: { [checklistId]: { sections } } });
  // Loads the routines once more, as the app still has them without these answers.
  await findQuestion(app);
  // The submission is the only PATCH that is held, for a minute, before it is delivered or broken
  // off.
  network.carry = async (call, config) => {
    if (!call.name.startsWith('PATCH')) return call.deliver();
    await new Promise((resolve) => setTimeout(resolve, 60_000));
    return befall(call, config);
  };
  const submission = { isOverdue: false, isSuccessRoutine: false };
  const submitTimestamp = new Date().toISOString();
  app.dispatch(submitChecklist({ checklistId, submitTimestamp, ...submission }, 1101));
  // The submission has to be on its way before she logs out.
  await pass(1000);
  app.dispatch(logOut());
  await pass(15_000);

  await world.change('restaurants', { 1101: { shift: { userId: 202, assignee: 'Ben Okafor' } } });
  await app.signIn('ben.okafor');
  // It holds up the next one for a while.
  await pass(10_000);
  await findQuestion(app);
  // By now its fate is decided: it was held for 60 seconds, and 1 + 15 + 10 + 1 + 60 = 87 seconds
  // have gone by since it was dispatched.
  await pass(60_000);
  // As long as the back end doesn't have it, the next leader can submit it.
  const { current }: TStoredChecklists = app.getState().checklists;
  const routine = current[0]?.data?.find(({ id }) => id === checklistId);
  // Undefined if the routine isn't in the list at all, which matches neither true nor false below;
  // so the check also proves that Ben can see it.
  const isOpen = routine && !routine.isSubmitted;
  expect(isOpen).toBe(unsent.length > 0);
  expect(app.getState().modal.isVisible).toBe(false);
  expect(app.getState().unsentWork).toEqual(unsent);

  network.carry = asUsual;
  app.dispatch(logOut());
  await pass(15_000);
  await app.signIn('mia.hartley');
  await pass(10_000);
  // Holds for both rows: either it came late, or it went out on her return, and in both cases it
  // bears her name.
  expect(await findRoutine()).toMatchObject({ submittedBy: 'Mia Hartley' });
  expect(app.getState().unsentWork).toEqual([]);
});

it('a photo that arrives after its author has left is no riddle, to nobody', async () => {
  const app = await startApp();
  await app.signIn('mia.hartley');
  const question = await findQuestion(app);
  // The photo takes 25 seconds, while the logout gets 15; it arrives when Dale has taken over the
  // device.
  network.carry = async (call) => {
    if (call.name.endsWith('attachments')) {
      await new Promise((resolve) => setTimeout(resolve, 25_000));
    }
    return call.deliver();
  };
  await question.photograph();
  await pass(100);
  app.dispatch(logOut());
  await pass(15_000);
  await app.signIn('dale.morrow');
  await pass(30_000);
  expect(app.getState().modal.isVisible).toBe(false);
  // The answer reaches an app that no longer has Mia in it: the photo has to count once, with no
  // modal for Dale and nothing left in the queue.
  expect(await question.countPhotos()).toBe(1);
  expect(app.getState().checklists.pending).toEqual({});
});

it('who logs out hears first what becomes of a photo on its way', async () => {
  const app = await startApp();
  await app.signIn('mia.hartley');
  const question = await findQuestion(app);
  // Fails after three seconds, well within the time that is given to the logout below.
  network.carry = async (call, config) => {
    if (!call.name.endsWith('attachments')) return call.deliver();
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return (failed ?? asUsual)(call, config);
  };
  await question.photograph();
  await pass(100);
  app.dispatch(logOut());
  await pass(15_000);
  expect(screens.at(-1)).toBe('AUTH_NAVIGATOR');
  // The message is still open on the login page, so the change of screen hasn't closed it.
  expect(app.getState().modal).toMatchObject({ isVisible: true, name: 'HANDLE_ERROR' });
});

// In the first row `arrive` does nothing and the back end never gets the photos; in the second it
// delivers them, and only the answers are missing. An empty `notice` matches any modal, so the
// first row makes no claim about it.
it.each([
  ['goes out after the next start', async () => {}, {}],
  [
    'isn’t sent twice when only its answer was missing',
    ({ deliver }: TCall) => deliver(),
    { isVisible: true, params: { title: 'Please check the photos' } },
  ],
])('a photo that was on its way when the app ended %s', async (_, arrive, notice) => {
  const app = await startApp();
  await app.signIn('mia.hartley');
  // Two different questions, so that each photo can be counted on its own.
  const question = await findQuestion(app, 1);
  network.carry = async (call, config) => {
    if (!call.name.endsWith('attachments')) return call.deliver();
    await arrive(call);
    // Comes after `arrive` in both rows, so the app is left without an answer whether or not the
    // photos got through.
    return (silent ?? asUsual)(call, config);
  };
  const another = await findQuestion(app, 2);
  await question.photograph();
  await another.photograph();
  await pass(1000);
  network.carry = asUsual;
  await startApp();
  await pass(MIN_IN_MS);
  // What wasn't read before the app ended is told again.
  const next = await startApp();
  await pass(MIN_IN_MS);
  // One photo for each question: a 2 would mean that it was sent again although the back end had
  // it.
  expect([await question.countPhotos(), await another.countPhotos()]).toEqual([1, 1]);
  expect(next.getState().modal).toMatchObject(notice);
  // Once the notice has been read, the queue must be empty.
  next.dispatch(closeModal());
  expect(next.getState().checklists.pending).toEqual({});
});

it('who has logged out is out, though the app ended in the middle of it', async () => {
  const leaderOf1101 = async () => (await world.held('restaurants'))[1101]?.shift?.userId;
  const app = await startApp();
  await app.signIn('mia.hartley');
  // Only the call that tells the back end of the logout hangs; all the others are answered.
  network.carry = (call, config) =>
    call.name === 'POST /logout' ? (silent ?? asUsual)(call, config) : call.deliver();
  app.dispatch(logOut());
  await pass(2000);
  network.carry = asUsual;
  // Makes sure that the app ends in the middle: the back end still takes Mia for the leader of the
  // shift.
  expect(await leaderOf1101()).toBe(mia.userId);

  const next = await startApp();
  await pass(5000);
  expect(screens).toEqual(['AUTH_NAVIGATOR']);
  expect(await networkManager.getTokens()).toEqual({});
  // The next run has to finish what was begun: the tokens are gone, and the back end has heard of
  // it too.
  expect(await leaderOf1101()).not.toBe(mia.userId);

  await next.signIn('mia.hartley');
  // A start after a new sign-in must not act on the old logout once more.
  await startApp();
  expect(screens.at(-1)).not.toBe('AUTH_NAVIGATOR');
});

describe('who has logged out while the back end takes nothing', () => {
  // Fails each PUT, which is how answers go out, and lets the rest through, the logout included.
  const refuseWork: typeof asUsual = (call, config) =>
    (/^PUT/.test(call.name) ? (failed ?? asUsual) : asUsual)(call, config);

  /** Mia's answer waits, and her tokens with it. */
  async function begin() {
    const app = await startApp();
    await app.signIn('mia.hartley');
    const question = await findQuestion(app);
    // Set after the question was loaded and before it is answered, so the answer is what gets
    // stuck.
    network.carry = refuseWork;
    question.answer();
    await pass(1000);
    return { app, question };
  }

  async function leave({ dispatch, getState }: TApp) {
    dispatch(logOut());
    await pass(15_000);
    expect(screens.at(-1)).toBe('AUTH_NAVIGATOR');
    // Logging out succeeds although the work could not be sent; it stays noted under her name.
    expect(getState().unsentWork).toEqual(unsentOfMia);
  }

  it('leaves no tokens once their work has gone, and nothing that they had asked for', async () => {
    const { app, question } = await begin();
    // The stores come after 20 seconds. `leave` takes 15 and the wait after it another 10, so the
    // answer arrives 5 seconds or so before the check, with nobody signed in.
    network.carry = async (call, config) => {
      if (call.name.endsWith('profile')) await new Promise((done) => setTimeout(done, 20_000));
      return refuseWork(call, config);
    };
    app.dispatch(userStores.request());
    await leave(app);
    await pass(10_000);
    expect(app.getState().profile.stores).toBeUndefined();

    network.carry = asUsual;
    // Nobody signs in during these minutes: the answer has to go out from behind the login page,
    // and the tokens, kept only for it, have to be dropped afterwards.
    await pass(10 * MIN_IN_MS);
    expect(await question.isAnswered()).toBe(true);
    expect(await networkManager.getTokens()).toEqual({});
  });

  it('hears what has become of a comment when they are back, not the next one at the login page', async () => {
    const { app } = await begin();
    const postId = Object.keys((await world.held('feed')).posts).at(-1) ?? '';
    // The first comment does reach the back end, but its answer is lost. From then on the handler
    // replaces itself, and all calls about comments break off, so the app can't find out what
    // became of it.
    network.carry = async (call, config) => {
      if (!/^POST .*comments/.test(call.name)) return refuseWork(call, config);
      await call.deliver();
      network.carry = (other, settings) =>
        (/comments/.test(other.name) ? breakOff : refuseWork)(other, settings);
      return breakOff(call, config);
    };
    app.dispatch(
      commentSubmission.request({ text: 'Table four is wobbly', mentions: [] }, { postId }),
    );
    await pass(5000);
    // Clears away what the failed comment may have opened before she leaves.
    app.dispatch(closeModal());
    await leave(app);
    // Comments can be asked about again, while her answer is still refused and keeps her work
    // waiting.
    network.carry = refuseWork;
    await pass(10 * MIN_IN_MS);
    // Silent for ten minutes, as whoever stands at the login page need not be the author.
    expect(app.getState().snackbar.text).toBe('');

    await app.signIn('mia.hartley');
    expect(app.getState().snackbar.text).toBe('Your comment has arrived');
  });
});

describe('a shift ends without a network', () => {
  /** The login screen tells of Mia's answer, which she was told is saved. */
  async function endShiftOffline() {
    // The end is set before the sign-in, so the app learns of it with the shift. A minute leaves
    // time for the answer, and the twelve minutes below go far beyond it.
    const endTimestamp = new Date(Date.now() + MIN_IN_MS).toISOString();
    await world.change('restaurants', { 1101: { shift: { endTimestamp } } });
    const app = await startApp();
    await app.signIn('mia.hartley');
    const question = await findQuestion(app);
    // The network goes only now, as the question had to be loaded before.
    jest.mocked(checkConnection).mockResolvedValue(false);
    network.carry = lost;
    await pass(10_000);
    question.answer();
    await pass(12 * MIN_IN_MS);
    // The app ends the shift by its own clock here, since no call gets through to tell it.
    expect(screens.at(-1)).toBe('AUTH_NAVIGATOR');
    expect(app.getState().unsentWork).toEqual(unsentOfMia);
    return { app, question };
  }

  function reconnect() {
    jest.mocked(checkConnection).mockResolvedValue(true);
    network.carry = asUsual;
  }

  // `goOn` gives back the app to go on with: the running one, or a fresh start that knows of the
  // work only from the device.
  it.each([
    ['as soon as there is one', async (app: TApp) => app],
    ['also when the app was ended meanwhile', startApp],
  ])('and what was saved is sent %s, from behind the login screen', async (_, goOn) => {
    const { app: before, question } = await endShiftOffline();
    const app = await goOn(before);
    expect(app.getState().unsentWork).toEqual(unsentOfMia);
    reconnect();
    await pass(10_000);
    expect(await question.isAnswered()).toBe(true);
    expect(app.getState().unsentWork).toEqual([]);
    // Sending her work uses her session, but must not bring her back in.
    expect(screens.at(-1)).toBe('AUTH_NAVIGATOR');
  });

  it('and lets nobody in without a login at the next start, also with a network', async () => {
    const { question } = await endShiftOffline();
    reconnect();
    await startApp();
    await pass(10_000);
    // The stored session serves only to send what waits, and is gone once that is done.
    expect(screens).toEqual(['AUTH_NAVIGATOR']);
    expect(await question.isAnswered()).toBe(true);
    expect(await networkManager.getTokens()).toEqual({});
  });

  it.each([
    ['', (app: TApp) => app.signIn('dale.morrow')],
    [
      ', also when the login page’s link starts the app',
      async () => {
        const link = await logIn('dale.morrow');
        // Plays a start by a link. It is taken back right after the start, so that later starts
        // don't find the link again.
        jest.spyOn(deepLinks, 'getInitialURL').mockResolvedValue(link);
        await startApp();
        jest.mocked(deepLinks.getInitialURL).mockRestore();
      },
    ],
  ])('and what was saved is sent before the next one is let in%s', async (_, letIn) => {
    const { app, question } = await endShiftOffline();
    reconnect();
    await letIn(app);
    // Checked without any further `pass`: the answer must be there by the time Dale has been let
    // in.
    expect(await question.isAnswered()).toBe(true);
    expect([...(await question.authors())]).toEqual(['mia.hartley']);
    // The session has changed hands only after Mia's work went out in her name.
    expect(networkManager.session.userId).toBe(204);
    expect(screens.at(-1)).toBe(STORE);
  });
});

it.each([
  [
    'signs in',
    async () => {
      const app = await startApp();
      await app.signIn('dale.morrow');
      return app;
    },
  ],
  [
    'comes with the login page’s link',
    async () => {
      const link = await logIn('dale.morrow');
      jest.spyOn(deepLinks, 'getInitialURL').mockResolvedValue(link);
      const app = await startApp();
      jest.mocked(deepLinks.getInitialURL).mockRestore();
      return app;
    },
  ],
])(
  'who %s finds nothing of what the last user was writing, who goes on with it later',
  async (_, letIn) => {
    const app = await startApp();
    await app.signIn('mia.hartley');
    app.dispatch(updateNewPostText({ text: 'Between us', mentions: [] }));
    await pass(1000);
    app.dispatch(logOut());
    // Goes on in steps of 50 ms to stop as soon as the login page shows. At that moment the draft
    // is still in the state, which the next line confirms, so the next user comes in at the worst
    // time.
    while (screens.at(-1) !== 'AUTH_NAVIGATOR') await pass(50);
    expect(selectNewPostText(app.getState())).toBeDefined();

    const next = await letIn();
    expect(next.getState().profile.id).toBe(204);
    expect(selectNewPostText(next.getState())).toBeUndefined();

    next.dispatch(logOut());
    await pass(10_000);
    await next.signIn('mia.hartley');
    // The draft was hidden from Dale and not thrown away: it comes back with its author.
    expect(selectNewPostText(next.getState())?.text).toBe('Between us');
  },
);

describe('a routine has the time at which it was submitted', () => {
  // The clock is shared by the whole module, so one that is off would reach into the next test.
  afterEach(() => setClock());

  function setNetwork(isThere: boolean) {
    network.carry = isThere ? asUsual : breakOff;
    jest.mocked(checkConnection).mockImplementation(async () => {
      // `Date.now()` plays the server's time and `now()` the app's, which is off by what
      // `startWithClock` has set; the difference tells the app how wrong its clock is.
      if (isThere) followServerTime(Date.now(), now());
      return isThere;
    });
  }

  /** Starts the app on a device whose clock is off by so much. */
  async function startWithClock(off: number) {
    // The old run is ended before the clock jumps; it must not see the change.
    await kill();
    // The first function is the clock that can be set, the second one only counts on and is not
    // shifted.
    setClock(
      () => Date.now() + off,
      () => performance.now(),
    );
    return startApp();
  }

  /** Mia submits a routine without a network, in a run that begins with another clock than the last one. */
  async function submitOffline(offBefore: number, off: number) {
    setNetwork(true);
    const first = await startWithClock(offBefore);
    await first.signIn('mia.hartley');
    await findQuestion(first);
    const { id: checklistId, sections } = await findRoutine();
    for (const item of itemsOf(sections)) item.value = 'yes';
    await world.change('routines', { byId: { [checklistId]: { sections } } });
    await findQuestion(first);
    await pass(10_000);

    setNetwork(false);
    // The network is already gone, so nothing can tell this run that its clock differs from the
    // last one's.
    const app = await startWithClock(off);
    expect(screens).toEqual([STORE]);
    // The true time of the press, against which the back end's is measured; the app itself stamps
    // the submission with `getISODate`.
    const pressed = Date.now();
    const submission = { isOverdue: false, isSuccessRoutine: false, submitTimestamp: getISODate() };
    app.dispatch(submitChecklist({ checklistId, ...submission }, 1101));
    await pass(5 * MIN_IN_MS);
    // A function, as the submission arrives only once the caller has restored the network. Without
    // a `submitted` the 0 makes the error enormous, so a lost submission can't pass.
    return async () => Math.abs(((await findRoutine()).submitted ?? 0) - pressed);
  }

  // Hours by which the clock is off in the first run and in the second. With -5 and 0 it ran five
  // hours late and is right by the time she submits.
  it.each([
    ['put right', -5, 0],
    ['set ahead, beyond the end of the shift', 0, 14],
  ])('though the device’s clock was %s before', async (_, offBefore, off) => {
    const findError = await submitOffline(offBefore * HOUR_IN_MS, off * HOUR_IN_MS);
    setNetwork(true);
    await pass(MIN_IN_MS);
    // The submission waited at least five minutes, so less than a minute of error means that
    // neither the time of arrival nor the wrong clock was taken.
    expect(await findError()).toBeLessThan(MIN_IN_MS);
  });

  it.each([
    ['', STORE, async () => {}],
    [
      ', and the server’s word came while nobody was signed in',
      'AUTH_NAVIGATOR',
      async () => {
        // Without tokens the next start ends at the login page, and the server's time arrives
        // while the routine still waits for its author.
        await networkManager.cleanTokens();
        setNetwork(true);
        await startWithClock(0);
        await pass(MIN_IN_MS);
      },
    ],
  ])(
    'or nearly, when the device had lost its clock until the next start%s',
    async (_, home, meanwhile) => {
      // The offset that makes the clock show the first of January 2020 in the run in which she
      // submits.
      const findError = await submitOffline(0, Date.parse('2020-01-01') - Date.now());
      await meanwhile();
      const app = await startWithClock(0);
      expect(screens).toEqual([home]);
      setNetwork(true);
      await pass(10_000);
      if (home !== STORE) await app.signIn('mia.hartley');
      await pass(MIN_IN_MS);
      // Nobody can tell how long the app was closed.
      expect(await findError()).toBeLessThan(10 * MIN_IN_MS);
    },
  );
});
