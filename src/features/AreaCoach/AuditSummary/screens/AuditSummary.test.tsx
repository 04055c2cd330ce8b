import { openScreen } from '@play/openScreen';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { goBack, isShown, navigate, navigateWithinAppNavigator } from '@/navigation/service';
import { records } from '@/platform/records';
import {
  fetchActiveVisitSuccess,
  setActiveVisitId,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
} from '../../Audit/actions';
import { getActiveVisit } from '../../Audit/api';
import { selectAllActiveVisitStandards } from '../../Audit/selectors';
import { EAuditSummaryRoutes } from '../navigation';
import { AuditSummaryNavigator } from '../navigator';

jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
}));

const visitId = 7004;
const { INDEX, OPPORTUNITIES, UPLOADING } = EAuditSummaryRoutes;

const Stack = createStackNavigator();
const VisitAndSummary = () => (
  <Stack.Navigator screenOptions={{ animation: 'none' }}>
    <Stack.Screen name="VISIT">{() => null}</Stack.Screen>
    <Stack.Screen name="SUMMARY" component={AuditSummaryNavigator} />
  </Stack.Navigator>
);

async function openSummary() {
  const app = await openScreen(VisitAndSummary, { user: 'rosa.delgado' });
  await app.dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
  await app.dispatch(setActiveVisitId(visitId));
  await app.dispatch(setVisitFinishedAt({ visitId, finishedAt: '2026-03-04T09:00:00Z' }));
  const params = { visitId, visitTypeName: 'Smart Visit', visitLevel: 'STORE' };
  await act(async () => navigate('SUMMARY', { screen: INDEX, params }));
  return {
    ...app,
    say: (feedback: string) =>
      fireEvent.changeText(screen.getByPlaceholderText('Feedback (mandatory)'), feedback),
  };
}

it('tells analytics how a Smart Visit’s summary is used', async () => {
  const lastOf = (event: string) => records.events.findLast(({ name }) => name === event)?.params;
  const app = await openSummary();
  const place = { screen_class: 'AuditSummaryIndex', store_id: 1104, visit_id: visitId };
  expect(lastOf('screen_view')).toEqual(place);

  await fireEvent.press(screen.getByLabelText(/^Back/));
  expect(lastOf('click')).toEqual({ ...place, where: 'exit_icon', store_id: undefined });

  await app.say('Well done');
  const upload = () => screen.getByRole('button', { name: 'Upload Visit Report' });
  await waitFor(() => expect(upload()).toBeEnabled());
  await fireEvent.press(upload());
  expect(lastOf('click')).toEqual({
    ...place,
    where: 'upload_visit_report_button',
    screen_class: 'visit_summary',
  });
  await app.shows('Uploading Visit Report');
});

it('leads back from its pages to the summary, and from there home, not into the finished visit', async () => {
  const app = await openSummary();
  await act(async () => navigate(OPPORTUNITIES, { visitId, category: 'Food Safety' }));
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
  expect(navigateWithinAppNavigator).toHaveBeenCalledTimes(2);
  await waitFor(() => expect(isShown(UPLOADING)).toBe(false), { timeout: 10_000 });
});

it('sends what was refused again with each press, and leaves out only what is refused by then', async () => {
  const app = await openSummary();
  await app.world.disturb({ path: 'v1/visits/*/standards/**', status: 400, times: 'always' });
  const [standard] = selectAllActiveVisitStandards(app.getState());
  if (!standard) throw new Error('The visit has no standards');
  const { id: standardId, categoryId, subCategoryId } = standard;
  const place = { visitId, categoryId, subCategoryId, standardId };
  await app.dispatch(setStandardOrPicklistComment({ comment: { text: 'Cold' } }, place));

  const press = async (subtitle: RegExp) => {
    await app.dispatch(closeModal());
    await fireEvent.press(await screen.findByRole('button', { name: 'Synchronize visit data' }));
    await waitFor(() => expect(app.notice().subtitle).toMatch(subtitle));
  };
  await press(/^Write some feedback first$/);
  await app.say('Well done');
  await press(/Upload the report without them\?$/);
  await app.world.clearFaults();
  await app.confirm();
  await app.shows('Uploading Visit Report');
  const { comments } = (await app.world.held('visits'))[visitId] ?? {};
  expect(comments?.[standardId]?.comment).toEqual({ text: 'Cold' });
});
