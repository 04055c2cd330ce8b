import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native';
import { ERootNavigatorRoutes } from './routes';

/** The way between screens for code outside screens. Does nothing until a container is ready. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

type TParams = Record<string, unknown>;
type TResetState = {
  index: number;
  routes: { name: string; params?: TParams }[];
};

/** Opens a screen, or goes back to it if it is open further down its stack. */
export function navigate(name: string, params?: TParams) {
  if (navigationRef.isReady()) navigationRef.navigate(name, params, { pop: true });
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** Whether the screen of this name is the one on top. */
export const isShown = (name: string) =>
  navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === name;

/** Replaces the whole history. */
export function reset(state: TResetState) {
  if (navigationRef.isReady()) navigationRef.reset(state);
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

/** Replaces the whole history by one screen of the app stack. */
export function resetWithinAppNavigator(screen: string, params?: TParams) {
  const route = { name: ERootNavigatorRoutes.APP_NAVIGATOR, params: { screen, params } };
  reset({ index: 0, routes: [route] });
}
