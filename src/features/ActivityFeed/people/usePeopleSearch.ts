import { useEffect, useState } from 'react';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { getUsers } from '../api';
import type { TFeedUser } from '../types';

type TAnswer = {
  query: string;
  hasFailed: boolean;
  /** Those of an earlier query when this one has failed. */
  users?: readonly TFeedUser[];
};

/** The people whom a text finds, once the typist pauses. Without a text nobody is asked for. */
export function usePeopleSearch(query?: string) {
  const [retries, setRetries] = useState(0);
  const [answer, setAnswer] = useState<TAnswer>();
  // Whom the last word has found has nothing to do with the next one.
  if (query === undefined && answer) setAnswer(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry asks the same again.
  useEffect(() => {
    if (query === undefined) return;
    const question = new AbortController();
    const take = (users?: readonly TFeedUser[]) => {
      if (question.signal.aborted) return;
      setAnswer((before) => ({ query, hasFailed: !users, users: users ?? before?.users }));
    };
    const ask = () =>
      getUsers(query, question.signal).then(
        ({ items }) => take(items),
        () => take(),
      );
    const timer = setTimeout(ask, DEFAULT_DEBOUNCE_WAIT);
    return () => {
      clearTimeout(timer);
      question.abort();
    };
  }, [query, retries]);

  const isAnswered = answer?.query === query;
  const hasFailed = isAnswered && answer?.hasFailed === true;
  const retry = () => {
    setAnswer(undefined);
    setRetries(retries + 1);
  };
  useNetworkReturn(() => {
    if (hasFailed) retry();
  });
  return {
    users: answer?.users,
    isLoading: query !== undefined && !isAnswered,
    hasFailed,
    retry,
  };
}
