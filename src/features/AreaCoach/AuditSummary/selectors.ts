/*
 * Derives from the audit state how the active visit is going: deviations and ratings by summary
 * category, plain counts by colour, and the QA summary. These share one memoised grouping of the
 * chosen picklists and leave the arithmetic to the scoring and matrices modules. The last part
 * reads what is kept on the device for each visit, and works out from it which failed attempts
 * still wait to be submitted.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { selectStepAt } from '@/network/once/selectors';
import { crashReporter } from '@/platform/crashReporter';
import { emptyArray } from '@/state/slices';
import { groupBy } from '@/utils/lists';
import { isSame } from '@/utils/records';
import { getFullName } from '@/utils/texts';
import { VISIT_ENDS } from '../Audit/constants';
import {
  selectActiveVisitInfo,
  selectAllActiveVisitPicklists,
  selectAllActiveVisitStandards,
} from '../Audit/selectors';
import type { TAuditState, TVisitInfo } from '../Audit/types';
import { calculateDeviationWithScoresForOXA, groupStandardsBySummaryCategory } from './matrices';
import {
  averageOf,
  calculateScoreForQA,
  countStandardsByScoring,
  countSummaryForQA,
  groupChosenPicklists,
  groupDeviationsByBizLevel,
  isStandardDeviated,
  type TScoringCounts,
} from './scoring';
import type { TAuditSummaryState, TScoredVisit } from './types';

/** How the open visit has gone so far. */

type TState = { audit: TAuditState };

export const selectIsTestActiveVisit = (state: TState) =>
  selectActiveVisitInfo(state)?.testVisit ?? false;
/**
 * Falls back on a shared empty array, since a new one on each call would look like a change to
 * whoever compares references.
 */
export const selectRecognitionMetricsVisit = (
  state: TState,
): NonNullable<TVisitInfo['recognitionMetrics']> =>
  selectActiveVisitInfo(state)?.recognitionMetrics ?? emptyArray;

/**
 * Memoised on its own, so the selectors below share one grouping, redone only when the picklists
 * change.
 */
const selectChosenPicklists = createSelector([selectAllActiveVisitPicklists], (picklists) =>
  groupChosenPicklists(picklists),
);

/** A matrix that can't be read gives no rating, rather than one that may be too good. */
function tryToRate<Rated>(rate: () => Rated): Rated | undefined {
  // The rating comes as a function so that it runs, and may throw, inside this try. An operator
  // such as BETWEEN ends up here as 'Unknown operator BETWEEN'.
  try {
    return rate();
  } catch (error) {
    // Called from memoised selectors, so the same bad matrix is reported when a result is computed
    // and not at each read.
    crashReporter.captureException(error);
    return undefined;
  }
}

// Visits that are rated by category

const createScoredVisitSelector = (areGroupsCountedOnce: boolean) =>
  createSelector(
    [
      (state: TState) => selectActiveVisitInfo(state)?.oxaScoreMatrix,
      selectAllActiveVisitStandards,
      selectChosenPicklists,
    ],
    (matrix, standards, chosen): TScoredVisit | undefined => {
      // Grouped before the matrix is looked at, because the deviations are still wanted when the
      // rating fails.
      const categories = groupStandardsBySummaryCategory(standards).map((group) => ({
        category: group.category,
        deviations: groupDeviationsByBizLevel(group.standards, chosen, areGroupsCountedOnce),
      }));
      // Undefined means that there is nothing to rate by category: no matrix, or no standard with
      // a summary category. An empty matrix is a different case and passes on.
      if (!matrix || categories.length === 0) return undefined;
      const rated =
        matrix.length > 0 &&
        tryToRate(() => calculateDeviationWithScoresForOXA(categories, matrix));
      // An empty matrix gives false and an unreadable one undefined; both fall back on the
      // categories without any score.
      return rated || { categoriesWithScores: categories };
    },
  );

/** With every deviation. */
export const selectDeviationsWithScoresForOXA = createScoredVisitSelector(false);
/** As it is rated: standards that are linked count once. */
export const selectDeviationsWithScoresForOXAGroupByParentAndScoringId =
  createScoredVisitSelector(true);

// Other visits

