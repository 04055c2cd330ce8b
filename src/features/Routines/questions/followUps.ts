import { weakMapMemoize } from '@reduxjs/toolkit';
import { EStatusDependency } from './constants';
import type { TChecklistItem } from './types';

const idsOf = weakMapMemoize((...ids: number[]) => ids);

/** The follow-ups that an answer has led to and nobody has put off. Equal lists are the same record. */
export const getAskedFollowUps = (
  ids: readonly number[],
  find: (id: number) => TChecklistItem | undefined,
) =>
  idsOf(
    ...ids.filter((id) => {
      const item = find(id);
      return item?.dependency?.status === EStatusDependency.FULFILLED && !item.snooze;
    }),
  );
