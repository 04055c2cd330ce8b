/*
 * Asks the server for guest feedback and its providers, and passes each response through answerOf
 * with the schema it should fit.
 */
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { feedbackPage, feedbackProviders } from './types';

/**
 * offset counts comments, not pages: with a pageSize of 10 the second page starts at 10.
 */
type TSearch = {
  offset: number;
  pageSize: number;
  platforms?: readonly string[];
  ratings?: readonly number[];
  /** On the device's clocks, "YYYY-MM-DDTHH:mm:ss". */
  from?: string;
  to?: string;
};

/**
 * [4, 5] becomes "4,5". An empty or absent list gives "", which turns into undefined, so that no
 * filter is not sent as an empty one.
 */
const joined = (values: readonly (string | number)[] = []) => values.join(',') || undefined;

/** What guests said about a restaurant, newest first. */
export const getFeedbacks = (
  storeId: number,
  { offset, pageSize, platforms, from, to, ratings }: TSearch,
) =>
  answerOf(
    feedbackPage,
    networkManager.get(pathOf`/v2/stores/${storeId}/feedback`, {
      offset,
      pageSize,
      providers: joined(platforms),
      from,
      to,
      rates: joined(ratings),
    }),
  );

export const getFeedbackProviders = () =>
  answerOf(feedbackProviders, networkManager.get('/v2/stores/feedback-providers'));
