import { EAppNavigatorRoutes, ERootNavigatorRoutes } from '@/navigation/routes';
import { navigationRef } from '@/navigation/service';

const main: readonly string[] = Object.values({ ...EAppNavigatorRoutes, ...ERootNavigatorRoutes });

/** Takes the place of the navigators, and knows which of the app's main screens is open. */
export function followScreens(onChange: () => void) {
  const screens = { open: '' };
  const open = (name: string, params?: object) => {
    const inner = params && 'screen' in params ? String(params.screen) : name;
    if (!main.includes(inner)) return;
    screens.open = inner;
    onChange();
  };
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockImplementation(() => {
    return { key: screens.open, name: screens.open };
  });
  // Nobody turns to another screen while a routine is on its way.
  jest.spyOn(navigationRef, 'getRootState').mockImplementation();
  jest.spyOn(navigationRef, 'reset').mockImplementation((state) => {
    const [route] = state?.routes ?? [];
    if (route) open(route.name, route.params);
  });
  jest
    .spyOn(navigationRef, 'navigate')
    .mockImplementation((...[name, params]: unknown[]) => open(String(name), Object(params)));
  return screens;
}
