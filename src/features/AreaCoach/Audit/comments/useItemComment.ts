import { useStore } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { setStandardOrPicklistComment } from '../actions';
import type { TPhotosPlace } from '../navigation';
import { selectComment } from '../selectors';
import type { TAuditComment } from '../types';

/** What is typed with an item, and how to change some of its fields. One that is undefined goes. */
export function useItemComment(place: TPhotosPlace) {
  const { dispatch, getState } = useStore<Parameters<typeof selectComment>[0]>();
  return {
    comment: useSelected(selectComment, place),
    write: (changes: TAuditComment) => {
      const comment = { ...selectComment(getState(), place), ...changes };
      dispatch(setStandardOrPicklistComment({ comment }, place));
    },
  };
}
