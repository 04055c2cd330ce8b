/*
 * Works out how the level of a standard is written in front of its name. The visit is looked up in
 * three places in turn, its country, type and brand are turned into three yes-or-no rules, and the
 * prefix hook picks the wording from them. The rules are memoized, so that a selector that runs
 * again with the same inputs yields the same object.
 */
import { weakMapMemoize } from '@reduxjs/toolkit';
import { ECountryIsoCode } from '@/auth/profile/constants';
import { selectSelectedBrand } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { EPrimaryBrand } from '@/config/brands';
import { getUsaBrandLevelName } from '../AuditSummary/matrices';
import { EOXAAndKDSPVisitTypes } from '../Visits/constants';
import { ESummaryCategory } from '../Visits/ratings';
import { selectActiveVisitById, selectAllVisits, selectVisitRatings } from '../Visits/selectors';
import type { EBizLevel } from '../Visits/standards';
import { getLevelName } from './labels';

type TBrandState = Parameters<typeof selectSelectedBrand>[0];
type TState = Parameters<typeof selectActiveVisitById>[0] &
  Parameters<typeof selectAllVisits>[0] &
  TBrandState;

/**
 * All fields are optional because the three sources don't describe a visit alike; the country may
 * be under either name.
 */
type TVisitPlace = { visitType?: string; countryIsoCode?: string; storeCountryCode?: string };

/** The visit as the first list that has it knows it. */
const selectVisitPlace = (state: TState, visitId: number): TVisitPlace | undefined =>
  selectActiveVisitById(state, visitId) ??
  selectAllVisits(state)?.find(({ id }) => id === visitId) ??
  selectVisitRatings(state, visitId);

const { QVRPLEK, QVRSelfPLEK, FRCStandards, FRCSelfStandards } = EOXAAndKDSPVisitTypes;
/** The standards that a programme of the brand itself is about, by the programme's visits. */
const ownStandards: Partial<Record<string, ESummaryCategory>> = {
  [QVRPLEK]: ESummaryCategory.BrandStandards,
  [QVRSelfPLEK]: ESummaryCategory.BrandStandards,
  [FRCStandards]: ESummaryCategory.FRCStandards,
  [FRCSelfStandards]: ESummaryCategory.FRCStandards,
};

/**
 * An empty countryIsoCode also falls back to storeCountryCode, because of the ||. The check for an
 * undefined category matters: a visit type that isn't in ownStandards looks up undefined, which
 * would otherwise equal a missing category and make isQvrBrandStandard true. That flag covers the
 * FRC programmes in the table as well.
 */
const getRules = weakMapMemoize(
  (visit: TVisitPlace | undefined, brand: string | null | undefined, category?: string) => ({
    isUsaVisit: (visit?.countryIsoCode || visit?.storeCountryCode) === ECountryIsoCode.USA,
    isQvrBrandStandard: category !== undefined && ownStandards[visit?.visitType ?? ''] === category,
    isFRCOperations:
      visit !== undefined &&
      brand === EPrimaryBrand.FRC &&
      category === ESummaryCategory.Operations,
  }),
);

/** By which rules a visit names the levels of its standards. */
export const useVisitCountryAndStandardBrand = (visitId: number, summaryCategory?: string) =>
  useSelected((state: TState) =>
    getRules(selectVisitPlace(state, visitId), selectSelectedBrand(state), summaryCategory),
  );

/** A standard's level before its name: "L3. ", or "SIG. " in the United States. */
export function useLevelPrefix(visitId: number, summaryCategory?: string, bizLevel?: EBizLevel) {
  const { isUsaVisit, isQvrBrandStandard, isFRCOperations } = useVisitCountryAndStandardBrand(
    visitId,
    summaryCategory,
  );
  // Operations on a visit of the FRC brand show no level, and neither does a standard without one.
  if (!bizLevel || isFRCOperations) return '';
  // A visit in the United States still gets the general level name if the category is its
  // programme's own, such as BrandStandards on a QVRPLEK visit.
  const name = isUsaVisit && !isQvrBrandStandard ? getUsaBrandLevelName : getLevelName;
  return `${name(bizLevel)}. `;
}
