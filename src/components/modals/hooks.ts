import { useCallback } from 'react';
import { useSelector, useStore } from 'react-redux';
import { closeModal } from './actions';
import type { TModalState } from './reducer';
import { selectModalParams } from './selectors';

/**
 * Closes the modal that the calling body shows. Once that one has gone the call does nothing, so a
 * late answer or a second press never closes the modal that came after it.
 */
export function useCloseModal() {
  const store = useStore<{ modal: TModalState }>();
  const params = useSelector(selectModalParams<object>);
  return useCallback(() => {
    if (selectModalParams(store.getState()) === params) store.dispatch(closeModal());
  }, [store, params]);
}
