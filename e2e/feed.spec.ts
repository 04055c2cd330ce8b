/*
 * Checks the feed as authors and readers see it: deleting a post, liking, voting, translating, and
 * finding out who can see a post. Where a test needs a particular post, it reads the posts from
 * world.held, picks one by its data and changes it before the page loads. Requests are then
 * counted, because repeated presses and a refused question must not leave traces on the back end.
 */
import { expect, openTab, pressUntil, signIn, test, visible } from './app';

/**
 * Mia Hartley's number as the posts carry it in createdBy; on screen the tests sign in by name.
 */
const MIA = 'V0000201';

test('a post that its author deletes leaves all lists, and is asked about first', async ({
  page,
  world,
}) => {
  const { posts } = await world.held('feed');
  const own = Object.values(posts).filter(({ createdBy }) => createdBy === MIA);
  // Picks the newest of her posts. reduce has no starting value, so it throws if she has none.
  const { id } = own.reduce((one, other) => (one.createdAt > other.createdAt ? one : other));
  // A text found nowhere else makes the post easy to recognise in every list.
  await world.change('feed', { posts: { [id]: { content: 'Who has my keys?' } } });
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await openTab(page, 'FEED');
  const post = page.getByText('Who has my keys?').filter({ visible: true });
  await expect(post).toBeVisible();
  // Whoever has had most of a post in sight for a while has seen it.
  await expect
    .poll(() => world.calls('POST', `v1/activity-feeds/feeds/${id}/views`))
    .toHaveLength(1);

  const question = page.getByRole('dialog', { name: 'Do you want to delete this post?' });
  // Goes as far as the question and leaves the answer to the caller, since the test answers "No"
  // first and deletes the second time.
  const manage = async () => {
    await visible(page, 'PostActionButton_Pressable').click();
    await page.getByRole('button', { name: 'Delete' }).click();
    await expect(question).toBeVisible();
  };
  await manage();
  await question.getByRole('button', { name: 'No', exact: true }).click();
  await expect(question).toBeHidden();
  await expect(post).toBeVisible();
  // Presses of a button within a second count as one.
  await page.waitForTimeout(1000);
  await manage();
  await question.getByRole('button', { name: 'Delete' }).click();
  await expect(post).toHaveCount(0);
  // Looks at DELETE requests to any path, so it also proves that the "No" before sent nothing.
  expect(await world.calls('DELETE', '**')).toMatchObject([
    { path: `/v1/activity-feeds/feeds/${id}` },
  ]);
  await page.getByRole('tab', { name: 'My Posts' }).click();
  // Waits until this list has drawn a post. Without that, the count of zero below would pass on a
  // list still loading.
  await expect(visible(page, 'PostContent_PostViewersButton')).toBeVisible();
  await expect(post).toHaveCount(0);
});

test('a reader likes a post and answers its poll once, and reads another in her language', async ({
  page,
  world,
}) => {
  const feeds = 'v1/activity-feeds/feeds';
  const text = (words: string) => page.getByText(words).filter({ visible: true }).first();
  const button = (name: string | RegExp) =>
    page.getByRole('button', { name }).filter({ visible: true }).first();
  const heart = button(/^Like this post/);
  await page.goto('/');
  await signIn(page, 'Rosa Delgado');
  await openTab(page, 'FEED');
  await expect(heart).toHaveAttribute('aria-pressed', 'false');
  // Three quick presses count as one. If each took effect, the like would be switched on, off and
  // on again, and more than one reaction could be sent.
  await heart.click({ clickCount: 3 });
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await expect.poll(() => world.calls('POST', `${feeds}/*/reactions`)).toHaveLength(1);
  // A press held for 800 ms opens the list of those who liked the post instead of taking the like
  // back, as the check after the reload confirms.
  await heart.click({ delay: 800 });
  await expect(text('People Liked This Post')).toBeVisible();
  await expect(text('Rosa Delgado')).toBeVisible();
  await page.keyboard.press('Escape');

  await expect(text('Your response is completely anonymous.')).toBeVisible();
  await button('Yes').click();
  await expect(page.getByRole('img', { name: 'Your answer' })).toBeVisible();
  await expect.poll(() => world.calls('POST', `${feeds}/*/polls/vote`)).toHaveLength(1);
  // After a fresh start the vote and the like have to come from what was saved, not from the state
  // of the screen.
  await page.reload();
  await openTab(page, 'FEED');
  await expect(page.getByRole('img', { name: 'Your answer' })).toBeVisible();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');

  // A press is lost when a picture comes above and moves the button away under it.
  await pressUntil(button('Translate post'), text('Translated from '));
  await button('See original post').click();
  await expect(text('Translated from ')).toHaveCount(0);
});

test('what a guest is, is explained over the groups that can see a post', async ({
  page,
  world,
}) => {
  // Somebody from Harbour Street writes to where she doesn't belong.
  const { posts } = await world.held('feed');
  const all = Object.values(posts);
  const own = all.find(({ createdBy }) => createdBy === MIA);
  // A shift note from a restaurant other than 1101 supplies groups that Mia isn't part of.
  const far = all.find(({ shiftNotes }) => shiftNotes && shiftNotes.storeId !== 1101);
  // Maps each post but her own to null, and her own then gets the foreign groups. The press on
  // "Who Can See This Post" takes no first(), so it needs a single such button.
  const others = all.flatMap(({ id }) => (id === own?.id ? [] : [[id, null]]));
  const groups = far?.groups;
  await world.change('feed', {
    posts: { ...Object.fromEntries(others), [own?.id ?? 0]: { groups } },
  });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'FEED');
  await page.getByRole('button', { name: /^Who Can See This Post/ }).click();
  const label = page.getByRole('dialog').getByRole('button', { name: 'Guest' });
  await label.click();
  await expect(page.getByText(/^Guest isn't in the group/)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText(/^Guest isn't in the group/)).toHaveCount(0);
  // Escape closes just the explanation; the dialog with the groups under it stays open.
  await expect(label).toBeVisible();
});
