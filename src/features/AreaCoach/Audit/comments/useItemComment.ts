import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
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
  const { dispatch, getState } = useStore<Parameters<typeof selectComment>[0]>();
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
      const comment = { ...selectComment(getState(), place), [field]: next };
      dispatch(setStandardOrPicklistComment({ comment }, place));
    },
  };
}
