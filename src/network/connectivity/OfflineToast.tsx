import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useHasBeen } from '@/components/hooks/useHasBeen';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { TransitionView } from '@/platform/TransitionView';
import { colors } from '@/theme/colors';
import { ACTUAL_HEADER_HEIGHT, TOP_TAB_NAVIGATOR_HEIGHT } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { offlinePressAction } from './actions';
import { selectIsNetworkConnected } from './selectors';

export const offlineToastTestIds = createParentTestIDObject('OfflineToast', ['OfflinePressable']);

export const TOAST_ANIMATION_CONFIG = {
  transitionProperty: 'right',
  transitionDuration: '400ms',
  transitionTimingFunction: 'ease-in-out',
} as const;

const WIDTH = 60;
const HEIGHT = 42;
const ICON_SIZE = 40;
/** Below the header's buttons, the tabs and a routine's due time, which are needed offline too. */
const TOP = ACTUAL_HEADER_HEIGHT + TOP_TAB_NAVIGATOR_HEIGHT;

/** A tab at the right edge of every screen, there while the back end can't be reached. */
export function OfflineToast() {
  const dispatch = useDispatch();
  const { top } = useSafeAreaInsets();
  const isConnected = useSelector(selectIsNetworkConnected);
  const hasBeenOffline = useHasBeen(!isConnected);

  return (
    // Cuts off the hidden tab, or a browser would have room to scroll the whole app aside.
    <View style={[styles.edge, { top: top + TOP }]}>
      <TransitionView
        style={[styles.tab, TOAST_ANIMATION_CONFIG, { right: isConnected ? -WIDTH : 0 }]}
        aria-hidden={isConnected}
      >
        <PressableOpacity
          {...offlineToastTestIds.OfflinePressable}
          accessibilityLabel={translate('mobile.offline.screen.title')}
          // The focus would move the whole app aside to show the hidden tab.
          disabled={isConnected}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          onPress={() => dispatch(offlinePressAction())}
          style={styles.pressable}
        >
          {hasBeenOffline && (
            <SvgIcon name={AppIcons.OfflineCloud} width={ICON_SIZE} height={ICON_SIZE} />
          )}
        </PressableOpacity>
      </TransitionView>
    </View>
  );
}

const styles = StyleSheet.create({
  edge: {
    position: 'absolute',
    right: 0,
    width: WIDTH,
    height: HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  tab: {
    position: 'absolute',
    width: WIDTH,
    height: HEIGHT,
    borderWidth: 1,
    borderColor: colors.primary500,
    borderTopLeftRadius: 50,
    borderBottomLeftRadius: 50,
    backgroundColor: '#FCDBDB',
  },
  pressable: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
