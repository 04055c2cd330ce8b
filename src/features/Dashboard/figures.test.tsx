/*
 * Sends the dashboard's requests through the app's store to a simulated back end and checks what
 * the selectors give afterwards. Each test opens its own app, dispatches through ask, which waits
 * for the requests to end, and bends answers beforehand with app.world.disturb: a delay, a failing
 * status or another body. Much of it is about answers that come late, fail, or belong to another
 * restaurant, period or filter.
 */
import { openScreen } from '@play/openScreen';
import { act, waitFor } from '@testing-library/react-native';
import { userStores } from '@/auth/profile/actions';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { EDateFilterOption } from '@/components/dates/filterPeriods';
import {
  cleanupStoreFeedbackItems,
  fetchFeedbackRequest,
  fetchWidgetFeedbackRequest,
  setCustomDateRange,
  setDateRangeFilter,
  setPlatformFilter,
  setRatingFilter,
} from '@/features/GuestFeedback/actions';
import { EDateRange } from '@/features/GuestFeedback/constants';
import { selectFeedbacks, selectNextFeedbacks } from '@/features/GuestFeedback/selectors';
import {
  fetchOXAScoreCard,
  fetchRestaurantRoutinesMetrics,
  fetchSalesByChannelHistoryGraphData,
  fetchSalesScoreCard,
} from '@/features/Metrics/actions';
import {
  selectHasOXAScoreCardData,
  selectOXAScoreCardData,
  selectRestaurantRoutinesStatus,
  selectSalesByChannelGraphData,
  selectSalesCardData,
} from '@/features/Metrics/selectors';
import { fetchTrainings } from '@/features/Training/actions';
import { selectTrainings } from '@/features/Training/selectors';
import { selectLoadingStatus } from '@/state/loading';
import { fetchDashboard, fetchLeaderboard, fetchScoreCard, fetchScoreCardMetrics } from './actions';
import { EWidget } from './constants';
import {
  selectDashboardData,
  selectIsLeaderboardLoaded,
  selectLeaderboardCardInfo,
  selectLeaderboardItems,
  selectLeaderboardNextOffset,
  selectScoreCardByPeriod,
} from './selectors';
import { updateRoutinesWidgetFilter } from './widgetPeriod';

const { MONTH, YEAR } = EScoreCardPeriod;
/**
 * 1101 is the restaurant assigned to the default user. Answers for 1102 serve to show that they
 * aren't taken for its own.
 */
const own = { storeId: 1101 };
const other = { storeId: 1102 };

/** The store and the tasks of somebody who leads a shift, without a screen. */
const openApp = (user?: string) => openScreen(() => null, { user });
type TApp = Awaited<ReturnType<typeof openApp>>;

/** Dispatches them, and waits until none of their requests runs any more. */
async function ask({ dispatch, getState }: TApp, ...actions: Parameters<TApp['dispatch']>[0][]) {
  // This loop keeps the order of the actions but isn't what waits for the answers; waitFor below
  // does that. Requests of one call can therefore overlap, which several tests rely on.
  for (const action of actions) await dispatch(action);
  // Cuts a type down to the name by which the loading state is looked up: one of the form
  // X_REQUEST@Y becomes X. An action without that ending keeps its whole type.
  const requests = actions.map(({ type }) => type.replace(/_REQUEST@.*/, ''));
  await waitFor(() => expect(selectLoadingStatus(getState().loading, requests)).toBe(false));
}

/** An answer that comes late has come. */
const LATE = 200;
/**
 * Waits 300 ms, a little more than the delay of 200, for an answer that ask itself may not have
 * waited for.
 */
const lateAnswer = () => act(() => new Promise((resolve) => setTimeout(resolve, LATE + 100)));

