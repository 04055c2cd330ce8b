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

test('a visit of every week is planned, removed once, changed and started', async ({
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

  // Only today's goes, and then those of the other weeks.
  const start = button(page, 'Start: Safety, 021002');
  const openDetails = () => start.locator('..').getByRole('button').first().click();
  await openDetails();
  await expect(button(page, 'Back, Scheduled Visit')).toBeVisible();
  await button(page, 'Remove').click();
  await button(page, 'Remove Visit').click();
  await expect(start).toHaveCount(0);
  const [removed] = await world.calls('DELETE', 'v1/calendar/events/*');
  expect(removed?.query).toMatchObject({ eventDate: expect.any(String) });

  await planWeekly(page);
  await openDetails();
  await button(page, 'Edit').click();
  await button(page, 'Edit All Visits in Series').click();
  await button(page, /^Visit Nature/).click();
  await page.getByRole('radio', { name: 'Remote' }).click();
  await button(page, 'Save').click();
  await expect(start).toBeVisible();
  await expect
    .poll(async () => (await world.calls('PATCH', 'v1/calendar/events/*')).at(-1)?.body)
    .toMatchObject({ metadata: { type: 'Remote', modMissedReason: null } });

  // Today's is started: it is a visit from then on, and those of the other weeks are not.
  await button(page, 'Start: Safety, 021002').click();
  await button(page, /^MOD/).click();
  await page.getByRole('radio', { name: 'Other', exact: true }).click();
  await button(page, /^Daypart/).click();
  await page.getByRole('radio', { name: 'Midday' }).click();
  await button(page, 'Create Visit').click();
  await expect(button(page, /^Calendar/)).toBeVisible({ timeout: 20_000 });
  const [started] = await world.calls('POST', 'v1/calendar/events/start');
  expect(started?.body).toMatchObject({
    eventDate: expect.any(String),
    metadata: { modMissedReason: 'OTHER', daypart: 'Midday' },
  });
  await button(page, /^Calendar/).click();
  await expect(button(page, 'Join: Safety, 021002')).toHaveCount(1);
});
