import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { TextInput } from 'react-native';
import { Provider, useSelector } from 'react-redux';
import createSagaMiddleware from 'redux-saga';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { untilRead } from '@/network/handleError';
import { records } from '@/platform/records';
import { createLoadingReducer } from '@/state/loading';
import { closeModal, openModal, withdrawModal } from './actions';
import { EModals } from './constants';
import { ModalHost } from './ModalHost';
import { modalInitialState, modalReducer } from './reducer';
import { registerCommonModals } from './register';
import { modalManager } from './registry';
import { modalSaga } from './sagas';
import { selectModalParams } from './selectors';
import type { TModalRequest } from './types';

registerCommonModals();

async function start(beside?: ReactNode) {
  records.events.length = 0;
  const saga = createSagaMiddleware();
  const store = configureStore({
    reducer: combineReducers({ modal: modalReducer, loading: createLoadingReducer() }),
    middleware: (defaults) => defaults({ serializableCheck: false }).concat(saga),
  });
  saga.run(modalSaga);
  await render(
    <Provider store={store}>
      {beside}
      <ModalHost />
    </Provider>,
  );
  return {
    store,
    run: saga.run,
    ask: (...requests: TModalRequest[]) =>
      act(async () => {
        for (const request of requests) store.dispatch(openModal(request));
      }),
    back: () => fireEvent(screen.getByTestId('Modal').parent ?? screen.container, 'requestClose'),
  };
}

it('cuts off a long error, but nothing that somebody has written and that stands nowhere else', async () => {
  const { ask, run } = await start();
  await ask({ name: EModals.HANDLE_ERROR, params: { subtitle: 'Trouble' } });
  expect(screen.getByText('Trouble')).toHaveProp('numberOfLines', 10);
  await fireEvent.press(screen.getByText('Got it'));
  await act(async () => void run(untilRead, { subtitle: 'You had written' }));
  expect(screen.getByText('You had written')).not.toHaveProp('numberOfLines', 10);
});

it('brings up the next modal when one is confirmed, cancelled or left with the back key', async () => {
  const { store, ask, back } = await start();
  const onCancel = jest.fn();
  await ask(
    { name: EModals.CONFIRM, params: { title: 'One', onConfirm: (close) => close() } },
    { name: EModals.CONFIRM_V2, params: { title: 'Two', onCancel } },
    { name: EModals.CONFIRM, params: { title: 'Three', onCancel } },
    { name: EModals.BASE_MODAL, params: { subtitle: 'Four' } },
  );

  await fireEvent.press(screen.getByText('Confirm'));
  expect(screen.getByText('Two')).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Cancel'));
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Three')).toBeOnTheScreen();
  await back();
  expect(onCancel).toHaveBeenCalledTimes(1);
  await fireEvent.press(screen.getByText('Got it'));
  expect(store.getState().modal).toEqual(modalInitialState);
});

it('takes its questions along when the system takes the screens that have asked, and no notice', async () => {
  const { store, ask } = await start();
  await ask(
    { name: EModals.CONFIRM, params: { title: 'One', onConfirm: (close) => close() } },
    { name: EModals.BASE_MODAL, params: { subtitle: 'Two' } },
  );
  await screen.unmount();
  expect(store.getState().modal).toMatchObject({ name: 'BASE_MODAL', queue: [] });
});

it('lets whoever types finish: the field that loses the focus would save half a number', async () => {
  jest.useFakeTimers();
  const { ask, back } = await start(<BaseTextInput aria-label="Core" />);
  const field = screen.getByLabelText('Core');
  const notice = { name: EModals.BASE_MODAL, params: { subtitle: 'Your answer failed' } };
  const isShown = () => screen.queryByText('Your answer failed') !== null;

  await fireEvent.changeText(field, '7');
  await ask(notice);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await fireEvent.changeText(field, '72');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(isShown()).toBe(false);
  await fireEvent(field, 'blur');
  await act(() => jest.advanceTimersByTimeAsync(200));
  expect(isShown()).toBe(true);
  await back();

  // Who rests with the focus in the field has written it all; who has pressed a button, waits for this.
  await fireEvent.changeText(field, '73');
  await ask(notice);
  await act(() => jest.advanceTimersByTimeAsync(1700));
  expect(isShown()).toBe(true);
  await fireEvent.changeText(field, '74');
  await fireEvent.press(screen.getByText('Got it'));
  await ask(notice);
  expect(isShown()).toBe(true);
  jest.useRealTimers();
});

function Draft() {
  const { title } = useSelector(selectModalParams<{ title: string }>);
  const [text, setText] = useState(title);
  return <TextInput aria-label="Draft" value={text} onChangeText={setText} />;
}

