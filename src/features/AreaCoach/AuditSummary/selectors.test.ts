/*
 * Feeds small visits through the real audit reducer and checks what the summary selectors make of
 * them: which standards deviate, how they are counted and how they are rated. The default tree has
 * one standard that deviates inside a summary category, one without picklists and one that
 * deviates outside any category. Much of the rest concerns matrices that can't be read, which must
 * cost the rating but not the list of deviations.
 */
import { parse } from 'valibot';
import { records } from '@/platform/records';
import { fetchActiveVisitSuccess, setActiveVisitId } from '../Audit/actions';
import { auditInitialState, auditReducer } from '../Audit/reducer';
import { serverVisit, type TServerNode, type TServerVisit } from '../Audit/types';
import { EScoring } from '../Visits/standards';
import {
  selectDeviationsCountForOther,
  selectDeviationsCountForOtherGroupByCategoryId,
  selectDeviationsCountForQA,
  selectDeviationsForOther,
  selectDeviationsWithScoresForOXA,
} from './selectors';

/**
 * Both actions are needed: the first stores the visit, the second makes it the active one, which
 * is the one the selectors read.
 */
const open = (visit: Omit<TServerVisit, 'id'>) => ({
  audit: [fetchActiveVisitSuccess({ id: 5, ...visit }, { visitId: 5 }), setActiveVisitId(5)].reduce(
    auditReducer,
    auditInitialState,
  ),
});

/**
 * A chosen picklist entry scored R, which makes the standard that holds it deviate.
 */
const red = { scoring: EScoring.R, scoringValue: 1, picklistAndSelected: true };
const standard = (id: number, extra: Partial<TServerNode> = {}): TServerNode => ({
  id,
  bizLevel: 2,
  summaryCat: 'Food Safety',
  standards: [{ id: id * 10, ...red }],
  ...extra,
});
/**
 * Standard 1 deviates in Food Safety, 2 has no picklists and so doesn't, and 3 deviates but has no
 * summary category.
 */
const standards = [
  { id: 7, standards: [{ id: 70, standards: [standard(1), standard(2, { standards: [] })] }] },
  { id: 8, standards: [{ id: 80, standards: [standard(3, { summaryCat: undefined })] }] },
];

it('lists deviations of a category, and none of what belongs to no category', () => {
  const state = open({ standards, oxaScoreMatrix: [{ category: 'Food Safety', rating: 'Fail' }] });
  // toMatchObject compares the length of arrays too, so this also proves that standards 2 and 3
  // are left out. The Fail row has no counts or operators, and the restaurant still comes out At
  // Standard.
  expect(selectDeviationsWithScoresForOXA(state)).toMatchObject({
    categoriesWithScores: [{ category: 'Food Safety', deviations: { 2: [{ id: 1 }] } }],
    restaurantScore: 'At Standard',
  });
  // Standard 3 appears here, since this list doesn't ask for a summary category.
  expect(selectDeviationsForOther(state)).toMatchObject([{ id: 1 }, { id: 3 }]);
  // The keys are the ids of the top nodes. Standard 2 adds to no colour, not even to G.
  expect(selectDeviationsCountForOtherGroupByCategoryId(state)).toEqual({
    7: { G: 0, W: 0, Y: 0, R: 1 },
    8: { G: 0, W: 0, Y: 0, R: 1 },
  });
});

it('gives no rating by a matrix that it can’t read, and says so', () => {
  const state = open({
    standards,
    oxaScoreMatrix: [
      { category: 'Food Safety', rating: 'Marginal', level2Count: 1, level2Operator: 'BETWEEN' },
    ],
    qaScoreMatrix: [{ rating: 'Fail', score1Count: 1, score1Operator: 'BETWEEN' }],
  });
  const rated = selectDeviationsWithScoresForOXA(state);
  expect(rated?.restaurantScore).toBeUndefined();
  // The deviation is still listed, only without a score.
  expect(rated?.categoriesWithScores).toMatchObject([{ deviations: { 2: [{ id: 1 }] } }]);
  expect(rated?.categoriesWithScores[0]?.categoryScore).toBeUndefined();
  // Standards 1 and 3 each have a chosen value of 1, hence the 2; counting goes on although the
  // rating fails.
  expect(selectDeviationsCountForQA(state)).toMatchObject({ score1: 2, rating: undefined });
  const message = 'Unknown operator BETWEEN';
  // One exception for each of the two matrices, and no more.
  expect(records.exceptions).toMatchObject([{ message }, { message }]);
});

it('rates a category that it doesn’t know like the others', () => {
  const dirty = { category: 'Cleanliness', rating: 'Underperforming' };
  // One deviation of level 2 meets the threshold of 1, as 1 is more than or equal to 1, so the
  // row's rating becomes the restaurant's.
  const state = open({
    standards: [
      {
        id: 7,
        standards: [{ id: 70, standards: [standard(1, { summaryCat: 'Cleanliness', points: 1 })] }],
      },
    ],
    oxaScoreMatrix: [{ ...dirty, level2Count: 1, level2Operator: 'MORE_OR_EQUAL' }],
  });
  expect(selectDeviationsWithScoresForOXA(state)?.restaurantScore).toBe('Underperforming');
});

it.each([
  ['a threshold', { level2Count: '1', level2Operator: 'MORE_OR_EQUAL' }],
  ['an operator', { level2Count: 1, level2Operator: 5 }],
  ['a rating', { rating: null }],
])('gives no rating by a matrix of which %s is odd', (_what, odd) => {
  // Goes through the schema first, as the odd values are meant to come from a server; the visit
  // has to get through parsing in spite of them.
  const read = (row: object) => parse(serverVisit, { id: 5, standards, ...row });
  const row = { category: 'Food Safety', rating: 'Marginal', ...odd };
  const rated = selectDeviationsWithScoresForOXA(open(read({ oxaScoreMatrix: [row] })));
  expect(rated).toMatchObject({ categoriesWithScores: [{ deviations: { 2: [{ id: 1 }] } }] });
  expect(rated?.restaurantScore).toBeUndefined();
  // The same in each run: a count given as text, which must not be taken for the number 1.
  const ofQA = { rating: 'Fail', score1Count: '1', score1Operator: 'MORE_OR_EQUAL' };
  const quality = selectDeviationsCountForQA(open(read({ qaScoreMatrix: [ofQA] })));
  expect(quality.rating).toBeUndefined();
});

it('has nothing to say without a visit', () => {
  const state = { audit: auditInitialState };
  expect(selectDeviationsWithScoresForOXA(state)).toBeUndefined();
  // Without standards the counts are zeros rather than undefined.
  expect(selectDeviationsCountForOther(state)).toEqual({ G: 0, W: 0, Y: 0, R: 0 });
  // With neither matrix nor standards the QA rating is Brand Standard, unlike a matrix that can't
  // be read, which gives undefined.
  expect(selectDeviationsCountForQA(state)).toMatchObject({
    average: undefined,
    rating: 'Brand Standard',
  });
});
