/*
 * Drives the photo screen of one question inside a started routine and checks which actions reach
 * the store. The route comes in through the navigation context, with the question's place in
 * `routineItemMeta`; without that place the screen only shows its photos. The camera is mocked, so
 * a press leads straight to the request.
 */
import { place, press, question, startRoutine } from '@play/startRoutine';
import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, screen } from '@testing-library/react-native';
import {
  deleteCheckListAttachments,
  postCheckListAttachmentsRequest,
} from '@/features/Routines/photos/actions';
import { takePhoto } from '@/platform/photos';
import { ChecklistPhotos } from './ChecklistPhotos';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Ids count from 1 but addresses from 0, so the second photo has id 2, the one the deletion test
 * expects.
 */
const photos = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: index + 1, imageUrl: `https://x/${index}` }));
const meta = { ...place, itemId: 1 };

/**
 * Read-only leaves the place out of the route and the photos out of the stored question, so the
 * route's own list is all the screen can show.
 */
async function start(count: number, readonly = false) {
  const attachments = photos(count);
  const params = { name: 'Cooler', routineItemMeta: readonly ? undefined : meta, attachments };
  const route = { key: 'photos', name: 'ADD_PHOTOS', params };
  return startRoutine([question({ attachments: readonly ? [] : attachments })], {
    content: (
      <NavigationRouteContext value={route}>
        <ChecklistPhotos />
      </NavigationRouteContext>
    ),
  });
}
/**
 * Counts delete buttons, not pictures: two photos of a past routine give 0.
 */
const shownPhotos = () => screen.queryAllByLabelText(/^Delete photo/).length;

it('sends a photo as soon as it is taken, up to the fifth', async () => {
  const photo = { uri: 'documents/photos/a.jpg', fileName: 'a.jpg', width: 4, height: 3 };
  jest.mocked(takePhoto).mockResolvedValue({
    assets: [{ ...photo, fileSize: 100, type: 'image/jpeg' }],
  });
  const four = await start(4);
  await press('Take a photo (up to 5)');
  const { uri, ...sizes } = photo;
  expect(four.actions.at(-1)).toEqual(
    postCheckListAttachmentsRequest({ ...sizes, imageUrl: uri, url: uri }, meta),
  );
  // The button stays at five photos, as the next part relies on; here it is gone because the
  // running request puts the loading screen in its place.
  expect(screen.queryByText('Take a photo (up to 5)')).toBeNull();

  // The first part has already called the camera, and that call would fail the last check.
  jest.mocked(takePhoto).mockClear();
  await start(5);
  await press('Take a photo (up to 5)');
  expect(screen.getByText('Max Photo Limit Reached')).toBeOnTheScreen();
  expect(takePhoto).not.toHaveBeenCalled();
});

it('takes a photo away, but none of a past routine', async () => {
  const { actions } = await start(2);
  const [, second] = screen.getAllByLabelText(/^Delete photo/);
  if (second) await fireEvent.press(second);
  expect(actions.at(-1)).toEqual(deleteCheckListAttachments(2, meta));

  await start(2, true);
  expect(shownPhotos()).toBe(0);
  expect(screen.queryByText('Take a photo (up to 5)')).toBeNull();
});
