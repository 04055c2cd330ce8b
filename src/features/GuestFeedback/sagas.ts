/*
 * Loads guest feedback when the matching request actions arrive. The widget asks for the newest
 * comments without filters, the list asks for one page at a time with the filters from the store,
 * and the providers are fetched as they are. The results go to the reducer as success actions.
 */
import { call, race, select, take } from 'typed-redux-saga';
import { MAX_GUEST_COMMENT_WIDGET_ITEMS } from '@/features/Dashboard/constants';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { date, dateNow, type TDate } from '@/i18n/dates';
import { loadTask } from '@/network/requestTask';
import { onEvery } from '@/state/tasks';
import {
  cleanupStoreFeedbackItems,
  cleanupStoreFeedbacks,
  feedbackFetch,
  feedbackProvidersFetch,
  widgetFeedbackFetch,
} from './actions';
import { getFeedbackProviders, getFeedbacks } from './api';
import { EDateRange, FEEDBACK_PAGE_SIZE } from './constants';
import { selectFilters } from './selectors';
import type { TFeedbackFilters } from './types';

const MOMENT_FORMAT = 'YYYY-MM-DDTHH:mm:ss';

/**
 * Both ends are included: one day runs from 00:00:00 to 23:59:59.
 */
const wholeDays = (first: TDate, last: TDate) => ({
  from: first.startOf('day').format(MOMENT_FORMAT),
  to: last.endOf('day').format(MOMENT_FORMAT),
});

/** The days that the list is about, today being one of them: nothing for all of them. */
export function getDateRangeParams({ dateRange, customDateRange }: TFeedbackFilters) {
  const today = dateNow();
  const daysAgo = (days: number) => today.subtract(days, 'day');
  switch (dateRange) {
    case EDateRange.Yesterday:
      return wholeDays(daysAgo(1), daysAgo(1));
    case EDateRange.Last7Days:
      // Six days back plus today makes seven: on 7 May the range starts on 1 May. The 29 below
      // works likewise.
      return wholeDays(daysAgo(6), today);
    case EDateRange.Last30Days:
      return wholeDays(daysAgo(29), today);
    case EDateRange.Custom:
      return (
        customDateRange && wholeDays(date(customDateRange.startDate), date(customDateRange.endDate))
      );
    // A null dateRange ends here. Spreading undefined into the search adds no from or to, so
    // comments of any date match.
    default:
      return undefined;
  }
}

const loadWidget = loadTask(widgetFeedbackFetch, ({ meta }) =>
  getFeedbacks(meta.storeId, { offset: 0, pageSize: MAX_GUEST_COMMENT_WIDGET_ITEMS }),
);

/** A page for a list that has been emptied or closed meanwhile would land in the next one. */
const loadPage = loadTask(feedbackFetch, function* ({ meta: { storeId, offset } }) {
  // Read when the request is handled, so a changed filter must be dispatched before the request
  // that should use it.
  const filters = yield* select(selectFilters);
  // The filters also carry dateRange and customDateRange, but getFeedbacks picks out just the
  // fields it sends. Whichever effect finishes first cancels the other.
  const { page } = yield* race({
    page: call(getFeedbacks, storeId, {
      ...filters,
      ...getDateRangeParams(filters),
      offset,
      pageSize: FEEDBACK_PAGE_SIZE,
    }),
    isOver: take([cleanupStoreFeedbackItems, cleanupStoreFeedbacks, assignShiftSuccess]),
  });
  // page is undefined if the list was given up first, and the reducer then skips it.
  return { page };
});

export function* storeFeedbackSaga() {
  yield onEvery(widgetFeedbackFetch.request, loadWidget);
  yield onEvery(feedbackFetch.request, loadPage);
  yield onEvery(
    feedbackProvidersFetch.request,
    loadTask(feedbackProvidersFetch, getFeedbackProviders),
  );
}
