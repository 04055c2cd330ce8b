import { NavigationContext } from '@react-navigation/native';
import { type ComponentRef, use, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { giveFocus, saveFocus } from '@/platform/screenFocus';

/** By then the screen has come in, and a field in it has taken the focus if it wants it. */
const TRANSITION_TIME = 400;

/**
 * For the element that names a screen: it gets the focus when the screen comes to the front, which
 * tells those who can't see it where they are. Whoever comes back is taken to where they left.
 */
export function useScreenFocus<Element extends ComponentRef<typeof View>>() {
  const ref = useRef<Element>(null);
  // None around a header that isn't a screen's.
  const navigation = use(NavigationContext);
  useEffect(() => {
    if (!navigation) return;
    let timer: ReturnType<typeof setTimeout>;
    let returnFocus = () => false;
    const enter = () => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        if (!returnFocus() && ref.current) giveFocus(ref.current);
      }, TRANSITION_TIME);
    };
    const leave = () => {
      clearTimeout(timer);
      returnFocus = saveFocus();
    };
    if (navigation.isFocused()) enter();
    const listeners = [
      navigation.addListener('focus', enter),
      navigation.addListener('blur', leave),
    ];
    return () => {
      clearTimeout(timer);
      for (const stop of listeners) stop();
    };
  }, [navigation]);
  return ref;
}
