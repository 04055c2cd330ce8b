import { useNavigationState, useRoute } from '@react-navigation/native';
import type { ComponentType } from 'react';

/**
 * A tab's screen that is there only while its tab is the chosen one, and begins anew each time. It stays
 * while another screen covers the tabs.
 */
export const whileCurrent = (Screen: ComponentType) =>
  function WhileCurrent() {
    const { key } = useRoute();
    const isCurrent = useNavigationState(({ routes, index }) => routes[index]?.key === key);
    return isCurrent && <Screen />;
  };
