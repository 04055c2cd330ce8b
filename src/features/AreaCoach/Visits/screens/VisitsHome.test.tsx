/*
 * Runs the coach's home screen against a simulated back end, the world, whose visits and answers
 * each test can change, delay or make fail. Navigation is replaced by a mock, so the tests read
 * where a press would have led instead of going there. Notices, rows and the store's state show
 * the rest: how failed requests, lost connections, kept attempts and deletions come out.
 */
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import type { TBaseModalParams, TConfirmV2Params } from '@/components/modals/types';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { fetchActiveVisit } from '../../Audit/actions';
import { keepFailedAttempt } from '../../AuditSummary/actions';
import { smartVisitGeneration } from '../../VisitCreation/actions';
import { fetchActiveVisits } from '../actions';
import { VisitsHome } from './VisitsHome';

// The real module is spread first, so that only the one function that the tests look at is
// replaced.
jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
}));
/**
 * The arguments of the latest navigation, route first; undefined when there was none since the
 * mock was last cleared.
 */
const opened = () => jest.mocked(navigateWithinAppNavigator).mock.lastCall;

/**
 * Derived from openScreen's own signature, so that the two can't drift apart.
 */
type TPrepare = NonNullable<Parameters<typeof openScreen>[1]>['prepare'];
const open = (prepare?: TPrepare) => openScreen(VisitsHome, { user: 'rosa.delgado', prepare });

/**
 * Only the beginning of the notice: toMatch with a string looks for it anywhere in the text.
 */
const OFFLINE = "Unfortunately you can't view all visits list in offline mode.";

it('says when the open visits aren’t known, shows them, and leads to each where it stands', async () => {
  const { shows, notice, dispatch } = await open(async (world) => {
    await world.disturb({ path: 'v1/visits/active-visits', status: 500 });
    await world.change('visits', { 7004: { status: 'DRAFT' } });
  });
  await shows('Unable to fetch active visits.');
  // An unanswered request mustn't look like an empty list: the empty text is left out while the
  // visits are undefined.
  expect(screen.queryByText('No visits available.')).toBeNull();
  // The ways to new visits stand in the list's header and work although the visits themselves are
  // missing.
  await fireEvent.press(screen.getByRole('button', { name: /^All Visit Types/ }));
  expect(opened()).toMatchObject(['AREA_COACH_VISIT_CREATION', { screen: 'AllVisitType' }]);
  await fireEvent.press(screen.getByText('Try again'));

  await fireEvent.press(await shows('Abbey Square'));
  const audit = { visitId: 7002, corvelNumber: '011102', visitTypeName: 'DV KDSP 3rd-P' };
  // toEqual instead of toMatchObject: a param too many would fail here as well.
  expect(opened()).toEqual([
    'AREA_COACH_AUDIT_HOME',
    { screen: 'AreaCoachHome', params: { ...audit, visitLevel: 'STORE' } },
  ]);
  // Visit 7004 was made a DRAFT above, so it leads to the creation of a Smart Visit and not to the
  // audit.
  await fireEvent.press(screen.getByText('Priory Lane'));
  expect(opened()).toMatchObject([
    'AREA_COACH_VISIT_CREATION',
    { screen: 'SmartVisitCreation', params: { visitId: 7004, corvelNumber: '011104' } },
  ]);
  // Once its generation has succeeded, the same row leads to the audit.
  await dispatch(smartVisitGeneration.success(7004));
  await fireEvent.press(screen.getByText('Priory Lane'));
  expect(opened()).toMatchObject(['AREA_COACH_AUDIT_HOME', { params: { visitId: 7004 } }]);
  // A visit of a whole country has no store to name, so its row is found by the country code.
  await fireEvent.press(screen.getByText('GBR'));
  expect(opened()).toMatchObject([
    'AREA_COACH_AUDIT_HOME',
    { params: { visitId: 7005, countryIsoCode: 'GBR', visitLevel: 'COUNTRY' } },
  ]);

  await fireEvent.press(screen.getByText('All Visits'));
  expect(opened()).toEqual(['AREA_COACH_ALL_VISITS']);
  await dispatch(connectionChange(false));
  // Without this, the press made online would still be the last call, and the check for undefined
  // below couldn't prove that the offline press was refused.
  jest.mocked(navigateWithinAppNavigator).mockClear();
  await fireEvent.press(screen.getByText('All Visits'));
  expect(notice().subtitle).toMatch(OFFLINE);
  expect(opened()).toBeUndefined();
});

it('says of a finished visit that its report is still to be uploaded', async () => {
  const finishedAt = new Date().toISOString();
  const { shows } = await open((world) => world.change('visits', { 7002: { finishedAt } }));
  await shows('Abbey Square');
  // Exactly one: the other open visits have no finishedAt and mustn't carry the hint.
  expect(screen.getAllByText('Finished. Open it to upload its report.')).toHaveLength(1);
});

