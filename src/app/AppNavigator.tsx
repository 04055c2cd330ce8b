import { createStackNavigator } from '@react-navigation/stack';
import { memo } from 'react';
import { BrandSelector } from '@/auth/screens/BrandSelector';
import { LegalAcknowledgmentScreen } from '@/auth/screens/LegalAcknowledgmentScreen';
import { TeamMemberAppBrandSelector } from '@/auth/screens/TeamMemberAppBrandSelector';
import { VendorToolSelector } from '@/auth/screens/VendorToolSelector';
import { screenLayout } from '@/navigation/lazyScreen';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { TabBarVisibilityToggleProvider } from '@/navigation/tabBarVisibility';
import { AreaCoachNavigator } from './AreaCoachNavigator';
import { StoreNavigator } from './StoreNavigator';
import { TeamMemberAppNavigator } from './TeamMemberAppNavigator';

const Stack = createStackNavigator();

/** Everything that a signed-in user sees: the roles' homes and the screens that open over them. */
export const AppNavigator = memo(function AppNavigator() {
  return (
    <TabBarVisibilityToggleProvider>
      <Stack.Navigator screenLayout={screenLayout} screenOptions={{ headerShown: false }}>
        <Stack.Screen
          name={EAppNavigatorRoutes.VENDOR_TOOL_SELECTOR}
          component={VendorToolSelector}
        />
        <Stack.Screen
          name={EAppNavigatorRoutes.LEGAL_ACKNOWLEDGEMENT}
          component={LegalAcknowledgmentScreen}
          options={{ gestureEnabled: false }}
        />
        <Stack.Screen
          name={EAppNavigatorRoutes.TEAM_MEMBER_APP_BRAND_SELECTOR}
          component={TeamMemberAppBrandSelector}
        />
        <Stack.Screen
          name={EAppNavigatorRoutes.TEAM_MEMBER_APP}
          component={TeamMemberAppNavigator}
        />
        <Stack.Screen name={EAppNavigatorRoutes.STORE_NAVIGATOR} component={StoreNavigator} />
        <Stack.Screen name={EAppNavigatorRoutes.BRAND_SELECTOR} component={BrandSelector} />
        <Stack.Screen name={EAppNavigatorRoutes.AREA_COACH_HOME} component={AreaCoachNavigator} />
      </Stack.Navigator>
    </TabBarVisibilityToggleProvider>
  );
});
