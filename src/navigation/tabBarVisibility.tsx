import { useFocusEffect } from '@react-navigation/native';
import {
  createContext,
  type PropsWithChildren,
  useCallback,
  useContext,
  useMemo,
  useState,
} from 'react';

/** Whether the tab bar of the home that is showing is visible; all homes share one flag. */
type TTabBarVisibility = {
  isTabBarVisible: boolean;
  setIsTabBarVisible: (isVisible: boolean) => void;
};

export const TabBarVisibilityToggleContext = createContext<TTabBarVisibility>({
  isTabBarVisible: true,
  setIsTabBarVisible: () => {},
});

export const DEFAULT_HIDDEN_TAB_BAR_STYLE = { display: 'none', zIndex: -1 } as const;

export function TabBarVisibilityToggleProvider({ children }: PropsWithChildren) {
  const [isTabBarVisible, setIsTabBarVisible] = useState(true);
  const value = useMemo(() => ({ isTabBarVisible, setIsTabBarVisible }), [isTabBarVisible]);
  return (
    <TabBarVisibilityToggleContext.Provider value={value}>
      {children}
    </TabBarVisibilityToggleContext.Provider>
  );
}

export const useTabVisibilityToggle = () => useContext(TabBarVisibilityToggleContext);

/** Shows or hides the tab bar each time the calling screen gains focus. */
export function useToggleTabBottomNavigation(isVisible = false) {
  const { setIsTabBarVisible } = useTabVisibilityToggle();
  useFocusEffect(useCallback(() => setIsTabBarVisible(isVisible), [isVisible, setIsTabBarVisible]));
}
