import { type ComponentRef, type ReactNode, type Ref, useCallback } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';
import type { renderKeyboardScroll as renderNativeScroll } from '.';

/** Browsers lift by themselves what is at the bottom. */
export { View as KeyboardBar, View as KeyboardRoom };

/** Browsers don't tell: it comes up for whoever goes into a field. */
export function onKeyboardShow(listener: () => void) {
  const follow = ({ target }: FocusEvent) => {
    if (target instanceof HTMLElement && target.matches('input, textarea')) listener();
  };
  document.addEventListener('focusin', follow);
  return () => document.removeEventListener('focusin', follow);
}

/** Browsers bring a focused field into view by themselves. */
export const KeyboardProvider = ({ children }: { children?: ReactNode }) => children;

type TView = ComponentRef<typeof ScrollView>;

/**
 * A list measures where the lists inside it begin, from this view. Here that would count in how far
 * it is scrolled, and they would build rows that are out of sight: measured from the content, it
 * comes out as on a phone.
 */
function ListScroll({ ref, ...props }: ScrollViewProps & { ref?: Ref<TView> }) {
  const setView = useCallback(
    (view: TView | null) => {
      if (view) Object.assign(view, { getScrollRef: () => view.getInnerViewRef() });
      if (typeof ref === 'function') ref(view);
      else if (ref) ref.current = view;
    },
    [ref],
  );
  return <ScrollView {...props} ref={setView} />;
}

export const renderKeyboardScroll: typeof renderNativeScroll = ({ barHeight, ...props }) => (
  <ListScroll {...props} />
);
