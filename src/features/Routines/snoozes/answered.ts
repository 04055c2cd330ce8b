import { call, delay, race, type SagaGenerator } from 'typed-redux-saga';
import { isNotFound } from '@/network/failures';
import { inNameOf } from '@/network/inNameOf';
import { SEC_IN_MS } from '@/utils/time';
import { changeItems } from '../questions/received';
import { getAllItemsFromSection, isItemCompleted, verifyValueWithCA } from '../questions/rules';
import type { TChecklist, TChecklistItem } from '../questions/types';
import { restoreQuestionApi } from './api';
import { ESnoozeStatus } from './constants';

/** A list, or a submission, doesn't wait longer for that. */
const PATIENCE = 5 * SEC_IN_MS;

/** Only an open question can be put off: somebody else has answered this one, and neither knew of the other. */
const isPutOffInVain = (item: TChecklistItem) =>
  item.snooze?.status === ESnoozeStatus.SNOOZED_AND_RESTORABLE &&
  verifyValueWithCA([item]).every(isItemCompleted);

/**
 * What is answered isn't put off: past routines would hide the answer. Goes by the routines with what was entered
 * here, and gives them as the back end has them then.
 */
export function* endNeedlessSnoozesSaga(
  routines: TChecklist[],
  entered: readonly TChecklist[],
  userId: number | string,
): SagaGenerator<TChecklist[]> {
  const ended: number[] = [];
  const found = entered
    .flatMap(({ sections = [] }) => sections.flatMap((section) => getAllItemsFromSection(section)))
    .filter(isPutOffInVain);
  for (const { id } of found) {
    try {
      const { isLate } = yield* race({
        end: call(() => inNameOf(userId, () => restoreQuestionApi(id))),
        isLate: delay(PATIENCE),
      });
      if (isLate) break;
    } catch (error) {
      // The next look brings it up again.
      if (!isNotFound(error)) break;
      // Another device was quicker.
    }
    ended.push(id);
  }
  if (ended.length === 0) return routines;
  const change = (items: readonly TChecklistItem[] = []) =>
    items.map((item) => (ended.includes(item.id) ? { ...item, snooze: undefined } : item));
  return routines.map((routine) => ({
    ...routine,
    sections: changeItems(routine.sections, change),
  }));
}
