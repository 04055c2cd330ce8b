/*
 * Feeds lists of actions to the modal reducer, without a store, and checks what shows and what
 * waits: the order of requests, repeats, questions that are taken back, and parameters that stay
 * writable.
 */
import { closeModal, dropQuestions, openModal, withdrawModal } from './actions';
import { EModals } from './constants';
import { modalInitialState, modalReducer } from './reducer';

/**
 * Each call starts from the initial state, so no run depends on an earlier one.
 */
const run = (...actions: Parameters<typeof modalReducer>[1][]) =>
  actions.reduce(modalReducer, modalInitialState);

it('shows the first request and the others in their order, each with its own parameters', () => {
  // The first two share a name but not their parameters, so the second isn't dropped as a repeat.
  const asked = [
    openModal({ name: EModals.CONFIRM, params: { title: 'first' } }),
    openModal({ name: EModals.CONFIRM }),
    openModal({ name: EModals.BASE_MODAL, params: { title: 'third' } }),
  ];

  expect(run(...asked)).toMatchObject({ name: 'CONFIRM', params: { title: 'first' } });
  expect(run(...asked, closeModal())).toMatchObject({
    isVisible: true,
    name: 'CONFIRM',
    params: {},
  });
  expect(run(...asked, closeModal(), closeModal())).toMatchObject({
    name: 'BASE_MODAL',
    params: { title: 'third' },
    queue: [],
  });
  expect(run(...asked, closeModal(), closeModal(), closeModal())).toEqual(modalInitialState);
});

it('says nothing twice, and drops the questions of screens that are gone', () => {
  // Builds a new object each time: repeats are found by comparing parameters shallowly, not by
  // identity.
  const offline = () => openModal({ name: EModals.OFFLINE, params: { title: 'Not saved' } });
  const onConfirm = () => {};
  const question = openModal({ name: EModals.CONFIRM_V2, params: { onConfirm } });
  const state = run(question, offline(), offline());
  // The question shows and so isn't in the queue; of the two equal notices one waits.
  expect(state.queue).toHaveLength(1);
  expect(modalReducer(state, dropQuestions())).toMatchObject({ name: 'OFFLINE', queue: [] });
  expect(run(question, dropQuestions())).toEqual(modalInitialState);
  // An empty list still makes this a question, because the reducer asks whether the key is there,
  // not what it holds.
  const choice = openModal({ name: EModals.CONFIRM_V3, params: { confirmButton: [] } });
  expect(run(choice, dropQuestions())).toEqual(modalInitialState);
  // Matches through the shared `onConfirm` reference. The question is taken away first while it
  // shows, then while it waits.
  const withdrawal = withdrawModal(question.payload.params ?? {});
  expect(run(question, offline(), withdrawal)).toMatchObject({ name: 'OFFLINE', queue: [] });
  expect(run(offline(), question, withdrawal)).toMatchObject({ name: 'OFFLINE', queue: [] });
});

it('leaves the parameters as they are, so that a ref in them can still be written', () => {
  const ref = { current: 0 };
  run(openModal({ name: EModals.ANNOUNCEMENTS, params: { ref } }));
  // Modules run in strict mode, where a write to a frozen object throws, so a reducer that froze
  // its parameters would fail the test here.
  ref.current = 1;
  expect(ref.current).toBe(1);
});
