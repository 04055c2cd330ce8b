/*
 * Closes the notice of a routine submitted offline and checks whether the routine then leaves the
 * list. What decides is the queue's record at the moment of closing, so the two cases differ just
 * in whether a submission was filed.
 */
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { ModalHost } from '@/components/modals/ModalHost';
import { selectCurrentChecklistsData } from '../../lists/selectors';
import { registerRoutineModals } from '../../modals';
import { submitChecklistOffline } from '../../queue/actions';
import { CurrentTab } from '../../screens/CurrentTab';

registerRoutineModals();

const storeId = 1101;
const ROUTINE = 'Dining room and rest rooms';

/**
 * The host stands beside the tab, since the notice's cleanup, which changes the list, runs when
 * the host takes the notice away.
 */
const TabWithNotices = () => (
  <>
    <CurrentTab />
    <ModalHost />
  </>
);

it.each([
  ['leaves the list with its notice while it waits', true],
  ['stays in the list if it is open again by the time its notice is read', false],
])('a routine that was submitted without a network %s', async (_, isWaiting) => {
  const { dispatch, getState, shows } = await openScreen(TabWithNotices);
  await shows(ROUTINE);
  // Reads the state anew with each call, so that it can be asked again after the notice has gone.
  const isListed = () =>
    selectCurrentChecklistsData(getState())?.some(({ name }) => name === ROUTINE);
  // An id of 0 would make the notice skip its cleanup, so the routine has to be found here.
  const { id: checklistId = 0 } =
    selectCurrentChecklistsData(getState())?.find(({ name }) => name === ROUTINE) ?? {};
  const user = { storeId, userId: getState().profile.id ?? '', userName: 'Mia Hartley' };
  const submission = { checklistId, submitTimestamp: '2027-01-03T10:00:00.000Z' };
  const params = { title: '', subtitle: 'It waits', storeId, checklistId, showPoint: false };
  await dispatch(openModal({ name: EModals.OFFLINE_SUBMIT_CHECKLIST, params }));
  await shows('It waits');
  // Not before: the queue would look at it by itself.
  if (isWaiting) await dispatch(submitChecklistOffline(submission, user));
  await fireEvent.press(screen.getByText('Got it'));
  await waitFor(() => expect(screen.queryByText('It waits')).toBeNull());
  // Lets what the closing has set off settle before the list is looked at.
  await act(() => undefined);
  expect(isListed()).toBe(!isWaiting);
});
