import type { UnknownAction } from '@reduxjs/toolkit';
import { shallowEqual } from 'react-redux';
import { closeModal, dropQuestions, openModal, withdrawModal } from './actions';
import type { EModals } from './constants';

type TAsked = { name: EModals; params?: object };

export type TModalState = {
  isVisible: boolean;
  name?: EModals;
  params: object;
  /** What waits for its turn, oldest first. */
  queue: readonly TAsked[];
};

export const modalInitialState: TModalState = { isVisible: false, params: {}, queue: [] };

/** The one that shows and those that wait. */
const allOf = ({ name, params, queue }: TModalState): readonly TAsked[] =>
  name === undefined ? queue : [{ name, params }, ...queue];

const show = ([first, ...queue]: readonly TAsked[]): TModalState =>
  first
    ? { isVisible: true, name: first.name, params: first.params ?? {}, queue }
    : modalInitialState;

const isSame = (one: TAsked, other: TAsked) =>
  one.name === other.name && shallowEqual(one.params ?? {}, other.params ?? {});

/** To whom the answer goes, in the parameters of those that ask for a screen. */
const ANSWERS = ['onConfirm', 'confirmButton', 'onSelectedDate', 'onValue'];

const isQuestion = ({ params = {} }: TAsked) => ANSWERS.some((answer) => answer in params);

/**
 * One modal at a time, the others in a queue. What is there already isn't said again: three likes fail
 * for one lack of a network. Written out, not with the toolkit's drafts: those freeze what they hold, and
 * parameters may hold elements, refs and other living things.
 */
export function modalReducer(
  state: TModalState = modalInitialState,
  action: UnknownAction,
): TModalState {
  if (openModal.match(action)) {
    const asked = allOf(state);
    return asked.some((one) => isSame(one, action.payload))
      ? state
      : show([...asked, action.payload]);
  }
  if (closeModal.match(action)) return show(state.queue);
  if (withdrawModal.match(action)) {
    const asked = allOf(state);
    const left = asked.filter(
      ({ params = {} }) => !shallowEqual(params, { ...params, ...action.payload }),
    );
    return left.length < asked.length ? show(left) : state;
  }
  if (dropQuestions.match(action)) {
    const asked = allOf(state);
    return asked.some(isQuestion) ? show(asked.filter((one) => !isQuestion(one))) : state;
  }
  return state;
}
