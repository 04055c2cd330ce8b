/*
 * Plays the writing of a recognition while the back end gives odd answers: choosing the author,
 * the viewers and the recipients, then publishing. The lists of steps build on each other, so a
 * change to an early one moves all the later scenes. Only publishing changes the back end, so only
 * that scene reads the posts back.
 */
import '@shopify/flash-list/jestSetup';
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, type TStep, typeIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/** What the back end holds of every post. */
async function readPosts(world: WorldClient) {
  const { posts } = await world.held('feed');
  // The number of tagged users shows whether the recipient was kept along with the text.
  return Object.values(posts).map(({ content, taggedUsers }) => [content, taggedUsers.length]);
}

const mia = { user: 'mia.hartley' };
const openComposer = [press('My Feed'), press('Create Tools'), press('Recognition')];
const writeAsMia = [...openComposer, press('Post as'), press('Mia Hartley'), press('Done')];
const toBrand = [
  ...writeAsMia,
  press('Viewers'),
  press('Hierarchy Level'),
  press('Brand'),
  press('DV'),
  press('Done'),
];
const toAnn = [
  ...toBrand,
  press('Recipients'),
  typeIn('Search by individual name', 'ann'),
  press('Ann Lee'),
  press('Done'),
];
/** The feed tells how long ago things were: its groups stay as they are. */
const publish: TStep = async (phone) => {
  // If publishing fails and the feed doesn't open, “My Posts” isn't shown and the step ends where
  // it is, so the same step can serve as the new try.
  await phone.press('Publish');
  await phone.pass(2000);
  if (phone.isShown('My Posts')) await phone.press('Groups');
};
const note = typeIn('Note to Recipients', 'For Friday');

playScreens([
  {
    name: 'authors',
    ...mia,
    before: openComposer,
    act: press('Post as'),
    brief: ['GET /v1/activity-feeds/custom-groups: totalElements null'],
  },
  { name: 'viewers', ...mia, before: writeAsMia, act: press('Viewers') },
  {
    name: 'publishing a recognition',
    ...mia,
    record: readPosts,
    before: [...toAnn, note],
    act: publish,
    again: [publish],
    // Who is in no group writes to none.
    believed: /groups: \[\]/,
    brief: ['POST /v1/activity-feeds/feeds: a page'],
  },
]);
