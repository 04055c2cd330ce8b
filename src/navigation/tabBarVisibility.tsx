import { useFocusEffect } from '@react-navigation/native';
import { createContext, type PropsWithChildren, use, useCallback, useState } from 'react';

/** Whether the tab bar of the home that is showing is visible; all homes share one flag. */
const IsVisibleContext = createContext(true);
/** Apart from the flag: the many screens that set it aren't drawn again with it. */
const SetIsVisibleContext = createContext<(isVisible: boolean) => void>(() => {});

export const DEFAULT_HIDDEN_TAB_BAR_STYLE = { display: 'none', zIndex: -1 } as const;

export function TabBarVisibilityProvider({ children }: PropsWithChildren) {
  const [isVisible, setIsVisible] = useState(true);
  return (
    <SetIsVisibleContext value={setIsVisible}>
      <IsVisibleContext value={isVisible}>{children}</IsVisibleContext>
    </SetIsVisibleContext>
  );
}

export const useIsTabBarVisible = () => use(IsVisibleContext);
export const useSetTabBarVisible = () => use(SetIsVisibleContext);

/** Shows or hides the tab bar each time the calling screen gains focus. */
export function useToggleTabBottomNavigation(isVisible = false) {
  const setIsVisible = useSetTabBarVisible();
  useFocusEffect(useCallback(() => setIsVisible(isVisible), [isVisible, setIsVisible]));
}
