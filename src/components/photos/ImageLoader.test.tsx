/*
 * Fires the picture's events by hand to check the failure message and the order of callbacks.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ImageLoader } from './ImageLoader';

it('says that a photo failed, and nothing of it once another one is to show', async () => {
  const told: string[] = [];
  const photo = (image: string) => (
    <ImageLoader
      image={image}
      testID="photo"
      onError={() => told.push('error')}
      onLoadEnd={() => told.push('end')}
    />
  );
  const { rerender } = await render(photo('https://photos.example/gone.jpg'));
  await fireEvent(screen.getByTestId('photo'), 'error', {});
  // The message needs both events: `error` notes the failure, and `loadEnd` lets it show.
  await fireEvent(screen.getByTestId('photo'), 'loadEnd');
  expect(screen.getByText('Failed to load photo')).toBeOnTheScreen();
  expect(told).toEqual(['error', 'end']);

  // Another address changes the loader's key, so a new one mounts without the old failure.
  await rerender(photo('https://photos.example/there.jpg'));
  await fireEvent(screen.getByTestId('photo'), 'loadEnd');
  expect(screen.queryByText('Failed to load photo')).toBeNull();
});
