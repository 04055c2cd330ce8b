import {
  CommonActions,
  createNavigationContainerRef,
  type InitialState,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ERootNavigatorRoutes } from './routes';

/** The way between screens for code outside screens. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

type TParams = Record<string, unknown>;
type TRoute = { name: string; params?: TParams };
type TOpenScreens = {
  index?: number;
  routes: readonly { name: string; params?: object; state?: TOpenScreens }[];
};
type TResetState = {
  index: number;
  routes: (TRoute & { state?: { index: number; routes: TRoute[] } })[];
};

/** Where the screens begin. Nothing is drawn before it is known. */
let beginning: InitialState | undefined;
let screens: 'awaited' | 'there' | 'taken away' = 'awaited';
let onBeginning = () => {};
/** What is asked for from then on until the screens are there. */
let waiting: (() => void)[] = [];

function takeBeginning() {
  if (beginning) screens = 'there';
  return beginning;
}

/** As a state of its own, which lets the first screen be painted before its effects run. */
export function useBeginning() {
  const [known, setKnown] = useState(takeBeginning);
  useEffect(() => {
    onBeginning = () => setKnown(takeBeginning());
    onBeginning();
    return () => {
      onBeginning = () => {};
      screens = 'taken away';
    };
  }, []);
  return known;
}

/** What a navigator was opened with would lead back there, whatever has been opened in it since. */
const withoutWaysIn = (state: InitialState): InitialState => ({
  ...state,
  routes: state.routes.map((route) => {
    if (!route.state) return route;
    const { screen, params, initial, pop, ...own } = Object(route.params);
    return { ...route, params: own, state: withoutWaysIn(route.state) };
  }),
});

/** Where the user is now: the screens begin there when the system makes them anew. */
export function noteUserPlace(state: InitialState) {
  beginning = withoutWaysIn(state);
}

/**
 * Android takes the screens away, and makes them anew, while the app goes on: after a change of the font
 * size, for instance. Nobody has left any of them then.
 */
export const areScreensTakenAway = () => screens === 'taken away';

function whenReady(act: () => void) {
  if (navigationRef.isReady()) act();
  else if (beginning) waiting.push(act);
}

/** The screens are there. */
export function screensReady() {
  const acts = waiting;
  waiting = [];
  for (const act of acts) act();
}

export const whenScreensReady = () => new Promise<void>(whenReady);

/** Opens a screen, or goes back to it if it is open further down its stack. */
export const navigate = (name: string, params?: TParams) =>
  whenReady(() => navigationRef.navigate(name, params, { pop: true }));

/** Says whether there was a way back. Who would lose something is asked first. */
export function goBack() {
  const canGoBack = navigationRef.isReady() && navigationRef.canGoBack();
  if (canGoBack) navigationRef.goBack();
  return canGoBack;
}

/** Tells one screen from another, as soon as it is asked for. */
export const currentScreen = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;

/** Whether the screen of this name is the one on top. */
export const isShown = (name: string) =>
  navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === name;

/** Whether the screen of this record is among those that show, one inside the other, or below one of them. */
function isOpenIn(state: TOpenScreens, name: string, id: number): boolean {
  const { routes, index = routes.length - 1 } = state;
  const inner = routes[index]?.state;
  return (
    routes.some(({ name: other, params }) => other === name && Object(params).id === id) ||
    (inner !== undefined && isOpenIn(inner, name, id))
  );
}

/** Whether the user has turned away from the screen of this record, and from what was opened there. */
export function hasLeft(name: string, id: number) {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state !== undefined && !isOpenIn(state, name, id);
}

const holds = (state: TOpenScreens | undefined, name: string): boolean =>
  state?.routes.some((route) => route.name === name || holds(route.state, name)) ?? false;

/** Whether a screen of this name is open anywhere, also behind another tab. */
export const isOpen = (name: string) =>
  navigationRef.isReady() && holds(navigationRef.getRootState(), name);

