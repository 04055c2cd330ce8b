import * as v from 'valibot';
import { isSame, rebase } from '@/utils/records';
import {
  recurrencePattern,
  type TCalendarEvent,
  type TNewCalendarEvent,
  type TPlanChange,
  type TShownPlan,
} from './types';

/** What was sent or changed here, beside the plans as the back end has them by now. */

/** What a coach enters of a plan, to be compared. */
const toEntered = ({
  location: { corvelNumber },
  metadata: { visitTypeId, type, testVisit, mod, modMissedReason },
  seriesStart,
  recurrencePattern: rule,
}: Pick<
  TNewCalendarEvent | TCalendarEvent,
  'location' | 'metadata' | 'seriesStart' | 'recurrencePattern'
>) => [
  corvelNumber,
  visitTypeId,
  type || undefined,
  testVisit ?? false,
  mod?.id,
  modMissedReason ?? undefined,
  Date.parse(seriesStart),
  rule && v.parse(recurrencePattern, rule),
];

/** Whether this is what was sent, and still only planned. */
export const isPlanOf = (planned: TCalendarEvent, sent: TNewCalendarEvent) =>
  !planned.metadata.id && isSame(toEntered(planned), toEntered(sent));

export const isSameMoment = (one: string, other = '') => Date.parse(one) === Date.parse(other);

/** Whether a visit of the series has come to this moment. */
export const hasMovedTo = (moment: string, { instances = [] }: TCalendarEvent) =>
  instances.some(({ seriesStart }) => isSameMoment(seriesStart, moment));

/** What is planned under an id; a day of a series can have a record of its own. */
export function findPlan(
  planned: readonly TCalendarEvent[],
  { id, eventDate }: Pick<TPlanChange, 'id' | 'eventDate'>,
) {
  const event = planned.find(
    (one) => one.id === id || one.instances?.some((instance) => instance.id === id),
  );
  const own = event?.instances?.find(
    (instance) => instance.id === id || isSameMoment(instance.seriesStart, eventDate),
  );
  return { event, own };
}

/**
 * A change carries all of the plan. What the coach hasn't touched is taken from the plan as it is by
 * now: another device may have changed it.
 */
export function rebaseChange(
  planned: readonly TCalendarEvent[],
  shown: TShownPlan,
  change: TPlanChange,
): TPlanChange {
  const { event, own } = findPlan(planned, change);
  if (!event) return change;
  const { title = event.title, location = event.location, metadata } = own ?? event;
  const { visitTypeId, visitTypeName, visitLevel, storeId, corvelNumber } = metadata;
  const { type, testVisit, mod, modMissedReason = null } = metadata;
  const place = { visitTypeId, visitTypeName, visitLevel, storeId, corvelNumber };
  const now: TShownPlan['metadata'] = { ...place, type, testVisit, mod, modMissedReason };
  const isSameRule = isSame(shown.recurrencePattern, change.recurrencePattern);
  return {
    ...change,
    title: title ?? change.title,
    location,
    metadata: rebase(now, shown.metadata, change.metadata),
    ...(change.recurrencePattern &&
      isSameRule && { recurrencePattern: event.recurrencePattern ?? change.recurrencePattern }),
  };
}
