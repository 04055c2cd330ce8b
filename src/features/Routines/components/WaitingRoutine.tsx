/*
 * Draws a queued submission as a history card, and works out from its two dates whether it shows
 * as completed or overdue.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { ChecklistHistoryItem } from '@/features/RoutineHistory/components/ChecklistHistoryItem';
import { CHECKLIST_STATUS_COMPLETED, CHECKLIST_STATUS_OVERDUE } from '../questions/constants';
import type { TPendingChecklist } from '../queue/types';
import { toRestaurantTime } from '../restaurantTime';

/** A routine that was submitted offline and waits for the network. */
export const WaitingRoutine = memo(function WaitingRoutine({
  category,
  name,
  qualifier,
  lead,
  dueDate,
  submitTimestamp,
}: TPendingChecklist) {
  // Without a due date it is in time. With one, a missing submit time parses to NaN, which is
  // never less than anything, so it shows as overdue; so does a routine submitted at the very
  // moment it was due.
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
      containerStyle={styles.card}
      status={isInTime ? CHECKLIST_STATUS_COMPLETED : CHECKLIST_STATUS_OVERDUE}
    />
  );
});

// The list draws the lines between its rows.
const styles = StyleSheet.create({ card: { borderTopWidth: 0, borderBottomWidth: 0 } });
