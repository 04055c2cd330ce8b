/*
 * Runs the summary of a visit in a rendered app, with its store and navigation, and checks what
 * comes out: analytics events, stored visit data, notices, and where going back leads. The tests
 * start with openSummary, which fills the store first and navigates last. After that they press,
 * type or dispatch, and read the state again through selectors. Failing requests are set up by
 * path with app.world.disturb, and app.world.held shows what has arrived on the other side.
 */
import { openScreen } from '@play/openScreen';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { goBack, isShown, navigate, navigateWithinAppNavigator } from '@/navigation/service';
import { records } from '@/platform/records';
import {
  fetchActiveVisitSuccess,
  keepRating,
  setActiveVisitId,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
} from '../../Audit/actions';
import { getActiveVisit } from '../../Audit/api';
import { OVERALL_FEEDBACK } from '../../Audit/rating/VisitRatingStepper';
import {
  selectAllActiveVisitStandards,
  selectVisitById,
  selectVisitTimestamps,
} from '../../Audit/selectors';
import type { TVisitFeedback } from '../../Audit/types';
import { completeVisit } from '../actions';
import { EAuditSummaryRoutes } from '../navigation';
import { AuditSummaryNavigator } from '../navigator';

// The rest of the service stays real, so navigate, goBack and isShown act on the stack rendered
// here. Leaving for the app's own routes is only recorded, since this stack has no such screens;
// the summary therefore stays in place after a step that would leave it.
jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
}));

const visitId = 7004;
const { INDEX, OPPORTUNITIES, UPLOADING } = EAuditSummaryRoutes;

const Stack = createStackNavigator();
/**
 * An empty VISIT lies under SUMMARY, so a back step that wasn't held up would have a screen to
 * fall into.
 */
const VisitAndSummary = () => (
  <Stack.Navigator screenOptions={{ animation: 'none' }}>
    <Stack.Screen name="VISIT">{() => null}</Stack.Screen>
    <Stack.Screen name="SUMMARY" component={AuditSummaryNavigator} />
  </Stack.Navigator>
);

/**
 * A fixed end, so that a test can tell a kept end (the same string) from a new one (any other).
 */
const finishedAt = '2026-03-04T09:00:00Z';

async function openSummary({
  rating,
  isReview,
}: {
  rating?: TVisitFeedback[];
  isReview?: boolean;
} = {}) {
  // The order matters: the visit has to be in the store before an end and a rating are kept for
  // it, and the screen opens last, so that its first render finds all of them. Without arguments
  // the rating is undefined, and so is isReview, which the screen takes as false.
  const app = await openScreen(VisitAndSummary, { user: 'rosa.delgado' });
  await app.dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
  await app.dispatch(setActiveVisitId(visitId));
  await app.dispatch(setVisitFinishedAt({ visitId, finishedAt }));
  await app.dispatch(keepRating({ visitId, rating }));
  const params = { visitId, visitTypeName: 'Smart Visit', visitLevel: 'STORE', isReview };
  await act(async () => navigate('SUMMARY', { screen: INDEX, params }));
  return {
    ...app,
    say: (feedback: string) =>
      fireEvent.changeText(screen.getByPlaceholderText('Feedback (mandatory)'), feedback),
  };
}

/** On the first of the visit's standards. */
async function comment(app: Awaited<ReturnType<typeof openSummary>>, text: string) {
  // Stops with a clear message when there is no standard, instead of failing later on an undefined
  // id. The id is returned so that a test can look the comment up where it was sent.
  const [standard] = selectAllActiveVisitStandards(app.getState());
  if (!standard) throw new Error('The visit has no standards');
  const { id: standardId, categoryId, subCategoryId } = standard;
  const place = { visitId, categoryId, subCategoryId, standardId };
  await app.dispatch(setStandardOrPicklistComment({ comment: { text } }, place));
  return standardId;
}

it('tells analytics how a Smart Visit’s summary is used', async () => {
  // Searches from the end, since earlier events of the same name stay in the records.
  const lastOf = (event: string) => records.events.findLast(({ name }) => name === event)?.params;
  const app = await openSummary();
  const place = { screen_class: 'AuditSummaryIndex', store_id: 1104, visit_id: visitId };
  expect(lastOf('screen_view')).toEqual(place);

  await fireEvent.press(screen.getByLabelText(/^Back/));
  // toEqual treats a key that is undefined like one that is absent, so this expects a click
  // without a store id.
  expect(lastOf('click')).toEqual({ ...place, where: 'exit_icon', store_id: undefined });

  await app.say('Well done');
  const upload = () => screen.getByRole('button', { name: 'Upload Visit Report' });
  // The button doesn't have to be enabled at once after the text has changed; a press before that
  // would do nothing.
  await waitFor(() => expect(upload()).toBeEnabled());
  await fireEvent.press(upload());
  expect(lastOf('click')).toEqual({
    ...place,
    where: 'upload_visit_report_button',
    screen_class: 'visit_summary',
  });
  await app.shows('Uploading Visit Report');
});

