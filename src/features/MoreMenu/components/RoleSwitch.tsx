import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { selectIsShifManagerVendorTool } from '@/auth/launch/selectors';
import { updateSelectedBrand } from '@/auth/profile/actions';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { selectProfile } from '@/auth/profile/selectors';
import { isShiftOpen } from '@/auth/shiftEnd/isShiftOpen';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { ModalLayer } from '@/platform/ModalLayer';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';

const PICTURE_SIZE = 64;
const ICON_SIZE = 48;
const LOCK_SIZE = 15;

/** Takes a user who is both an area coach and a shift manager to the other role. */
export function RoleSwitch() {
  const dispatch = useDispatch();
  const isManager = useSelector(selectIsShifManagerVendorTool);
  const { assignedShift, selectedBrand, selectedBrandManagerApp } = useSelector(selectProfile);
  const isConnected = useSelector(selectIsNetworkConnected);
  const [isSwitching, setIsSwitching] = useState(false);

  const becomeAreaCoach = () => {
    logClick({ where: 'micro_app', id: 'drovbot.arl' });
    setIsSwitching(true);
    dispatch(setSelectedVendorTool(EVendorToolApplication.AreaCoachVisit));
  };
  const becomeShiftManager = () => {
    logClick({ where: 'micro_app', id: 'drovbot.manager' });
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
      dispatch(updateSelectedBrand({ brand: selectedBrandManagerApp }));
    }
  };

  return (
    <>
      <PressableOpacity
        onPress={isManager ? becomeAreaCoach : becomeShiftManager}
        disabled={isSwitching}
        style={styles.entry}
      >
        <View style={styles.picture}>
          <SvgIcon
            name={isManager ? AppIcons.Visits : AppIcons.MenuRestaurantActive}
            width={ICON_SIZE}
            height={ICON_SIZE}
            color={colors.primary500}
          />
          <View style={styles.lock}>
            <SvgIcon name={AppIcons.Lock} width={LOCK_SIZE} height={LOCK_SIZE} />
          </View>
        </View>
        <BaseText style={styles.name}>
          {translate(
            isManager
              ? 'mobile.vendorTools.selector.areaCoachApp.name'
              : 'mobile.vendorTools.selector.shiftManagerApp.name',
          )}
        </BaseText>
      </PressableOpacity>
      {/* This home's tasks have ended: nothing may be entered here until the other one shows. */}
      <ModalLayer isVisible={isSwitching} onBack={() => {}}>
        <LoadingScreen />
      </ModalLayer>
    </>
  );
}

const styles = StyleSheet.create({
  entry: { width: '33.3%', alignItems: 'center', marginBottom: 16 },
  lock: { position: 'absolute', top: 0, right: -LOCK_SIZE - 4 },
  picture: {
    width: PICTURE_SIZE,
    height: PICTURE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 8,
    borderRadius: 12,
    backgroundColor: colors.gray100,
  },
  name: { ...fonts.MEDIUM_14_20, letterSpacing: 0.5, textAlign: 'center', color: colors.black },
});
