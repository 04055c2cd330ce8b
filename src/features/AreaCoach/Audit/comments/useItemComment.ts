import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { setStandardOrPicklistComment } from '../actions';
import type { TPhotosPlace } from '../navigation';
import { selectComment } from '../selectors';
import type { TAuditComment } from '../types';

/** What is typed with an item, and how to change some of its fields. One that is undefined goes. */
export function useItemComment(place: TPhotosPlace) {
  const dispatch = useDispatch();
  return {
    comment: useSelected(selectComment, place),
    write: (comment: TAuditComment) => {
      dispatch(setStandardOrPicklistComment({ comment }, place));
    },
  };
}
