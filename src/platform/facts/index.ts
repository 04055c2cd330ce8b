import { Dimensions, I18nManager, Platform, StatusBar } from 'react-native';

export { IS_TABLET } from './tablet';

/** Read once: none of these follows a later rotation or a change of the window. */
export const IS_IOS = Platform.OS === 'ios';
export const IS_ANDROID = Platform.OS === 'android';
export const IS_WEB = Platform.OS === 'web';

export const { width: WINDOW_WIDTH, height: WINDOW_HEIGHT } = Dimensions.get('window');

/** 0 where there is no such system. */
export const ANDROID_API_LEVEL = Platform.OS === 'android' ? Platform.Version : 0;
export const ANDROID_RELEASE = Platform.OS === 'android' ? Platform.constants.Release : '';

/** iOS gives no height: the theme knows its status bars. A browser has none. */
export const ANDROID_STATUS_BAR_HEIGHT = IS_ANDROID ? (StatusBar.currentHeight ?? 0) : 0;

export const IS_RTL = I18nManager.isRTL;

/** A keyboard with a minus and a point: iOS's number pads lack them. */
export const SIGNED_NUMBER_KEYBOARD = IS_IOS ? 'numbers-and-punctuation' : 'numeric';

/** How long a layer over the whole screen takes to come in, in milliseconds. */
export const LAYER_OPENING_TIME = IS_ANDROID ? 500 : 300;

/** iOS shows several lines of a wheel, Android only the picked one, and a browser a field. */
export const WHEEL_HEIGHT = IS_WEB ? 48 : IS_IOS ? 220 : 90;

/** Elsewhere the camera is a part of the app. */
export const CAN_END_BEHIND_CAMERA = IS_ANDROID;

/** Up to Android 9 it keeps its photos where all apps can read them. */
export const NEEDS_STORAGE_FOR_CAMERA = IS_ANDROID && Number(ANDROID_API_LEVEL) < 29;

/** Only iOS's map has no buttons at its lower edge. */
export const MAP_BUTTONS_HEIGHT = IS_IOS ? 0 : 30;

/**
 * On a phone the launch screen takes over from the system's own at once, in milliseconds. A browser has
 * none, and most starts are over before it would be drawn.
 */
export const LAUNCH_SCREEN_DELAY = IS_WEB ? 300 : 0;
