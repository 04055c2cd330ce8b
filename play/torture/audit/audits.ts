import { selectUserId } from '@/auth/profile/selectors';
import {
  activeVisitFetch,
  clearActiveVisit,
  fetchActiveVisit,
  fetchActiveVisitOffline,
  setActiveVisitId,
} from '@/features/AreaCoach/Audit/actions';
import {
  selectActiveVisitId,
  selectVisitById,
  selectVisitSynchronizationPrimaryStatus,
} from '@/features/AreaCoach/Audit/selectors';
import { takeUpAgain } from '@/features/AreaCoach/Audit/sending/aside';
import { findUploadStep } from '@/features/AreaCoach/AuditSummary/upload';
import { fetchActiveVisits } from '@/features/AreaCoach/Visits/actions';
import { selectActiveVisits } from '@/features/AreaCoach/Visits/selectors';
import { EAppNavigatorRoutes, ERootNavigatorRoutes } from '@/navigation/routes';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { makeSelectIsLoading, makeSelectProgressOf } from '@/state/loading';
import { MIN_IN_MS } from '@/utils/time';
import type { TCreateWork } from '../work';
import { createCoach, STANDARDS } from './coach';
import { findDifferences, heldFacts, shownFacts, type THeldVisit } from './facts';
import { createMemory } from './memory';
import { createOtherDevice } from './otherDevice';
import { takePictures } from './pictures';
import { createSummary } from './summary';

/** Two coaches who share a tablet, and their visits. */
const rosa = { userId: 213, userName: 'rosa.delgado', visits: [7001, 7003, 7004] };
const helen = { userId: 206, userName: 'helen.ward', visits: [7021, 7022] };
const coaches = [rosa, helen];
const allVisits = coaches.flatMap(({ visits }) => visits);

const isAnyLoading = makeSelectIsLoading(activeVisitFetch);

