import { createSelector } from '@reduxjs/toolkit';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { selectApiEnvironment } from '@/config/apiConfig/selectors';
import { EApiEnvironments } from '@/config/build';
import { isWebViewUrlString } from '@/utils/texts';
import { EMPLOYEE_PORTAL_NAME_KEY, TABLET_LOGIN_LOCATION, vendorToolOf } from './constants';
import type { TMicroApp, TMicroAppsState } from './types';

type TState = { microApps: TMicroAppsState };

/** Those for the present role. Undefined as long as there is no answer. */
export const selectMicroApps = createSelector(
  [(state: TState) => state.microApps.mapps, selectSelectedVendorTool],
  (mapps, tool) =>
    mapps?.filter(
      ({ vendorTools }) =>
        vendorTools.length === 0 || (tool !== null && vendorTools.includes(vendorToolOf[tool])),
    ),
);

/** Whether the user has let it know who they are: by now, or before its page was opened. */
export const selectIsAuthorized = (
  state: Parameters<typeof selectMicroApps>[0],
  microApp?: TMicroApp,
) =>
  microApp !== undefined &&
  [microApp, ...(selectMicroApps(state) ?? [])].some(
    ({ mappId, isAuthorizedByUser }) => mappId === microApp.mappId && isAuthorizedByUser,
  );

export const isEmployeePortal = ({ nameTranslationKey }: TMicroApp) =>
  nameTranslationKey === EMPLOYEE_PORTAL_NAME_KEY;

/** Other locations are places of other versions of the app. */
export const isOpenable = ({ mappLocation }: TMicroApp) =>
  isWebViewUrlString(mappLocation) || mappLocation === TABLET_LOGIN_LOCATION;

/** Those that the menu offers. Some are only for who builds the app. */
export const selectMenuMicroApps = createSelector(
  [selectMicroApps, selectApiEnvironment],
  (microApps, environment) =>
    microApps?.filter(
      (microApp) =>
        !isEmployeePortal(microApp) &&
        isOpenable(microApp) &&
        (environment === EApiEnvironments.DEV || !microApp.nameTranslationKey.includes('[dev]')),
    ),
);
