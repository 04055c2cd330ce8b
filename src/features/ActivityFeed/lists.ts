import { withPage } from '@/utils/lists';
import type { TFeedList, TPostIds } from './stateTypes';
import type { TFeedPage } from './types';

/** Under which a list is kept. */
export const keyOfList = (list: TFeedList) =>
  list.tab === 'GROUPS' ? `${list.type}/${list.groupId}` : list.tab;

/**
 * The list with a page of post ids. A first page that leads over to what is known keeps the rest of it,
 * so that nobody who is deep in the list is thrown to its top.
 */
export function withPostsPage(
  known: TPostIds | undefined,
  page: TFeedPage<string>,
  offset: number,
): TPostIds {
  const alone = withPage(known, page, offset, (id) => id);
  if (!known) return alone;
  if (offset > 0) {
    // Some are gone: what stood behind them has moved up, past the beginning of this page.
    const hasGap = known.hasGap || page.totalElements < known.totalElements;
    return { ...alone, hasGap };
  }
  const end = known.items.indexOf(page.items.at(-1) ?? '');
  const added = page.items.filter((id) => !known.items.includes(id)).length;
  // Another total means that posts are gone, and nobody knows which.
  if (known.hasGap || end < 0 || page.totalElements !== known.totalElements + added) return alone;
  const rest = known.items.slice(end + 1).filter((id) => !page.items.includes(id));
  return { ...alone, items: [...page.items, ...rest], nextOffset: known.nextOffset + added };
}
