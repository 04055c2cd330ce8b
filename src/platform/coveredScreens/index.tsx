import type { ReactElement } from 'react';

type TNavigatorProps = {
  detachInactiveScreens?: boolean;
  screenLayout?: (screen: { children: ReactElement }) => ReactElement;
};

/** For navigators: what keeps the lists of a covered screen as they were. Phones do so themselves. */
export const coveredScreens: TNavigatorProps = {};