it('shows the assigned restaurant’s own scores and place, each for what was asked', async () => {
  const app = await openApp();
  const shown = () => selectDashboardData(app.getState()).map(({ type }) => type);

  // The answer for the other restaurant must add nothing: the two entries expected here stand
  // there without any dashboard of its own.
  await ask(app, fetchDashboard(undefined, { ...other, period: YEAR }));
  expect(shown()).toEqual([EWidget.GUEST_COMMENTS, EWidget.METRICS]);
  await ask(app, fetchDashboard(undefined, { ...own, period: YEAR }));
  const all = [EWidget.STORE_PROFILE, EWidget.SCORECARD, EWidget.LEADER_BOARD];
  expect(shown()).toEqual([...all, EWidget.GUEST_COMMENTS, EWidget.METRICS]);

  const date = '2026-01-31';
  await ask(
    app,
    fetchScoreCard(undefined, { ...own, period: MONTH }),
    fetchScoreCardMetrics(undefined, { ...own, period: YEAR, date }),
  );
  const scoreOf = (period: EScoreCardPeriod, day?: string) =>
    selectScoreCardByPeriod(app.getState(), period, day);
  expect(Object.keys(scoreOf(MONTH)?.chart ?? {}).length).toBeGreaterThan(5);
  expect(scoreOf(YEAR, date)?.metrics?.length).toBeGreaterThan(0);
  // The period is part of the key as much as the date, so the metrics filed under YEAR for this
  // day aren't found under MONTH.
  expect(scoreOf(MONTH, date)).toBeUndefined();

  // Of two points that are chosen in a row, the first one's answer isn't the end of the second's.
  const laterDate = '2026-02-28';
  await app.world.disturb({ path: `stores/*/scorecard/${date}/**`, delay: LATE });
  // The first answer takes 200 ms, this one 800. If the first ended the loading state for both,
  // ask would return about 600 ms too early and the score for laterDate would still be undefined.
  await app.world.disturb({ path: `stores/*/scorecard/${laterDate}/**`, delay: 4 * LATE });
  await ask(
    app,
    fetchScoreCardMetrics(undefined, { ...own, period: MONTH, date }),
    fetchScoreCardMetrics(undefined, { ...own, period: MONTH, date: laterDate }),
  );
  expect(scoreOf(MONTH, laterDate)).toBeDefined();

  // A restaurant that fell out of the ranking keeps its last place until somebody says otherwise.
  await app.world.disturb({ path: 'stores/*/dashboard', status: 200, body: [] });
  await ask(app, fetchDashboard(undefined, { ...own, period: YEAR }));
  expect(shown()).toContain(EWidget.LEADER_BOARD);
});

// Each case gives the rows of the ranking and the place that should come out. The id may come as
// text, and a row without one passes as the restaurant's own. A row for 1102, a null or an empty
// list gives no place.
it.each([
  ['its own', [{ storeId: '1101', place: 7 }], 7],
  ['one that names nobody', [{ place: 7 }], 7],
  ['another restaurant’s', [{ storeId: 1102, place: 7 }], undefined],
  ['an odd one', [null, { storeId: 1102, place: 7 }], undefined],
  ['none', [], undefined],
])('has a place only by its own row, when the first is %s', async (_, items, position) => {
  const app = await openApp();
  const body = [{ widget: EWidget.LEADER_BOARD, data: { items, totalElements: 45 } }];
  await app.world.disturb({ path: 'stores/*/dashboard', status: 200, body });
  await ask(app, fetchDashboard(undefined, { ...own, period: YEAR }));
  // With the optional chaining, no card at all and a card without a position both come out as
  // undefined.
  expect(selectLeaderboardCardInfo(app.getState())?.position).toBe(position);
});

it('loads the leaderboard page by page, and begins anew when refreshed', async () => {
  const app = await openApp();
  const load = (offset: number) => ask(app, fetchLeaderboard(undefined, { ...own, offset }));
  const places = () => selectLeaderboardItems(app.getState())?.map(({ place }) => place);

  await load(0);
  // The selectors tell when the list is complete and where it goes on. With 45 restaurants in
  // pages of 20 the offsets are 0, 20 and 40, hence the three calls below.
  while (!selectIsLeaderboardLoaded(app.getState())) {
    await load(selectLeaderboardNextOffset(app.getState()));
  }
  expect(places()).toEqual(Array.from({ length: 45 }, (_, index) => index + 1));
  expect(await app.world.calls('GET', 'leaderboard')).toHaveLength(3);
  // Offset 0 replaces what was there instead of adding to it, so 20 of the 45 places are left.
  await load(0);
  expect(places()).toHaveLength(20);
});

