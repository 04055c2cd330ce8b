import { useEffect, useState } from 'react';
import { useDebounce } from 'use-debounce';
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
  const [wanted] = useDebounce(query, DEFAULT_DEBOUNCE_WAIT);
  const [retries, setRetries] = useState(0);
  const [answer, setAnswer] = useState<TAnswer>();
  // Whom the last word has found has nothing to do with the next one.
  if (query === undefined && answer) setAnswer(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry asks the same again.
  useEffect(() => {
    if (wanted === undefined) return;
    const question = new AbortController();
    const take = (users?: readonly TFeedUser[]) => {
      if (question.signal.aborted) return;
      setAnswer((before) => ({
        query: wanted,
        hasFailed: !users,
        users: users ?? before?.users,
      }));
    };
    getUsers(wanted, question.signal).then(
      ({ items }) => take(items),
      () => take(),
    );
    return () => question.abort();
  }, [wanted, retries]);

  const isAnswered = answer?.query === query;
  return {
    users: query === undefined ? undefined : answer?.users,
    isLoading: query !== undefined && !isAnswered,
    hasFailed: isAnswered && answer?.hasFailed === true,
    retry: () => {
      setAnswer(undefined);
      setRetries(retries + 1);
    },
  };
}
