/*
 * Runs the store profile sagas against a fake server and checks the state, the requests sent and
 * the dialogs shown. Each test starts its own app with a map from method and path to an answer,
 * then runs a request action up to the action that should end it. A schedule is loaded before it
 * is saved, because a save compares the server's record with the one in the state.
 */
import { startStores } from '@play/startStores';
import {
  assetsFetch,
  assetsUpdate,
  equipmentFetch,
  equipmentUpdate,
  scheduleFetch,
  scheduleUpdate,
  sensorsFetch,
  timezonesFetch,
} from './actions';
import { storeScheduleSaga } from './sagas';

const meta = { storeId: 5 };
const monday = { DAY: { startTime: '09:00', endTime: '17:00' } };
const week = { MONDAY: monday, TUESDAY: monday };

/**
 * Set by start, so a test has to call that before it runs actions or reads an entry.
 */
let app: ReturnType<typeof startStores>;
const start = (answers: Parameters<typeof startStores>[2], profile = {}) => {
  app = startStores(profile, [storeScheduleSaga], answers);
};
const getEntry = (storeId = 5) => app.getState().storeProfile[storeId];

it('keeps hours as the server writes them, and sends the changed days only', async () => {
  start({
    'GET stores/5/schedule': { data: week },
    'PATCH stores/5/schedule': { data: { ...week, SUNDAY: monday } },
  });
  await app.run(scheduleFetch.request(undefined, meta), scheduleFetch.success);
  expect(getEntry()?.schedule).toEqual(week);

  // The save reads the schedule again before it sends, so the PATCH is the last request. Its body
  // holds Sunday alone, since Monday and Tuesday aren't part of the payload.
  await app.run(scheduleUpdate.request({ SUNDAY: monday }, meta), scheduleUpdate.success);
  expect(app.server.requests.at(-1)?.body).toEqual({ SUNDAY: monday });
  expect(getEntry()?.schedule).toEqual({ ...week, SUNDAY: monday });
});

it('closes a restaurant for the whole week, whatever the server makes of that', async () => {
  start({
    'GET stores/5/schedule': { data: week },
    'PATCH stores/5/schedule': { data: {} },
  });
  await app.run(scheduleFetch.request(undefined, meta), scheduleFetch.success);
  // A day without shifts is an empty object. As nothing in the days sent counts as something, the
  // blank answer to this save is accepted and not taken for a lost record.
  const closed = { MONDAY: {}, TUESDAY: {} };
  await app.run(scheduleUpdate.request(closed, meta), scheduleUpdate.success);
  expect(getEntry()?.schedule).toEqual({});
});

it('keeps what is stored when a call fails, and says so when it was a save', async () => {
  start({ 'GET stores/5/schedule': { data: week } });
  await app.run(scheduleFetch.request(undefined, meta), scheduleFetch.success);

  // Offline, the save already fails at its first read, before anything is put into the state. A
  // failed load stays silent, while a failed save opens the dialog.
  app.server.isOnline = false;
  await app.run(scheduleFetch.request(undefined, meta), scheduleFetch.fail);
  expect(app.getState().modal.name).toBeUndefined();
  await app.run(scheduleUpdate.request({ MONDAY: {} }, meta), scheduleUpdate.fail);
  expect(app.getState().modal).toMatchObject({
    name: 'OFFLINE',
    params: { title: 'Not saved yet' },
  });
  expect(getEntry()?.schedule).toEqual(week);
});

it('takes a store that the server knows nothing of for an empty one', async () => {
  start({});
  const isAllMyOpportunities = true;
  await app.run(
    scheduleFetch.request(undefined, { ...meta, isAllMyOpportunities }),
    scheduleFetch.success,
  );
  await app.run(assetsFetch.request(undefined, meta), assetsFetch.success);
  await app.run(timezonesFetch.request(undefined, meta), timezonesFetch.success);
  // With isAllMyOpportunities set, the answer is filed under the shared key -1 and not under store
  // 5.
  expect(getEntry(-1)?.schedule).toEqual({});
  expect(getEntry()?.timezone).toBeNull();
  // Holds both for missing assets and for flags that are all false.
  expect(Object.values(getEntry()?.assets ?? {}).some(Boolean)).toBe(false);
  expect(app.getState().modal.name).toBeUndefined();
});

it('asks for sensors where the brand syncs them', async () => {
  const oven = { item: 'OVEN', name: 'Oven', quantity: 1, colour: 'steel' };
  start(
    {
      'GET v2/stores/5/equipment': { data: [oven] },
      'PUT v2/stores/5/equipment': { data: [{ ...oven, quantity: 2 }] },
      'PUT v2/stores/5/assets': {},
      'GET v1/stores/5/iot-devices': {
        data: ['10', '2', undefined, '1'].map((serialNo) => ({
          deviceId: `d${serialNo}`,
          serialNo,
        })),
      },
    },
    { iOTSyncPermission: { value: 'TRUE' }, userPrimaryBrand: 'QVR' },
  );
  await app.run(equipmentFetch.request(undefined, meta), equipmentFetch.success);
  await app.run(
    equipmentUpdate.request({ 0: { ...oven, quantity: 2 } }, meta),
    equipmentUpdate.success,
  );
  // The state keys the units by index while the server takes a list, so { 0: oven } goes out as
  // [oven].
  expect(app.server.requests.at(-1)?.body).toEqual([{ ...oven, quantity: 2 }]);
  expect(getEntry()?.storeEquipments?.equipments).toEqual({ 0: { ...oven, quantity: 2 } });

  // Sensors that are switched on change what can be said of the equipment.
  const assets = { ENABLED_IOT: true, IOT_SERIAL_NO: '1' };
  // Waits for the equipment and not for the save's own success: the save switches ENABLED_IOT on
  // where it was off, which makes the saga request the equipment again.
  await app.run(assetsUpdate.request(assets, meta), equipmentFetch.success);
  // Looked up by its path, because the equipment request comes after it and the PUT is no longer
  // the last one.
  const isPut = ({ call }: { call: string }) => call === 'PUT v2/stores/5/assets';
  expect(app.server.requests.find(isPut)?.body).toMatchObject({
    enabledIot: true,
    doughPlatformType: null,
  });

  await app.run(sensorsFetch.request(undefined, meta), sensorsFetch.success);
  // Serial numbers sort as numbers, as text would put "10" before "2". The device without one
  // comes last.
  expect(getEntry()?.sensors?.map(({ serialNo }) => serialNo)).toEqual(['1', '2', '10', undefined]);
});

it('knows the time zones of its own list', async () => {
  start({
    'GET stores/5/timezone': { data: { name: 'Europe/Paris' } },
    'GET stores/6/timezone': { data: { name: 'Mars/Base' } },
  });
  await app.run(timezonesFetch.request(undefined, meta), timezonesFetch.success);
  // The server does answer for store 6, but with a name that the app's list lacks, so its zone
  // ends up as null.
  await app.run(timezonesFetch.request(undefined, { storeId: 6 }), timezonesFetch.success);
  expect(getEntry()?.timezone).toMatchObject({ name: 'Europe/Paris', utcOffset: '+01:00' });
  expect(getEntry(6)?.timezone).toBeNull();
});
