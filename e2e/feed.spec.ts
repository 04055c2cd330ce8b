import { expect, signIn, test, visible } from './app';

const MIA = 'V0000201';

test('a post that its author deletes leaves all lists, and is asked about first', async ({
  page,
  world,
}) => {
  const { posts } = await world.held('feed');
  const own = Object.values(posts).filter(({ createdBy }) => createdBy === MIA);
  const { id } = own.reduce((one, other) => (one.createdAt > other.createdAt ? one : other));
  await world.change('feed', { posts: { [id]: { content: 'Who has my keys?' } } });
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await visible(page, 'FEED').click();
  const post = page.getByText('Who has my keys?').filter({ visible: true });
  await expect(post).toBeVisible();
  // Whoever has had most of a post in sight for a while has seen it.
  await expect
    .poll(() => world.calls('POST', `v1/activity-feeds/feeds/${id}/views`))
    .toHaveLength(1);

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
    { path: `/v1/activity-feeds/feeds/${id}` },
  ]);
  await page.getByRole('tab', { name: 'My Posts' }).click();
  await expect(visible(page, 'PostContent_PostViewersButton')).toBeVisible();
  await expect(post).toHaveCount(0);
});
