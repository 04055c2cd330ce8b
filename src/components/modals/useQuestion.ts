import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { openModal, withdrawModal } from './actions';
import { EModals } from './constants';
import type { TConfirmV2Params } from './types';

/**
 * Asks for a screen. When that goes by itself, its question does, too: there is nothing left to decide.
 * `CONFIRM` has room for long answers: they stand one below the other.
 */
export function useQuestion(name: 'CONFIRM' | 'CONFIRM_V2' = EModals.CONFIRM_V2) {
  const dispatch = useDispatch();
  const asked = useRef<TConfirmV2Params>(undefined);
  useEffect(
    () => () => {
      if (asked.current) dispatch(withdrawModal(asked.current));
    },
    [dispatch],
  );
  return (params: TConfirmV2Params) => {
    asked.current = params;
    dispatch(openModal({ name, params }));
  };
}
