import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { ACTUAL_HEADER_HEIGHT, DEFAULT_HIT_SLOP, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { useConfirmedLogout } from '../hooks';
import { selectStoresTestIDs } from '../testIds';

const ICON_SIZE = 24;

type TProps = {
  /** Another way to find a restaurant. */
  right?: { icon: string; label: string; onPress: () => void };
};

export function LogoutHeader({ right }: TProps) {
  const { top } = useSafeAreaInsets();
  const confirmLogout = useConfirmedLogout();
  const buttons = [
    {
      icon: AppIcons.Logout,
      label: translate('mobile.profile.logOutButton'),
      onPress: confirmLogout,
      testIds: selectStoresTestIDs.LogoutButtonNative,
    },
    ...(right ? [{ ...right, testIds: undefined }] : []),
  ];
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      {buttons.map(({ icon, label, onPress, testIds }) => (
        <PressableOpacity
          key={icon}
          {...testIds}
          accessibilityLabel={label}
          hitSlop={DEFAULT_HIT_SLOP}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          onPress={onPress}
        >
          <SvgIcon
            name={icon}
            width={ICON_SIZE}
            height={ICON_SIZE}
            color={colors.black}
            isRTL={IS_RTL}
          />
        </PressableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: ACTUAL_HEADER_HEIGHT,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
});
