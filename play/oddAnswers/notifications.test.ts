import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const mia = { user: 'mia.hartley' };
const openCenter = press(/^Notifications/);

/** How many the back end holds as unread. */
async function readUnread(world: WorldClient) {
  const { lists } = await world.held('notifications');
  return Object.values(lists).map((list) => list.filter(({ status }) => status === 'SENT').length);
}

playScreens([
  {
    name: 'notifications',
    ...mia,
    act: openCenter,
    // A list that is said to be at its end is there whole.
    believed: /lastKey null/,
    brief: [
      'POST /v2/notification-histories: a page',
      'POST /v2/user-notification-histories: records.* null',
    ],
  },
  {
    name: 'all notifications read',
    ...mia,
    record: readUnread,
    before: [openCenter],
    act: press('Mark all as read'),
    again: [press('Mark all as read')],
    brief: ['PUT /v1/notifications/histories: a page'],
  },
]);
