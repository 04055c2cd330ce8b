/*
 * Tests the visit information form inside the audit navigator, from a user's press to the body of
 * the request. `open` loads a visit through the audit home and only then moves to the form; `save`
 * waits until the button can be pressed. The tests then compare three things: the snackbar text in
 * the store, the notice on leaving, and the PATCH bodies that `sent` collects for the visit.
 */
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { goBack, navigate, navigationRef } from '@/navigation/service';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { EAuditRoutes } from '../constants';
import { AuditNavigator } from '../navigator';

const open = async (visitId: number) => {
  const app = await openScreen(AuditNavigator, {
    user: 'rosa.delgado',
    params: { screen: EAuditRoutes.AuditHome, params: { visitId, visitTypeName: 'Any' } },
  });
  // The form takes its data from this state and draws nothing for a restaurant that isn't there
  // yet, so the visit has to arrive before the navigation.
  await waitFor(() => expect(app.getState().audit.visits[visitId]).toBeDefined());
  await act(async () => navigate(EAuditRoutes.VisitInformation, { visitId }));
  const says = (text: string) =>
    waitFor(() => expect(selectSnackbarState(app.getState()).text).toBe(text));
  const sent = async () =>
    (await app.world.calls('PATCH', `v1/visits/${visitId}`)).map(({ body }) => body);
  return { ...app, says, sent };
};
const save = async () => {
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeEnabled());
  await fireEvent.press(screen.getByText('Save'));
};

it('sends only what was changed of a restaurant’s visit, and keeps it until it is saved', async () => {
  const { shows, says, sent, notice, world, confirm } = await open(7002);
  await shows('Abbey Square');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled());
  await fireEvent.press(screen.getByText('Midday'));
  await fireEvent.press(await shows('Evening'));

  // Makes the first save fail, so that the chosen daypart is still unsaved when `goBack` is called
  // and the leave notice has a reason to appear.
  await world.disturb({ method: 'PATCH', path: 'v1/visits/*', status: 500 });
  await save();
  await says('Visit information changes failure');
  await act(async () => goBack());
  expect(notice().title).toBe('mobile.coach.audit.visitInformation.leaveTitle');
  await confirm();

  // A press that follows at once would count as a part of the last one.
  await act(() => new Promise((resolve) => setTimeout(resolve, DEFAULT_DEBOUNCE_WAIT)));
  await save();
  await says('Visit information changes has been saved.');
  // The failed request counts too, hence two equal bodies. The second shows that "Evening"
  // outlived both the failure and the notice, and neither body carries fields that weren't
  // touched.
  expect(await sent()).toEqual([{ daypart: 'Evening' }, { daypart: 'Evening' }]);
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toMatch('SubCategory'));
});

it('lets only the mark as a test be changed in a country’s visit', async () => {
  const { shows, says, sent } = await open(7005);
  await shows('GBR, United Kingdom');
  await fireEvent(screen.getByRole('switch', { name: 'Mark as Test' }), 'valueChange', true);
  await save();
  await says('Visit information changes has been saved.');
  expect(await sent()).toEqual([{ testVisit: true }]);
});
