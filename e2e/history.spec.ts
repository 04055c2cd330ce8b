import { expect, signIn, test } from './app';

test('late routines of the past are found and can only be read', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await page.getByRole('tab', { name: 'HISTORY' }).click();
  await page.getByRole('button', { name: 'Status' }).click();
  await page.getByRole('checkbox', { name: 'Late' }).click();
  await page.getByRole('button', { name: 'Done' }).click();

  await expect(page.getByText('ON TIME')).toHaveCount(0);
  const cards = page.getByRole('button').filter({ hasText: 'LATE' });
  await expect(cards.first()).toBeVisible();
  const [, search] = await world.calls('POST', 'checklists/history');
  expect(search).toMatchObject({ body: { status: ['OVERDUE'] }, query: { offset: '0' } });

  await cards.filter({ hasText: 'Line temperature check' }).first().click();
  await expect(page.getByText('History Routine Detail')).toBeVisible();
  for (const tab of await page.getByRole('tablist').last().getByRole('tab').all()) {
    await tab.click();
    for (const field of await page.getByRole('textbox').filter({ visible: true }).all()) {
      await expect(field).not.toBeEditable();
    }
    for (const answer of await page.getByRole('radio').filter({ visible: true }).all()) {
      await expect(answer).toBeDisabled();
    }
  }
  expect(await world.calls('PUT', '**')).toEqual([]);
});

test('a search that fails is not mistaken for what was found before', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await page.getByRole('tab', { name: 'HISTORY' }).click();
  await expect(page.getByText('ON TIME').first()).toBeVisible();

  await world.disturb({ method: 'POST', path: 'checklists/history', status: 500 });
  await page.getByRole('button', { name: 'Status' }).click();
  await page.getByRole('checkbox', { name: 'Missed' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Your routines couldn’t be loaded')).toBeVisible();
  await expect(page.getByText('ON TIME')).toHaveCount(0);

  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('MISSED').first()).toBeVisible();
  await expect(page.getByText('ON TIME')).toHaveCount(0);
});
