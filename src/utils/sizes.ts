import type { Insets } from 'react-native';
import { IS_IPHONE_X } from './device';

/** How far a touch may miss: 10 on each side, or what the caller says. */
export const createHitSlop = (sides?: Insets) => ({
  top: 10,
  bottom: 10,
  left: 10,
  right: 10,
  ...sides,
});

/** Sizes are drawn as designed, on every screen. */
export const getSizeByRatio = (size: number) => size;

export const selectIosValue = <Value>({ iphone, iphoneX }: { iphone: Value; iphoneX: Value }) =>
  IS_IPHONE_X ? iphoneX : iphone;
