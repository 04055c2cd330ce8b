import type { TFeedList } from './types';

/** Under which a list is kept. */
export const keyOfList = (list: TFeedList) =>
  list.tab === 'GROUPS' ? `${list.type}/${list.groupId}` : list.tab;
