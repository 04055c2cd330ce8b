import { expect, signIn, test, visible } from './app';

test('a post that its author deletes leaves all lists, and is asked about first', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await visible(page, 'FEED').click();

  // Whoever has had most of a post in sight for a while has seen it.
  const views = () => world.calls('POST', 'v1/activity-feeds/feeds/*/views');
  await expect.poll(async () => (await views()).length).toBeGreaterThan(0);
  const [seen] = await views();
  const postId = seen?.path.split('/').at(-2) ?? '';
  const { posts } = await world.held('feed');
  const { content } = posts[Number(postId)] ?? {};
  if (!content) throw new Error(`No text in post ${postId}`);

  const post = page.getByText(content, { exact: true }).filter({ visible: true });
  await page.getByRole('tab', { name: 'My Posts' }).click();
  await expect(post).toBeVisible();

  const manage = async () => {
    await visible(page, 'PostActionButton_Pressable').click();
    await page.getByRole('button', { name: 'Delete' }).click();
    await expect(page.getByText('Do you want to delete this post?')).toBeVisible();
  };
  await manage();
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expect(post).toBeVisible();
  await manage();
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(post).toHaveCount(0);
  expect(await world.calls('DELETE', '**')).toMatchObject([
    { path: `/v1/activity-feeds/feeds/${postId}` },
  ]);
  await page.getByRole('tab', { name: 'All Feeds' }).click();
  await expect(visible(page, 'PostContent_PostViewersButton')).toBeVisible();
  await expect(post).toHaveCount(0);
});
