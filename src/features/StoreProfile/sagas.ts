/*
 * Loads and saves the parts of a store's profile: hours, assets, equipment, time zone, sensors and
 * routines. A save takes the known record from the state, reads the current one from the server,
 * puts that into the state, and checks for changes the user hasn't seen. Only then does it send
 * the payload, for most parts laid over the current record. The order matters: the state has to be
 * read before the fresh answer replaces it, or there would be nothing left to compare with.
 */
import { all, call, put, select } from 'typed-redux-saga';
import { selectEnabledIot, selectStoreBrand } from '@/auth/profile/selectors';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { isAtFault, isUnreadable } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { loadTask, requestTask, sinceSaved } from '@/network/requestTask';
import { ResponseError, withMessage } from '@/network/responseError';
import { unexpectedAnswer } from '@/network/toResponseError';
import { unlessArrived } from '@/network/unlessArrived';
import { onEvery } from '@/state/tasks';
import { isRecord, isSame } from '@/utils/records';
import {
  assetsFetch,
  assetsUpdate,
  configRoutineFetch,
  equipmentFetch,
  equipmentUpdate,
  scheduleFetch,
  scheduleUpdate,
  sensorsFetch,
  timezonesFetch,
  timezoneUpdate,
} from './actions';
import {
  getConfigRoutines,
  getEquipment,
  getIotDevices,
  getStoreAssets,
  getStoreSchedule,
  getStoreTimezones,
  patchStoreSchedule,
  putEquipment,
  putStoreAssets,
  putStoreTimezone,
} from './api';
import { rebaseAssets } from './assets';
import { toAssetFlags, toAssetsBody } from './assetsRecord';
import {
  ChangedSince,
  describeAssets,
  describeEquipment,
  describeSchedule,
  describeTimezone,
  expectRead,
} from './colleagues';
import type { EWeekDays } from './constants';
import { findSharedSensor, rebaseEquipments, unitsOf } from './equipment';
import { rebaseSchedule } from './schedule';
import {
  selectEquipments,
  selectStoreAssets,
  selectStoreSchedule,
  selectStoreTimezone,
} from './selectors';

/**
 * A load and a save fill the same part of the state, so an answer read before a save could bring
 * old hours back. That is why sinceSaved is given the save's action beside the read.
 */
const fetchSchedule = loadTask(scheduleFetch, ({ meta }) =>
  sinceSaved(scheduleUpdate, () => getStoreSchedule(meta.storeId)),
);

const fetchAssets = loadTask(assetsFetch, ({ meta }) =>
  sinceSaved(assetsUpdate, () => getStoreAssets(meta.storeId)),
);

const fetchEquipment = loadTask(equipmentFetch, function* ({ meta }) {
  const withSensors = yield* select(selectEnabledIot);
  return yield* sinceSaved(equipmentUpdate, () => getEquipment(meta.storeId, withSensors));
});

const fetchTimezone = loadTask(timezonesFetch, ({ meta }) =>
  sinceSaved(timezoneUpdate, () => getStoreTimezones(meta.storeId)),
);

/**
 * Sensors and routines have no save here, so their loads do without sinceSaved.
 */
const fetchSensors = loadTask(sensorsFetch, ({ meta }) => getIotDevices(meta.storeId));

const fetchConfigRoutines = loadTask(configRoutineFetch, function* ({ meta }) {
  // Takes the zone that the state holds at this moment and doesn't wait for one to load.
  const timezone = yield* select(selectStoreTimezone, meta.storeId);
  return yield* call(getConfigRoutines, meta.storeId, timezone);
});

// A save goes over the record as it is by then: somebody else may have changed other parts of it. The form shows
// that, too, or what is refused could look right.

