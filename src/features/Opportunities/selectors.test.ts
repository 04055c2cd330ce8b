/*
 * Checks how past weeks are titled as time goes on: the clock is set, a state with two ended weeks
 * is built, and the titles are compared in order.
 */
import { selectHistorySections } from './selectors';

afterEach(() => jest.useRealTimers());

/** Ends of weeks: these begin on Mondays. */
const items = ['2026-12-28', '2026-12-21'].map((day, id) => ({
  id,
  title: '',
  category: undefined,
  status: undefined,
  storeId: 1101,
  storeName: undefined,
  expiredDate: `${day}T00:00:00-06:00`,
  userCompleted: undefined,
  observationStatusMap: {},
}));

// Against the end on Dec 28, Jan 3 at 22:00 is under one week later, so still "Last week"; Jan 4
// at 08:00 is over one.
it.each([
  ['2026-12-28T08:00', ['Last week', 'Dec 14 - Dec 20']],
  // A Sunday, with which the weeks of some languages begin
  ['2027-01-03T22:00', ['Last week', 'Dec 14 - Dec 20']],
  ['2027-01-04T08:00', ['Dec 21 - Dec 27', 'Dec 14 - Dec 20']],
])('on %s calls past weeks %j', (now, titles) => {
  jest.useFakeTimers({ now: new Date(now) });
  const history = { items, nextOffset: 2, totalElements: 2 };
  const state = { stores: { 1101: { opportunityHistory: history } } };
  expect(selectHistorySections(state, 1101)?.map(({ title }) => title)).toEqual(titles);
});
