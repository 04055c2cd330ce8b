import type { Page } from '@playwright/test';
import { expect, signIn, test, visible } from './app';

async function openChat(page: Page) {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'FEED');
  await expect(page.getByText('Personal Assistant')).toBeVisible();
  await page.getByRole('button', { name: 'Chat with DUD' }).click();
}

async function write(page: Page, prompt: string) {
  await page.getByPlaceholder('Type a message...').fill(prompt);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
}

test('a new chat is called by its first prompt, until it gets another name', async ({
  page,
  world,
}) => {
  await openChat(page);
  await expect(page.getByText('To use a My AI Coach')).toBeVisible();
  await expect(visible(page, 'TypingDots')).toBeVisible();
  await expect(page.getByText('Hello! How can I help you today?')).toBeVisible();
  await write(page, 'How do I greet guests?');
  await expect(visible(page, 'TypingDots')).toBeVisible();
  await expect(page.getByText('Tell me a little more')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Back, How do I greet guests?' })).toBeVisible();

  await page.getByRole('button', { name: 'My AI Coach Menu' }).click();
  await page.getByRole('button', { name: /: How do I greet guests\?$/ }).click();
  await page.getByRole('button', { name: 'Rename' }).click();
  await page.getByRole('textbox', { name: 'Edit name of the chat' }).fill('Greetings');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Rename successfully')).toBeVisible();
  await page.getByRole('button', { name: 'Greetings', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Back, Greetings' })).toBeVisible();

  const { conversations } = await world.held('chats');
  const names = conversations['mia.hartley']?.map(({ conversationName }) => conversationName);
  expect(names?.filter((name) => name === 'Greetings')).toHaveLength(1);
  expect(names).not.toContain('How do I greet guests?');
});

test('an answer can hold no script, and tells nobody that it is read', async ({ page }) => {
  const elsewhere: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('tracker.example')) elsewhere.push(request.url());
  });
  await openChat(page);
  await write(page, 'Show me a web page');
  await expect(page.getByText('<script>')).toBeVisible();
  await expect(page.getByText('A picture')).toBeVisible();
  await page.getByText('Press here').click();
  // As wide as the whole answer, which has a very long word.
  await expect(page.getByText('That is all.')).toBeInViewport({ ratio: 1 });
  expect(await page.title()).not.toContain('taken');
  expect(elsewhere).toEqual([]);
});
