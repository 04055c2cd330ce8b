import * as v from 'valibot';
import { ResponseError } from '@/network/responseError';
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

/** Whether what is planned has this change. A visit of a series can have come to another day with it. */
export function hasChange(planned: readonly TCalendarEvent[], change: TPlanChange) {
  const { id, eventDate, seriesStart = eventDate, recurrencePattern: rule } = change;
  const { event, own } = findPlan(planned, { id, eventDate: seriesStart });
  if (!event) return false;
  const now = { ...event, ...own, location: own?.location ?? event.location };
  return isSame(
    toEntered(now),
    toEntered({
      ...change,
      seriesStart: seriesStart ?? now.seriesStart,
      // One visit of a series changes nothing of the others.
      recurrencePattern: (!eventDate && rule) || now.recurrencePattern,
    }),
  );
}

/**
 * Another device has removed, moved or started it: nothing is planned any more as this one shows it. That is
 * the back end's "not found", which would come too late: a plan keeps its id wherever it goes.
 */
export const planIsGone = () => new ResponseError(undefined, 404);

/** What goes together: a training is a test, and nobody is on duty where a reason says why. */
const toParts = ({
  type,
  testVisit,
  mod,
  modMissedReason = null,
}: TShownPlan['metadata']): Record<'nature' | 'duty', Partial<TShownPlan['metadata']>> => ({
  nature: { type, testVisit },
  duty: { mod, modMissedReason },
});

/**
 * A change carries all of the plan. What the coach hasn't touched is taken from the plan as it is by
 * now: another device may have changed it.
 */
export function rebaseChange(
  planned: readonly TCalendarEvent[],
  shown: Partial<TShownPlan> & { seriesStart: string },
  change: TPlanChange,
): TPlanChange {
  const { event, own } = findPlan(planned, change);
  if (!event) throw planIsGone();
  // A visit of a series without a record of its own is on its day, or nowhere.
  const { seriesStart: day } = own ?? (change.eventDate ? shown : event);
  const isMovedElsewhere = ![shown.seriesStart, change.seriesStart].some((one) =>
    isSameMoment(day, one),
  );
  if (change.seriesStart && isMovedElsewhere) throw planIsGone();
  const { title = event.title, location = event.location, metadata } = own ?? event;
  const hasBegun = metadata.id !== undefined && metadata.visitStatus !== undefined;
  if (hasBegun) throw planIsGone();
  if (!shown.metadata) return change;
  const { visitTypeId, visitTypeName, visitLevel, storeId, corvelNumber } = metadata;
  const place = { visitTypeId, visitTypeName, visitLevel, storeId, corvelNumber };
  const { nature, duty } = rebase(
    toParts(metadata),
    toParts(shown.metadata),
    toParts(change.metadata),
  );
  const isOtherPlace = location.corvelNumber !== shown.location?.corvelNumber;
  // Whoever was chosen here works where the visit was planned before.
  if (isOtherPlace && duty.mod && !isSame(duty.mod, metadata.mod)) throw planIsGone();
  const isSameRule = isSame(shown.recurrencePattern, change.recurrencePattern);
  return {
    ...change,
    title: title ?? change.title,
    location,
    metadata: { ...place, ...nature, ...duty },
    ...(change.recurrencePattern &&
      isSameRule && { recurrencePattern: event.recurrencePattern ?? change.recurrencePattern }),
  };
}
