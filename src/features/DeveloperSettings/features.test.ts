/*
 * Checks the titles of toggle names with and without the prefix.
 */
import { titleOf } from './features';

it.each([
  ['dev_AppForceUpdate', 'App force update'],
  ['OptionalUpdateNotifyModal', 'Optional update notify modal'],
])('%s reads "%s"', (name, title) => {
  expect(titleOf(name)).toBe(title);
});
