/*
 * Runs the leave guard in a real stack navigator, with a store that holds nothing but the modal
 * state. `openForms` puts a Forms screen over List, with one form for each argument. The tests
 * then leave by navigation or by the back button, and read the current route and the modal from
 * outside. They answer a question by calling the callbacks in the modal's params, so no dialog has
 * to be drawn.
 */
import { atOnce } from '@play/atOnce';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { BackButton } from './headers/BackButton';
import { BaseTextInput } from './inputs/BaseTextInput';
import { modalReducer } from './modals/reducer';
import { selectModalParams } from './modals/selectors';
import type { TConfirmParams } from './modals/types';
import { UnsavedChanges, useUnsavedChanges } from './UnsavedChanges';

type TRoutes = { List: undefined; Forms: undefined };
const Stack = createStackNavigator<TRoutes>();
const Nothing = () => null;

/**
 * Has changes for one of two reasons: the fixed prop, for a form that is changed from the start,
 * or text typed during the test.
 */
function Form({ hasChanges }: { hasChanges: boolean }) {
  const [text, setText] = useState('');
  useUnsavedChanges(hasChanges || text !== '');
  return <BaseTextInput accessibilityLabel="Text" value={text} onChangeText={setText} />;
}

async function openForms(...changes: boolean[]) {
  const store = configureStore({ reducer: { modal: modalReducer } });
  const navigation = createNavigationContainerRef<TRoutes>();
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenOptions={{ animation: 'none' }}>
          <Stack.Screen name="List" component={Nothing} />
          <Stack.Screen name="Forms">
            {() => (
              <UnsavedChanges>
                <BackButton routeFrom="Leave" goBack={() => navigation.goBack()} />
                {changes.map((hasChanges, place) => (
                  <Form key={String(place)} hasChanges={hasChanges} />
                ))}
              </UnsavedChanges>
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  // List is the first route, so this step gives Forms a screen to go back to. The forms mount
  // inside `act`, so their reports have arrived before a test tries to leave.
  await act(async () => navigation.navigate('Forms'));
  return {
    // `act` lets the state updates that leaving sets off finish before the next expectation.
    leave: (how: (ref: typeof navigation) => void) => act(async () => how(navigation)),
    getScreen: () => navigation.getCurrentRoute()?.name,
    // Reads the store at each call, so a test sees the modal as its latest step left it.
    getModal: () => ({
      name: store.getState().modal.name,
      params: selectModalParams<TConfirmParams>(store.getState()),
    }),
  };
}

it('asks once for all forms of a screen, stays with the loud button, and leaves with the other', async () => {
  const { leave, getScreen, getModal } = await openForms(true, false, true);
  await leave((navigation) => navigation.goBack());
  expect(getScreen()).toBe('Forms');
  expect(getModal().name).toBe('CONFIRM');

  const close = jest.fn();
  // Confirming means staying: `leavingQuestion` only calls the `close` it gets. Here that is a
  // mock, which leaves the modal in the store, so `onCancel` can still be read from it below.
  await leave(() => getModal().params.onConfirm?.(close));
  expect(close).toHaveBeenCalledTimes(1);
  expect(getScreen()).toBe('Forms');
  // `onCancel` is the `leave` function from the guard, which lets the held-back navigation go
  // through.
  await leave(() => getModal().params.onCancel?.());
  expect(getScreen()).toBe('List');
});

it('asks also when a busy phone tells the first change together with the way back', async () => {
  const { getScreen, getModal } = await openForms(false);
  // The form starts without changes, so the typed text alone must raise the guard before the press
  // is handled. That is why `useUnsavedChanges` reports in a layout effect.
  await atOnce(
    () => fireEvent.changeText(screen.getByLabelText('Text'), 'Till 1'),
    () => fireEvent.press(screen.getByText('Leave')),
  );
  expect([getScreen(), getModal().name]).toEqual(['Forms', 'CONFIRM']);
});

it('takes its question back when the screen goes by itself', async () => {
  const { leave, getModal } = await openForms(true);
  await leave((navigation) => navigation.goBack());
  // The reset replaces the whole stack, so Forms is gone and the open question has nothing left to
  // decide.
  await leave((ref) => ref.reset({ index: 0, routes: [{ name: 'List' }] }));
  expect(getModal().name).toBeUndefined();
});

// Each row gives who leaves, whether the form has changes, and how. The second one has changes and
// still must get through, because a reset isn't a step back.
it.each<[string, boolean, Parameters<Awaited<ReturnType<typeof openForms>>['leave']>[0]]>([
  ['the user who changed nothing', false, (navigation) => navigation.goBack()],
  ['the end of a session', true, (ref) => ref.reset({ index: 0, routes: [{ name: 'List' }] })],
])('never stops %s', async (_, hasChanges, how) => {
  const { leave, getScreen, getModal } = await openForms(hasChanges);
  await leave(how);
  expect(getScreen()).toBe('List');
  expect(getModal().name).toBeUndefined();
});