/** Visits of area coaches: answers that are replaced, comments, photos, their labels, and reports. */
export const createAudits: TCreateWork = async (scene) => {
  const { phone, network, random, world, diary } = scene;
  const { dispatch, getState, pass } = phone;
  takePictures();
  const memory = createMemory(scene);
  const coach = createCoach(scene);
  const surprises: string[] = [];
  const otherDevice = createOtherDevice(scene, memory);
  const summary = createSummary(scene, memory, (visitId, lie) => {
    if (!otherDevice.isShared(visitId)) surprises.push(lie);
  });

  // Now and then the back end has something against what it is sent.
  network.judge = ({ method, path }) =>
    network.isWild && method === 'POST' && /(photos|select)$/.test(path) && random.chance(0.1)
      ? 422
      : undefined;

  /** Who has the tablet next, and who is at work with it. */
  let next = rosa;
  const atWork = () =>
    phone.isOpen(EAppNavigatorRoutes.AREA_COACH_HOME)
      ? coaches.find(({ userId }) => userId === selectUserId(getState()))
      : undefined;

  const describe = (
    visitId: number,
    what: string,
    differences: ReturnType<typeof findDifferences>,
  ) => differences.map(({ key, one, other }) => `${visitId}, ${key}: ${what}, ${one} and ${other}`);

  const isSent = (visitId: number) =>
    selectVisitSynchronizationPrimaryStatus(getState(), visitId) === 'FINISHED';

  const look = (visitId: number) =>
    surprises.push(...describe(visitId, 'changed by itself', memory.findSurprises(visitId)));

  /** The visit that is being loaded. What the back end says of it holds, if nothing waits here. */
  let loading: number | undefined;
  phone.subscribe((state) => {
    if (loading === undefined) return;
    const load = makeSelectProgressOf(activeVisitFetch, { visitId: loading });
    if (load.selectIsLoading(state)) return;
    if (!load.selectHasFailed(state) && isSent(loading)) {
      look(loading);
      memory.settle(loading);
    }
    loading = undefined;
  });
  phone.onEnd(() => {
    loading = undefined;
    // In a test the process lives on; an app that starts anew has put nothing aside.
    takeUpAgain();
  });

  /** As the visit's screen does it. What the device has can be changed at once. */
  function open(visitId: number) {
    dispatch(setActiveVisitId(visitId));
    if (!selectIsNetworkConnected(getState())) {
      dispatch(fetchActiveVisitOffline(visitId));
      return;
    }
    loading = undefined;
    dispatch(fetchActiveVisit(undefined, { visitId }));
    loading = visitId;
  }

  /** Goes back to the list of open visits, and on with one of them. */
  async function chooseVisit({ visits }: typeof rosa) {
    dispatch(clearActiveVisit());
    dispatch(fetchActiveVisits());
    await pass(random.pick([50, 1000]) ?? 50);
    const listed = selectActiveVisits(getState()) ?? [];
    const visit = random.pick(
      listed.filter(({ id }) => visits.includes(id) && !memory.isReported(id)),
    );
    if (visit) open(visit.id);
  }

  async function comeToWork() {
    if (phone.isOpen(ERootNavigatorRoutes.AUTH_NAVIGATOR)) await phone.signIn(next.userName);
    const one = atWork();
    if (one && selectActiveVisitId(getState()) === null) await chooseVisit(one);
  }

  async function handOver(to: typeof rosa) {
    diary.noteStorm(`${to.userName} takes over`);
    next = to;
    // Its answer won't come to them any more.
    loading = undefined;
    summary.leave();
    await phone.logOut();
    await comeToWork();
  }

  const findLiesOf = (visitId: number, visit: THeldVisit) => {
    look(visitId);
    surprises.push(...describe(visitId, 'newer and older', memory.findRelapses(visit)));
    surprises.push(...otherDevice.findUntold(visit), ...otherDevice.findNeedless());
    if (memory.isReported(visitId)) {
      return describe(visitId, 'reported and held', memory.findMisreported(visit));
    }
    // A visit that says it is sent has to be on the record.
    if (!selectVisitById(getState(), visitId) || !isSent(visitId)) return [];
    const differences = findDifferences(shownFacts(getState(), visitId), heldFacts(visit));
    // What the device has lost may have arrived before.
    const lies = differences.filter(({ key, other }) => !memory.isLoose(visitId, key, other));
    return describe(visitId, 'shown as sent and held', lies);
  };

  async function findLies(): Promise<string[]> {
    // Nobody has signed in since the app started: it has nothing to say yet.
    if (!('audit' in getState())) return surprises;
    const held = await world.held('visits');
    const lies = allVisits.flatMap((visitId) => {
      const visit = held[visitId];
      return visit ? findLiesOf(visitId, visit) : [`${visitId} is gone`];
    });
    return [...surprises, ...lies];
  }

  async function enter(visitId: number) {
    const { standards = {} } = selectVisitById(getState(), visitId) ?? {};
    const next = Object.values(standards)
      .flat()
      .at(-STANDARDS - 1);
    const one = atWork();
    const isOther = next && one && random.chance(0.1);
    if (isOther) await otherDevice.act(visitId, one.userName, next);
    const entered = isOther ? [] : await coach.act(visitId);
    surprises.push(...describe(visitId, 'entered and shown', memory.note(visitId, entered)));
  }

  /** One thing that coaches do with an open visit. */
  async function goOn(visitId: number) {
    const isOver = summary.isOpen(visitId) && random.chance(0.8);
    if (!isOver && random.chance(0.96)) return enter(visitId);
    if (isOver) await summary.act(visitId);
    else summary.finish(visitId);
    memory.note(visitId, []);
  }

  /** Whether the coach has still to do with the visit. */
  const isHere = (visitId: number) =>
    !memory.isReported(visitId) && selectVisitById(getState(), visitId) !== undefined;

  /** In good weather every visit comes to its end. */
  async function complete(visitId: number) {
    if (selectActiveVisitId(getState()) !== visitId || !isHere(visitId)) open(visitId);
    await pass(3000);
    look(visitId);
    summary.finish(visitId);
    memory.note(visitId, []);
    for (let minute = 0; minute < 20 && isHere(visitId); minute += 1) {
      phone.readNotices();
      if (!summary.isSending()) await summary.act(visitId);
      // An item may be full of photos that the device has forgotten.
      const isRefused = minute > 9 && findUploadStep(getState(), visitId) === 'leaveOut';
      memory.note(visitId, isRefused ? coach.removeRefused(visitId) : []);
      await pass(MIN_IN_MS);
    }
  }

  await phone.start();
  await comeToWork();

  return {
    findLies,

    async act() {
      // Nobody signs in without a network.
      if (!atWork() && !network.isUp) return;
      await comeToWork();
      const one = atWork();
      const visitId = selectActiveVisitId(getState());
      if (!one) summary.leave();
      if (!one || visitId === null) return;
      if (!selectVisitById(getState(), visitId)) {
        // Whoever can't see a visit tries again, or another one.
        if (!isAnyLoading(getState())) await chooseVisit(one);
        return;
      }
      if (summary.isSending()) return;
      look(visitId);
      const what = random.within(1, 100);
      if (what <= 6) await chooseVisit(one);
      else if (what > 9) await goOn(visitId);
      else {
        // The last entries are still on their way when the next coach takes over.
        for (let entry = 0; entry < 3; entry += 1) await enter(visitId);
        await pass(random.within(1, 600));
        await handOver(next === rosa ? helen : rosa);
      }
    },

    async finish() {
      network.isUp = false;
      await pass(MIN_IN_MS);
      network.isUp = true;
      await pass(4 * MIN_IN_MS);
      // Who was in a visit stays there, also when it is over by now.
      const last = atWork() ? selectActiveVisitId(getState()) : null;
      if (last !== null && isHere(last)) await complete(last);
      for (const one of coaches) {
        if (one !== atWork()) await handOver(one);
        const held = await world.held('visits');
        for (const visitId of one.visits) {
          if (held[visitId]?.status !== 'COMPLETED') await complete(visitId);
        }
      }
      const held = await world.held('visits');
      const { pendingVisits } = getState().audit;
      return [
        ...(await findLies()),
        ...Object.entries(pendingVisits).map((entry) => `still waiting: ${JSON.stringify(entry)}`),
        ...allVisits.flatMap((visitId) => {
          const visit = held[visitId];
          if (visit?.status !== 'COMPLETED') return [`${visitId} can't be completed`];
          if (visitId === last && isHere(visitId)) return [`${visitId} never ends`];
          return describe(visitId, 'reported and held', memory.findMisreported(visit));
        }),
        ...Object.values(held)
          .flatMap(({ photos }) => Object.values(photos).flat())
          .filter(({ fileName, sha256 }) => sha256 !== (coach.pictures.get(fileName) ?? sha256))
          .map(({ fileName }) => `photo ${fileName} shows something else`),
        ...(await findImpostors()),
      ];
    },
  };

  /** Whatever was sent of a visit has to be in its coach's name. With a token that has run out it is in nobody's. */
  async function findImpostors() {
    const calls = await world.calls(undefined, 'v1/visits/*/**');
    return calls
      .filter(({ method, path, person }) => {
        const owner = coaches.find(({ visits }) => visits.includes(Number(path.split('/')[3])));
        return method !== 'GET' && owner && person && owner.userName !== person;
      })
      .map(({ method, path, person }) => `${person} has sent ${method} ${path}`);
  }
};
