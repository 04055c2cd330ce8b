import { PermissionStatus, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import { subscribeToAppState } from '@/platform/appState';

jest.mock('expo-tracking-transparency', () => ({
  PermissionStatus: { UNDETERMINED: 'undetermined', GRANTED: 'granted' },
  requestTrackingPermissionsAsync: jest.fn(),
}));

const { requestTrackingConsent } = jest.requireActual<typeof import('./index')>('./index');

const answer = (status: PermissionStatus) =>
  jest.mocked(requestTrackingPermissionsAsync).mockResolvedValueOnce({
    status,
    granted: status === PermissionStatus.GRANTED,
    canAskAgain: true,
    expires: 'never',
  });

it('asks again when the app is in front, if the system has dropped the question', async () => {
  answer(PermissionStatus.UNDETERMINED);
  answer(PermissionStatus.GRANTED);
  const consent = requestTrackingConsent();
  await new Promise(setImmediate);
  const [tellState] = jest.mocked(subscribeToAppState).mock.lastCall ?? [];
  tellState?.('inactive');
  expect(requestTrackingPermissionsAsync).toHaveBeenCalledTimes(1);
  tellState?.('active');
  expect(await consent).toBe(true);
});
