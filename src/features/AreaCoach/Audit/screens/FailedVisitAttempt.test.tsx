import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import type { TConfirmV2Params } from '@/components/modals/types';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { goBack, navigate, resetAppStack } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { askAfterSteps } from '@/network/once/actions';
import { whenOver } from '@/network/turns';
import { files } from '@/platform/files';
import { pickPhotos, resizePhoto } from '@/platform/photos';
import { selectRecognitionDataByVisitId } from '../../AuditSummary/selectors';
import { putFailedVisitAttempt, setActiveVisitId } from '../actions';
import { EAuditRoutes } from '../constants';
import { AuditNavigator } from '../navigator';
import { selectVisitById } from '../selectors';

jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  resetAppStack: jest.fn(),
}));

const visitId = 7001;
const visitType = 'OXA 3rd-P';

async function openForm() {
  const app = await openScreen(AuditNavigator, {
    user: 'rosa.delgado',
    params: { screen: EAuditRoutes.AuditHome, params: { visitId, visitTypeName: visitType } },
  });
  await act(async () => navigate(EAuditRoutes.FailedVisitAttempt, { visitId, visitType }));
  return {
    ...app,
    submit: () => fireEvent.press(screen.getByText('Submit Failed Visit Attempt')),
    type: async (text: string) => {
      await fireEvent.changeText(screen.getByPlaceholderText('Provide reason (mandatory)'), text);
      expect(screen.getByRole('button', { name: /^Submit/ })).toBeEnabled();
    },
    says: (text: string | RegExp) =>
      waitFor(() => expect(selectSnackbarState(app.getState()).text).toMatch(text)),
  };
}

it('reports the whole reason once, without a photo that can’t be sent', async () => {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
  const { submit, type, says, ...app } = await openForm();
  const reports = () => app.world.calls('PUT', `v1/visits/${visitId}/fail`);

  // No picture, whatever its name says.
  const uri = 'documents/photos/door.jpg';
  await files.writeText(uri, 'Closed');
  const photo = { uri, fileName: 'door.jpg', type: 'image/jpeg', width: 4, height: 3, fileSize: 6 };
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets: [photo] });
  await fireEvent.press(screen.getByText('Take a photo'));
  await fireEvent.press(screen.getByText('Gallery'));
  await screen.findByLabelText('Open photo 1');
  await submit();
  await act(async () => goBack());
  expect(app.notice()).toMatchObject({ title: 'mobile.coach.audit.visitInformation.leaveTitle' });
  await app.dispatch(closeModal());
  expect(await reports()).toEqual([]);

  await type('Closed');
  await submit();
  await says(/neither a JPEG nor a PNG/);
  await files.remove(`documents/visitPhotos/${visitId}`);
  await submit();
  await says("Can't submit failed visit attempt");
  expect(await reports()).toHaveLength(1);

  await fireEvent.press(screen.getByLabelText('Delete photo 1'));
  await app.confirm();
  await type('Closed for good');
  await submit();
  await says('Failed Visit Attempt has been submitted.');
  expect((await reports()).at(-1)?.body).toEqual({
    visitFailedPhotoName: '',
    visitFailedReasonComment: 'Closed for good',
  });
  expect(resetAppStack).toHaveBeenCalledTimes(1);
});

it.each([
  ['waits for a network with its photo, also when its coach leaves it', false],
  ['is there again with its photo when the session has ended', true],
])('%s', async (_, isOver) => {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
  const { submit, type, says, ...app } = await openForm();
  const uri = 'documents/photos/sign.png';
  await files.writeText(uri, 'Closed');
  const photo = { uri, fileName: 'sign.png', type: 'image/png', width: 4, height: 3, fileSize: 6 };
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets: [photo] });
  await fireEvent.press(screen.getByText('Take a photo'));
  await fireEvent.press(screen.getByText('Gallery'));
  await screen.findByLabelText('Open photo 1');
  await type('Closed');
  await type('Closed since ten');
  if (isOver) await app.leave();
  else {
    await app.dispatch(connectionChange(false));
    await act(async () => goBack());
  }
  expect(app.notice().title).toBeUndefined();
  await waitFor(() => expect(screen.queryByText('Submit Failed Visit Attempt')).toBeNull());
  const { failedAttempt } = selectRecognitionDataByVisitId(app.getState(), visitId) ?? {};
  expect(failedAttempt).toMatchObject({ reason: 'Closed since ten' });
  expect(await files.readText(failedAttempt?.photo?.uri ?? '')).toBe('Closed');
  const told = { userName: 'Rosa Delgado', attempts: 1 };
  await waitFor(() => expect(app.getState().unsentWork).toMatchObject([told]));
});