it('never shows a figure that couldn’t be brought up to date, or one of other days', async () => {
  const app = await openApp();
  const days = { dateFrom: '2026-01-05', dateTo: '2026-01-11' };
  const later = { dateFrom: '2026-01-12', dateTo: '2026-01-18' };
  // choose and count go together: one sets the days that are shown, the other asks for the figures
  // of those days.
  const choose = (dateRange: typeof days) =>
    updateRoutinesWidgetFilter({ optionValue: EDateFilterOption.Custom, dateRange });
  const count = (dateRange: typeof days) =>
    fetchRestaurantRoutinesMetrics(undefined, { ...own, dateRange });
  const counts = () => selectRestaurantRoutinesStatus(app.getState());

  await ask(
    app,
    choose(days),
    count(days),
    fetchOXAScoreCard(undefined, own),
    fetchTrainings(undefined, own),
  );
  expect(counts()).toMatchObject({ COMPLETED: expect.any(Number) });
  expect(selectHasOXAScoreCardData(app.getState())).toBe(true);
  expect(selectTrainings(app.getState())?.length).toBeGreaterThan(1);

  // Every request fails from here until the faults are cleared.
  await app.world.disturb({ path: '**', status: 500, times: 'always' });
  await ask(
    app,
    choose(later),
    count(later),
    fetchOXAScoreCard(undefined, own),
    fetchTrainings(undefined, own),
  );
  // All three had a value before, so undefined proves that the old figure was taken away and not
  // merely never loaded.
  expect(counts()).toBeUndefined();
  expect(selectOXAScoreCardData(app.getState())).toBeUndefined();
  expect(selectTrainings(app.getState())).toBeUndefined();

  // Of two periods chosen in quick succession the first one's answer may come last.
  await app.world.clearFaults();
  await app.world.disturb({ path: 'v1/checklists/status/metrics', delay: LATE });
  // Both periods are asked for in one go, so the requests overlap. The late answer for the first
  // must not cost the counts of the second, which is the chosen one by then.
  await ask(app, choose(days), count(days), choose(later), count(later));
  await lateAnswer();
  expect(counts()).toBeDefined();
});

it('knows the sales of British restaurants, and keeps no half of a history', async () => {
  const app = await openApp('dale.morrow');
  const about = { storeId: 3101 };
  await ask(app, userStores.request(), fetchSalesScoreCard(undefined, about));
  expect(selectSalesCardData(app.getState())).toMatchObject({
    forecast: expect.any(Number),
    lastUpdated: expect.any(String),
  });
  await ask(app, fetchSalesScoreCard(undefined, other));
  // The forecast is asked for by the local store number and not by storeId: 3101 goes out as
  // 31001, 1102 as 11102.
  const numbers = (await app.world.calls('GET', 'v1/sales/forecast')).map(({ query }) => query);
  expect(numbers).toMatchObject([{ localStoreNumber: '31001' }, { localStoreNumber: '11102' }]);
  await app.world.disturb({ path: 'v1/sales/forecast', status: 500 });
  await ask(app, fetchSalesScoreCard(undefined, about));
  // The sales loaded first for this same restaurant must not come back when the new request fails.
  expect(selectSalesCardData(app.getState())).toBeUndefined();

  const askForHistory = () => ask(app, fetchSalesByChannelHistoryGraphData(undefined, about));
  // One of the two requests for the history is merely held up by 1 ms, the other fails. Half of it
  // has then arrived, and still the graph data must be empty.
  await app.world.disturb({ path: 'v1/sales/channels', delay: 1 });
  await app.world.disturb({ path: 'v1/sales/channels', status: 500 });
  await askForHistory();
  expect(selectSalesByChannelGraphData(app.getState())).toEqual({});
  expect(await app.world.calls('GET', 'v1/sales/channels')).toHaveLength(2);
  // Both faults are used up, so this attempt is answered in full and brings all three spans.
  await askForHistory();
  expect(Object.keys(selectSalesByChannelGraphData(app.getState()))).toEqual([
    'last_week',
    'last_6_weeks',
    'last_year',
  ]);
});

