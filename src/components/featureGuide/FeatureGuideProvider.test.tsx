/*
 * Checks the mask around a target and the course of a tour: steps are registered, start shows one,
 * and a press or its removal takes it away.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { FeatureGuideProvider, useGuidedTour } from './FeatureGuideProvider';
import { getMaskPath } from './spotlight';

it('cuts a round hole beside the measured target', () => {
  // Two half arcs of radius 22 run between x 88 and 132, a circle around 110, 210 inside the
  // outline of the screen.
  expect(getMaskPath({ width: 390, height: 844 }, { x: 100, y: 200 })).toBe(
    'M0,0H390V844H0V0ZM100,200ZM88,210A22,22,0,1,1,132,210A22,22,0,1,1,88,210Z',
  );
});

it('shows the first visible step until its text is pressed or its screen goes', async () => {
  const { result } = await renderHook(useGuidedTour, { wrapper: FeatureGuideProvider });
  const start = () => act(() => result.current.start());
  expect(await start()).toBe(false);

  const measure = async () => ({ x: 10, y: 10 });
  // Registered out of order, with the lowest order hidden, so 'first' has to win by visibility and
  // order.
  const steps = [
    { name: 'hidden', order: 0, text: 'Hidden', isVisible: false, measure },
    { name: 'second', order: 2, text: 'Second', isVisible: true, measure },
    { name: 'first', order: 1, text: 'More is behind these dots', isVisible: true, measure },
  ];
  for (const step of steps) result.current.registerStep(step);

  expect(await start()).toBe(true);
  await fireEvent.press(screen.getByText('More is behind these dots'));
  // The press ends the tour; it doesn't move on to 'second'.
  expect(result.current.currentStep).toBeUndefined();

  await start();
  await act(async () => result.current.unregisterStep('first'));
  expect(screen.queryByText('More is behind these dots')).toBeNull();
});
