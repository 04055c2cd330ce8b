/** What stands around each screen of a navigator; every navigator takes one of these. */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, startTransition, useDeferredValue, useEffect, useState } from 'react';
import { useHasBeen } from '@/components/hooks/useHasBeen';
import { ClippedView } from '@/platform/ClippedView';
import { CoverableScreen, stackOptions } from '@/platform/coveredScreens';
import { WINDOW_WIDTH } from '@/platform/facts';
import { InertView } from '@/platform/InertView';
import { ScreenBoundary } from './ScreenBoundary';

type TScreen = {
  navigation: { canGoBack: () => boolean; goBack: () => void };
  children: ReactNode;
};

export const screenLayout = ({ navigation, children }: TScreen) => (
  <ScreenBoundary goBack={navigation.canGoBack() ? () => navigation.goBack() : undefined}>
    {children}
  </ScreenBoundary>
);

/** For stacks whose screens hold long lists: `<Stack.Navigator {...coveredScreens} …>`. */
export const coveredScreens = {
  ...stackOptions,
  screenLayout: ({ children, ...screen }: TScreen) => (
    <CoverableScreen>{screenLayout({ ...screen, children })}</CoverableScreen>
  ),
};

/** The tab that the user looks at is drawn first, once the row of tabs is there. */
const OTHER_TABS_MS = 500;

function TabContent({ children }: { children: ReactNode }) {
  const areTabsDrawn = useDeferredValue(true, false);
  const isFocused = useIsFocused();
  const [isOthersTurn, setIsOthersTurn] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setIsOthersTurn(true)), OTHER_TABS_MS);
    return () => clearTimeout(timer);
  }, []);
  return useHasBeen(areTabsDrawn && (isFocused || isOthersTurn)) && children;
}

/** For the tabs of a home, which answer before what lies under them is there. */
export const homeTabs = {
  ...coveredScreens,
  screenLayout: ({ children, ...screen }: TScreen) =>
    coveredScreens.screenLayout({ ...screen, children: <TabContent>{children}</TabContent> }),
};

const TabPage = ({ children }: { children: ReactNode }) => (
  <InertView isInert={!useIsFocused()}>{children}</InertView>
);

/**
 * For navigators with top tabs: `<Tabs.Navigator {...topTabs} …>`. Their pages lie side by side: in a
 * browser the Tab key would lead into one that isn't in sight, and the row would stay where the browser
 * moves it. The way back leads out of them, not to another tab.
 */
export const topTabs = {
  backBehavior: 'none',
  // Until the row is measured, its labels would lie on top of each other.
  initialLayout: { width: WINDOW_WIDTH },
  layout: ({ children }: { children: ReactNode }) => <ClippedView>{children}</ClippedView>,
  style: { overflow: 'visible' },
  screenLayout: ({ children, ...screen }: TScreen) => (
    <TabPage>{screenLayout({ ...screen, children })}</TabPage>
  ),
} as const;
