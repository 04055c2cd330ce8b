import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { goBack, isShown, navigate, navigateWithinAppNavigator } from '@/navigation/service';
import { records } from '@/platform/records';
import { fetchActiveVisitSuccess, setActiveVisitId, setVisitFinishedAt } from '../../Audit/actions';
import { getActiveVisit } from '../../Audit/api';
import { EAuditSummaryRoutes } from '../navigation';
import { AuditSummaryNavigator } from '../navigator';

jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
}));

const visitId = 7004;
const { INDEX, OPPORTUNITIES } = EAuditSummaryRoutes;

it('tells analytics how a Smart Visit’s summary is used', async () => {
  const lastOf = (event: string) => records.events.findLast(({ name }) => name === event)?.params;
  const app = await openScreen(AuditSummaryNavigator, {
    user: 'rosa.delgado',
    params: {
      screen: INDEX,
      params: { visitId, visitTypeName: 'Smart Visit', visitLevel: 'STORE' },
    },
  });
  await app.dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
  await app.dispatch(setActiveVisitId(visitId));
  await app.dispatch(setVisitFinishedAt({ visitId, finishedAt: '2026-03-04T09:00:00Z' }));
  const place = { screen_class: 'AuditSummaryIndex', store_id: 1104, visit_id: visitId };
  expect(lastOf('screen_view')).toEqual(place);

  await fireEvent.press(screen.getByLabelText(/^Back/));
  expect(lastOf('click')).toEqual({ ...place, where: 'exit_icon', store_id: undefined });

  await fireEvent.changeText(screen.getByPlaceholderText('Feedback (mandatory)'), 'Well done');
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

it('leads back from a page to the summary, and from there home: the visit can’t be answered any more', async () => {
  const Stack = createStackNavigator();
  const AppStack = () => (
    <Stack.Navigator screenOptions={{ animation: 'none' }}>
      <Stack.Screen name="VISIT">{() => null}</Stack.Screen>
      <Stack.Screen name="SUMMARY" component={AuditSummaryNavigator} />
    </Stack.Navigator>
  );
  await openScreen(AppStack, { user: 'rosa.delgado' });
  const params = { visitId, visitTypeName: 'Smart Visit' };
  await act(async () => navigate('SUMMARY', { screen: INDEX, params }));
  await act(async () => navigate(OPPORTUNITIES, { visitId, category: 'Food Safety' }));
  jest.mocked(navigateWithinAppNavigator).mockClear();
  await act(async () => goBack());
  expect(isShown(INDEX)).toBe(true);
  expect(navigateWithinAppNavigator).not.toHaveBeenCalled();
  await act(async () => goBack());
  expect(navigateWithinAppNavigator).toHaveBeenCalledWith(EAppNavigatorRoutes.AREA_COACH_HOME);
});
