import { getDayDate } from '@/utils/dates';
import { groupBy } from '@/utils/lists';
import { ENotificationStatus } from '../constants';
import type { TNotificationHistoryItem, TNotificationList } from '../types';

export type TNotificationRow = { day: string } | TNotificationHistoryItem;

const timeOf = ({ sentAtTimestamp }: TNotificationHistoryItem) => Date.parse(sentAtTimestamp);

/** How far back a list goes as yet: to its beginning when it is whole. */
const reachOf = ({ items, lastKey }: TNotificationList) =>
  lastKey === undefined ? Number.NEGATIVE_INFINITY : Math.min(...items.map(timeOf));

/** The list that goes back the least: its next page comes first. Undefined when all are whole. */
export function findShortest<List extends TNotificationList>(lists: readonly List[]) {
  const [shortest] = [...lists].sort((one, other) => reachOf(other) - reachOf(one));
  return shortest?.lastKey === undefined ? undefined : shortest;
}

const isUnread = ({ status }: TNotificationHistoryItem) =>
  status === ENotificationStatus.SENT ? 1 : 0;

/**
 * Several lists as one: the latest day first, and of each day the unread ones first. What is older than
 * the end of any list waits for its next page, so that nothing comes in above what has been read.
 */
export function listRows(lists: readonly TNotificationList[]): TNotificationRow[] {
  const reach = Math.max(...lists.map(reachOf));
  const items = lists
    .flatMap((list) => list.items)
    .filter((item) => timeOf(item) >= reach)
    .sort((one, other) => timeOf(other) - timeOf(one));
  const days = groupBy(items, ({ sentAtTimestamp }) => getDayDate(sentAtTimestamp));
  return [...days].flatMap(([day, ofDay]) => [
    { day },
    ...ofDay.sort((one, other) => isUnread(other) - isUnread(one)),
  ]);
}
