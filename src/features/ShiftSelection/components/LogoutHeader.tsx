/*
 * Draws the bar at the top of the shift choice: a logout icon, a link to the other roles where
 * there are some, and an optional icon that the parent supplies. Logging out goes through the hook
 * useConfirmedLogout, while changing the role dispatches two Redux actions one after the other.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { handleSelectVendorTool, setSelectedVendorTool } from '@/auth/launch/actions';
import { selectOfferedVendorTools } from '@/auth/roles/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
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

/**
 * The label isn't drawn; it is what a screen reader says for the icon.
 */
type TIconButton = { icon: string; label: string; onPress: () => void };

type TProps = {
  /** Another way to find a restaurant. */
  right?: TIconButton;
};

/** The ways out of the choice of a shift: to another role, for who has one, or to the login. */
export function LogoutHeader({ right }: TProps) {
  const dispatch = useDispatch();
  // One offered role is the one in use already, so the link needs at least two.
  const hasOtherRoles = useSelector(selectOfferedVendorTools).length > 1;
  const chooseRole = () => {
    // Dispatch is synchronous, so the null has passed the reducers before the next action starts
    // the choice of a role.
    dispatch(setSelectedVendorTool(null));
    dispatch(handleSelectVendorTool());
  };
  // Used as padding, so that the white background also covers the strip under the status bar.
  const { top } = useSafeAreaInsets();
  const confirmLogout = useConfirmedLogout();
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <HeaderIcon
        {...selectStoresTestIDs.LogoutButtonNative}
        icon={AppIcons.Logout}
        label={translate('mobile.profile.logOutButton')}
        onPress={confirmLogout}
      />
      {hasOtherRoles && (
        <UnderlinedButton
          text={translate('mobile.shiftSelection.otherRole')}
          onPress={chooseRole}
          containerStyle={styles.otherRole}
        />
      )}
      {right && <HeaderIcon {...right} />}
    </View>
  );
}

/**
 * The caller's remaining props are spread last: onPress and the test props get through this way,
 * and a prop of the same name would replace a default above.
 */
const HeaderIcon = ({ icon, label, ...pressable }: TIconButton) => (
  <PressableOpacity
    accessibilityLabel={label}
    hitSlop={DEFAULT_HIT_SLOP}
    debounceTime={DEFAULT_DEBOUNCE_WAIT}
    {...pressable}
  >
    <SvgIcon name={icon} width={ICON_SIZE} height={ICON_SIZE} color={colors.black} isRTL={IS_RTL} />
  </PressableOpacity>
);

/**
 * With space-between, the logout icon stays at the start and the last child at the end. The link
 * may shrink, so a long translation doesn't push the icons out.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: ACTUAL_HEADER_HEIGHT,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  otherRole: { flexShrink: 1, marginHorizontal: 16 },
});
