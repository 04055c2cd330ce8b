import { startStores } from '@/features/stores/testStore';
import {
  fetchEquipment,
  fetchEquipmentSuccess,
  fetchSensorEquipments,
  fetchSensorEquipmentsSuccess,
  fetchStoreAssets,
  fetchStoreAssetsSuccess,
  fetchStoreSchedule,
  fetchStoreScheduleFail,
  fetchStoreScheduleSuccess,
  fetchStoreTimezones,
  fetchStoreTimezonesSuccess,
  updateEquipment,
  updateEquipmentSuccess,
  updateStoreAssets,
  updateStoreAssetsSuccess,
  updateStoreSchedule,
  updateStoreScheduleFail,
  updateStoreScheduleSuccess,
} from './actions';
import { storeScheduleSaga } from './sagas';

const meta = { storeId: 5 };
const monday = { DAY: { startTime: '09:00', endTime: '17:00' } };
const week = { MONDAY: monday, TUESDAY: monday };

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
  await app.run(fetchStoreSchedule(undefined, meta), fetchStoreScheduleSuccess);
  expect(getEntry()?.schedule).toEqual(week);

  await app.run(updateStoreSchedule({ SUNDAY: monday }, meta), updateStoreScheduleSuccess);
  expect(app.server.requests.at(-1)?.body).toEqual({ SUNDAY: monday });
  expect(getEntry()?.schedule).toEqual({ ...week, SUNDAY: monday });
});

it('keeps what is stored when a call fails, and says so when it was a save', async () => {
  start({ 'GET stores/5/schedule': { data: week } });
  await app.run(fetchStoreSchedule(undefined, meta), fetchStoreScheduleSuccess);

  app.server.isOnline = false;
  await app.run(fetchStoreSchedule(undefined, meta), fetchStoreScheduleFail);
  expect(app.getState().modal.name).toBeUndefined();
  await app.run(updateStoreSchedule({ MONDAY: {} }, meta), updateStoreScheduleFail);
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
    fetchStoreSchedule(undefined, { ...meta, isAllMyOpportunities }),
    fetchStoreScheduleSuccess,
  );
  await app.run(fetchStoreAssets(undefined, meta), fetchStoreAssetsSuccess);
  expect(getEntry(-1)?.schedule).toEqual({});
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
  await app.run(fetchEquipment(undefined, meta), fetchEquipmentSuccess);
  await app.run(updateEquipment({ 0: { ...oven, quantity: 2 } }, meta), updateEquipmentSuccess);
  expect(app.server.requests.at(-1)?.body).toEqual([{ ...oven, quantity: 2 }]);
  expect(getEntry()?.storeEquipments?.equipments).toEqual({ 0: { ...oven, quantity: 2 } });

  await app.run(updateStoreAssets({ CARRY_OUT: true }, meta), updateStoreAssetsSuccess);
  expect(app.server.requests.at(-1)?.body).toMatchObject({
    carryOut: true,
    doughPlatformType: null,
  });

  await app.run(fetchSensorEquipments(5), fetchSensorEquipmentsSuccess);
  expect(getEntry()?.sensors?.map(({ serialNo }) => serialNo)).toEqual(['1', '2', '10', undefined]);
});

it('knows the time zones of its own list', async () => {
  start({
    'GET stores/5/timezone': { data: { name: 'Europe/Paris' } },
    'GET stores/6/timezone': { data: { name: 'Mars/Base' } },
  });
  await app.run(fetchStoreTimezones(undefined, meta), fetchStoreTimezonesSuccess);
  await app.run(fetchStoreTimezones(undefined, { storeId: 6 }), fetchStoreTimezonesSuccess);
  expect(getEntry()?.timezone).toMatchObject({ name: 'Europe/Paris', utcOffset: '+01:00' });
  expect(getEntry(6)?.timezone).toBeUndefined();
});
