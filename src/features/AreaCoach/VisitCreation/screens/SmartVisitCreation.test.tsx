/*
 * Plays the choice of focus areas and the making of questions against a play server. The tests
 * follow three outcomes: a refusal that can be tried again, an answer that is lost though the work
 * was done, and a result that stays unknown until it is asked for later. Each one reads both what
 * the app shows or calls and what the server received or holds.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { isShown, resetWithinAppNavigator } from '@/navigation/service';
import { askAfterSteps } from '@/network/once/actions';
import { makeSelectIsLoading } from '@/state/loading';
import { smartVisitGeneration } from '../actions';
import { SmartVisitCreation } from './SmartVisitCreation';

// The rest of the service stays real. The reset is only counted, not carried out, and isShown is
// set by the tests that depend on it.
jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  resetWithinAppNavigator: jest.fn(),
  isShown: jest.fn(),
}));

const isMaking = makeSelectIsLoading(smartVisitGeneration);
const open = () =>
  openScreen(SmartVisitCreation, {
    user: 'rosa.delgado',
    params: { visitId: 7004, corvelNumber: '011104' },
  });

it('looks at what is critical, and at what the coach adds', async () => {
  const app = await open();
  await app.shows('Cold chain');
  const boxes = () => screen.getAllByRole('checkbox');
  const ticked = () => boxes().map((box) => Boolean(box.props.accessibilityState?.checked));
  expect(
    boxes()
      .map((box) => box.props.accessibilityLabel)
      .slice(0, 3),
  ).toEqual(['Cold chain', 'Hands and pests', 'Speed of service']);
  // A critical area is ticked from the start and can't be unticked.
  expect(boxes()[0]).toBeDisabled();
  expect(ticked().slice(0, 3)).toEqual([true, true, false]);

  await fireEvent.press(screen.getByText('Select All'));
  expect(ticked()).not.toContain(false);
  // The choice has to outlive the screens: all areas are still ticked after they are made anew.
  await app.remakeScreens();
  await app.shows('Cold chain');
  expect(ticked()).not.toContain(false);
  // This goes back to the two critical areas, not to none, which is why the first request below
  // holds the ids 1 and 2.
  await fireEvent.press(screen.getByText('Unselect all'));
  await app.world.change('visits', { 7004: { status: 'DRAFT', focusAreas: null } });
  const refusal = { message: 'There is nothing to ask.' };
  await app.world.disturb({ path: 'v1/visits/7004/standards', status: 409, body: refusal });
  await fireEvent.press(screen.getByText('Generate Questions'));
  const told = { title: 'Unable to generate questions', subtitle: refusal.message };
  await waitFor(() => expect(app.notice()).toMatchObject(told));
  // The button is disabled while questions are being made, so the next press would be lost before
  // this.
  await waitFor(() => expect(isMaking(app.getState())).toBe(false));
  // The second press follows the tick directly, so generate must read the newest choice. Id 3 in
  // the second request shows that it does.
  await atOnce(
    () => fireEvent.press(screen.getByRole('checkbox', { name: 'Speed of service' })),
    () => fireEvent.press(screen.getByText('Generate Questions')),
  );
  await waitFor(async () =>
    expect(await app.world.calls('POST', 'v1/visits/7004/standards')).toMatchObject([
      { body: [{ id: 1 }, { id: 2 }] },
      { body: [{ id: 1 }, { id: 2 }, { id: 3 }] },
    ]),
  );
});

it.each([
  [true, 'leads on when the questions are there, though their answer got lost'],
  [false, 'leaves who has gone on to something else where they are'],
])('%p: %s', async (isOpen) => {
  const app = await open();
  jest.mocked(isShown).mockReturnValue(isOpen);
  jest.mocked(resetWithinAppNavigator).mockClear();
  // The visit starts as a draft without focus areas, so those found at the end come from this
  // press.
  await app.world.change('visits', { 7004: { status: 'DRAFT', focusAreas: null } });
  await app.shows('Cold chain');
  // The server does the work but its answer never arrives, so the app has to find out by itself.
  await app.world.disturb({ path: 'v1/visits/7004/standards', lose: 'answer' });
  await fireEvent.press(screen.getByText('Generate Questions'));
  // Without this wait, the count of 0 could pass merely because nothing had happened yet.
  await waitFor(() => expect(isMaking(app.getState())).toBe(false));
  expect(resetWithinAppNavigator).toHaveBeenCalledTimes(isOpen ? 1 : 0);
  // The areas are held in both cases; isShown decides only whether the coach is led on.
  expect((await app.world.held('visits'))[7004]?.focusAreas).toContain('COLD');
});

it('leads on once it is known that the questions are there', async () => {
  const app = await open();
  jest.mocked(isShown).mockReturnValue(true);
  jest.mocked(resetWithinAppNavigator).mockClear();
  await app.world.change('visits', { 7004: { status: 'DRAFT', focusAreas: null } });
  await app.shows('Cold chain');
  await app.world.disturb({ path: 'v1/visits/7004/standards', lose: 'answer' });
  // As long as the active visits can't be fetched either, the app can't learn whether the
  // questions are there.
  await app.world.disturb({ path: 'v1/visits/active-visits', status: 503, times: 'always' });
  await fireEvent.press(screen.getByText('Generate Questions'));
  await app.shows('We don’t know yet whether this has arrived');
  expect(resetWithinAppNavigator).not.toHaveBeenCalled();
  await app.world.clearFaults();
  // No second press is needed: asking again, now that the server answers, is enough to lead on.
  await app.dispatch(askAfterSteps());
  await waitFor(() => expect(resetWithinAppNavigator).toHaveBeenCalledTimes(1));
});
