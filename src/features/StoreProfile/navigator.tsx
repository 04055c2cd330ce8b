/*
 * Shows one store's profile as top tabs for hours, assets and equipment, plus a routine tab that
 * depends on a feature decision. The store id arrives as a prop and goes on to the tabs as their
 * initial param. UnsavedChanges and the bottom sheet provider stand outside the navigator, so the
 * tabs share one instance of each.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useMemo } from 'react';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { UnsavedChanges } from '@/components/UnsavedChanges';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { defaultTabBarOptions } from '@/navigation/options';
import { topTabs } from '@/navigation/screenLayout';
import { EStoreProfileNavigatorRoute } from './constants';
import { AssetsTab } from './screens/AssetsTab';
import { ConfigRoutine } from './screens/ConfigRoutine';
import { EquipmentTab } from './screens/EquipmentTab';
import { HoursTab } from './screens/HoursTab';
import type { TStoreProfileParams } from './types';

/**
 * Created once for the module: made inside the component, it would yield new component types on
 * each render, and React would remount the tabs and lose their state.
 */
const Tabs = createMaterialTopTabNavigator<TStoreProfileParams>();

/** What a restaurant's leaders say about it: hours, assets, equipment and routines. */
export function StoreProfileTabNavigator({ storeId }: { storeId: number }) {
  // One decision drives both the fourth tab and the layout of the bar, so the two change together.
  const hasDynamicRoutines = useFeatureDecisions().includeDynamicRoutine();
  // The options object keeps its identity until the decision changes. Spreading false adds
  // nothing, so with three tabs the default options stand as they are.
  const screenOptions = useMemo(
    () => ({
      ...defaultTabBarOptions,
      ...(hasDynamicRoutines && {
        tabBarScrollEnabled: true,
        tabBarItemStyle: { width: 'auto' } as const,
      }),
    }),
    [hasDynamicRoutines],
  );
  // Params passed on navigation are merged over these, so a storeId given there would win.
  const initialParams = { storeId };
  return (
    <UnsavedChanges>
      <BottomSheetProvider>
        <Tabs.Navigator {...topTabs} screenOptions={screenOptions}>
          <Tabs.Screen
            name={EStoreProfileNavigatorRoute.HOURS}
            component={HoursTab}
            initialParams={initialParams}
            options={withTabLabel('mobile.storeProfile.tabs.hours')}
          />
          <Tabs.Screen
            name={EStoreProfileNavigatorRoute.ASSETS}
            component={AssetsTab}
            initialParams={initialParams}
            options={withTabLabel('mobile.storeProfile.tabs.assets')}
          />
          <Tabs.Screen
            name={EStoreProfileNavigatorRoute.EQUIPMENT}
            component={EquipmentTab}
            initialParams={initialParams}
            options={withTabLabel('mobile.storeProfile.tabs.equipment')}
          />
          {hasDynamicRoutines && (
            <Tabs.Screen
              name={EStoreProfileNavigatorRoute.ROUTINE_CONFIG}
              component={ConfigRoutine}
              initialParams={initialParams}
              options={withTabLabel('mobile.storeProfile.tabs.configRoutine')}
            />
          )}
        </Tabs.Navigator>
      </BottomSheetProvider>
    </UnsavedChanges>
  );
}
