import { EAppNavigatorRoutes } from './routes';

type TRoute = { name: string; state?: TNavigationState };
type TNavigationState = { index?: number; routes: readonly TRoute[] };

/** Screens whose inner tabs are reported under the name of the screen that holds them. */
const REPORTED_WHOLE: readonly string[] = [
  EAppNavigatorRoutes.STORE_PROFILE,
  'CHECKLIST_DETAILS',
  'CHECKLIST_HISTORY_DETAILS',
  'SETUP_STORE_PROFILE',
];

/** The name under which analytics know the screen that is showing. */
export function getActiveAnalyticsRouteName(state: TNavigationState): string | undefined {
  const route = state.routes[state.index ?? 0];
  if (!route?.state || REPORTED_WHOLE.includes(route.name)) return route?.name;
  return getActiveAnalyticsRouteName(route.state);
}
