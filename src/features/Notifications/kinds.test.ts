/*
 * Checks how a notification is sorted by the fields it carries, and which ids the schema lets
 * through.
 */
import * as v from 'valibot';
import { getIsAboutRoutines, getIsStores, getNotificationDataType } from './kinds';
import { notificationData } from './types';

// Each row holds a notification, its type, whether it is about routines and whether it is the
// restaurant's. The first has both mappId and feedId: the micro app wins, as it is looked at
// first. An unknown name still gets the type ROUTINE_NOTIFICATION, but isn't about routines.
it.each([
  [{ mappId: 'm1', feedId: '1' }, 'MICRO_APP_NOTIFICATION', false, false],
  [{ body: { notificationTarget: { mappId: 'm1' } } }, 'MICRO_APP_NOTIFICATION', false, false],
  [{ feedId: '1', storeId: '5' }, 'ACTIVITY_FEED_NOTIFICATION', false, true],
  [{ body: { customGroupId: '7' } }, 'ACTIVITY_FEED_NOTIFICATION', false, false],
  [
    { notificationName: 'CUSTOM_GROUP_MEMBER_INVITATION' },
    'ACTIVITY_FEED_NOTIFICATION',
    false,
    false,
  ],
  [{ checklistName: 'Oil', storeId: '5' }, 'SUCCESS_ROUTINE_NOTIFICATION', true, true],
  [{ notificationName: 'missedChecklist' }, 'ROUTINE_NOTIFICATION', true, true],
  [{ notificationName: 'BRAND_NEW_KIND' }, 'ROUTINE_NOTIFICATION', false, false],
  [{}, 'ROUTINE_NOTIFICATION', false, false],
])('%j is a %s', (notification, type, isAboutRoutines, isStores) => {
  expect(getNotificationDataType(notification)).toBe(type);
  expect(getIsAboutRoutines(notification)).toBe(isAboutRoutines);
  expect(getIsStores(notification)).toBe(isStores);
});

it('takes no id that would lead elsewhere in a path', () => {
  // Only feedId is given, so a refusal can come from nothing else.
  const isGood = (feedId: unknown) => v.is(notificationData, { feedId });
  expect(['12', 12, 'a-b:c', '', null, undefined].filter(isGood)).toHaveLength(6);
  // Slashes, dots alone, spaces and values that are neither string nor number are refused.
  expect(['a/b', '../logout', '..', '.', 'a\\b', 'a b', {}, true].filter(isGood)).toEqual([]);
});
