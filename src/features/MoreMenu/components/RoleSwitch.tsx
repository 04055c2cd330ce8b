/*
 * Switches the user between two roles and draws the menu tile for it. The hook picks the handler
 * by the present role and returns it together with `isSwitching`; `RoleTile` takes that result as
 * its props, so the state lives with the component that calls the hook. The switch itself is the
 * dispatch of `setSelectedVendorTool`; the other steps prepare or follow it.
 */
import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { selectIsShifManagerVendorTool } from '@/auth/launch/selectors';
import { updateSelectedBrand } from '@/auth/profile/actions';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { selectProfile } from '@/auth/profile/selectors';
import { isShiftOpen } from '@/auth/shiftEnd/isShiftOpen';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import { logClick } from '@/utils/analytics';
import { MenuTile } from './MenuTile';

const ICON_SIZE = 48;

/** Takes a user who is both an area coach and a shift manager to the other role. */
export function useRoleSwitch() {
  const dispatch = useDispatch();
  const isManager = useSelector(selectIsShifManagerVendorTool);
  const { assignedShift, selectedBrand, selectedBrandManagerApp } = useSelector(selectProfile);
  const isConnected = useSelector(selectIsNetworkConnected);
  // Never set back here: it disables the tile against a second press until the hook's component is
  // mounted anew.
  const [isSwitching, setIsSwitching] = useState(false);

  const becomeAreaCoach = () => {
    logClick({ where: 'micro_app', id: 'drovbot.arl' });
    setIsSwitching(true);
    dispatch(setSelectedVendorTool(EVendorToolApplication.AreaCoachVisit));
  };
  const becomeShiftManager = () => {
    logClick({ where: 'micro_app', id: 'drovbot.manager' });
    // An open shift lets the switch go ahead offline. Without one, the dialog shows and
    // `isSwitching` stays false, so the tile can be pressed again.
    if (!isConnected && !isShiftOpen(assignedShift)) {
      // The switch would end at the login screens, where nobody can sign in without a network.
      dispatch(
        openModal({
          name: EModals.OFFLINE,
          params: {
            title: translate('mobile.offline.screen.title'),
            subtitle: translate('mobile.offline.screen.subtitle'),
          },
        }),
      );
      return;
    }
    setIsSwitching(true);
    dispatch(setSelectedVendorTool(EVendorToolApplication.ShiftManager));
    // The texts and icons are still those of the brand that the area coach worked in.
    if (selectedBrandManagerApp && selectedBrandManagerApp !== selectedBrand) {
      // Comes after the change of role, and is skipped when the manager's brand is empty or
      // already the selected one.
      dispatch(updateSelectedBrand({ brand: selectedBrandManagerApp, isRestaurants: true }));
    }
  };

  return { isSwitching, isManager, onPress: isManager ? becomeAreaCoach : becomeShiftManager };
}

/**
 * Names and pictures the role to go to, not the present one: a shift manager sees the area coach's
 * tile.
 */
export const RoleTile = ({ isSwitching, isManager, onPress }: ReturnType<typeof useRoleSwitch>) => (
  <MenuTile
    name={translate(
      isManager
        ? 'mobile.vendorTools.selector.areaCoachApp.name'
        : 'mobile.vendorTools.selector.shiftManagerApp.name',
    )}
    picture={
      <SvgIcon
        name={isManager ? AppIcons.Visits : AppIcons.MenuRestaurantActive}
        width={ICON_SIZE}
        height={ICON_SIZE}
        color={colors.primary500}
      />
    }
    hasLock
    disabled={isSwitching}
    onPress={onPress}
  />
);
