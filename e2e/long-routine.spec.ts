/*
 * Scrolls through a very long routine, of which only a part is rendered at a time, and checks that
 * questions keep up with the wheel. Afterwards it leaves the page and makes sure that no timer
 * keeps repeating.
 */
import { expect, openTab, signIn, test, visible } from './app';

test('a routine of 500 questions can be scrolled through at once, with no gap', async ({
  page,
}) => {
  await page.goto('/');
  await signIn(page, 'Priya Raman');
  await page
    .getByTestId(/^StoreListItemNative_/)
    .first()
    .click();
  await visible(page, 'Store_Yes').click();
  await openTab(page, 'CHECKLISTS');
  await page.getByText('Yearly equipment inventory').click();

  const question = (number: number) =>
    page.getByRole('radiogroup', { name: `Kitchen line: item ${number} is present and works` });
  await expect(question(1)).toBeVisible();
  // Item 49 being absent shows that the rest isn't rendered yet.
  await expect(question(49)).toHaveCount(0);

  // Wherever the user stops, there are questions.
  await page.mouse.move(200, 600);
  for (let step = 0; step < 12; step += 1) {
    await page.mouse.wheel(0, 700);
    const shown = page.getByRole('tabpanel').getByText(/^Kitchen line: item/);
    await expect
      .poll(
        () =>
          shown.evaluateAll(
            (titles) =>
              titles.filter((title) => {
                const { top } = title.getBoundingClientRect();
                // A title at 60 pixels from the top isn't counted, one at 300 is.
                return top > 100 && top < window.innerHeight;
              }).length,
          ),
        { timeout: 1500 },
      )
      .toBeGreaterThan(2);
  }
  await expect(page.getByRole('button', { name: 'Submit' })).toBeInViewport();

  // And once they have left, nothing goes on.
  await page.goBack();
  await expect(visible(page, 'CHECKLISTS')).toBeVisible();
  // Records the timers set within half a second and returns those asked for again with the same
  // delay and source: A, B, A gives A. The waiting itself uses the original function, so it isn't
  // recorded.
  const repeated = () =>
    page.evaluate(async () => {
      const { setTimeout } = window;
      const asked: string[] = [];
      Object.assign(window, {
        setTimeout: (handler: () => void, delay: number, ...rest: unknown[]) => {
          asked.push(`${delay} ms: ${handler}`);
          return setTimeout(handler, delay, ...rest);
        },
      });
      await new Promise((resolve) => setTimeout(resolve, 500));
      window.setTimeout = setTimeout;
      return asked.filter((one, place) => asked.indexOf(one) !== place);
    });
  await expect.poll(repeated).toEqual([]);
});
