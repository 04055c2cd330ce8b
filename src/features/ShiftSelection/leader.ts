import { call, put, select, take } from 'typed-redux-saga';
import { validateShift } from '@/auth/launch/actions';
import { updateProfile } from '@/auth/profile/actions';
import { selectAssignedShiftId, selectProfile } from '@/auth/profile/selectors';
import { isShiftOpen } from '@/auth/shiftEnd/isShiftOpen';
import { whenTypingRests } from '@/components/inputs/typing';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { getCurrentShift, getShifts } from '@/features/stores/api';
import type { TShift } from '@/features/stores/types';
import { translate } from '@/i18n/translate';
import { connectionChange } from '@/network/connectivity/actions';
import type { appStateChanged } from '@/state/actions';

/** The shift as it is now, if somebody else leads it by now, or nobody. */
function* findLostShift({ id, storeId }: TShift) {
  if ((yield* call(getCurrentShift))?.id === id) return undefined;
  const shift = (yield* call(getShifts, storeId)).find((one) => one.id === id);
  const { id: userId } = yield* select(selectProfile);
  return shift?.userId === userId ? undefined : shift;
}

/**
 * A colleague can take over a shift, and its leader can log out on another device. What they do here is still
 * theirs, but reminders go to whoever leads: they hear of it when they come back to the app.
 */
export function* followLeaderSaga({ payload }: ReturnType<typeof appStateChanged>) {
  const { assignedShift, isJoinedToShift } = yield* select(selectProfile);
  if (payload !== 'active' || !assignedShift || isJoinedToShift) return;
  // A device that wakes up is connected a little later.
  if (!(yield* take(connectionChange)).payload) return;
  // Of one that is over, everybody is told in the same way.
  if (!isShiftOpen(assignedShift)) return;
  let shift: TShift | undefined;
  try {
    shift = yield* call(findLostShift, assignedShift);
  } catch {
    // Without an answer the user still counts as leading it.
  }
  if (!shift) return;
  yield* call(whenTypingRests);
  if ((yield* select(selectAssignedShiftId)) !== shift.id) return;
  const { userId, assignee: name } = shift;
  const subtitle = translate(
    userId ? 'mobile.shiftSelection.lost.toOther' : 'mobile.shiftSelection.lost.toNobody',
    { name },
  );
  const title = translate('mobile.shiftSelection.lost.title');
  yield* put(openModal({ name: EModals.BASE_MODAL, params: { title, subtitle } }));
  yield* put(userId ? updateProfile({ isJoinedToShift: true }) : validateShift());
}
