import { memo } from 'react';
import { ChecklistHistoryItem } from '@/features/RoutineHistory/components/ChecklistHistoryItem';
import { date, dateInItsOffset } from '@/i18n/dates';
import { CHECKLIST_STATUS_COMPLETED, CHECKLIST_STATUS_OVERDUE } from '../constants';
import type { TPendingChecklist } from '../types';

/** The device notes in UTC when a routine was submitted; the restaurant's clock is in its due date. */
const toRestaurantTime = (timestamp: string, dueDate?: string | null) =>
  date(timestamp)
    .utcOffset((dueDate ? dateInItsOffset(dueDate) : date(timestamp)).utcOffset())
    .format();

/** A routine that was submitted offline and waits for the network. */
export const WaitingRoutine = memo(function WaitingRoutine({
  category,
  name,
  qualifier,
  lead,
  dueDate,
  submitTimestamp,
}: TPendingChecklist) {
  const isInTime = !dueDate || Date.parse(submitTimestamp ?? '') < Date.parse(dueDate);
  return (
    <ChecklistHistoryItem
      category={category}
      name={name}
      qualifier={qualifier}
      lead={lead}
      dueDate={dueDate}
      submitTimestamp={submitTimestamp && toRestaurantTime(submitTimestamp, dueDate)}
      successRoutine={!dueDate}
      status={isInTime ? CHECKLIST_STATUS_COMPLETED : CHECKLIST_STATUS_OVERDUE}
    />
  );
});
