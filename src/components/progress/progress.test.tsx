/*
 * Checks the bar's width, notch and colour as plain functions, then renders the bar and the badge
 * to see what they show and announce. The values sit on the limits and just outside them.
 */
import { render, screen } from '@testing-library/react-native';
import { colors } from '@/theme/colors';
import { PercentageProgress } from './PercentageProgress';
import {
  getProgressBorderRightWidth,
  getProgressColor,
  getProgressWidth,
  ProgressBar,
} from './ProgressBar';

it('draws a fraction within the bar, with a notch only inside it', () => {
  expect([-0.1, 0.5, 1.5].map(getProgressWidth)).toEqual(['0%', '50%', '100%']);
  expect([0, 0.5, 1].map((progress) => getProgressBorderRightWidth(progress, 6))).toEqual([
    0, 3, 0,
  ]);
  // A bar of height 4 counts as thin and gets the narrower notch.
  expect(getProgressBorderRightWidth(0.5, 4)).toBe(2);
});

it('turns from red over gold to green', () => {
  const { primary500: red, secondary300: gold, green500: green } = colors;
  expect([0.3, 0.31, 0.99, 1, 1.2].map(getProgressColor)).toEqual([red, gold, gold, green, green]);
});

// 3/7 is 42.86 percent, rounded to 43. Missing counts become zeros. 2 of 0 divides to Infinity,
// which is clamped to 100.
it.each([
  [3, 7, '3/7', 43],
  [undefined, undefined, '0/0', 0],
  [2, 0, '2/0', 100],
])('counts %p of %p', async (completedItems, totalItems, text, percentage) => {
  await render(
    <ProgressBar.Container completedItems={completedItems} totalItems={totalItems}>
      <ProgressBar.Header showTextProgress />
      <ProgressBar />
    </ProgressBar.Container>,
  );
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.getByRole('progressbar')).toHaveAccessibilityValue({ now: percentage });
});

// The cap applies before the text is made, so 150 reads as 100%.
it('never shows more than all', async () => {
  await render(<PercentageProgress percentage={150} />);
  expect(screen.getByText('100%')).toBeOnTheScreen();
});
