/*
 * Checks how badge progress is counted and written, and how the reducer files answers for the
 * selectors to find. The state is built by running success actions through the real reducer from
 * its initial state, so actions, reducer and selectors are tried together without a store or
 * network.
 */
import { achievedBadgesFetch, badgeDetailsFetch, badgesFetch } from './actions';
import { getKind, getProgressLook, writeProgress } from './progress';
import { badgesReducer } from './reducer';
import { selectAchievedBadges, selectBadgeDetails, selectBadges } from './selectors';
import type { TBadgeRecord } from './types';

const badge = (id: number, fields: Partial<TBadgeRecord> = {}): TBadgeRecord => ({
  id,
  title: '',
  description: '',
  category: '',
  iconUrl: undefined,
  badgeCode: '',
  calculationPeriod: '',
  currentValue: 0,
  requiredValue: 0,
  totalAchievement: 0,
  pointRef: undefined,
  ...fields,
});
const page = (...ids: number[]) => ({
  items: ids.map((id) => badge(id)),
  length: ids.length,
  totalElements: 4,
});

// Each row gives a code, the current and required values, then the expected look and text. Marbles
// count whole steps, so 2.9 becomes 2, while CMOE rounds 4.27 to 4.3 and CMBE keeps a decimal even
// for 4.
it.each([
  ['CLPT-2024', 2.9, 5, 'marbles', '2'],
  ['CMGB-AB-12', 3, 200, 'bar', '3'],
  ['CMOE-1', 4.27, 80, 'bar', '4.3'],
  ['CMBE-1', 4, 5, 'lessThan', '4.0'],
  ['OTCP-1', 12, 12, 'marbles', '12'],
  ['CLPT-2024', 3, undefined, 'numbers', '3'],
  ['CLPT-2024', undefined, 5, 'marbles', '-'],
  // Codes that say nothing
  ['CLPT', 2.9, 5, 'numbers', '2.9'],
  ['clpt-1', 2.9, 5, 'numbers', '2.9'],
  ['CLPT-01-X', 2.9, 5, 'numbers', '2.9'],
])('counts the badge %s with %d of %d as its kind does', (code, current, required, look, text) => {
  const kind = getKind(code);
  expect([getProgressLook(kind, required), writeProgress(current, kind)]).toEqual([look, text]);
});

// Answers without a userId share one list, and those for 7 and 8 stay apart from it.
it('keeps badges by whose they are, in one order, whoever’s answer comes last', () => {
  const filed = [
    badgesFetch.success(page(10, 2), { offset: 0 }),
    badgesFetch.success(page(33, 4), { offset: 2 }),
    badgesFetch.success(page(1), { offset: 0, userId: 7 }),
    badgesFetch.success(page(5), { offset: 0, userId: 8 }),
    achievedBadgesFetch.success([], { userId: 8 }),
    badgeDetailsFetch.success(
      { ...badge(5), badgeAchievedDates: ['2026-03-01', '2025-03-01'] },
      { badgeId: 5, userId: 8 },
    ),
  ];
  const state = { badges: filed.reduce(badgesReducer, badgesReducer(undefined, { type: '' })) };
  const idsOf = (userId?: number) => selectBadges(state, userId)?.items.map(({ id }) => id);
  // The pages brought 10, 2 and then 33, 4, yet the list comes out by ascending id.
  expect([idsOf(), idsOf(7), idsOf(8)]).toEqual([[2, 4, 10, 33], [1], [5]]);
  // An empty answer is kept as an empty list; undefined means that no answer has come.
  expect([selectAchievedBadges(state, 8), selectAchievedBadges(state, 7)]).toEqual([[], undefined]);
  expect(selectBadgeDetails(state, 5)).toBeUndefined();
  expect(selectBadgeDetails(state, 5, 8)?.badgeAchievedDates).toEqual(['2025-03-01', '2026-03-01']);
});

// A full page of 20 reports 21 in total, one more than is known, which keeps nextOffset below
// totalElements so that CardList asks again. A page of 3 ends the list.
it('looks for more badges behind a full page that doesn’t say how many there are', () => {
  const list = (count: number) => {
    const ids = Array.from({ length: count }, (_, index) => index);
    const answer = badgesFetch.success(
      { ...page(...ids), totalElements: undefined },
      { offset: 0 },
    );
    return selectBadges({ badges: badgesReducer(undefined, answer) });
  };
  expect(list(3)).toMatchObject({ nextOffset: 3, totalElements: 3 });
  expect(list(20)).toMatchObject({ nextOffset: 20, totalElements: 21 });
});