export const selectDeviationsForOther = createSelector(
  [selectAllActiveVisitStandards, selectChosenPicklists],
  (standards, chosen) => standards.filter((standard) => isStandardDeviated(standard, chosen)),
);

/**
 * Gives zeros for each colour when there is no active visit.
 */
export const selectDeviationsCountForOther = createSelector(
  [selectAllActiveVisitStandards, selectChosenPicklists],
  (standards, chosen) => countStandardsByScoring(standards, chosen),
);

/**
 * Keys become strings, and a category without standards has no entry, so a reader must expect
 * undefined for it.
 */
export const selectDeviationsCountForOtherGroupByCategoryId = createSelector(
  [selectAllActiveVisitStandards, selectChosenPicklists],
  (standards, chosen): Record<string, TScoringCounts> =>
    Object.fromEntries(
      Array.from(
        groupBy(standards, ({ categoryId }) => categoryId),
        ([id, own]) => [id, countStandardsByScoring(own, chosen)],
      ),
    ),
);

export const selectDeviationsCountForQA = createSelector(
  [
    (state: TState) => selectActiveVisitInfo(state)?.qaScoreMatrix,
    selectAllActiveVisitStandards,
    selectChosenPicklists,
  ],
  (matrix, standards, chosen) => {
    // The rating below is worked out from these counts, so rounding the average can't shift it.
    const summary = countSummaryForQA(standards, chosen);
    // Undefined when there is nothing to average, and passed on as such, since rounding it would
    // give NaN. Otherwise it keeps one decimal: 2.34 becomes 23.4, then 23, then 2.3.
    const average = averageOf(summary);
    return {
      ...summary,
      average: average === undefined ? undefined : Math.round(average * 10) / 10,
      rating: tryToRate(() => calculateScoreForQA(summary, matrix)),
    };
  },
);

// What goes with the report, or with word that the visit has failed

type TKeptState = Parameters<typeof selectStepAt>[0] & {
  audit: TAuditState;
  auditSummary: TAuditSummaryState;
};

/**
 * The whole slice, keyed by visit id.
 */
export const selectKeptData = ({ auditSummary }: Pick<TKeptState, 'auditSummary'>) => auditSummary;

/** How many failed attempts each coach has written, and not submitted. One that has gone out may have arrived. */
export const selectKeptAttempts = createSelector(
  [
    selectKeptData,
    ({ audit }: TKeptState) => audit.visits,
    ({ oneTimeSteps }: TKeptState) => oneTimeSteps.steps,
  ],
  (kept, visits, steps) => {
    const { kind } = VISIT_ENDS.failedAttempt;
    // A step that was missed doesn't count as gone, so its attempt still waits. The ids are
    // compared as strings, which is how Object.entries gives them; they turn into numbers only in
    // the result.
    const hasGone = (visitId: string) =>
      steps.some((step) => step.kind === kind && step.about === visitId && step.state !== 'missed');
    // Returning an empty array drops a visit and an array of one keeps it. An attempt without a
    // userId is dropped, as it couldn't be put down to a coach.
    const waiting = Object.entries(kept).flatMap(([visitId, { failedAttempt }]) =>
      failedAttempt?.userId && !hasGone(visitId)
        ? [{ visitId: Number(visitId), userId: failedAttempt.userId }]
        : [],
    );
    // Two waiting visits of one coach become a single entry with attempts 2. The name comes from
    // the first of them that has a visitor, as a kept visit may no longer be among the loaded
    // ones. The equality check below hands back the earlier array when nothing in it differs, so
    // other changes to visits or steps don't cause a new render.
    return [...groupBy(waiting, ({ userId }) => userId)].map(([userId, own]) => ({
      userId,
      userName: getFullName(own.map(({ visitId }) => visits[visitId]?.info.visitor).find(Boolean)),
      attempts: own.length,
    }));
  },
  { memoizeOptions: { resultEqualityCheck: isSame } },
);

/**
 * Undefined for a visit of which nothing is kept, so callers need a fallback.
 */
export const selectRecognitionDataByVisitId = (
  state: Pick<TKeptState, 'auditSummary'>,
  visitId: number,
) => selectKeptData(state)[visitId];
