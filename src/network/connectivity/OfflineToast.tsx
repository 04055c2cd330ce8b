import { useFocusEffect } from '@react-navigation/native';
import {
  createContext,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
  use,
  useCallback,
  useState,
} from 'react';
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

const HEIGHT = 42;
const ICON_SIZE = 40;
/** Below the header's buttons, the tabs and a routine's due time, which are needed offline too. */
const TOP = ACTUAL_HEADER_HEIGHT + TOP_TAB_NAVIGATOR_HEIGHT;
const TOP_IN_HEADER = 8;

/** What a header leaves free at its end while there is no network. */
export const OFFLINE_TAB_WIDTH = 60;

const HeadersContext = createContext<Dispatch<SetStateAction<number>>>(() => {});

/** For a header that leaves room for the tab: there it covers nothing of the screen. */
export function useOfflineTabInHeader() {
  const setHeaders = use(HeadersContext);
  useFocusEffect(
    useCallback(() => {
      // For a moment, the next one may be there beside the last.
      setHeaders((count) => count + 1);
      return () => setHeaders((count) => count - 1);
    }, [setHeaders]),
  );
}

/** Draws a tab at the right edge of every screen, there while the back end can't be reached. */
export function OfflineToast({ children }: { children?: ReactNode }) {
  const [headers, setHeaders] = useState(0);
  const dispatch = useDispatch();
  const { top } = useSafeAreaInsets();
  const isConnected = useSelector(selectIsNetworkConnected);
  const hasBeenOffline = useHasBeen(!isConnected);

  return (
    <HeadersContext value={setHeaders}>
      {children}
      {/* Cuts off the hidden tab, or a browser would have room to scroll the whole app aside. */}
      <View style={[styles.edge, { top: top + (headers > 0 ? TOP_IN_HEADER : TOP) }]}>
        <TransitionView
          style={[
            styles.tab,
            TOAST_ANIMATION_CONFIG,
            { right: isConnected ? -OFFLINE_TAB_WIDTH : 0 },
          ]}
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
    </HeadersContext>
  );
}

const styles = StyleSheet.create({
  edge: {
    position: 'absolute',
    right: 0,
    width: OFFLINE_TAB_WIDTH,
    height: HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  tab: {
    position: 'absolute',
    width: OFFLINE_TAB_WIDTH,
    height: HEIGHT,
    borderWidth: 1,
    borderColor: colors.primary500,
    borderTopLeftRadius: 50,
    borderBottomLeftRadius: 50,
    backgroundColor: '#FCDBDB',
  },
  pressable: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
