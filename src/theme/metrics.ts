import { StyleSheet } from 'react-native';
import {
  ANDROID_RELEASE,
  ANDROID_STATUS_BAR_HEIGHT,
  IS_IOS,
  IS_TABLET,
  IS_WEB,
} from '@/platform/facts';
import { DEVICE_HEIGHT, DEVICE_WIDTH } from '@/utils/device';
import { createHitSlop, selectIosValue } from '@/utils/sizes';
import { colors } from './colors';

/** Insets of a screen's content. */
export const GRID_OFFSET_HORIZONTAL = 16;
export const GRID_OFFSET_VERTICAL = 8;
export const GRID_DOUBLE_OFFSET_HORIZONTAL = 2 * GRID_OFFSET_HORIZONTAL;

const COLUMN_WIDTH = 600;

/** A form's lines stay together on a tablet. */
export const FORM_COLUMN = { alignSelf: 'center', width: '100%', maxWidth: COLUMN_WIDTH } as const;

/** What belongs together in a row isn't torn apart on a tablet, nor out of a thumb's reach. */
export const ROW_COLUMN = {
  width: '100%',
  maxWidth: COLUMN_WIDTH - GRID_DOUBLE_OFFSET_HORIZONTAL,
} as const;

/** A sheet keeps to the middle of a tablet. */
export const SHEET_MAX_WIDTH = 640;

/** The opacity of a touchable while a finger is on it. */
export const DEFAULT_ACTIVE_OPACITY = 0.6;
export const DEFAULT_HIT_SLOP = createHitSlop();
export const hitSlop = createHitSlop({ top: 15, bottom: 15, left: 15, right: 15 });

export const SCREEN_WIDTH = DEVICE_WIDTH;
export const SCREEN_HEIGHT = DEVICE_HEIGHT;

export const IPHONE_X_STATUS_BAR_HEIGHT = 44;
export const IPHONE_13_STATUS_BAR_HEIGHT = 44;
export const IPHONE_STATUS_BAR_HEIGHT = IS_TABLET ? 20 : 44;
export const IPHONE_X_BOTTOM_SAFE_HEIGHT = 34;

/**
 * That of the first notched iPhones, and on Android what the system said at the start. A layout takes
 * the inset of the safe area, which is right on every phone.
 */
export const STATUS_BAR_HEIGHT = IS_IOS
  ? selectIosValue({ iphone: IPHONE_STATUS_BAR_HEIGHT, iphoneX: IPHONE_X_STATUS_BAR_HEIGHT })
  : ANDROID_STATUS_BAR_HEIGHT;

export const ACTUAL_HEADER_HEIGHT = 48;
export const HEADER_HEIGHT = STATUS_BAR_HEIGHT + ACTUAL_HEADER_HEIGHT;
export const TOP_TAB_NAVIGATOR_HEIGHT = 48;

/** Zero on iPhones newer than the constants know: a layout that must clear the home indicator
 * takes the inset of the safe area. */
export const SAFE_AREA_HEIGHT = selectIosValue({ iphone: 0, iphoneX: IPHONE_X_BOTTOM_SAFE_HEIGHT });
export const ACTUAL_BOTTOM_TAB_BAR_HEIGHT = 56;
export const BOTTOM_TAB_BAR_HEIGHT = ACTUAL_BOTTOM_TAB_BAR_HEIGHT + SAFE_AREA_HEIGHT;

export const INDICATOR_SIZE_SMALL = 'small';
export const INDICATOR_SIZE_LARGE = 'large';

export const BORDER_VERTICAL = {
  borderTopWidth: 1,
  borderBottomWidth: 1,
  borderColor: colors.gray200,
};

export const GREEN500 = colors.green500;

/** Android 12 loses animations of the native driver, and a browser has none. */
export const USE_NATIVE_DRIVER = ANDROID_RELEASE !== '12' && !IS_WEB;

export const defaultStyles = StyleSheet.create({
  safeAreaContainer: { flex: 1, paddingBottom: 0 },
});
