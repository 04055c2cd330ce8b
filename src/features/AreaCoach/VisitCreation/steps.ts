import { EVisitLevel } from '../Visits/constants';
import { getSubTitleForVisit } from '../Visits/places';
import type { TCountryVisitCreationParams, TStoreVisitCreationParams } from './types';

export type TNewVisit = TStoreVisitCreationParams | TCountryVisitCreationParams;

/** What may exist only once: a visit of a type to a place, or the one that a plan becomes. */
export const NEW_VISIT = { kind: 'visit' } as const;
export const NEW_COUNTRY_VISIT = { kind: 'countryVisit' } as const;
export const STARTED_PLAN = { kind: 'startedPlan' } as const;
/** Those of a Smart Visit. */
export const NEW_QUESTIONS = { kind: 'questions' } as const;

/** Which of these steps it is to have this visit made, and what about. */
export function toStep(visit: TNewVisit) {
  const about = `${visit.visitTypeName}/${getSubTitleForVisit(visit)}`;
  if (visit.visitLevel === EVisitLevel.COUNTRY_LEVEL) return { ...NEW_COUNTRY_VISIT, about };
  const { calendarId, eventDate = '' } = visit;
  return calendarId
    ? { ...STARTED_PLAN, about: `${calendarId}/${eventDate}` }
    : { ...NEW_VISIT, about };
}
