/*
 * Runs two coaches with their visits on one device, and collects a sentence for each difference
 * between what was entered, what is shown and what the back end holds. A turn of `act` sees to it
 * that somebody is signed in with an open visit, compares the screen with the memory, then lets
 * the coach do one thing and notes the outcome. `findLies` can be asked between turns; `finish`
 * brings the network back, goes through all visits and compares once more. Sign-in and handover
 * share `next`, and every look adds to `surprises`.
 */
import { selectUserId } from '@/auth/profile/selectors';
import {
  activeVisitFetch,
  fetchActiveVisit,
  fetchActiveVisitOffline,
  setActiveVisitId,
  setVisitFinishedAt,
} from '@/features/AreaCoach/Audit/actions';
import {
  selectActiveVisitId,
  selectVisitById,
  selectVisitSynchronizationPrimaryStatus,
} from '@/features/AreaCoach/Audit/selectors';
import { EAppNavigatorRoutes, ERootNavigatorRoutes } from '@/navigation/routes';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { makeSelectHasFailed } from '@/state/loading';
import { getISODate } from '@/utils/dates';
import { MIN_IN_MS } from '@/utils/time';
import type { TCreateWork } from '../work';
import { createCoach } from './coach';
import { findDifferences, heldFacts, shownFacts } from './facts';
import { createMemory } from './memory';

/** Two coaches who share a tablet, and their visits. */
const rosa = { userId: 213, userName: 'rosa.delgado', visits: [7001, 7003] };
const helen = { userId: 206, userName: 'helen.ward', visits: [7021] };
const coaches = [rosa, helen];
const allVisits = coaches.flatMap(({ visits }) => visits);

/** Visits of area coaches: answers that are replaced, comments, photos and their labels. */
export const createAudits: TCreateWork = async (scene) => {
  const { phone, network, random, world, diary } = scene;
  const { dispatch, getState, pass } = phone;
  const memory = createMemory(scene);
  const coach = createCoach(scene);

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

  const surprises: string[] = [];
  // findSurprises also takes the present screen as the new known state, so a change is reported
  // once and has to be kept in `surprises` from then on.
  const look = (visitId: number) =>
    surprises.push(...describe(visitId, 'changed by itself', memory.findSurprises(visitId)));

  /** As the visit's screen does it. */
  async function open(visitId: number) {
    dispatch(setActiveVisitId(visitId));
    if (selectIsNetworkConnected(getState())) dispatch(fetchActiveVisit(undefined, { visitId }));
    else dispatch(fetchActiveVisitOffline(visitId));
    await pass(2000);
    // Strictly false, so that a missing entry doesn't pass for a finished fetch. A visit that is
    // loading, has failed or isn't sent keeps its doubtful entries.
    const isLoaded = getState().loading.FETCH_ACTIVE_VISIT === false;
    if (isLoaded && !makeSelectHasFailed(activeVisitFetch)(getState()) && isSent(visitId)) {
      // The look comes before settling: it leaves out differences that doubtful entries explain,
      // and settling drops those entries.
      look(visitId);
      memory.settle(visitId);
    }
  }

  async function comeToWork() {
    if (phone.isOpen(ERootNavigatorRoutes.AUTH_NAVIGATOR)) await phone.signIn(next.userName);
    // With nobody at work the list is empty, so no visit is opened.
    const { visits = [] } = atWork() ?? {};
    const visitId = random.pick(visits);
    if (visitId && selectActiveVisitId(getState()) === null) await open(visitId);
  }

  async function handOver(to: typeof rosa) {
    diary.noteStorm(`${to.userName} takes over`);
    // Set before the sign-out, since comeToWork signs in whoever `next` names.
    next = to;
    await phone.logOut();
    // What waits is sent first.
    await pass(12_000);
    await comeToWork();
  }

  async function findLies(): Promise<string[]> {
    const held = await world.held('visits');
    // Visits missing on either side are passed over here; `finish` is what reports one that is
    // gone from the record.
    const unsent = allVisits.flatMap((visitId) => {
      const visit = held[visitId];
      if (!visit || !selectVisitById(getState(), visitId)) return [];
      look(visitId);
      // A visit that says it is sent has to be on the record.
      if (!isSent(visitId) || memory.hasLoose(visitId)) return [];
      const shown = shownFacts(getState().audit, visitId);
      return describe(visitId, 'shown as sent and held', findDifferences(shown, heldFacts(visit)));
    });
    return [...surprises, ...unsent];
  }

  await phone.start();
  await comeToWork();

  return {
    findLies,

    async act() {
      await comeToWork();
      const { visits } = atWork() ?? {};
      const visitId = selectActiveVisitId(getState());
      if (!visits || visitId === null || !selectVisitById(getState(), visitId)) return;
      look(visitId);
      const what = random.within(1, 100);
      // Draws of 1 and 2 hand the tablet over, 3 to 8 open a visit, and the rest act on the active
      // one. Without a working network a 2 falls through to opening a visit, as a handover has to
      // sign in.
      if (what <= 2 && network.isUp && !network.isServerDown) {
        await handOver(next === rosa ? helen : rosa);
      } else if (what <= 8) await open(random.pick(visits) ?? visitId);
      else {
        await coach.act(visitId);
        memory.note(visitId);
      }
    },

    async finish() {
      // Down first and then up, so that the network's return is a change even where it was up
      // before.
      network.isUp = false;
      await pass(MIN_IN_MS);
      network.isUp = true;
      await pass(4 * MIN_IN_MS);
      for (const one of coaches) {
        // Each visit is opened and finished under the coach it belongs to; whoever is at work
        // already needs no handover.
        if (one !== atWork()) await handOver(one);
        for (const visitId of one.visits) {
          await open(visitId);
          dispatch(setVisitFinishedAt({ visitId, finishedAt: getISODate() }));
          await pass(2 * MIN_IN_MS);
        }
      }
      // Read after the last visit's wait. A visit that the memory never saw is compared with the
      // record itself and a photo of unknown content with its own hash, so neither is reported.
      const held = await world.held('visits');
      const { pendingVisits } = getState().audit;
      return [
        ...(await findLies()),
        ...Object.entries(pendingVisits).map((entry) => `still waiting: ${JSON.stringify(entry)}`),
        ...allVisits.flatMap((visitId) => {
          const visit = held[visitId];
          if (!visit) return [`${visitId} is gone`];
          const photos = Object.values(visit.photos).flat();
          return [
            ...describe(
              visitId,
              'entered and held',
              findDifferences(memory.visits.get(visitId) ?? heldFacts(visit), heldFacts(visit)),
            ),
            ...photos
              .filter(({ fileName, sha256 }) => sha256 !== (coach.pictures.get(fileName) ?? sha256))
              .map(({ fileName }) => `photo ${fileName} shows something else`),
            ...[...Object.values(visit.answers), ...Object.values(visit.comments), ...photos]
              .filter(({ by }) => by !== visit.visitor.userName)
              .map(({ by }) => `${visitId} has something of ${by}`),
          ];
        }),
      ];
    },
  };
};
