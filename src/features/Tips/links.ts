import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import type { TTipsParams } from './types';

/** Opens the tips over what the user is doing: the way back leads there again. */
export const openTips = <Screen extends keyof TTipsParams>(
  screen: Screen,
  params?: TTipsParams[Screen],
) => navigateWithinAppNavigator(EAppNavigatorRoutes.TIPS, { screen, params }, { pop: false });