it('begins each modal anew, also with the body of the one before', async () => {
  modalManager.registerModal(EModals.CONFIRM_V3, Draft);
  const { ask, back } = await start();
  const draft = () => screen.getByLabelText('Draft').props.value;
  await ask({ name: EModals.CONFIRM_V3, params: { title: 'One' } });
  await fireEvent.changeText(screen.getByLabelText('Draft'), 'One, changed');
  await ask({ name: EModals.CONFIRM_V3, params: { title: 'Two' } });
  expect(draft()).toBe('One, changed');
  await back();
  expect(draft()).toBe('Two');
});

it('takes one answer, also when two presses come before the next drawing', async () => {
  const { store, ask } = await start();
  const leave = jest.fn();
  await ask(
    { name: EModals.CONFIRM, params: { cancelButtonText: 'Leave', onCancel: leave } },
    { name: EModals.BASE_MODAL, params: { subtitle: 'Next' } },
  );
  const button = screen.getByText('Leave');
  await act(async () => {
    await fireEvent.press(button);
    await fireEvent.press(button);
  });
  expect(leave).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Next')).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Got it'));

  // This one stays until its request is over.
  const remove = jest.fn(() => store.dispatch({ type: 'REMOVE_REQUEST@Test' }));
  await ask({ name: EModals.CONFIRM, params: { loadingActionName: 'REMOVE', onConfirm: remove } });
  const confirm = screen.getByText('Confirm');
  await act(async () => {
    await fireEvent.press(confirm);
    await fireEvent.press(confirm);
  });
  expect(remove).toHaveBeenCalledTimes(1);
});

it('runs the back handler of the name before it closes', async () => {
  const onBack = jest.fn();
  modalManager.registerModal(EModals.NO_SHIFT_ERROR, () => null, onBack);
  const { store, ask, back } = await start();
  await ask({ name: EModals.NO_SHIFT_ERROR });
  await back();
  expect(onBack).toHaveBeenCalledTimes(1);
  expect(store.getState().modal.isVisible).toBe(false);
});

it('skips names that nothing draws, also several in a row, and tells analytics of each', async () => {
  const { store, ask } = await start();
  const params = { notes: [] };
  await ask({ name: EModals.LAST_SHIFT_NOTES }, { name: EModals.LAST_SHIFT_NOTES, params });
  expect(store.getState().modal).toEqual(modalInitialState);
  const event = (name: string, context: string) => ({
    name,
    params: { id: 'LAST_SHIFT_NOTES', context },
  });
  expect(records.events).toEqual([
    event('view_modal', ''),
    event('view_modal', '{"notes":[]}'),
    event('close_modal', '{}'),
    event('close_modal', '{"notes":[]}'),
  ]);
});

it('closes a modal whose body fails, and goes on with the next', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => {});
  modalManager.registerModal(EModals.MFT, () => {
    throw new Error('broken');
  });
  const { ask } = await start();
  await ask({ name: EModals.MFT }, { name: EModals.BASE_MODAL, params: { subtitle: 'Next' } });
  expect(screen.getByText('Next')).toBeOnTheScreen();
  error.mockRestore();
});

it('lets a late answer close only the question that it belongs to', async () => {
  const { ask, back } = await start();
  let answer = () => {};
  await ask(
    {
      name: EModals.CONFIRM,
      params: {
        onConfirm: (close) => {
          answer = close;
        },
      },
    },
    { name: EModals.HANDLE_ERROR, params: { traceId: 'run-1' } },
  );
  await fireEvent.press(screen.getByText('Confirm'));
  await back();
  await act(async () => answer());
  expect(screen.getByText('Oops! Something went wrong')).toBeOnTheScreen();
  expect(screen.getByText(/-app.*-netwifi trace: run-1$/)).toBeOnTheScreen();
});

it('tells analytics which modal was closed, without its handlers and drawn elements', async () => {
  const { store, ask } = await start();
  await ask({
    name: EModals.CONFIRM_V2,
    params: { title: 'Note', onCancel: () => {}, children: <></> },
  });
  await act(async () => store.dispatch(closeModal()));
  expect(records.events.map(({ params }) => params?.context)).toEqual([
    '{"title":"Note"}',
    '{"title":"Note"}',
  ]);

  const question = { title: 'Gone with its page' };
  await ask(
    { name: EModals.CONFIRM_V2, params: question },
    { name: EModals.BASE_MODAL, params: { title: 'Next' } },
  );
  await act(async () => {
    store.dispatch(withdrawModal(question));
    store.dispatch(closeModal());
  });
  expect(records.events.at(-1)?.params).toEqual({ id: 'BASE_MODAL', context: '{"title":"Next"}' });
});
