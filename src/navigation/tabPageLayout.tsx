import { useIsFocused } from '@react-navigation/native';
import type { ReactElement, ReactNode } from 'react';
import { InertView } from '@/platform/InertView';
import { screenLayout } from './lazyScreen';

const TabPage = ({ children }: { children: ReactNode }) => (
  <InertView isInert={!useIsFocused()}>{children}</InertView>
);

/**
 * The screen layout of navigators with top tabs, lazy screens among them. Their pages lie side by
 * side: in a browser the Tab key would lead into one that isn't in sight, and the row would stay
 * where the browser moves it.
 */
export const tabPageLayout = (page: { children: ReactElement }) => (
  <TabPage>{screenLayout(page)}</TabPage>
);