/** Nothing where there was something is no colleague's change: saving over it would lose the rest. */
function expectMore<Entries extends object>(answer: Entries, known: object = {}): Entries {
  // Looks one level into a record, so a closed day, {}, counts as nothing, and so does a record
  // whose values are all false.
  const isSomething = (entry: unknown) =>
    isRecord(entry) ? Object.values(entry).some(Boolean) : Boolean(entry);
  const isBlank = !Object.values(answer).some(Boolean);
  // A blank answer is refused only if something was known: {} after { MONDAY: { DAY: … } } throws,
  // while {} after { MONDAY: {} } passes.
  if (isBlank && Object.values(known).some(isSomething)) throw unexpectedAnswer();
  return answer;
}

/** What is on record, if that leaves nothing to save: then only the answer to the save got lost. */
async function readIfSaved<Saved>(read: () => Promise<Saved>, isSaved: (now: Saved) => boolean) {
  const now = await read();
  // Gives the record itself and not just true, so that it can stand in for the answer that got
  // lost.
  return isSaved(now) && now;
}

/** All of them, also those of a whole week: a save would undo them. */
const tellChanges = (error: unknown) => handleSaveError(error, { isWhole: true });

const saveSchedule = requestTask(
  scheduleUpdate,
  function* ({ payload, meta }) {
    // Has to be selected before the put below, which overwrites this entry with the server's
    // current hours.
    const known = (yield* select(selectStoreSchedule, meta.storeId)) ?? {};
    const read = () => getStoreSchedule(meta.storeId);
    const toSave = (latest: typeof known) => rebaseSchedule(latest, known, payload);
    const now = expectMore(yield* call(read), known);
    // Put before the check, so that the form already shows the current hours when the check
    // throws.
    yield* put(scheduleFetch.success(now, meta));
    expectRead(describeSchedule, { now, seen: meta.seen ?? known, toSave });
    const schedule = toSave(now);
    // Saved means that laying the payload over the latest hours would change none of its days. A
    // day that the server leaves out equals a closed one.
    const isSaved = (latest: typeof now) =>
      Object.entries(toSave(latest)).every(([day, wanted]) =>
        isSame(wanted, latest[day as EWeekDays] ?? {}),
      );
    const saved = yield* unlessArrived(
      () => patchStoreSchedule(meta.storeId, schedule),
      () => readIfSaved(read, isSaved),
    );
    // Compared with what was sent, not with what was known: closing the whole week may well be
    // answered with nothing.
    return expectMore(saved, schedule);
  },
  tellChanges,
);

const saveEquipment = requestTask(
  equipmentUpdate,
  function* ({ payload, meta }) {
    const known = (yield* select(selectEquipments, meta.storeId)) ?? {};
    const withSensors = yield* select(selectEnabledIot);
    const read = () => getEquipment(meta.storeId, withSensors);
    const toSave = (latest: typeof known) => rebaseEquipments(latest, known, payload);
    const latest = yield* call(read);
    const now = expectMore(latest.equipments, known);
    yield* put(equipmentFetch.success(latest, meta));
    expectRead(describeEquipment, { now, seen: meta.seen ?? known, toSave });
    const equipments = toSave(now);
    // Checked on the merged units, since two people's changes can each be fine alone and still put
    // one sensor on two units. Throwing here keeps the PUT from being sent.
    const shared = findSharedSensor(equipments);
    if (shared) {
      const key = 'mobile.storeProfile.equipmentTab.sensorShared';
      throw new ResponseError(translate(key, shared));
    }
    // The comparison by identity counts on rebaseEquipments handing back its first argument when
    // nothing changes. A fresh copy would make a save that arrived look lost.
    const saved = yield* unlessArrived(
      () => putEquipment(meta.storeId, equipments, withSensors),
      () => readIfSaved(read, (one) => toSave(one.equipments) === one.equipments),
    );
    expectMore(saved.equipments, equipments);
    return saved;
  },
  tellChanges,
);

