import { date, deviceTimeZone } from '@/i18n/dates';
import type { TRestaurant } from '../../restaurants';
import type { TManagerOnDuty } from '../../VisitCreation/forms/options';
import type { TVisitType } from '../../Visits/types';
import { ECalendarEventType } from '../constants';
import type { TNewCalendarEvent, TRecurrencePattern } from '../types';

type TPlan = {
  restaurant: TRestaurant;
  visitType: Pick<TVisitType, 'id' | 'name' | 'visitLevel'>;
  /** The nature of the visit. */
  type?: string;
  testVisit: boolean;
  duty?: TManagerOnDuty;
  rule?: TRecurrencePattern;
};

/** When a plan begins: its day, where the coach is. */
export const toStart = (day: string) => ({
  seriesStart: date(day).startOf('day').format(),
  timeZone: deviceTimeZone(),
});

/** A planned visit as it is sent, without its beginning: an edit that keeps the day keeps that. */
export function toEvent({
  restaurant,
  visitType,
  type = '',
  testVisit,
  duty,
  rule,
}: TPlan): Omit<TNewCalendarEvent, 'seriesStart' | 'timeZone'> {
  const { restaurantId, restaurantCorvelNumber, restaurantName, restaurantAddress, ...rest } =
    restaurant;
  return {
    type: ECalendarEventType.VISIT,
    title: restaurantCorvelNumber,
    location: {
      ...rest,
      corvelNumber: restaurantCorvelNumber,
      storeName: restaurantName,
      address: restaurantAddress,
    },
    metadata: {
      visitTypeId: visitType.id,
      visitTypeName: visitType.name,
      visitLevel: visitType.visitLevel,
      storeId: restaurantId,
      corvelNumber: restaurantCorvelNumber,
      type,
      testVisit,
      mod: duty?.mod,
      modMissedReason: duty?.modMissedReason ?? null,
    },
    ...(rule && { recurrencePattern: rule }),
  };
}
