import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, pull, restart, typeIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const TEXT = 'Who has my keys?';

/** The latest posts show every kind. All that are listed count as seen here, and each is reported. */
async function keepLatest(world: WorldClient) {
  const { posts } = await world.held('feed');
  const [latest, ...others] = Object.values(posts).sort((one, other) => other.id - one.id);
  if (!latest) return;
  await world.change('feed', {
    posts: {
      ...Object.fromEntries(others.slice(7).map(({ id }) => [id, null])),
      [latest.id]: { content: TEXT },
    },
  });
}

/** What people have written, and how many like it. */
async function readPosts(world: WorldClient) {
  const { posts } = await world.held('feed');
  return Object.values(posts).map(({ content, photos, comments, reactions }) => [
    content,
    photos.length,
    comments?.map((comment) => comment.content),
    reactions?.length,
  ]);
}

const mia = { user: 'mia.hartley', prepare: keepLatest };
const saved = { ...mia, record: readPosts };
const open = press('My Feed');
const openPost = press(TEXT);
const publish = press('Publish');

playScreens([
  {
    name: 'feed',
    ...mia,
    // A home begins with it.
    asks: /activity-feeds|Whitelisted/,
    act: restart,
    brief: ['GET /v2/activity-feeds/feeds: items.* null'],
  },
  {
    name: 'own posts',
    ...mia,
    before: [open],
    act: press('My Posts'),
    again: [open, press('My Posts'), pull],
  },
  {
    name: 'groups of the feed',
    ...mia,
    before: [open],
    act: press('Groups'),
    again: [open, press('Groups'), pull],
    // Somebody can be in no group.
    believed: /groups: \[\]$/,
  },
  {
    name: 'a group’s posts',
    ...mia,
    before: [open, press('Groups'), press('Restaurant')],
    act: press('Harbour Street'),
  },
  { name: 'one post', ...mia, before: [open], act: openPost, again: [open, pull, openPost] },
  {
    name: 'commenting',
    ...saved,
    before: [open, openPost, press('Add comment'), typeIn('Add a comment', 'In the office')],
    act: press('Save'),
    again: [press(/^Add comment/), press('Save')],
    // Whose it is, the next look at the comments tells.
    believed: /createdBy/,
    brief: ['POST /v1/activity-feeds/feeds/#/comments/: a page'],
  },
  {
    name: 'deleting a comment',
    ...saved,
    before: [open, openPost, press(/^Comment Management/), press('Delete')],
    act: press('Delete'),
    again: [press(/^Comment Management/), press('Delete'), press('Delete')],
    // It isn't there any more, whoever has deleted it.
    believed: /status 404/,
  },
  {
    name: 'publishing',
    ...saved,
    before: [
      open,
      press('Create Tools'),
      press('Post'),
      press(/^Post as/),
      press('Mia Hartley'),
      press('Done'),
      press(/^Viewers/),
      press('Hierarchy Level'),
      press('Brand'),
      press('DV'),
      press('Done'),
      typeIn('Write your update here', 'Fridge 3 is back'),
    ],
    act: publish,
    again: [publish],
    // What is published two minutes later says so.
    believed: /no answer/,
    brief: ['POST /v1/activity-feeds/feeds: a lost answer'],
  },
]);