it('says of a visit that its failed attempt waits here, until another device has ended it', async () => {
  const { shows, dispatch, getState, notice, world } = await open();
  await shows('Abbey Square');
  await dispatch(keepFailedAttempt({ visitId: 7002, attempt: { reason: 'Closed' } }));
  await shows(/^Your failed visit attempt isn’t submitted yet/);
  // Changes only the back end, as another device would; the app learns of it with the fetch below.
  await world.change('visits', {
    7002: { status: 'FAILED', completedAt: new Date().toISOString() },
  });
  await dispatch(fetchActiveVisits());
  await waitFor(() => expect(notice().subtitle).toMatch(/^It was submitted as a failed visit/));
  expect(screen.queryByText('Abbey Square')).toBeNull();
  // The attempt has to leave the unsent work too, or it would go on waiting for a visit that is
  // over.
  await waitFor(() => expect(getState().unsentWork).toEqual([]));
});

it('doesn’t offer a visit any more that was over when its coach opened it', async () => {
  const { shows, dispatch, world } = await open();
  await shows('Abbey Square');
  const completedAt = new Date().toISOString();
  await world.change('visits', { 7002: { status: 'COMPLETED', completedAt } });
  // From here on the list of open visits can't be fetched, so the row can only vanish because of
  // what the answer for the single visit says.
  await world.disturb({ path: 'v1/visits/active-visits', status: 500, times: 'always' });
  await dispatch(fetchActiveVisit(undefined, { visitId: 7002 }));
  await waitFor(() => expect(screen.queryByText('Abbey Square')).toBeNull());
  // The rest of the list survives although its own request fails.
  expect(screen.getByText('Priory Lane')).toBeOnTheScreen();
});

it('doesn’t say that Smart Visits are still to come because it couldn’t ask for them', async () => {
  const { shows, notice } = await open((world) =>
    world.disturb({ path: 'v1/visits/types', status: 503 }),
  );
  await shows('Abbey Square');
  await fireEvent.press(screen.getByRole('button', { name: /^Smart Visit: / }));
  // The notice names the failed request, because without an answer the app can't know whether
  // there are Smart Visits.
  expect(notice().subtitle).toBe('Unable to fetch visit types.');
  expect(screen.getByText('Try again')).toBeOnTheScreen();
});

it('says nothing of Smart Visits as long as their types are on the way', async () => {
  // The delay keeps the request for the types open long enough to see the button disabled.
  const { shows, notice } = await open((world) =>
    world.disturb({ path: 'v1/visits/types', delay: 500 }),
  );
  await shows('Abbey Square');
  const smartVisit = screen.getByRole('button', { name: /^Smart Visit: / });
  expect(smartVisit).toBeDisabled();
  await waitFor(() => expect(smartVisit).toBeEnabled());
  await fireEvent.press(smartVisit);
  // The refusal because of five open visits shows that the button now reacts; a disabled one would
  // have given no notice.
  expect(notice().subtitle).toMatch(/^You already have 5 active visits/);
});

it('deletes a visit without a swipe: only with a network, and only once that is confirmed', async () => {
  const { shows, dispatch, getState, notice, world } = await open();
  await shows('Abbey Square');
  const remove = screen.getByRole('button', { name: 'Remove: DV KDSP 3rd-P, 011102' });
  await dispatch(connectionChange(false));
  await fireEvent.press(remove);
  // Read from the store's modal params, where the refusal arrives instead of a question to
  // confirm.
  expect(selectModalParams<TBaseModalParams>(getState()).subtitle).toBe(
    "You can't delete visit in offline mode.",
  );

  // Put away first, so that the modal read further down is the confirmation and not this refusal.
  await dispatch(closeModal());
  await dispatch(connectionChange(true));

  await dispatch(keepFailedAttempt({ visitId: 7002, attempt: { reason: 'Closed' } }));
  // The answer to the deletion gets lost, so the app has to cope without hearing how it ended.
  await world.disturb({ method: 'DELETE', path: '**', lose: 'answer' });
  await fireEvent.press(remove);
  const close = jest.fn();
  // Calls the modal's confirm handler directly with a close function of its own. The void keeps
  // act from being handed a return value, and the waitFor below catches what happens later.
  await act(() => void selectModalParams<TConfirmV2Params>(getState()).onConfirm?.(close));
  expect(close).toHaveBeenCalled();
  await waitFor(() => expect(screen.queryByText('Abbey Square')).toBeNull());
  expect(notice().title).not.toBe('Unable to delete visit.');
  // Its failed attempt goes with it.
  expect(getState().auditSummary).not.toHaveProperty('7002');
  // toMatchObject compares the length of arrays too, so this also proves that there was one DELETE
  // and no second attempt.
  expect(await world.calls('DELETE', 'v1/visits/active-visits/*')).toMatchObject([
    { path: expect.stringContaining('7002') },
  ]);
});