it('lets a coach who is in another visit by then stay there', async () => {
  jest.mocked(resetAppStack).mockClear();
  const { submit, type, says, ...app } = await openForm();
  await type('Closed');
  await app.dispatch(setActiveVisitId(7003));
  await submit();
  await says('Failed Visit Attempt has been submitted.');
  expect(resetAppStack).not.toHaveBeenCalled();
  expect(selectVisitById(app.getState(), visitId)).toBeUndefined();
});

it.each([
  ['from its form', true],
  ['from a notice', false],
])('tells whoever has to sign in again that it isn’t submitted %s', async (_, isInForm) => {
  const { submit, type, says, ...app } = await openForm();
  await app.world.disturb({ path: 'v1/visits/*/fail', status: 401, times: 'always' });
  await app.world.disturb({ path: 'oauth2/token', status: 400, times: 'always' });
  await type('Closed');
  if (isInForm) await submit();
  else await app.dispatch(putFailedVisitAttempt({ reason: 'Closed' }, { visitId }));
  await waitFor(() => expect(app.notice().subtitle).toMatch(/^Your session has ended/));
  // Nobody can submit it from the login screen, and the next user has nothing to do with it.
  expect(app.getState().modal.queue).toEqual([]);
});

it('lets nobody go on with a visit that may just be ending', async () => {
  const { submit, type, says, ...app } = await openForm();
  await app.world.disturb({ path: 'v1/visits/*/fail', lose: 'answer' });
  await app.world.disturb({ path: 'v1/visits/*/ratings', status: 503, times: 'always' });
  await type('Closed');
  await submit();
  await says('We don’t know yet whether this has arrived');
  await act(async () => goBack());
  expect(app.notice().subtitle).toMatch(/failedVisitAttempt.awaited$/);
  jest.mocked(resetAppStack).mockClear();
  await act(async () => selectModalParams<TConfirmV2Params>(app.getState()).onCancel?.());
  expect(resetAppStack).toHaveBeenCalledWith([
    expect.objectContaining({ name: 'AREA_COACH_HOME' }),
  ]);

  // As soon as somebody can say, it is as after any other.
  await app.world.clearFaults();
  await app.dispatch(askAfterSteps());
  await says('Failed Visit Attempt has been submitted.');
  expect(selectVisitById(app.getState(), visitId)).toBeUndefined();
});

it.each([
  ['sends a photo that was still being made smaller', false],
  ['submits nothing once its coach has given it up, though it still waited for a photo', true],
])('%s', async (_, isGivenUp) => {
  const { submit, type, says, ...app } = await openForm();
  const uri = 'documents/photos/door.jpg';
  await files.writeText(uri, 'Closed'.repeat(200_000));
  const photo = { uri, fileName: 'door.jpg', type: 'image/jpeg', width: 4, height: 3, fileSize: 6 };
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets: [photo] });
  const small = 'documents/photos/small.jpg';
  await files.writeText(small, 'Closed');
  let shrink = (_: string) => {};
  jest.mocked(resizePhoto).mockReturnValueOnce(new Promise((resolve) => (shrink = resolve)));
  await fireEvent.press(screen.getByText('Take a photo'));
  await fireEvent.press(screen.getByText('Gallery'));
  await type('Closed');
  await submit();
  if (isGivenUp) {
    await act(async () => goBack());
    const { onCancel } = selectModalParams<TConfirmV2Params>(app.getState());
    await act(async () => onCancel?.());
  }
  await act(async () => shrink(small));
  if (!isGivenUp) await says(/neither a JPEG nor a PNG/);
  await act(() => whenOver());
  expect(await app.world.calls('PUT', `v1/visits/${visitId}/fail`)).toHaveLength(isGivenUp ? 0 : 1);
});
