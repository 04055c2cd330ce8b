import { useSelected } from '@/components/hooks/useSelected';
import type { TPhotosPlace } from '../navigation';
import {
  selectPickListSubPicklists,
  selectStandardById,
  selectStandardPickLists,
} from '../selectors';

/** What is known of a standard, of the answer to it and of that one's second choice. */
export function useItem(place: TPhotosPlace) {
  const { standardId, picklistId = 0, subPicklistId } = place;
  const standard = useSelected(selectStandardById, standardId);
  const picklist = useSelected(selectStandardPickLists, place).find(({ id }) => id === picklistId);
  const subPicklist = useSelected(selectPickListSubPicklists, { ...place, picklistId }).find(
    ({ id }) => id === subPicklistId,
  );
  // A standard has no typed value of its own.
  const { photoCommentType, photoCommentRange } = subPicklist ?? picklist ?? {};
  const { maxPhotoCount } = subPicklist ?? picklist ?? standard ?? {};
  const isPhotoRequired = (subPicklist ?? picklist)?.picklistPhotoRequired ?? false;
  return {
    standard,
    picklist,
    subPicklist,
    photoCommentType,
    photoCommentRange,
    maxPhotoCount,
    isPhotoRequired,
  };
}
