/*
 * Checks how lists from several sources become one list of rows with a heading for each day, and
 * how a title is split around a name. `listRows` mixes both kinds of rows, told apart by `day`;
 * `findShortest` gives the list that keeps the others waiting.
 */
import type { TNotificationHistoryItem } from '../types';
import { findShortest, listRows } from './rows';
import { splitTitle } from './titles';

/**
 * `time` is the day and the hour within one month, as in '04T09:00'.
 */
const item = (id: string, time: string, status: 'SENT' | 'SEEN' = 'SEEN') =>
  ({ notificationId: id, sentAtTimestamp: `2026-03-${time}:00`, status }) as const;

it('puts several lists together by day, the unread first, as far back as all of them go', () => {
  const store = [item('s1', '04T09:00'), item('s2', '03T18:00'), item('s3', '02T09:00')];
  const feed = [item('f1', '04T12:00'), item('f2', '04T07:00', 'SENT')];
  const other = [item('o1', '03T20:00', 'SENT'), item('o2', '01T10:00')];
  const read = (rows: ReturnType<typeof listRows>) =>
    rows.map((row) => ('day' in row ? row.day : row.notificationId));

  // No list has a `lastKey`, so all are complete and nothing is held back. On the 4th, 'f2' from
  // 07:00 stands before 'f1' from 12:00, because it is unread.
  const whole = [{ items: store }, { items: feed }, { items: other }];
  expect(read(listRows(whole))).toEqual([
    ...['2026-03-04', 'f2', 'f1', 's1'],
    ...['2026-03-03', 'o1', 's2'],
    ...['2026-03-02', 's3'],
    ...['2026-03-01', 'o2'],
  ]);
  expect(findShortest(whole)).toBeUndefined();

  // More of the restaurant's and of the feed's is to come: what is older than those waits.
  const parts = [{ items: store, lastKey: 1 }, { items: feed, lastKey: 2 }, { items: other }];
  // The restaurant's list is known back to the 2nd, the feed's only to 07:00 on the 4th. The later
  // of the two is the limit, so 's2', 's3', 'o1' and 'o2' wait. The third list is complete and
  // sets none.
  expect(read(listRows(parts))).toEqual(['2026-03-04', 'f2', 'f1', 's1']);
  expect(findShortest(parts)).toBe(parts[1]);
});

// The placeholder in the title decides whose name is taken: the mention has both 'Ana' and 'Bo' in
// its body, and names 'Ana'. A title that begins with the placeholder has no `before`; one without
// any is all in `after`.
it.each<[string, Partial<TNotificationHistoryItem>, (string | undefined)[]]>([
  [
    'a mention',
    {
      title: '{{mentioner}} mentioned you',
      notificationName: 'USER_MENTION',
      body: { feedId: '1', mentioner: 'Ana', name: 'Bo' },
    },
    [undefined, 'Ana', ' mentioned you'],
  ],
  [
    'a recognition',
    {
      title: 'Well done, {{name}}! Thanks',
      notificationName: 'USER_RECOGNIZED',
      body: { feedId: '1', name: 'Bo' },
    },
    ['Well done, ', 'Bo', '! Thanks'],
  ],
  [
    'anything else of the feed',
    { title: '{{name}} wrote', feedId: '1', body: { name: 'Bo' } },
    [undefined, 'Bo', ' wrote'],
  ],
  [
    'a routine',
    { title: 'Routine missed', body: { name: 'Bo' } },
    [undefined, undefined, 'Routine missed'],
  ],
])('names whom %s is about', (_, notification, [before, name, after]) => {
  const pieces = splitTitle({ ...item('1', '04T09:00'), ...notification });
  expect(pieces).toEqual({ before, name, after });
});
