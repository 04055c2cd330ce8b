import { expect, openTab, signIn, test, visible } from './app';

test('a comment is sent once, counts in the list, and can be deleted', async ({ page, world }) => {
  const { idToken } = await world.signIn('ben.okafor');
  const [group] = (await world.ask('GET', '/v1/activity-feeds/groups', undefined, idToken)).body;
  const post = {
    type: 'Post',
    content: 'Who can bring a ladder?',
    groups: [group],
    language: null,
    medias: [],
    attachments: [],
  };
  const { id } = (await world.ask('POST', '/v1/activity-feeds/feeds', post, idToken)).body;

  const text = (words: string) => page.getByText(words, { exact: true }).filter({ visible: true });
  const addComment = page.getByRole('button', { name: 'Add comment' }).filter({ visible: true });
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await openTab(page, 'FEED');
  await text(post.content).click();
  await expect(text('No comments yet!')).toBeVisible();

  // A sheet that slips away takes nothing along.
  await addComment.click();
  await expect(page.getByRole('textbox', { name: 'Add a comment' })).toBeFocused();
  await page.keyboard.type('Hello');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Add comment: Hello' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(text('No comments yet!')).toHaveCount(0);
  await expect(text('Hello')).toBeVisible();
  await expect(addComment).toBeVisible();
  const sent = await world.calls('POST', `v1/activity-feeds/feeds/${id}/comments`);
  expect(sent.map(({ body }) => body)).toEqual([{ content: 'Hello', mentions: [] }]);

  await page.getByRole('button', { name: 'Back, Ben Okafor' }).click();
  const comments = page.getByRole('button', { name: /^\d+ comments$/ }).filter({ visible: true });
  await expect(comments.first()).toHaveAccessibleName('1 comments');

  await comments.first().click();
  await visible(page, 'CommentItem_ActionButton').click();
  await page.getByRole('button', { name: 'Delete' }).click();
  const question = page.getByRole('dialog', { name: 'Do you want to delete this comment?' });
  await question.getByRole('button', { name: 'Delete' }).click();
  await expect(text('No comments yet!')).toBeVisible();
});

test('a busy device loses no letter of a comment', async ({ page, context }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await openTab(page, 'FEED');
  const comments = page.getByRole('button', { name: /^\d+ comments$/ }).filter({ visible: true });
  await comments.first().click();
  await page.getByRole('button', { name: 'Add comment' }).filter({ visible: true }).click();
  const field = page.getByRole('textbox', { name: 'Add a comment' });
  await expect(field).toBeFocused();

  const device = await context.newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: 12 });
  const words = 'Fridge 3 is back, and everybody is happy: thanks to Ana and Ben for the ladder!';
  // Whoever types doesn't wait for what is drawn.
  await Promise.all(
    [...words].map((text) => device.send('Input.dispatchKeyEvent', { type: 'char', text })),
  );
  await device.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await expect(field).toHaveValue(words);
});
