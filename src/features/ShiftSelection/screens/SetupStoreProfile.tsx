import { type RouteProp, useRoute } from '@react-navigation/native';
import { memo } from 'react';
import { StoreProfileTabNavigator } from '@/features/StoreProfile/navigator';
import type { TShiftSelectionParams } from '../types';

/** The profile of a restaurant that has none yet, or whose hours are wrong. */
export const SetupStoreProfile = memo(function SetupStoreProfile() {
  const { params } = useRoute<RouteProp<TShiftSelectionParams, 'SETUP_STORE_PROFILE'>>();
  return <StoreProfileTabNavigator storeId={params.storeId} />;
});
