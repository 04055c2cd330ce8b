/*
 * Plays the resend screen through three outcomes in a row: a refusal by the server, an answer that
 * gets lost, and a success that arrives after the coach has left. The steps build on each other,
 * since the address typed once serves all three attempts.
 */
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { goBack, isShown, navigate } from '@/navigation/service';
import { EAuditSummaryRoutes } from '../navigation';
import { AuditSummaryNavigator } from '../navigator';

const { INDEX, OPPORTUNITIES, RESEND_REPORT } = EAuditSummaryRoutes;
const visitId = 7001;
/**
 * Laid over the visit before the app opens, so that the report to be sent again belongs to a
 * finished visit.
 */
const completed = { status: 'COMPLETED', completedAt: '2026-03-04T12:00:00Z' } as const;

it('says what became of a report that was sent again, and closes no screen but its own', async () => {
  const app = await openScreen(AuditSummaryNavigator, {
    user: 'rosa.delgado',
    params: { screen: INDEX, params: { visitId: 7003 } },
    prepare: ({ change }) => change('visits', { [visitId]: completed }),
  });
  // Puts two screens on top of the first, so that closing one too many would show at the end.
  await act(async () => navigate(OPPORTUNITIES, { visitId, category: 'Food Safety' }));
  await act(async () => navigate(RESEND_REPORT, { visitId }));
  await fireEvent.changeText(screen.getByLabelText('Please input email'), 'mia@example.com');
  // Looks the button up anew for each press, because the screen renders again between attempts.
  const send = () => fireEvent.press(screen.getByRole('button', { name: 'Resend Report' }));
  const says = (subtitle: string) =>
    waitFor(() => expect(app.notice().subtitle).toContain(subtitle));

  await app.world.disturb({ path: 'v1/reports', status: 422, body: { message: 'Not to Mia' } });
  await send();
  await says('Not to Mia');
  // The error modal has to go before the next attempt, which opens one of its own.
  await app.dispatch(closeModal());
  await app.world.disturb({ path: 'v1/reports', lose: 'answer' });
  await send();
  await says('The report may have gone out all the same');

  // The delay leaves time to go back while the request is still under way. The success must then
  // be announced without closing the opportunities screen that has come to the front.
  await app.world.disturb({ path: 'v1/reports', delay: 500 });
  await send();
  await act(async () => goBack());
  await waitFor(() =>
    expect(selectSnackbarState(app.getState()).text).toBe('Report resent successfully'),
  );
  expect(isShown(OPPORTUNITIES)).toBe(true);
});
