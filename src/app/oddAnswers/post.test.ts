import '@shopify/flash-list/jestSetup';
import { fireEvent, screen } from '@testing-library/react-native';
import type { WorldClient } from '../../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, type TStep, typeIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const MIA = 'V0000201';
const readPosts = async (world: WorldClient) => Object.values((await world.held('feed')).posts);

/** The latest post is Mia's own, where she can delete all comments. Nothing on it changes by itself. */
async function writePost(world: WorldClient) {
  const { id } = (await readPosts(world)).at(-1) ?? {};
  const post = { createdBy: MIA, poll: null, views: [MIA], before: { comments: 3 } };
  if (id) await world.change('feed', { posts: { [id]: post } });
}

const mia = { user: 'mia.hartley', prepare: writePost };
/** What shows in the list counts as seen a few seconds later. */
const openFeed: TStep = async (phone) => {
  await phone.press('My Feed');
  await phone.pass(5000);
};
const openPost: TStep = async (phone) => {
  const [first] = screen.getAllByRole('button', { name: /comments$/ });
  if (first) await fireEvent.press(first);
  await phone.pass(1000);
};
const save = press('Save');

const readComments = async (world: WorldClient) =>
  (await readPosts(world)).at(-1)?.comments?.map(({ content }) => content);

playScreens([
  {
    name: 'a post',
    ...mia,
    before: [openFeed],
    act: openPost,
    brief: ['GET /v2/activity-feeds/feeds/#/comments: items.* null'],
  },
  {
    name: 'commenting',
    ...mia,
    record: readComments,
    before: [openFeed, openPost, press('Add comment'), typeIn('Add a comment', 'Well done')],
    act: save,
    again: [press(/^Add comment/), save],
    // A comment needn't have an author.
    believed: /createdBy/,
    brief: ['POST /v1/activity-feeds/feeds/#/comments/: a page'],
  },
  {
    name: 'deleting a comment',
    ...mia,
    record: readComments,
    before: [openFeed, openPost, press(/^Comment Management/)],
    act: async (phone) => {
      await phone.press('Delete');
      await phone.press('Delete');
    },
    // It isn't there any more, whoever has deleted it.
    believed: /status 404/,
  },
]);
