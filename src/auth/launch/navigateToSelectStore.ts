import { EShiftSelectionNavigatorRoutes } from '@/features/ShiftSelection/constants';
import {
  checkLocationPermission,
  getCurrentPosition,
} from '@/features/ShiftSelection/userLocation/location';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { resetWithinAppNavigator } from '@/navigation/service';

/** Indoors it can take long to find out where one is, and a restaurant can also be chosen without. */
const PATIENCE = 2000;

/** Opens the shift selection: on the map around the user if the app may know where that is. */
export async function navigateToSelectStore() {
  const userRegion = (await checkLocationPermission())
    ? await getCurrentPosition(PATIENCE)
    : undefined;
  const inner = userRegion && {
    screen: EShiftSelectionNavigatorRoutes.SELECT_RESTAURANT_MAP,
    params: { userRegion },
  };
  resetWithinAppNavigator(EAppNavigatorRoutes.SHIFT_SELECTION_NAVIGATOR, inner);
}