it('lists guest comments by the filters, without pages that somebody else asked for', async () => {
  const app = await openApp();
  const page = (offset: number) => fetchFeedbackRequest(undefined, { ...own, offset });
  const comments = () => selectFeedbacks(app.getState());

  // A page that brings nothing ends the list, however much it tells of.
  const path = 'v2/stores/*/feedback';
  await app.world.disturb({ path, status: 200, body: { items: [], totalElements: 380 } });
  await ask(app, page(0));
  // The answer tells of 380 comments but holds none. Going by the total alone, the list would ask
  // for the same page again and again.
  expect(selectNextFeedbacks(app.getState())).toBeUndefined();

  await ask(app, page(0), page(10));
  expect(comments()).toHaveLength(20);
  // A refresh doesn't begin the list anew.
  await ask(app, page(0));
  // Both pages of 10 are still there, so the list goes on at 20 and not at 10.
  expect(selectNextFeedbacks(app.getState())).toBe(20);

  // The filters change while a page is on its way.
  await app.world.disturb({ path, delay: LATE });
  // The page at offset 20 is under way when the filters change. The clean-up then empties the
  // list, and the page at offset 0 begins it under the new filters.
  await ask(
    app,
    page(20),
    setPlatformFilter(['Guest survey', 'Online reviews']),
    setRatingFilter([4, 5]),
    setDateRangeFilter(EDateRange.Custom),
    setCustomDateRange({ startDate: '2026-03-03', endDate: '2046-12-05' }),
    cleanupStoreFeedbackItems(),
    page(0),
  );
  // Without this wait the checks could pass just because the old page was still on its way.
  await lateAnswer();
  const calls = await app.world.calls('GET', path);
  // The last call shows how the filters become a query: lists are joined by commas, and the end
  // date runs to its last second, so that the whole day counts.
  expect(calls.at(-1)?.query).toEqual({
    offset: '0',
    pageSize: '10',
    providers: 'Guest survey,Online reviews',
    from: '2026-03-03T00:00:00',
    to: '2046-12-05T23:59:59',
    rates: '4,5',
  });
  expect(comments()?.length).toBeGreaterThan(1);
  // A comment without a score counts as 0 here, so it fails the check instead of slipping through.
  expect(comments()?.every(({ overallSatisfaction = 0 }) => overallSatisfaction >= 4)).toBe(true);
  // One page of 10 under the new filters is all that counts; the late one must not move the
  // offset.
  expect(selectNextFeedbacks(app.getState())).toBe(10);
});

it('has the newest guest comments on the dashboard, also when more come in', async () => {
  const app = await openApp();
  const times = () => {
    const entry = selectDashboardData(app.getState()).find(
      ({ type }) => type === EWidget.GUEST_COMMENTS,
    );
    // The type is compared a second time to narrow the entry, since the find above doesn't tell
    // the compiler which kind it found.
    return entry?.type === EWidget.GUEST_COMMENTS
      ? entry.data?.map(({ responseDateTime }) => responseDateTime)
      : undefined;
  };
  expect(times()).toBeUndefined();
  await ask(app, fetchWidgetFeedbackRequest(undefined, own));
  const before = times() ?? [];
  expect(before).toHaveLength(5);
  // An answer for the restaurant of an earlier shift.
  await ask(app, fetchWidgetFeedbackRequest(undefined, other));
  expect(times()).toEqual(before);

  // The date lies so far ahead that this comment is newer than those already loaded.
  const news = { responseId: 'new', responseDateTime: '2099-01-01T10:00:00Z', questions: [] };
  const body = { items: [news], totalElements: 100 };
  await app.world.disturb({ path: 'v2/stores/*/feedback', status: 200, body });
  await ask(app, fetchWidgetFeedbackRequest(undefined, own));
  // The answer holds a single comment, yet four of the five known ones stay behind it. New ones
  // are merged in at the front, and the list is cut at five again.
  expect(times()).toEqual([news.responseDateTime, ...before.slice(0, 4)]);
});
