/*
 * Checks that the app and the backend score alike: visits from a backend run in process go through
 * the app's own reducer and selectors, and the outcome is compared with the ratings that the
 * backend reports. The two sides must therefore be changed together, as a new rule for scoring on
 * one alone makes the numbers differ.
 */
import { fetchActiveVisitSuccess, setActiveVisitId } from '@/features/AreaCoach/Audit/actions';
import { auditReducer } from '@/features/AreaCoach/Audit/reducer';
import {
  createThirdPartyScoringMatrixDataFromRating,
  createThirdPartyScoringRenderData,
} from '@/features/AreaCoach/AuditSummary/matrices';
import {
  selectDeviationsCountForOther,
  selectDeviationsCountForQA,
  selectDeviationsWithScoresForOXAGroupByParentAndScoringId,
} from '@/features/AreaCoach/AuditSummary/selectors';
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';

/**
 * A fixed clock keeps the result from depending on the day of the run. Months count from 0, so 2
 * is March.
 */
const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));
afterAll(() => backend.close());

/** What the app shows of a visit before it is uploaded. */
function summarise(visit: { id: number }) {
  // The visit is loaded into a fresh state and then made the active one, so nothing carries over
  // from the visit before.
  const loaded = auditReducer(undefined, fetchActiveVisitSuccess(visit, { visitId: visit.id }));
  const state = { audit: auditReducer(loaded, setActiveVisitId(visit.id)) };
  const audit = selectDeviationsWithScoresForOXAGroupByParentAndScoringId(state);
  const { G, Y, R } = selectDeviationsCountForOther(state);
  const { score0, score1, score3, average, rating } = selectDeviationsCountForQA(state);
  return {
    colours: [G, Y, R],
    audit: audit && [
      audit.restaurantScore,
      createThirdPartyScoringRenderData(audit.categoriesWithScores),
    ],
    quality: [score0, score1, score3, average ?? 0, rating],
  };
}

it.each(['rosa.delgado', 'grace.lindqvist', 'helen.ward'])(
  'the app’s summary and the report agree on every visit that %s sees',
  async (coach) => {
    const { idToken } = await world.signIn(coach);
    const get = async (path: string) => (await world.ask('GET', path, undefined, idToken)).body;
    // Only this one page is read, hence the large size.
    const { items } = await get('/v2/visits?pageSize=500&status=FINISHED');
    const rated: string[] = [];
    for (const { id } of items) {
      const visit = await get(`/v1/visits/${id}`);
      const ratings = await get(`/v1/visits/${id}/ratings`);
      // Rated for having failed, and never summarised.
      if (ratings.status === 'FAILED') continue;
      const { colours, audit, quality } = summarise(visit);
      const { greenCount, yellowCount, redCount, score0Count, score1Count, score3Count } = ratings;
      // The id stands on both sides so that a failure names the visit.
      expect({ id, colours }).toEqual({ id, colours: [greenCount, yellowCount, redCount] });
      if (visit.scoreMatrix === 'Audit') {
        // The report's ratings go through the same rendering as the app's, so both are compared in
        // the form in which they are shown.
        const grid = createThirdPartyScoringMatrixDataFromRating(ratings.summaryCategoryRatings);
        const shown = [ratings.rating, createThirdPartyScoringRenderData(grid)];
        expect({ id, audit }).toEqual({ id, audit: shown });
      }
      if (visit.scoreMatrix === 'QA') {
        const counted = [score0Count, score1Count, score3Count, ratings.averageScore];
        expect({ id, quality }).toEqual({ id, quality: [...counted, ratings.rating] });
      }
      rated.push(ratings.rating);
    }
    // Without this the test would also pass with no visits at all, or with the same rating
    // everywhere.
    expect(new Set(rated).size).toBeGreaterThan(5);
  },
);
