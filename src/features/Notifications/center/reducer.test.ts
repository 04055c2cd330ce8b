/*
 * Checks how pages join into one list, by running the reducer over answers without a store. In
 * `read` each letter is the id of a notification, the newest first, and the result is the ids in
 * order with the key for the next page.
 */
import { notificationsFetch } from '../actions';
import { notificationCenterInitialState, notificationCenterReducer } from './reducer';

const { request, success } = notificationsFetch.OTHER;

/** What is listed after these pages, each of which was asked for with a key, or was the latest one. */
function read(...pages: { of?: number; ids: string; lastKey?: number }[]) {
  const { lists } = pages.reduce((state, { of, ids, lastKey }) => {
    const records = [...ids].map((notificationId) => ({
      notificationId,
      sentAtTimestamp: '2026-03-04T09:00:00',
      status: 'SEEN' as const,
    }));
    // The key that was asked with travels in `meta`; by it the reducer tells the latest page from
    // a later one.
    const { meta } = request(undefined, { lastKey: of });
    return notificationCenterReducer(state, success({ page: { records, lastKey } }, meta));
  }, notificationCenterInitialState);
  const { items = [], lastKey } = lists.OTHER ?? {};
  return [items.map(({ notificationId }) => notificationId).join(''), lastKey];
}

/**
 * Together they give 'dcba98', with 2 as the key for what is older.
 */
const known = [
  { ids: 'dcb', lastKey: 1 },
  { of: 1, ids: 'a98', lastKey: 2 },
];

// 'fed' ends in 'd', which is known, so 'cba98' stays behind it and the key remains 2. 'hgf' ends
// in 'f', which isn't, so there may be a gap. The last page was asked for with 1, but the list is
// at 2 by now.
it.each([
  ['keeps the older ones when news comes', { ids: 'fed', lastKey: 3 }, ['fedcba98', 2]],
  ['begins anew when more has come than the page holds', { ids: 'hgf', lastKey: 3 }, ['hgf', 3]],
  ['is what the back end has when that is one page', { ids: 'dc' }, ['dc', undefined]],
  ['takes no page of a list that is gone', { of: 1, ids: '76', lastKey: 3 }, ['dcba98', 2]],
])('%s', (_, page, expected) => {
  expect(read(...known, page)).toEqual(expected);
});

it('stays the very same without news: none of its rows is drawn again', () => {
  const { meta } = request(undefined, { lastKey: undefined });
  const item = {
    notificationId: 'a',
    sentAtTimestamp: '2026-03-04T09:00:00',
    status: 'SEEN' as const,
  };
  // Each answer has new objects with equal content, so `toBe` holds only if the reducer compares
  // by value and keeps its state.
  const answer = () => success({ page: { records: [{ ...item }], lastKey: 1 } }, meta);
  const known = notificationCenterReducer(notificationCenterInitialState, answer());
  expect(notificationCenterReducer(known, answer())).toBe(known);
});
