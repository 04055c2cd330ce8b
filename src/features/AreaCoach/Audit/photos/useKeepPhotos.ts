import { useDispatch } from 'react-redux';
import type { TPhoto } from '@/platform/photos';
import { selectAuditPhotos } from '../actions';
import { generatePhotoInfo } from '../keys';
import type { TPhotosPlace } from '../navigation';

/** Files a photo that nobody is there to receive. */
export const filePhotoAt = (place: TPhotosPlace) => (path: string) => {
  const { visitId, standardId } = place;
  return selectAuditPhotos(
    [generatePhotoInfo(path, { fileName: path }, visitId, standardId)],
    place,
  );
};

/** Gives what files photos that were taken under their item, wherever the user is by then. */
export function useKeepPhotos(place: TPhotosPlace) {
  const dispatch = useDispatch();
  const { visitId, standardId } = place;
  return (paths: readonly string[], photos: readonly TPhoto[]) => {
    const taken = photos.map((photo, index) =>
      generatePhotoInfo(paths[index] ?? photo.uri, photo, visitId, standardId),
    );
    dispatch(selectAuditPhotos(taken, place));
  };
}
