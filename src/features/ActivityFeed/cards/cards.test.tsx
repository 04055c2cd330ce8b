/*
 * Tests hearts, polls, long texts and document names on a screen with a played server, whose
 * faults and recorded calls the tests control. For the first two tests openPost creates a post
 * under another account, and Pieces fetches it and draws three cards from the store. They share
 * postId, which must be set before Pieces is drawn.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useSelected } from '@/components/hooks/useSelected';
import { postFetch } from '../actions';
import { selectPost } from '../selectors';
import { FilesList } from './FilesList';
import { LikeButton } from './LikeButton';
import { PollView } from './PollView';
import { TextContent } from './TextContent';

// The rest of the build settings stays real. Jest lifts this call above the imports, so the
// modules under test already see the replaced value.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const FEEDS = '/v1/activity-feeds/feeds';
const onOpen = jest.fn();
/**
 * Written while the screen is prepared and read by Pieces, which gets no props.
 */
let postId: string;

function Pieces() {
  const dispatch = useDispatch();
  const post = useSelected(selectPost, postId);
  useCallOnce(() => dispatch(postFetch.request(undefined, { postId })));
  // Nothing is drawn until the fetched post is in the store, so the tests wait for their first
  // element.
  if (!post) return null;
  return (
    <View>
      <TextContent post={post} onPress={onOpen} />
      <PollView post={post} />
      <LikeButton post={post} onLongPress={() => {}} />
    </View>
  );
}

/** A colleague has written to Mia's restaurant. */
const openPost = () =>
  openScreen(Pieces, {
    async prepare(world) {
      const { idToken } = await world.signIn('ben.okafor');
      // The groups are asked for with the author's token, as the post is sent with it too.
      const groups = await world.ask('GET', '/v1/activity-feeds/groups', undefined, idToken);
      const answers = ['Soup', 'Salad'].map((text) => ({ text }));
      // The text has 9 times 7 characters and 23 more, 86 in all, so that its ending is cut off.
      // The poll ends in 26 hours and 30 seconds: the spare half minute lets the screen open while
      // it still reads 26:00.
      const { body } = await world.ask(
        'POST',
        FEEDS,
        {
          type: 'Post',
          content: `${'Lunch? '.repeat(9)}Tell us by noon, please`,
          language: 'en',
          groups: groups.body,
          medias: [],
          attachments: [],
          poll: {
            endedAt: new Date(Date.now() + 26 * 3_600_000 + 30_000).toISOString(),
            survey: { questions: [{ text: 'What?', answers }] },
          },
        },
        idToken,
      );
      postId = String(body.id);
    },
  });

const heart = (label: RegExp) => screen.findByLabelText(label);

it('sends a heart once, when its reader has made up their mind, and takes it back if it fails', async () => {
  const { world, getState } = await openPost();
  const sent = async () => (await world.calls()).filter(({ path }) => path.includes('/reactions'));
  // The heart is looked up anew for each press, because its label changes with the count. An empty
  // feedLikes means that no like is waiting to be sent or answered.
  const press = async (times: number) => {
    for (let count = 0; count < times; count++) await fireEvent.press(await heart(/^Like/));
    await waitFor(() => expect(getState().feedLikes).toEqual({}));
  };
  await heart(/0 do/);
  // Two presses cancel each other out, so nothing is sent. Three leave the post liked, which takes
  // a single POST.
  await press(2);
  expect(await sent()).toEqual([]);

  await press(3);
  await heart(/1 do/);
  expect(await sent()).toMatchObject([{ method: 'POST' }]);

  // One DELETE fails, so the heart goes back to 1. The next press sends a second DELETE, which
  // succeeds and leaves 0.
  await world.disturb({ method: 'DELETE', path: '**', status: 500 });
  await press(1);
  await heart(/1 do/);
  await press(1);
  await heart(/0 do/);
  expect((await sent()).map(({ method }) => method)).toEqual(['POST', 'DELETE', 'DELETE']);
});

it('shows how a poll stands to who has voted, and opens a long text before the post', async () => {
  const { world, shows } = await openPost();
  await shows(/^Poll ends in 26:00:/);
  expect(screen.queryByText(/votes/)).toBeNull();
  await world.disturb({ method: 'POST', path: '**/vote', status: 500 });
  await fireEvent.press(screen.getByText('Soup'));
  // The vote shows before the server has answered, and goes away again with the error.
  await shows('100%');
  // It didn't arrive: there is a choice again.
  await waitFor(() => expect(screen.queryByText('100%')).toBeNull());
  // Both answers are found first and then pressed together. One vote may count: after the failed
  // call there is a single one with 204.
  const answers = [screen.getByText('Salad'), screen.getByText('Soup')];
  await atOnce(...answers.map((answer) => () => fireEvent.press(answer)));
  await shows('1 votes');
  await waitFor(async () =>
    expect((await world.calls('POST', '**/vote')).map(({ status }) => status)).toEqual([500, 204]),
  );

  expect(screen.queryByText(/by noon, please/)).toBeNull();
  // The first press only unfolds the text, the second goes to onOpen. That it was called once
  // shows that unfolding didn't call it too.
  await fireEvent.press(screen.getByText(/see more/));
  await fireEvent.press(await shows(/by noon, please/));
  expect(onOpen).toHaveBeenCalledTimes(1);
});

it('shows the true ending of a document’s name, also where a sign turns it round', async () => {
  // The sign U+202E makes what follows run from right to left, so this name would look like
  // "planexe.pdf". The test expects the sign gone and the real ending visible, for screen readers
  // as well.
  const files = [{ id: 1, url: 'https://velmora.test/1', fileName: 'plan\u202efdp.exe' }];
  await openScreen(() => <FilesList files={files} />);
  expect(await screen.findByRole('button')).toHaveAccessibleName('planfdp.exe');
  expect(screen.getByText('planfdp.exe')).toBeOnTheScreen();
});
