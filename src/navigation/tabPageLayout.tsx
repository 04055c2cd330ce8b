import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { InertView } from '@/platform/InertView';

const TabPage = ({ children }: { children: ReactNode }) => (
  <InertView isInert={!useIsFocused()}>{children}</InertView>
);

/**
 * The screen layout of navigators with top tabs. Their pages lie side by side: in a browser the Tab
 * key would lead into one that isn't in sight, and the row would stay where the browser moves it.
 */
export const tabPageLayout = ({ children }: { children: ReactNode }) => (
  <TabPage>{children}</TabPage>
);
