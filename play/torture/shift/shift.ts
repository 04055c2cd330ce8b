import { userStores } from '@/auth/profile/actions';
import {
  selectAssignedShift,
  selectAssignedShiftId,
  selectAssignedStoreId,
} from '@/auth/profile/selectors';
import { selectIsModalVisible } from '@/components/modals/selectors';
import {
  createRoutinesRequest,
  fetchChecklists,
  fetchChecklistsV2,
} from '@/features/Routines/lists/actions';
import { selectIsChecklistsLoaded } from '@/features/Routines/lists/selectors';
import { ETypeChecklist } from '@/features/Routines/questions/constants';
import { syncPendingChecklists } from '@/features/Routines/queue/actions';
import { assignShift, shiftFetch } from '@/features/ShiftSelection/actions';
import { selectStoreShift } from '@/features/stores/selectors';
import { EAppNavigatorRoutes, ERootNavigatorRoutes } from '@/navigation/routes';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { MIN_IN_MS } from '@/utils/time';
import { makeDynamic } from '../../oddAnswers/steps';
import type { TCreateWork, TScene } from '../work';
import { createColleague } from './colleague';
import { createLeader } from './leader';
import { createMemory } from './memory';
import { createRecord } from './record';
import { isDynamic } from './rows';
import { createTruth } from './truth';
import { createWitness } from './witness';

/** Two managers of the same restaurants, and their ids. */
const leaders = { 'mia.hartley': 201, 'ben.okafor': 202 };
type TUserName = keyof typeof leaders;

/** The tab of the routines: loads when it opens, and when what it hangs on has changed. */
function openTab({ phone }: TScene, isAtWork: () => boolean) {
  function load() {
    const { dispatch, getState } = phone;
    const state = getState();
    const storeId = selectAssignedStoreId(state);
    const shiftId = selectAssignedShiftId(state);
    if (!isAtWork() || !storeId || !shiftId || !selectIsNetworkConnected(state)) return;
    if (isDynamic(state)) {
      for (const type of Object.values(ETypeChecklist)) {
        dispatch(fetchChecklistsV2(createRoutinesRequest(storeId, shiftId, type)));
      }
    } else dispatch(fetchChecklists(undefined, { storeId, shiftId }));
    dispatch(syncPendingChecklists());
  }

  let last = '';
  phone.subscribe((state) => {
    if (!isAtWork()) {
      last = '';
      return;
    }
    // The older screens load only until they have a list.
    const isLoaded = !isDynamic(state) && selectIsChecklistsLoaded(state);
    const isOnline = selectIsNetworkConnected(state);
    const reasons = [selectAssignedShiftId(state), isOnline, isDynamic(state), isLoaded].join();
    const hasChanged = reasons !== last;
    last = reasons;
    if (hasChanged && !isLoaded) setTimeout(load, 0);
  });
  return load;
}

/** The shift of a restaurant: its leaders fill in routines and submit them. */
export const createShift: TCreateWork = async (scene) => {
  const { phone, network, random, world, diary } = scene;
  const record = createRecord(world);
  const memory = createMemory(scene, record);
  const leader = createLeader(scene, memory);
  const help = createColleague(scene, memory, record);
  const { findLies, findFinalLies } = createTruth(
    scene,
    memory,
    createWitness(scene, memory, record),
    record,
  );

  const isAtWork = () => phone.isOpen(EAppNavigatorRoutes.STORE_NAVIGATOR);
  const load = openTab(scene, isAtWork);

  /** In such a shift, the colleague is at the same few questions. */
  const isBusy = random.chance(0.5);
  if (random.chance(isBusy ? 0.7 : 0.4)) await makeDynamic(world);

  let userName: TUserName = 'mia.hartley';

  /** Whoever isn't in a shift signs in, and takes the lead of one. */
  async function comeToWork() {
    const { dispatch, getState, pass } = phone;
    if (phone.isOpen(ERootNavigatorRoutes.AUTH_NAVIGATOR)) await phone.signIn(userName);
    if (!phone.isOpen(EAppNavigatorRoutes.SHIFT_SELECTION_NAVIGATOR)) return;
    const storeId = random.chance(0.7) ? 1101 : 1102;
    dispatch(userStores.request());
    await pass(2000);
    dispatch(shiftFetch.request(undefined, { storeId }));
    await pass(2000);
    const shift = selectStoreShift(getState(), storeId);
    if (shift) dispatch(assignShift({ shift }, { storeId }));
    await pass(3000);
  }

  async function handOver(next: TUserName) {
    diary.noteStorm(`${next} takes over`);
    await phone.logOut();
    userName = next;
    await comeToWork();
  }

  async function changeLeader() {
    await handOver(userName === 'mia.hartley' ? 'ben.okafor' : 'mia.hartley');
  }

  /** Nobody touches the phone until the shift is over. */
  async function sleepUntilEnd() {
    const shift = selectAssignedShift(phone.getState());
    if (!shift) return;
    const left = Math.max(Date.parse(shift.endTimestamp) - Date.now(), 0);
    diary.noteStorm('end of the shift');
    await phone.sleep(left + random.within(11, 60) * MIN_IN_MS);
  }

  /** One notice can wait behind another. */
  async function readNotices() {
    while (selectIsModalVisible(phone.getState())) {
      leader.closeNotice();
      await phone.pass(1000);
    }
  }

  await phone.start();
  await comeToWork();
  // From here on it knows what the record said before anybody changed it.
  await findLies();

  return {
    findLies,

    async act() {
      if (network.isUp && !isAtWork()) await comeToWork();
      if (!isAtWork()) return;
      const what = random.within(1, 100);
      if (what === 1) await sleepUntilEnd();
      else if (what === 2 && network.isUp) await changeLeader();
      else if (what <= (isBusy ? 25 : 5)) await help(isBusy);
      else if (what <= (isBusy ? 85 : 40)) await leader.act(load, isBusy);
      else await leader.carryOn();
      if (random.chance(0.7)) leader.closeNotice();
    },

    async finish() {
      await phone.pass(4 * MIN_IN_MS);
      await comeToWork();
      load();
      await phone.pass(4 * MIN_IN_MS);
      await readNotices();
      // What waits of somebody who has left goes out when they are back.
      for (const one of ['mia.hartley', 'ben.okafor'] as const) {
        if (!(leaders[one] in phone.getState().checklists.pending)) continue;
        await handOver(one);
        await phone.pass(4 * MIN_IN_MS);
        await readNotices();
      }
      return findFinalLies();
    },
  };
};
