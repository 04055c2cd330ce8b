import type { UnknownAction } from '@reduxjs/toolkit';
import { closeModal, openModal } from './actions';
import type { EModals } from './constants';
import type { TModalRequest } from './types';

export type TModalState = {
  isVisible: boolean;
  name?: EModals;
  params: object;
  /** What waits for its turn, oldest first. */
  queue: readonly TModalRequest[];
};

export const modalInitialState: TModalState = { isVisible: false, params: {}, queue: [] };

/**
 * One modal at a time, the others in a queue. Written out, not with the toolkit's drafts: those
 * freeze what they hold, and parameters may hold elements, refs and other living things.
 */
export function modalReducer(
  state: TModalState = modalInitialState,
  action: UnknownAction,
): TModalState {
  if (openModal.match(action)) {
    const { name, params = {} } = action.payload;
    return state.name === undefined && state.queue.length === 0
      ? { ...state, isVisible: true, name, params }
      : { ...state, queue: [...state.queue, action.payload] };
  }
  if (closeModal.match(action)) {
    const [next, ...queue] = state.queue;
    return next
      ? { isVisible: true, name: next.name, params: next.params ?? {}, queue }
      : modalInitialState;
  }
  return state;
}
