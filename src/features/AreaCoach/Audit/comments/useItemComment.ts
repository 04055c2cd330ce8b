import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { setStandardOrPicklistComment } from '../actions';
import type { TPhotosPlace } from '../navigation';
import { selectComment } from '../selectors';
import type { TAuditComment } from '../types';

/**
 * One field of what is typed with an item, and how to change it; undefined takes it back. A field on the screen
 * keeps its own text: `follow` tells it what stands there once that was changed elsewhere.
 */
export function useItemComment<Field extends keyof TAuditComment>(
  place: TPhotosPlace,
  field: Field,
  follow: (value: TAuditComment[Field]) => void,
) {
  const dispatch = useDispatch();
  const value = useSelected(selectComment, place)[field];
  const known = useRef(value);
  const compare = useEffectEvent(() => {
    if (value === known.current) return;
    known.current = value;
    follow(value);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: Only what stands there can have changed elsewhere.
  useEffect(() => compare(), [value]);
  return {
    value,
    write: (next: TAuditComment[Field]) => {
      known.current = next;
      dispatch(setStandardOrPicklistComment({ comment: { [field]: next } }, place));
    },
  };
}
