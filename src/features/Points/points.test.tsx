/*
 * Checks that point values which failed to load at sign-in are requested anew when the connection
 * returns.
 */
import { openScreen } from '@play/openScreen';
import { waitFor } from '@testing-library/react-native';
import { connectionChange } from '@/network/connectivity/actions';
import { PointsFor } from './components/PointsFor';

it('asks again for what things earn when that couldn’t be loaded at the sign-in', async () => {
  const path = 'v1/points/type';
  const app = await openScreen(() => <PointsFor reason="CHECKLIST_SUBMITTED_ON_TIME" />, {
    prepare: (world) => world.disturb({ path, status: 500, times: 'always' }),
  });
  // The failing request has to go out before the faults are cleared, or the first load would
  // succeed and prove nothing.
  await waitFor(async () => expect(await app.world.calls('GET', path)).not.toEqual([]));
  await app.world.clearFaults();
  await app.shows('N/A');
  await waitFor(async () => {
    await app.dispatch(connectionChange(true));
    await app.shows('10');
  });
});
