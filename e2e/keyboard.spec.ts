import { expect, signIn, test } from './app';

test('by keyboard, a screen takes the focus, arrows lead through the answers, and the way back ends where it began', async ({
  page,
}) => {
  const { keyboard } = page;
  const back = page.getByRole('button', { name: 'Back, Routine Detail' });
  const card = page.getByRole('button', { name: /^Dining room and rest rooms/ });
  const answer = (name: string) => page.getByRole('radio', { name }).first();

  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await expect(page.getByRole('heading', { name: 'My Routines' })).toBeFocused();
  await card.focus();
  await keyboard.press('Enter');
  await expect(back).toBeFocused();

  await answer('Yes').focus();
  await keyboard.press('ArrowRight');
  await expect(answer('No')).toBeFocused();
  await expect(answer('No')).not.toBeChecked();
  await keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Add Photo' }).first()).toBeFocused();
  await keyboard.press('Shift+Tab');
  await expect(answer('N/A')).toBeFocused();
  await keyboard.press('Space');
  await expect(answer('N/A')).toBeChecked();

  await back.press('Enter');
  await expect(card).toBeFocused();
});
