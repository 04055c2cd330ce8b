/*
 * Walks through the dashboard, two of its cards and the missed routines at three widths, and saves
 * six pictures of each walk for someone to look at. Nothing is compared: a walk fails only when a
 * step can't be done. The fixed pauses let data and transitions settle before each picture.
 */
import { signIn, test } from './app';

for (const [name, user, width] of [
  ['dv360', 'Mia Hartley', 360],
  ['qvr400', 'Dale Morrow', 400],
  ['dv1024', 'Mia Hartley', 1024],
] as const) {
  test(name, async ({ page }) => {
    // Set before the page loads, so that the first layout already has this width.
    await page.setViewportSize({ width, height: 900 });
    await page.goto('/');
    await signIn(page, user);
    // Width and user are told apart by the name, as in dv360-1board.png; another run overwrites
    // the pictures.
    const shot = (step: string) => page.screenshot({ path: `/tmp/fshots/${name}-${step}.png` });
    await page.getByTestId('DASHBOARD').click();
    await page.waitForTimeout(2000);
    await shot('1board');
    await page.getByTestId('DashboardCard').first().click();
    await page.waitForTimeout(1500);
    await shot('2score');
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(300);
    await shot('3score');
    await page.getByRole('button', { name: /back/i }).last().click();
    await page.waitForTimeout(700);
    await page.getByTestId('DashboardCard').nth(1).click();
    await page.waitForTimeout(1500);
    await shot('4leader');
    await page.getByRole('button', { name: /back/i }).last().click();
    await page.waitForTimeout(700);
    // The wheel scrolls what lies under the pointer, so it is first put over the middle of the
    // page.
    await page.mouse.move(width / 2, 600);
    await page.mouse.wheel(0, 900);
    await page.waitForTimeout(500);
    await shot('5routines');
    await page.getByText('Missed', { exact: true }).click();
    await page.waitForTimeout(1500);
    await shot('6list');
  });
}
