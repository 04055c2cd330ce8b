import type { ReactNode } from 'react';

/** For navigators: what keeps a screen's lists as they were while others cover it. */
export const stackOptions: { detachInactiveScreens?: boolean } = {};

/** Around each screen of such a navigator. Phones need nothing here. */
export const CoverableScreen = ({ children }: { children: ReactNode }) => children;