function getAppStack() {
  const { routes = [] } = (navigationRef.isReady() && navigationRef.getRootState()) || {};
  return routes.find(({ name }) => name === ERootNavigatorRoutes.APP_NAVIGATOR)?.state;
}

/** Whether a screen of this name is open in the app's stack, on top or below others. */
export const isInAppStack = (name: string) =>
  getAppStack()?.routes.some((route) => route.name === name) ?? false;

/** Whether nothing in the app's stack covers this screen. */
export const isTopOfAppStack = (name: string) => getAppStack()?.routes.at(-1)?.name === name;

/** Replaces the whole history. */
export function reset(state: TResetState) {
  if (screens === 'there' || navigationRef.isReady()) {
    whenReady(() => navigationRef.reset(state));
    return;
  }
  beginning = state;
  onBeginning();
}

type TStack = NavigationState | PartialState<NavigationState>;

function findStackOf(screenKey: string, stack?: TStack): string | undefined {
  for (const { key, state } of stack?.routes ?? []) {
    const found = key === screenKey ? stack?.key : findStackOf(screenKey, state);
    if (found) return found;
  }
  return undefined;
}

/** Whether this very screen is open, given by its key. */
export const isScreenOpen = (screenKey: string) =>
  navigationRef.isReady() && findStackOf(screenKey, navigationRef.getRootState()) !== undefined;

/**
 * Replaces the stack in which a screen is open, given by its key, by another screen. Says whether it was
 * open: who has left it is doing something else by now.
 */
export function resetStackOf(screenKey: string, name: string) {
  const target = findStackOf(
    screenKey,
    navigationRef.isReady() ? navigationRef.getRootState() : undefined,
  );
  if (!target) return false;
  navigationRef.dispatch({ ...CommonActions.reset({ index: 0, routes: [{ name }] }), target });
  return true;
}

const findStackWith = (name: string, stack?: TStack): TStack | undefined =>
  stack?.routes.some((route) => route.name === name)
    ? stack
    : stack?.routes.map(({ state }) => findStackWith(name, state)).find(Boolean);

/** Takes a screen away from wherever it is open. What was opened over it stays. */
export function closeScreen(name: string) {
  const stack = findStackWith(
    name,
    navigationRef.isReady() ? navigationRef.getRootState() : undefined,
  );
  if (stack?.stale !== false) return;
  const routes = stack.routes.filter((route) => route.name !== name);
  const history = CommonActions.reset({ ...stack, routes, index: routes.length - 1 });
  navigationRef.dispatch({ ...history, target: stack.key });
}

/**
 * Opens a route of the app stack from anywhere. One that is open further down is gone back to,
 * unless `pop` is false: then it opens anew, over what the user is doing.
 */
export function navigateWithinAppNavigator(
  screen: string,
  params?: TParams,
  { pop = true }: { pop?: boolean } = {},
) {
  navigate(ERootNavigatorRoutes.APP_NAVIGATOR, { screen, params, pop });
}

/**
 * The same for what comes in between, such as a notification: who would lose something is asked first.
 * Screens are asked only about what their own stack is told to do.
 */
export function interruptWithinAppNavigator(screen: string, params?: TParams) {
  const target = getAppStack()?.key;
  if (!target) navigateWithinAppNavigator(screen, params);
  else {
    navigationRef.dispatch({ ...CommonActions.navigate(screen, params, { pop: true }), target });
  }
}

/** Replaces the whole history by one screen of the app stack. */
export function resetWithinAppNavigator(screen: string, params?: TParams) {
  const route = { name: ERootNavigatorRoutes.APP_NAVIGATOR, params: { screen, params } };
  reset({ index: 0, routes: [route] });
}

/** The same by several: the last one shows, and "back" leads through the others. */
export function resetAppStack(routes: TRoute[]) {
  const state = { index: routes.length - 1, routes };
  reset({ index: 0, routes: [{ name: ERootNavigatorRoutes.APP_NAVIGATOR, state }] });
}
