import { now } from '@/utils/clock';
import {
  CHECKLIST_STATUS_COMPLETED,
  CHECKLIST_STATUS_IN_PROGRESS,
  CHECKLIST_STATUS_OVERDUE,
} from '../questions/constants';
import type { TChecklist } from '../questions/types';
import type { TChecklistProgress } from './types';

export type TStanding = 'onTime' | 'late' | 'inProgress' | 'notStarted';

/** How a routine of the shift stands: submitted in time, or how far it is. */
export function getStanding({ status, dueDate, submitTimestamp }: TChecklist): TStanding {
  const due = dueDate ? Date.parse(dueDate) : Number.POSITIVE_INFINITY;
  const isOnTime = submitTimestamp && Date.parse(submitTimestamp) <= due;
  if (status === CHECKLIST_STATUS_COMPLETED || isOnTime) return 'onTime';
  if (status === CHECKLIST_STATUS_OVERDUE || now() > due) return 'late';
  return status === CHECKLIST_STATUS_IN_PROGRESS ? 'inProgress' : 'notStarted';
}

/** How much of a routine is done. Rounded down: it says 100 only when nothing is left to do. */
export const getPercentage = ({
  completedItemNumber = 0,
  totalItemsNumber = 0,
}: Partial<TChecklistProgress> = {}) =>
  totalItemsNumber > 0 ? Math.floor((completedItemNumber * 100) / totalItemsNumber) : 0;
