import {
  ANDROID_API_LEVEL,
  ANDROID_STATUS_BAR_HEIGHT,
  IS_ANDROID,
  IS_IOS,
  IS_TABLET,
  WINDOW_HEIGHT,
  WINDOW_WIDTH,
} from '@/platform/facts';

export const DEVICE_WIDTH = WINDOW_WIDTH;

/** From Android 10 on, the window's height leaves out the status bar that we draw under. */
export const ANDROID_DEVICE_HEIGHT =
  ANDROID_API_LEVEL >= 29 ? WINDOW_HEIGHT + ANDROID_STATUS_BAR_HEIGHT : WINDOW_HEIGHT;
export const DEVICE_HEIGHT = IS_ANDROID ? ANDROID_DEVICE_HEIGHT : WINDOW_HEIGHT;

const NOTCHED_SIDES = [812, 896];

/** The first notched iPhones only. Layouts that must fit every phone take the safe-area inset. */
export const IS_IPHONE_X =
  IS_IOS &&
  !IS_TABLET &&
  (NOTCHED_SIDES.includes(WINDOW_HEIGHT) || NOTCHED_SIDES.includes(WINDOW_WIDTH));

/** Texts are drawn at the sizes of their presets, whatever the system's font size. */
export const ALLOW_FONT_SCALING = false;

export const KEYBOARD_SHOW_EVENT = IS_ANDROID ? 'keyboardDidShow' : 'keyboardWillShow';
export const KEYBOARD_HIDE_EVENT = IS_ANDROID ? 'keyboardDidHide' : 'keyboardWillHide';
