import * as v from 'valibot';
import { answerOf, detailOr, done, listOf, searchPageOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { newVisit } from '../Audit/types';
import type { TPaging } from '../restaurants';
import {
  conductedType,
  country,
  createdCountryVisit,
  focusAreaOffer,
  franchisee,
  startedEvent,
  type TChosenFocusArea,
  type TCountryVisitCreationParams,
  type TStoreVisitCreationParams,
  type TVisitTypePlace,
} from './types';

/** Where nothing was found, the list may be missing. */
const items = detailOr(v.array(v.unknown()), []);
const countriesPage = searchPageOf(country, items);
const franchiseesPage = searchPageOf(franchisee, items);

export const getCountries = (query: string, { pageSize, offset }: TPaging) =>
  answerOf(countriesPage, networkManager.get('v1/countries', { query, pageSize, offset }));

export const getFranchiseesByCountryIsoCode = (
  query: string,
  countryIsoCodes: readonly string[],
  { pageSize, offset }: TPaging,
) =>
  answerOf(
    franchiseesPage,
    networkManager.get('v1/franchisees', {
      query,
      countryIsoCodes: countryIsoCodes.join(','),
      pageSize,
      offset,
    }),
  );

/** Whether there has been a visit of this type at the place. */
export const checkVisitTypeConducted = ({ visitTypeName, ...place }: TVisitTypePlace) =>
  answerOf(conductedType, networkManager.get(pathOf`/v1/visits/types/${visitTypeName}`, place));

/** Answers with the visit as it is to be conducted. */
export const postVisit = (visit: TStoreVisitCreationParams) =>
  answerOf(newVisit, networkManager.post('v1/visits', visit));

/** The same of a visit whose creation had no answer. */
export const getNewVisit = (visitId: number) =>
  answerOf(newVisit, networkManager.get(pathOf`/v1/visits/${visitId}`));

export const postCountryVisit = (visit: TCountryVisitCreationParams) =>
  answerOf(createdCountryVisit, networkManager.post('v1/visits', visit));

/** What a visit is told that begins as it was planned. */
export type TEventStart = {
  id: number;
  /** Which one of a series. */
  eventDate?: string;
  metadata: Pick<
    TStoreVisitCreationParams,
    'mod' | 'modMissedReason' | 'daypart' | 'copyNA' | 'visitTypeId'
  >;
};

export const postVisitFromEvent = (start: TEventStart) =>
  answerOf(startedEvent, networkManager.post('v1/calendar/events/start', start));

export const getFocusAreasApi = (corvelNumber: string) =>
  answerOf(listOf(focusAreaOffer), networkManager.get('/v1/visits/focus-areas', { corvelNumber }));

export const postGenerateSmartVisitStandardsApi = (
  visitId: number,
  focusAreas: readonly TChosenFocusArea[],
) => answerOf(done, networkManager.post(pathOf`/v1/visits/${visitId}/standards`, focusAreas));