const saveAssets = requestTask(
  assetsUpdate,
  function* ({ payload, meta }) {
    const isQVR = (yield* select(selectStoreBrand, meta.storeId)) === EPrimaryBrand.QVR;
    const known = (yield* select(selectStoreAssets, meta.storeId)) ?? {};
    const read = () => getStoreAssets(meta.storeId);
    const toSave = (latest: typeof known) => rebaseAssets(latest, known, payload);
    const now = expectMore(yield* call(read), known);
    yield* put(assetsFetch.success(now, meta));
    expectRead(describeAssets, { now, seen: meta.seen ?? known, toSave });
    const body = toAssetsBody(toSave(now), isQVR);
    const withSensors = yield* select(selectEnabledIot);
    // The PUT's answer isn't used. The flags for the state come from the body that was sent.
    yield* unlessArrived<unknown>(
      () => putStoreAssets(meta.storeId, body, withSensors),
      () => readIfSaved(read, (latest) => toSave(latest) === latest),
    );
    // The back end may say now which units can carry one.
    if (body.enabledIot && !known.ENABLED_IOT) {
      // Asked for only when sensors go from off to on, judged by the assets known before this
      // save.
      yield* put(equipmentFetch.request(undefined, { storeId: meta.storeId }));
    }
    return toAssetFlags(body);
  },
  tellChanges,
);

const saveTimezone = requestTask(
  timezoneUpdate,
  function* ({ payload, meta }) {
    // A store without a known zone gets a null name, so there is still something to compare the
    // server's zone with.
    const { name } = (yield* select(selectStoreTimezone, meta.storeId)) ?? { name: null };
    const now = yield* call(getStoreTimezones, meta.storeId);
    yield* put(timezonesFetch.success(now, meta));
    // Nobody takes a zone away: where there is none, nothing is undone.
    if (now.name) expectRead(describeTimezone, { now, seen: { name }, toSave: () => payload });
    // A plain yes or no is enough here, as the payload and not the answer goes into the state.
    yield* unlessArrived<unknown>(
      () => putStoreTimezone(meta.storeId, payload),
      async () => (await getStoreTimezones(meta.storeId)).name === payload.name,
    );
    return payload;
  },
  (error) =>
    tellChanges(
      error instanceof ChangedSince
        ? error
        : withMessage(error, translate('mobile.storeProfile.updateTimezoneFailed')),
    ),
);

/** Whether the user still has to set a store up. Nobody can who isn't even let see its profile. */
export function* checkStoreProfileIsEmpty(storeId: number) {
  try {
    // Both calls run at once, and one that fails ends the pair. Equipment that isn't found counts
    // as an empty list, not as a failure.
    const { assets, equipment } = yield* all({
      assets: call(getStoreAssets, storeId),
      equipment: call(() => foundOr({ equipments: {} }, getEquipment(storeId))),
    });
    // Looks for true itself, so a text such as a serial number doesn't pass for an asset.
    const hasAssets = Object.values(assets).includes(true);
    const hasEquipment = Object.values(equipment.equipments).some((one) => unitsOf(one) > 0);
    // One of the two isn't enough: a store with assets but no unit of equipment still has to be
    // set up.
    return !hasAssets || !hasEquipment;
  } catch (error) {
    // One that nobody can read is a profile, too.
    if (isAtFault(error) || isUnreadable(error)) return false;
    throw error;
  }
}

/**
 * Ties each request action to its task. A request that isn't listed here would start nothing, and
 * neither its success nor its failure would follow.
 */
export function* storeScheduleSaga() {
  yield onEvery(scheduleFetch.request, fetchSchedule);
  yield onEvery(scheduleUpdate.request, saveSchedule);
  yield onEvery(equipmentFetch.request, fetchEquipment);
  yield onEvery(equipmentUpdate.request, saveEquipment);
  yield onEvery(assetsFetch.request, fetchAssets);
  yield onEvery(assetsUpdate.request, saveAssets);
  yield onEvery(timezonesFetch.request, fetchTimezone);
  yield onEvery(timezoneUpdate.request, saveTimezone);
  yield onEvery(sensorsFetch.request, fetchSensors);
  yield onEvery(configRoutineFetch.request, fetchConfigRoutines);
}
