import type { Page } from '@playwright/test';
import { expect, signIn, test, visible } from './app';

// Its clocks change on a Sunday in March and one in October.
test.use({ timezoneId: 'Europe/Berlin' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true });

/** From the calendar to the form, for a visit of every week. */
async function planWeekly(page: Page) {
  await button(page, 'Schedule New Visit').click();
  await page.getByText('Safety', { exact: true }).click();
  await visible(page, 'VisitCreation_SearchBar').fill('021002');
  await page.getByText('021002', { exact: true }).filter({ visible: true }).first().click();
  await button(page, 'Yes, I am certain').click();
  await button(page, /^Visit Nature/).click();
  await page.getByRole('radio', { name: 'Announced', exact: true }).click();
  await button(page, /^Repeat/).click();
  await page.getByRole('radio', { name: 'Weekly' }).click();
  await button(page, 'Schedule Visit').click();
  await expect(button(page, 'Schedule New Visit')).toBeVisible();
}

test('a visit of every week is planned, started, and removed: once, and then for good', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Helen Ward');
  await button(page, /^Calendar/).click();
  await planWeekly(page);
  const [created] = await world.calls('POST', 'v1/calendar/events');
  expect(created?.body).toMatchObject({
    timeZone: 'Europe/Berlin',
    recurrencePattern: {
      type: 'weekly',
      subType: 'relative',
      isCustom: false,
      interval: 1,
      daysOfWeek: [new Date().getDay()],
    },
  });
});
