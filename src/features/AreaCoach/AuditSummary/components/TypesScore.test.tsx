/*
 * Renders both score blocks and reads back what the boxes announce, in drawing order, and whether
 * a percentage is on screen. Each case then rerenders the same tree with figures missing, so
 * nothing of the earlier ones may stay.
 */
import { render, screen } from '@testing-library/react-native';
import { OtherTypesScore, QATypesScore } from './TypesScore';

it('says of each of a product’s scores what it counts', async () => {
  await render(<QATypesScore scoringSummary={{ score0: 1, score1: 2, score3: 7, average: 2.3 }} />);
  expect(screen.getAllByRole('img').map((box) => box.props['aria-label'])).toEqual([
    'Score 0 Count: 1',
    'Score 1 Count: 2',
    'Score 3 Count: 7',
    'Average Score: 2.3',
  ]);
  // What isn't known isn't none.
  await screen.rerender(<QATypesScore scoringSummary={{ score3: 7 }} />);
  expect(screen.getAllByRole('img').map((box) => box.props['aria-label'])).toEqual([
    'Score 0 Count: -',
    'Score 1 Count: -',
    'Score 3 Count: 7',
    'Average Score: -',
  ]);
});

it('gives a visit without a rating, or where nothing was judged, no percentage, not the worst one', async () => {
  const draw = (G: number, percentage?: number) => (
    <OtherTypesScore scoringSummary={{ G }} nonDeviatedPercentage={percentage} categories={[]} />
  );
  await render(draw(3, 99.67));
  screen.getByText('99%');
  // The first has counts but no percentage, the second a percentage but no counts; either gap
  // alone must keep the percentage away.
  for (const unrated of [draw(3), draw(0, 0)]) {
    await screen.rerender(unrated);
    expect(screen.queryByText(/%/)).toBeNull();
  }
});
