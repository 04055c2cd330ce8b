/*
 * Sets up the stack of screens for choosing a restaurant and its shift, and decides what each
 * header offers. The first list, the map and the screen for an unknown shift get a header for
 * logging out, the others a way back. List and map lead to each other through their headers: the
 * list's button asks for the user's location, with the map to follow, and the map's button opens
 * the list of all stores.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { memo } from 'react';
import { useDispatch } from 'react-redux';
import { headerLeftBack } from '@/components/headers/options';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { coveredScreens } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { colors } from '@/theme/colors';
import { LogoutHeader } from './components/LogoutHeader';
import { EShiftSelectionNavigatorRoutes } from './constants';
import { RestaurantMapScreen } from './screens/RestaurantMapScreen';
import { SelectShift } from './screens/SelectShift';
import { SelectStores } from './screens/SelectStores';
import { SelectAllStores, SelectFranchiseeStores } from './screens/StoreSelection';
import { UnknownShift } from './screens/UnknownShift';
import type { TShiftSelectionParams } from './types';
import { getUserLocation } from './userLocation/actions';

/**
 * Imported only when it is needed. It has to be wrapped here, outside the component: wrapped
 * during a render, it would be a new type each time and the screen would lose its state.
 */
const SetupStoreProfile = lazyScreen(
  async () => (await import('./screens/SetupStoreProfile')).SetupStoreProfile,
);

/**
 * The params type ties each route name to its params, so a wrong name or a forgotten storeId fails
 * to compile.
 */
const Stack = createStackNavigator<TShiftSelectionParams>();

/** A shift manager's way into a restaurant: find it, then take its shift. */
export const ShiftSelectionNavigator = memo(function ShiftSelectionNavigator() {
  const dispatch = useDispatch();
  // Shared by the two screens that look for another restaurant. It is made during the render, so
  // the title is translated then and not on import.
  const otherRestaurant = headerLeftBack(translate('mobile.areaStoreSelection.title'), undefined, {
    color: colors.black,
  });
  return (
    <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
      <Stack.Screen
        name={EShiftSelectionNavigatorRoutes.SELECT_STORES}
        component={SelectStores}
        options={{
          // A header function replaces the stack's whole header, its back button included.
          header: () => (
            <LogoutHeader
              right={{
                icon: AppIcons.Map,
                label: translate('mobile.restaurantMap.open'),
                // Dispatches instead of navigating, since the map is to open only once the
                // location has been found; the flag carries that wish along with the request.
                onPress: () => dispatch(getUserLocation({ onSuccessNavigateToMap: true })),
              }}
            />
          ),
        }}
      />
      <Stack.Screen
        name={EShiftSelectionNavigatorRoutes.SELECT_FRANCHISEE_STORES}
        component={SelectFranchiseeStores}
        options={otherRestaurant}
      />
      <Stack.Screen
        name={EShiftSelectionNavigatorRoutes.SELECT_ALL_STORES}
        component={SelectAllStores}
        options={otherRestaurant}
      />
      <Stack.Screen
        name={EShiftSelectionNavigatorRoutes.SELECT_SHIFT}
        component={SelectShift}
        options={headerLeftBack(translate('mobile.storeSelection.title'))}
      />
      <Stack.Screen
        name={EShiftSelectionNavigatorRoutes.SETUP_STORE_PROFILE}
        component={SetupStoreProfile}
        options={headerLeftBack(translate('mobile.shiftSelection.headerTitle'))}
      />
      <Stack.Screen
        name={EShiftSelectionNavigatorRoutes.SELECT_RESTAURANT_MAP}
        component={RestaurantMapScreen}
        options={({ navigation }) => ({
          // These options are a function because the button needs the navigation object of its own
          // screen.
          header: () => (
            <LogoutHeader
              right={{
                icon: AppIcons.RestaurantSelection,
                label: translate('mobile.areaStoreSelection.title'),
                // Goes to the list of all stores, not back to the first list from which the map
                // can be opened.
                onPress: () =>
                  navigation.navigate(EShiftSelectionNavigatorRoutes.SELECT_ALL_STORES),
              }}
            />
          ),
        })}
      />
      <Stack.Screen
        name={EShiftSelectionNavigatorRoutes.UNKNOWN_SHIFT}
        component={UnknownShift}
        options={{ header: () => <LogoutHeader /> }}
      />
    </Stack.Navigator>
  );
});
