/*
 * Runs the store saga in an app with a simulated server and checks which brand is in force
 * afterwards. Each test switches between store 5 (QVR) and store 6 (DV), whose features differ, so
 * that a wrong or half-done switch shows. Between switches the tests change the server's answers
 * or its connection.
 */
import { startStores } from '@play/startStores';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { AppIcons } from '@/components/icons/AssetsManager';
import { QVR_EXTENDED_SVG_ICON_MAP } from '@/components/icons/names';
import { connectionChange } from '@/network/connectivity/actions';
import { handledSelectedStorePrimaryBrand, setSelectedStorePrimaryBrand } from './actions';
import { storeSaga } from './sagas';

const profile = {
  userPrimaryBrand: 'DV',
  stores: [
    { id: 5, storeName: 'Five', corvelNumber: '5', primaryBrand: 'QVR', countryIsoCode: 'USA' },
    { id: 6, storeName: 'Six', corvelNumber: '6', primaryBrand: 'DV', countryIsoCode: 'USA' },
  ],
} as const;

/**
 * Gives the call under which an answer is filed. Name and brand are enough to tell them apart, as
 * both stores are in the USA.
 */
const feature = (name: string, brand: string) =>
  `GET v1/wiki/content/brandFeature/custom?platform=Drovbot&feature=${name}&key=Enabled&brand=${brand}&country=USA`;
/**
 * The two ways for a feature to be off: DV has no entry for IOTSync (404) and an explicit FALSE
 * for DynamicRoutines.
 */
const answers = {
  [feature('IOTSync', 'QVR')]: { data: { value: 'TRUE' } },
  [feature('DynamicRoutines', 'QVR')]: { data: { value: 'TRUE' } },
  [feature('IOTSync', 'DV')]: { status: 404 },
  [feature('DynamicRoutines', 'DV')]: { data: { value: 'FALSE' } },
};

let app: ReturnType<typeof startStores>;
beforeEach(() => {
  // The stores are copied into a new array because "as const" makes the original readonly.
  app = startStores({ ...profile, stores: [...profile.stores] }, [storeSaga], answers);
});
/**
 * Waits for the handled action, which the saga also sends after a failure or for an unknown store.
 */
const switchTo = (storeId: number) =>
  app.run(setSelectedStorePrimaryBrand(storeId), handledSelectedStorePrimaryBrand);
/** What the user notices of the brand in force. */
const getBrand = () => {
  const { profile: user, featureToggles } = app.getState();
  return {
    brand: user.selectedBrandManagerApp,
    hasSensors: user.iOTSyncPermission?.value === 'TRUE',
    hasDynamicRoutines: featureToggles.dev_DynamicRoutines?.isEnabled,
    hasQvrIcons: AppIcons.icons === QVR_EXTENDED_SVG_ICON_MAP,
  };
};
const QVR = { brand: 'QVR', hasSensors: true, hasDynamicRoutines: true, hasQvrIcons: true };
const DV = { brand: 'DV', hasSensors: false, hasDynamicRoutines: false, hasQvrIcons: false };

it('switches features, icons and requests to the brand of the store, and back', async () => {
  await switchTo(5);
  expect(getBrand()).toEqual(QVR);

  await switchTo(6);
  expect(getBrand()).toEqual(DV);
  // The features are asked for before the new brand is set, so each pair of requests still carries
  // the brand from before: none for the switch to 5, QVR for the switch to 6.
  const featureRequests = app.server.requests.filter(({ call }) => call.includes('brandFeature'));
  expect(featureRequests.map(({ brand }) => brand)).toEqual([
    ...[undefined, undefined],
    ...['QVR', 'QVR'],
  ]);
});

it('leaves everything as it was when the content service fails or the store is unknown', async () => {
  await switchTo(5);
  // Store 6 hasn't been visited yet, so no earlier answer can stand in and the error is reported.
  app.server.answers = { [feature('IOTSync', 'DV')]: { status: 500 } };
  await switchTo(6);
  expect(getBrand()).toEqual(QVR);
  expect(app.payloadsOf(handledSelectedStorePrimaryBrand)).toEqual([undefined, expect.any(Error)]);

  const { length } = app.server.requests;
  // The profile has no store 7, so the saga ends before it asks for anything.
  await switchTo(7);
  expect(app.server.requests).toHaveLength(length);
});

it.each([
  ['without a network', false],
  ['while the content service fails', true],
])('goes by the last answer %s, and asks again later', async (_, isOnline) => {
  // Visiting 5 files its features; going on to 6 makes the later return to QVR visible.
  await switchTo(5);
  await switchTo(6);

  app.server.isOnline = isOnline;
  app.server.answers = { [feature('IOTSync', 'QVR')]: { status: 500 } };
  await switchTo(5);
  // Falling back on the filed features is no error, though it leaves the saga waiting for another
  // try.
  expect(app.payloadsOf(handledSelectedStorePrimaryBrand).at(-1)).toBeUndefined();
  expect(getBrand()).toEqual(QVR);

  app.server.isOnline = true;
  // One value differs from the filed one, which proves that the second try has used the new
  // answer.
  app.server.answers = {
    ...answers,
    [feature('DynamicRoutines', 'QVR')]: { data: { value: 'FALSE' } },
  };
  await app.run(connectionChange(true), handledSelectedStorePrimaryBrand);
  expect(getBrand()).toEqual({ ...QVR, hasDynamicRoutines: false });
});

it.each([
  ['the network is missing', false],
  ['the answer is on its way', true],
])('leaves the brand alone when the user changes to another role while %s', async (_, isOnline) => {
  await switchTo(6);
  app.server.isOnline = isOnline;
  app.dispatch(setSelectedStorePrimaryBrand(5));
  // Offline, this lets the first try fail, so that the role changes during the wait for the next
  // one. Online it is skipped, to catch the request under way.
  if (!isOnline) await new Promise(setImmediate);
  app.dispatch(setSelectedVendorTool(EVendorToolApplication.AreaCoachVisit));

  app.server.isOnline = true;
  // This would set off the next try if the saga were still waiting.
  app.dispatch(connectionChange(true));
  await new Promise(setImmediate);
  expect(getBrand()).toEqual(DV);
});
