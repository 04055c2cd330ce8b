import type { TModalState } from './reducer';

type TState = { modal: TModalState };

export const selectModal = (state: TState) => state.modal;
export const selectIsModalVisible = (state: TState) => state.modal.isVisible;
export const selectModalName = (state: TState) => state.modal.name;

/**
 * The parameters of the modal that shows. A body says which it reads:
 * `useSelector(selectModalParams<TConfirmParams>)`. Any of them may be missing.
 */
export const selectModalParams = <Params extends object>(state: TState) =>
  state.modal.params as Partial<Params>;
