/*
 * Runs answers through the reducer and reads them back with the selector, to check that keys keep
 * them apart.
 */
import { userDateScoreFetch, userScoreFetch } from './actions';
import { userScoresReducer } from './reducer';
import { selectUserScore } from './selectors';

it('files each score under what was asked for, with its chart in the order of its dates', () => {
  const about = { storeId: 5, userId: 1, period: 'MONTH' } as const;
  const chart = { '2024-03-02': 3, '2024-01-15': 1, '2024-02-01': 2 };
  // The later answers differ from the first in period, date or store alone, so a key that left one
  // of these out would overwrite the 4.
  const userScores = [
    userScoreFetch.success({ overallScore: 4, chart }, about),
    userScoreFetch.success({ overallScore: 3 }, { ...about, period: 'YEAR' }),
    userDateScoreFetch.success({ overallScore: 2 }, { ...about, date: '2024-02-01' }),
    userScoreFetch.success({ overallScore: 1 }, { ...about, storeId: 6 }),
  ].reduce(userScoresReducer, userScoresReducer(undefined, { type: '' }));
  const score = selectUserScore({ userScores }, about);
  expect(score?.overallScore).toBe(4);
  expect(Object.keys(score?.chart ?? {})).toEqual(['2024-01-15', '2024-02-01', '2024-03-02']);
  expect(selectUserScore({ userScores }, { ...about, date: '2024-02-01' })?.overallScore).toBe(2);
  // Nothing was loaded for user 2, so nothing of user 1 may show up.
  expect(selectUserScore({ userScores }, { ...about, userId: 2 })).toBeUndefined();
});
