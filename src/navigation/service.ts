import {
  CommonActions,
  createNavigationContainerRef,
  type InitialState,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { SEC_IN_MS } from '@/utils/time';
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
/** Where the user was when the system took the screens away, until they are there again. */
let left: InitialState | undefined;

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
    };
  }, []);
  // Before any screen tidies up.
  useLayoutEffect(
    () => () => {
      screens = 'taken away';
      left = beginning;
    },
    [],
  );
  return known;
}

/** What a navigator was opened with would lead back there, whatever has been opened in it since. */
const withoutWaysIn = (state: InitialState): InitialState => ({
  ...state,
  routes: state.routes.map((route) => {
    if (!route.state) return route;
    const { screen, params, initial, pop, navToNested, ...own } = Object(route.params);
    return { ...route, params: own, state: withoutWaysIn(route.state) };
  }),
});

const topOf = ({ routes, index = routes.length - 1 }: TOpenScreens) => routes[index];

const nameOfTop = (state: TOpenScreens): string | undefined => {
  const top = topOf(state);
  return top?.state ? nameOfTop(top.state) : top?.name;
};

/** Made anew, screens come one inside the other: whether some of those that showed are still to come. */
function isIncomplete(state: TOpenScreens, before: TOpenScreens): boolean {
  const [top, topBefore] = [topOf(state), topOf(before)];
  if (!topBefore?.state || top?.name !== topBefore.name) return false;
  return !top.state || isIncomplete(top.state, topBefore.state);
}

/** Where the user is now: the screens begin there when the system makes them anew. */
export function noteUserPlace(state: InitialState) {
  if (left && isIncomplete(state, left)) return;
  beginning = withoutWaysIn(state);
  if (left) screensBack();
}

/**
 * Android takes the screens away, and makes them anew, while the app goes on: after a change of the font
 * size, for instance. Nobody has left any of them then.
 */
export const areScreensTakenAway = () => screens === 'taken away';

type TStack = NavigationState | PartialState<NavigationState>;

/** The screens that are open, also while the system has taken them away. */
const getOpenScreens = (): TStack | undefined =>
  left ?? (navigationRef.isReady() ? navigationRef.getRootState() : undefined);

function whenReady(act: () => void) {
  if (navigationRef.isReady() && !left) act();
  else if (beginning) waiting.push(act);
}

function actAtLast() {
  const acts = waiting;
  waiting = [];
  for (const act of acts) act();
}

function screensBack() {
  left = undefined;
  // The navigators inside begin to listen once this is drawn.
  setTimeout(actAtLast, 0);
}

/** The screens are there, or the outermost of them, when they are made anew. */
export function screensReady() {
  if (!left) actAtLast();
  // One that doesn't come any more must not hold up the rest.
  else setTimeout(() => left && screens === 'there' && screensBack(), 3 * SEC_IN_MS);
}

export const whenScreensReady = () => new Promise<void>(whenReady);

/** Opens a screen, or goes back to it if it is open further down its stack. */
export const navigate = (name: string, params?: TParams) =>
  whenReady(() => navigationRef.navigate(name, params, { pop: true }));

/** Says whether there was a way back. Who would lose something is asked first. */
export function goBack() {
  if (left) {
    whenReady(goBack);
    return true;
  }
  const canGoBack = navigationRef.isReady() && navigationRef.canGoBack();
  if (canGoBack) navigationRef.goBack();
  return canGoBack;
}

/** Tells one screen from another, as soon as it is asked for. */
export const currentScreen = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;

/** Whether the screen of this name is the one on top. */
export function isShown(name: string) {
  const state = getOpenScreens();
  return state !== undefined && nameOfTop(state) === name;
}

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
  const state = getOpenScreens();
  return state !== undefined && !isOpenIn(state, name, id);
}

const holds = (state: TOpenScreens | undefined, name: string): boolean =>
  state?.routes.some((route) => route.name === name || holds(route.state, name)) ?? false;

/** Whether a screen of this name is open anywhere, also behind another tab. */
export const isOpen = (name: string) => holds(getOpenScreens(), name);

function getAppStack() {
  const routes: TStack['routes'] = getOpenScreens()?.routes ?? [];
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
  left = undefined;
  waiting = [];
  onBeginning();
}

function findStackOf(screenKey: string, stack?: TStack): string | undefined {
  for (const { key, state } of stack?.routes ?? []) {
    const found = key === screenKey ? stack?.key : findStackOf(screenKey, state);
    if (found) return found;
  }
  return undefined;
}

const holdsScreen = (screenKey: string, stack?: TStack): boolean =>
  stack?.routes.some(({ key, state }) => key === screenKey || holdsScreen(screenKey, state)) ??
  false;

/** Whether this very screen is open, given by its key. */
export const isScreenOpen = (screenKey: string) => holdsScreen(screenKey, getOpenScreens());

/**
 * Replaces the stack in which a screen is open, given by its key, by another screen. Says whether it was
 * open: who has left it is doing something else by now.
 */
export function resetStackOf(screenKey: string, name: string) {
  if (!isScreenOpen(screenKey)) return false;
  whenReady(() => {
    // A stack that was made anew has another key.
    const target = findStackOf(screenKey, getOpenScreens());
    const history = CommonActions.reset({ index: 0, routes: [{ name }] });
    if (target) navigationRef.dispatch({ ...history, target });
  });
  return true;
}

/** The stack from which this screen can go. One that is alone in its own goes with that. */
function findStackWith(name: string, stack?: TStack): { stack: TStack; key?: string } | undefined {
  for (const route of stack?.routes ?? []) {
    const found = route.name === name ? undefined : findStackWith(name, route.state);
    const isAlone = found?.stack.routes.length === 1;
    if (found && !isAlone) return found;
    if (stack && (isAlone || route.name === name)) return { stack, key: route.key };
  }
  return undefined;
}

/** Takes a screen away from wherever it is open. What was opened over it stays. */
export function closeScreen(name: string) {
  whenReady(() => {
    const { stack, key } = findStackWith(name, getOpenScreens()) ?? {};
    if (stack?.stale !== false || stack.routes.length === 1) return;
    const routes = stack.routes.filter((route) => route.key !== key);
    const history = CommonActions.reset({ ...stack, routes, index: routes.length - 1 });
    navigationRef.dispatch({ ...history, target: stack.key });
  });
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
  whenReady(() => {
    const target = getAppStack()?.key;
    if (!target) navigateWithinAppNavigator(screen, params);
    else {
      navigationRef.dispatch({ ...CommonActions.navigate(screen, params, { pop: true }), target });
    }
  });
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
