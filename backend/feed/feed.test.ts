/*
 * Drives the back end in process through the requests of signed-in people, with the clock starting
 * at a fixed moment. The first test publishes a post with a poll for one restaurant and follows it
 * through lists, votes, hearts, comments and deletions; its steps build on one another, so their
 * order matters. The second reads the feeds of four people and checks that two ways of paging
 * agree. Both tests share one back end and one world client.
 */
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { DAY } from '../time.ts';

const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));
afterAll(() => backend.close());

const FEEDS = '/v1/activity-feeds/feeds';
type Ask = (
  method: 'GET' | 'POST' | 'DELETE',
  path: string,
  body?: unknown,
) => ReturnType<typeof world.ask>;

/**
 * Signs the person in once and binds the token to the returned function, so that a test can speak
 * as several people by turns.
 */
async function as(userName: string): Promise<Ask> {
  const { idToken } = await world.signIn(userName);
  return (method, path, body) => world.ask(method, path, body, idToken);
}
const list = async (ask: Ask, query = '') =>
  (await ask('GET', `/v2/activity-feeds/feeds?offset=0&pageSize=20${query}`)).body;

/**
 * Coordinates count UTF-16 units, as slice does: the hand and its skin tone take two each and the
 * space one, so the name stands from 5 to 13.
 */
const post = {
  type: 'Post',
  language: null,
  medias: [],
  attachments: [],
  content: '👋🏽 Ana Diaz, which one?',
  mentions: [{ name: 'Ana Diaz', velmoraId: 'V40006', coords: [5, 13] }],
};

it('shows a post to those it is for, with what they do with it', async () => {
  const [mia, ben, luis] = [
    await as('mia.hartley'),
    await as('ben.okafor'),
    await as('luis.ferreira'),
  ];
  const groups = (await mia('GET', '/v1/activity-feeds/groups?storeId=1101')).body;
  const restaurant = groups.find(({ level }: { level: string }) => level === 'STORE');
  // The blank answer is dropped before ids are given, so two are left and "That" has index 1.
  const poll = {
    endedAt: new Date(Date.UTC(2026, 2, 6, 9, 30)).toISOString(),
    survey: {
      questions: [{ text: '', answers: [{ text: 'This' }, { text: '' }, { text: 'That' }] }],
    },
  };
  // One unit too early: from 4 to 12 stands " Ana Dia", which isn't the name.
  const misplaced = [{ ...post.mentions[0], coords: [4, 12] }];
  const refused = await mia('POST', FEEDS, { ...post, groups: [restaurant], mentions: misplaced });
  expect(refused.status).toBe(422);
  const { body: created } = await mia('POST', FEEDS, { ...post, groups: [restaurant], poll });
  expect(created.content).toBe('👋🏽 <mention id="V40006" title="Ana Diaz"/>, which one?');

  expect((await list(ben)).items[0].id).toBe(created.id);
  expect((await list(ben, '&storeId=1102')).items[0].id).not.toBe(created.id);
  expect((await list(luis)).items[0].id).not.toBe(created.id);
  expect((await list(mia, '&myFeeds=true')).items[0].id).toBe(created.id);

  const path = `${FEEDS}/${created.id}`;
  const [{ feedInfo }] = created.feedMetadata;
  const { id, answers } = feedInfo.questions.QTN1;
  expect(answers).toHaveLength(2);
  const vote = (index: number) =>
    ben('POST', `${path}/polls/vote`, {
      campaignId: feedInfo.campaignId,
      questions: [{ id, answers: [{ id: answers[index].id }] }],
    });
  // The votes are awaited from left to right: a first one, the same again, then another answer,
  // which is refused.
  expect([await vote(1), await vote(1), await vote(0)].map(({ status }) => status)).toEqual([
    204, 204, 409,
  ]);
  const { body: heart } = await ben('POST', `${path}/reactions`, { type: 'HEART' });
  expect((await ben('POST', `${path}/reactions`, { type: 'HEART' })).body).toEqual(heart);
  const { body: comment } = await ben('POST', `${path}/comments/`, { content: 'That!' });
  expect((await luis('DELETE', `${path}/comments/${comment.id}/`)).status).toBe(403);

  // A new post starts from zero, so these counts hold just what happened here; the repeated heart
  // and the repeated vote count once.
  const [seen] = (await list(ben)).items;
  expect(seen).toMatchObject({ reactionsCount: 1, commentsCount: 1, userReaction: heart });
  expect(seen.feedMetadata).toMatchObject([
    {
      feedInfo: {
        result: { questions: [{ answers: [{ selectionsCount: 0 }, { selectionsCount: 1 }] }] },
      },
    },
    { type: 'POLL_SELECTION', feedInfo: { questions: [{ answers: [{ id: answers[1].id }] }] } },
  ]);

  // Mia didn't write this comment, but it stands under her post.
  expect((await mia('DELETE', `${path}/comments/${comment.id}/`)).status).toBe(204);
  expect((await ben('DELETE', `${path}/reactions/${heart.id}/`)).status).toBe(204);
  expect((await list(ben)).items[0]).toMatchObject({ reactionsCount: 0, commentsCount: 0 });
  // This is the very moment at which the poll ends, and that already counts as over. Grace hasn't
  // voted, so her 409 can't come from an earlier vote.
  await world.moveClock(2 * DAY);
  const late = (await as('grace.lindqvist'))('POST', `${path}/polls/vote`, {
    campaignId: feedInfo.campaignId,
    questions: [{ id, answers: [{ id: answers[0].id }] }],
  });
  expect((await late).status).toBe(409);
});

it('has a long list of everything for everybody, and pages of it that fit together', async () => {
  for (const userName of ['mia.hartley', 'luis.ferreira', 'rosa.delgado', 'tom.reyes']) {
    const ask = await as(userName);
    const { items, totalElements } = await list(ask);
    expect(totalElements).toBeGreaterThan(2000);
    const has = (field: string) =>
      items.some((one: Record<string, unknown[]>) => one[field]?.length);
    expect(['medias', 'attachments', 'tips', 'taggedUsers', 'feedMetadata'].map(has)).toEqual(
      Array.from({ length: 5 }, () => true),
    );
    // The last post of the first page must also be the one found alone at offset 19.
    const next = (await list(ask, '')).items[19];
    const { body } = await ask('GET', '/v2/activity-feeds/feeds?offset=19&pageSize=1');
    expect(body.items).toEqual([next]);
  }
});
