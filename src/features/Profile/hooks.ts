/*
 * Decides whether the user has a score to show, and gives the ids and period to ask for it.
 */
import { useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EScoreCardPeriod, EVendorToolApplication } from '@/auth/profile/constants';
import { selectAssignedStoreId, selectPrimaryBrand, selectUserId } from '@/auth/profile/selectors';
import { EPrimaryBrand } from '@/config/brands';
import type { TUserScoreMeta } from '@/features/UserScores/types';

/**
 * Typed as `unknown` so that `includes` accepts whatever the selector returns, undefined included.
 */
const SCORING_BRANDS: readonly unknown[] = [EPrimaryBrand.DV, EPrimaryBrand.QVR];

/** What the user's monthly score is about. Undefined for coaches, and where nobody is scored. */
export function useScoredWork(): TUserScoreMeta | undefined {
  const isCoach = useSelector(selectSelectedVendorTool) === EVendorToolApplication.AreaCoachVisit;
  const isScored = SCORING_BRANDS.includes(useSelector(selectPrimaryBrand));
  const storeId = useSelector(selectAssignedStoreId);
  const userId = useSelector(selectUserId);
  // An id of 0 counts as missing. `YEAR` is the period that the scorecard shows by the month.
  return isScored && !isCoach && storeId && userId
    ? { storeId, userId, period: EScoreCardPeriod.YEAR }
    : undefined;
}
