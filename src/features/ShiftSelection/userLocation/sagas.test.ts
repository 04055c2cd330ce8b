/*
 * Runs the location saga in a test store with navigation and position reading mocked, and checks
 * what the user gets to see: the map, nothing, or one of two alerts. The helper changes the
 * current route during the read, as if the user had moved on meanwhile.
 */
import { startStores } from '@play/startStores';
import * as navigation from '@/navigation/service';
import * as alerts from '@/platform/alert';
import { checkPermission, requestPermission } from '@/platform/permissions';
import { readPosition } from '@/platform/position';
import { getUserLocation, getUserLocationSuccess } from './actions';
import { userLocationSaga } from './sagas';

const position = { latitude: 51.5, longitude: -0.12 };

/** Opens the map from the list of restaurants; the position takes its time. */
async function openMap(screenByThen: string) {
  const app = startStores({}, [userLocationSaga]);
  let screen = 'SELECT_STORES';
  jest.spyOn(navigation.navigationRef, 'isReady').mockReturnValue(true);
  jest
    .spyOn(navigation.navigationRef, 'getCurrentRoute')
    .mockImplementation(() => ({ key: screen, name: screen }));
  const navigate = jest.spyOn(navigation, 'navigate').mockReturnValue();
  // The switch happens inside the read, so the saga has noted the old key before it and finds the
  // new one after it.
  jest.mocked(readPosition).mockImplementationOnce(async () => {
    screen = screenByThen;
    return position;
  });
  await app.run(getUserLocation({ onSuccessNavigateToMap: true }), getUserLocationSuccess);
  // The position is stored in either case; only the navigation depends on the screen.
  expect(app.getState().userLocation).toEqual({ userLocation: position });
  return navigate;
}
afterEach(() => jest.restoreAllMocks());

it('opens the map around the user, but over no restaurant that was chosen meanwhile', async () => {
  expect(await openMap('SELECT_STORES')).toHaveBeenCalledWith('SELECT_RESTAURANT_MAP', {
    userRegion: position,
  });
  // Without this the second spy would still hold the call of the first run.
  jest.restoreAllMocks();
  expect(await openMap('SELECT_SHIFT')).not.toHaveBeenCalled();
});

it('doesn’t say that the user has refused what they allow', async () => {
  const app = startStores({}, [userLocationSaga]);
  const alert = jest.spyOn(alerts, 'showAlert').mockReturnValue();
  for (const permission of ['granted', 'denied'] as const) {
    jest.mocked(checkPermission).mockResolvedValue(permission);
    jest.mocked(requestPermission).mockResolvedValue(permission);
    // With 'denied' the read isn't even reached, as the permission is requested first.
    jest.mocked(readPosition).mockRejectedValue(new Error('No position in time'));
    app.dispatch(getUserLocation({ onSuccessNavigateToMap: true }));
    // Without a position the saga puts no action that the test could wait for.
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  expect(alert.mock.calls.map(([title]) => title)).toEqual([
    'Your location wasn’t found',
    'Access Denied',
  ]);
});