it('asks again how useful a Smart Visit was, where a phone has taken the question away', async () => {
  const { getState } = await openSummary({
    rating: [{ category: OVERALL_FEEDBACK, comment: 'Helpful' }],
  });
  // On the last of its pages.
  const hidden = { includeHiddenElements: true };
  expect(await screen.findByDisplayValue('Helpful', hidden)).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Rate', hidden));
  // Reads the state anew on each call; a visit taken once would never show the later change that
  // waitFor looks for.
  const read = () => selectVisitById(getState(), visitId);
  // The feedback is in the visit's info right after the press, whereas the kept rating may take a
  // while to go. Hence one plain check and one that waits.
  expect(read()?.info.feedbacks).toEqual([{ category: OVERALL_FEEDBACK, comment: 'Helpful' }]);
  await waitFor(() => expect(read()?.progress.rating).toBeUndefined());
});

it('keeps the stars of a Smart Visit whose session ends while they are given', async () => {
  const rating = [{ category: OVERALL_FEEDBACK, comment: 'Helpful' }];
  const { getState, leave } = await openSummary({ rating });
  const hidden = { includeHiddenElements: true };
  await screen.findByDisplayValue('Helpful', hidden);
  await leave();
  // Waits until the question is gone, so that the rating is read after the sheet has closed and
  // not while it is still open.
  await waitFor(() => expect(screen.queryByText('Rate', hidden)).toBeNull());
  expect(selectVisitById(getState(), visitId)?.progress.rating).toEqual(rating);
});

it('keeps the end of a visit whose report couldn’t go out, until its coach goes on with it', async () => {
  const app = await openSummary({ isReview: true });
  const endOf = () => selectVisitTimestamps(app.getState(), visitId).finishedAt;
  const finish = async () => {
    await fireEvent.press(await screen.findByText('Finish Visit'));
    await app.confirm();
  };
  // Finishing with nothing changed leads to the summary and leaves the end as it was. Only after
  // the comment below does the second finish set another one.
  await finish();
  const summary = EAppNavigatorRoutes.AREA_COACH_AUDIT_SUMMARY;
  expect(jest.mocked(navigateWithinAppNavigator).mock.lastCall?.[0]).toBe(summary);
  expect(endOf()).toBe(finishedAt);

  await comment(app, 'Cold');
  await finish();
  await waitFor(() => expect(endOf()).not.toBe(finishedAt), { timeout: 5000 });
});

it('tells whoever has to sign in again that the report hasn’t gone out', async () => {
  const app = await openSummary();
  // Both faults are needed: the report is answered with 401, and the token request that could
  // renew the session fails as well.
  await app.world.disturb({ path: 'v1/visits/*/complete', status: 401, times: 'always' });
  await app.world.disturb({ path: 'oauth2/token', status: 400, times: 'always' });
  await app.dispatch(completeVisit({ visitId, recognition: {} }, {}));
  await waitFor(() => expect(app.notice().subtitle).toMatch(/^Your session has ended/));
});

it('leads back from its pages to the summary, and from there home, not into the finished visit', async () => {
  const app = await openSummary();
  await act(async () => navigate(OPPORTUNITIES, { visitId, category: 'Food Safety' }));
  // Forgets earlier calls, so that the checks below count only what going back has caused.
  jest.mocked(navigateWithinAppNavigator).mockClear();
  await act(async () => goBack());
  expect(isShown(INDEX)).toBe(true);
  expect(navigateWithinAppNavigator).not.toHaveBeenCalled();
  await act(async () => goBack());
  expect(isShown(INDEX)).toBe(true);
  expect(navigateWithinAppNavigator).toHaveBeenCalledWith(EAppNavigatorRoutes.AREA_COACH_HOME);

  // Nor while its report is on its way. One that has failed can be finished again there.
  await app.world.disturb({ path: 'v1/visits/*/complete', status: 500 });
  const params = { visitId, visitTypeName: 'Smart Visit' };
  await act(async () => navigate(UPLOADING, params));
  await act(async () => goBack());
  expect(isShown(UPLOADING)).toBe(true);
  // Counted since mockClear: one call for going back from the summary, one more for going back
  // during the upload.
  expect(navigateWithinAppNavigator).toHaveBeenCalledTimes(2);
  await waitFor(() => expect(isShown(UPLOADING)).toBe(false), { timeout: 10_000 });
});

it('sends what was refused again with each press, and leaves out only what is refused by then', async () => {
  const app = await openSummary();
  await app.world.disturb({ path: 'v1/visits/*/standards/**', status: 400, times: 'always' });
  const standardId = await comment(app, 'Cold');

  const press = async (subtitle: RegExp) => {
    // Closes what the press before has put up, so that the subtitle read below belongs to this
    // press.
    await app.dispatch(closeModal());
    await fireEvent.press(await screen.findByRole('button', { name: 'Synchronize visit data' }));
    await waitFor(() => expect(app.notice().subtitle).toMatch(subtitle));
  };
  await press(/^Write some feedback first$/);
  await app.say('Well done');
  await press(/Upload the report without them\?$/);
  // The faults end between the question and its answer. The comment was refused until then, so
  // finding it among the held visits shows that confirming sends it once more.
  await app.world.clearFaults();
  await app.confirm();
  await app.shows('Uploading Visit Report');
  const { comments } = (await app.world.held('visits'))[visitId] ?? {};
  expect(comments?.[standardId]?.comment).toEqual({ text: 'Cold' });
});
