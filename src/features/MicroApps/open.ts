import { EVendorToolApplication } from '@/auth/profile/constants';
import { EBottomBarMenuRoutes } from '@/features/MoreMenu/constants';
import {
  EAppNavigatorRoutes,
  EAreaCoachHomeRoutes,
  EStoreNavigatorRoutes,
  ETeamMemberAppRoutes,
} from '@/navigation/routes';
import { interruptWithinAppNavigator, navigateWithinAppNavigator } from '@/navigation/service';
import { originOf } from '@/utils/webOrigin';
import { TABLET_LOGIN_LOCATION } from './constants';
import type { TMicroApp } from './types';

/** A place in a micro-app. Links come from outside: one that leads out of it opens its first page. */
export function placeIn({ mappLocation }: TMicroApp, target = '') {
  const origin = originOf(mappLocation);
  const place = mappLocation + target;
  return origin && originOf(place) === origin ? place : mappLocation;
}

export function openMicroApp(microApp: TMicroApp, target?: string) {
  if (microApp.mappLocation === TABLET_LOGIN_LOCATION) {
    navigateWithinAppNavigator(EAppNavigatorRoutes.RESTAURANT_MICRO_APP);
    return;
  }
  // It may be open already, below another one that is at work.
  interruptWithinAppNavigator(EAppNavigatorRoutes.MICRO_APP_WEBVIEW, {
    ...microApp,
    mappLocation: placeIn(microApp, target),
  });
}

export function openEmployeePortal(target?: string) {
  interruptWithinAppNavigator(EAppNavigatorRoutes.TEAM_MEMBER_APP, {
    screen: ETeamMemberAppRoutes.TeamMemberAppEmployeePortal,
    params: { target },
  });
}

const menuOf: Record<EVendorToolApplication, [home: string, tab: string]> = {
  [EVendorToolApplication.ShiftManager]: [
    EAppNavigatorRoutes.STORE_NAVIGATOR,
    EStoreNavigatorRoutes.STORE_MORE_MENU,
  ],
  [EVendorToolApplication.AreaCoachVisit]: [
    EAppNavigatorRoutes.AREA_COACH_HOME,
    EAreaCoachHomeRoutes.AreaCoachMoreMenu,
  ],
  [EVendorToolApplication.TeamMemberApp]: [
    EAppNavigatorRoutes.TEAM_MEMBER_APP,
    EStoreNavigatorRoutes.STORE_MORE_MENU,
  ],
};

/** The role's more menu, which lists the micro-apps. The profile may have been left open there. */
export function openMoreMenu(tool: EVendorToolApplication) {
  const [home, screen] = menuOf[tool];
  const params = { screen: EBottomBarMenuRoutes.BOTTOM_BAR, pop: true };
  interruptWithinAppNavigator(home, { screen, params });
}
