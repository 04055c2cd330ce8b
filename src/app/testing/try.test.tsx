/*
 * Opens the store profile twice, first undisturbed and then with the schedule request answering
 * 500 each time, and prints the state, notices, calls and elapsed time of the runs for somebody to
 * read.
 */
import { screen } from '@testing-library/react-native';
import { StoreProfile } from '@/features/StoreProfile/screens/StoreProfile';
import { openScreen } from './openScreen';

it('opens', async () => {
  const t = Date.now();
  const app = await openScreen(StoreProfile, { params: { storeId: 1101 } });
  await new Promise(r => setTimeout(r, 1500));
 console.log(JSON.stringify(app.getState().storeProfile).slice(0,500), app.getState().profile, app.notice(), app.getState().network);
  console.log(Date.now() - t, await app.world.calls());
  const t2 = Date.now();
  const app2 = await openScreen(StoreProfile, { params: { storeId: 1101 }, prepare: w => w.disturb({ path: 'stores/*/schedule', status: 500, times: 'always' }) });
  await new Promise(r => setTimeout(r, 1000));
  console.log(Date.now() - t2, app2.notice());
  screen.debug();
});
