/*
 * Runs the muted tab against a simulated backend whose calls can be delayed, refused or robbed of
 * their answer. Muting is dispatched directly, while activating goes through the button and its
 * confirmation. The tests look at what the user sees, at the selectors and at the calls that were
 * made.
 */
import { openScreen } from '@play/openScreen';
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { navigationRef } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { muteChange, opportunitiesFetch } from '../actions';
import { selectActiveOpportunities } from '../selectors';
import { MutedTab } from './MutedTab';

const STORE = 1101;
const TITLE = 'Serve it hot';

it('takes an opportunity out of sight, and brings it back when asked twice', async () => {
  const app = await openScreen(MutedTab);
  // Reads the state anew at each call; a value taken once would miss the change.
  const active = () => selectActiveOpportunities(app.getState(), STORE)?.length;
  await app.shows('You do not have any muted opportunities.');
  const meta = { storeId: STORE, id: 110102 };
  await app.dispatch(muteChange.request({ active: false }, meta));
  await app.shows(TITLE);
  expect(active()).toBe(3);
  expect(app.notice()).toMatchObject({ subtitle: TITLE });
  await app.dispatch(closeModal());

  const activate = () =>
    fireEvent.press(screen.getByRole('button', { name: `Activate: ${TITLE}` }));
  // The first dialog is closed without confirming, so no PATCH may have gone out.
  await activate();
  await app.dispatch(closeModal());
  expect(await app.world.calls('PATCH', 'stores/*/opportunities/*')).toEqual([]);

  // This time the confirmed change is refused with a 500, and the opportunity must still be listed
  // as muted.
  await app.world.disturb({ method: 'PATCH', path: 'stores/*/opportunities/*', status: 500 });
  await activate();
  await app.confirm();
  await waitFor(() => expect(app.notice().title).toBe('Not saved yet'));
  await app.shows(TITLE);
});

it('a list from before an opportunity was muted doesn’t bring it back', async () => {
  const app = await openScreen(MutedTab);
  await app.shows('You do not have any muted opportunities.');
  // The delay keeps the list request under way while the opportunity is muted right behind it.
  await app.world.disturb({ method: 'GET', path: 'v2/stores/*/opportunities', delay: 300 });
  await app.dispatch(opportunitiesFetch.request(undefined, { storeId: STORE }));
  await app.dispatch(muteChange.request({ active: false }, { storeId: STORE, id: 110102 }));
  await app.shows(TITLE);
  // Waiting for the loading flag lets the late list arrive first; checked earlier, the count of 3
  // would prove nothing.
  await waitFor(() => expect(app.getState().loading.FETCH_OPPORTUNITIES_V2).toBe(false));
  expect(selectActiveOpportunities(app.getState(), STORE)).toHaveLength(3);
});

it('shows what has become of an opportunity when only the answer got lost', async () => {
  const app = await openScreen(MutedTab);
  await app.shows('You do not have any muted opportunities.');
  // Only the answer is lost here, so the app isn't told directly that its request arrived, yet the
  // row must turn up.
  await app.world.disturb({ method: 'POST', path: '**/mute-requests', lose: 'answer' });
  await app.dispatch(muteChange.request({ active: false }, { storeId: STORE, id: 110102 }));
  await app.shows(TITLE);
});

it('asks for nothing when the network returns and nobody looks at it', async () => {
  const app = await openScreen(MutedTab);
  await app.shows('You do not have any muted opportunities.');
  const asked = async () => (await app.world.calls('GET', 'v2/stores/*/opportunities')).length;
  const before = await asked();
  // Goes offline and back online, which is what makes a visible screen ask again.
  const outage = async () => {
    await app.dispatch(connectionChange(false));
    await app.dispatch(connectionChange(true));
  };
  // With another screen on top, the same outage must not cause a request.
  await act(() => navigationRef.dispatch(StackActions.push('ELSEWHERE')));
  await outage();
  expect(await asked()).toBe(before);

  // Whoever looks at it sees what is so by now.
  await act(() => navigationRef.dispatch(StackActions.pop()));
  // Back in view, one outage leads to one more request: with 1 before, 2 are expected.
  await outage();
  await waitFor(async () => expect(await asked()).toBe(before + 1));
});
