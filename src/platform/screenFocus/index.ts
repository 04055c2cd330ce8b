import type { ComponentRef } from 'react';
import { AccessibilityInfo, type View } from 'react-native';

/** Takes a screen reader to an element. */
export const giveFocus = (element: ComponentRef<typeof View>) =>
  AccessibilityInfo.sendAccessibilityEvent(element, 'focus');

/** Gives a function that takes the focus back to where it is now. It answers whether it could. */
export const saveFocus = (): (() => boolean) => () => false;
