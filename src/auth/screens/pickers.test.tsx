/*
 * Tests the choice of role and the choice of brand by the actions they dispatch. The helper show
 * puts a picker into a stack navigator, alone or over another screen, with a profile in the store,
 * and returns that store; payloadsOf then lists what was dispatched for one action. Between them
 * the cases cover what is offered, what a press sends and when a way back exists.
 */
import { startStore } from '@play/startStore';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { combineReducers } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { setProfile, updateSelectedBrand } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import type { TUserProfile } from '@/auth/profile/types';
import { navigateToLogin } from '@/auth/session/actions';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { BrandSelector } from './BrandSelector';
import { VendorToolSelector } from './VendorToolSelector';

const reducer = combineReducers({
  appLaunchValidation: appLaunchValidationReducer,
  featureToggles: featureToggleReducer,
  profile: profileReducer,
});
const Stack = createStackNavigator();

/** Shows a screen alone, or over another one. */
async function show(
  component: ComponentType,
  {
    profile = {},
    params,
    isOverAnother = false,
  }: { profile?: TUserProfile; params?: object; isOverAnother?: boolean },
) {
  const store = startStore(reducer);
  // Ann stands first, so a profile with its own firstName replaces her.
  store.dispatch(setProfile({ firstName: 'Ann', ...profile }));
  // Slicing from 0 keeps both routes, with the picker on top; from 1 it leaves the picker alone,
  // with nothing to go back to.
  const routes = [{ name: 'below' }, { name: 'picker', params }].slice(isOverAnother ? 0 : 1);
  await render(
    <Provider store={store.store}>
      <NavigationContainer initialState={{ routes }}>
        <Stack.Navigator>
          <Stack.Screen name="below">{() => <Text>below</Text>}</Stack.Screen>
          <Stack.Screen name="picker" component={component} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  return store;
}

/**
 * Gives null instead of throwing, so that a button's absence can be checked.
 */
const button = (name: string) => screen.queryByRole('button', { name });

describe('the choice of role', () => {
  it('offers what the user may do, shift manager first, and starts a role once', async () => {
    const { payloadsOf } = await show(VendorToolSelector, {
      params: { vendorTools: ['TeamMemberApp', 'ShiftManager'] },
    });
    expect(screen.getByText('Hi Ann!')).toBeOnTheScreen();
    expect(screen.getAllByRole('button').map(({ props }) => props.testID)).toEqual([
      'VendorToolSelector_ShiftManagerAppButton',
      'VendorToolSelector_TeamMemberApp',
    ]);
    await fireEvent.press(screen.getByText('Manager App'));
    // The first press has disabled the button, so this one must add no action.
    await fireEvent.press(screen.getByText('Manager App'));
    expect(payloadsOf(setSelectedVendorTool)).toEqual(['ShiftManager']);
  });

  // No params are passed, so the list falls back to an empty one.
  it('without anything to choose leads to the login screens', async () => {
    const { payloadsOf } = await show(VendorToolSelector, {});
    expect(payloadsOf(navigateToLogin)).toEqual([{ source: 'app_logout' }]);
  });
});

describe("an area coach's choice of brand", () => {
  const coach: TUserProfile = { visitsAccess: true, visitAccessBrands: ['QVR', 'FRC'] };
  // Adds a second role, without which there is no choice of role to return to.
  const both = { ...coach, shiftManagerAccess: true };

  it('opens the home in the picked brand', async () => {
    const { payloadsOf } = await show(BrandSelector, { profile: coach });
    await fireEvent.press(screen.getByText('FRC'));
    expect(payloadsOf(updateSelectedBrand)).toEqual([
      { brand: 'FRC', withReset: true, route: 'AREA_COACH_HOME' },
    ]);
    expect(button('FRC')).toBeNull();
  });

  it('leads back to the choice of role, if there was one, and forgets the brand', async () => {
    // Both conditions are needed: a screen below and a second role. The first two cases each lack
    // one.
    await show(BrandSelector, { profile: coach, isOverAnother: true });
    expect(button('Go back')).toBeNull();
    // Each render replaces what screen looks at, so this checks the new picture only.
    await show(BrandSelector, { profile: both });
    expect(button('Go back')).toBeNull();

    const { payloadsOf } = await show(BrandSelector, { profile: both, isOverAnother: true });
    await fireEvent.press(screen.getByText('Go back'));
    expect(payloadsOf(updateSelectedBrand)).toEqual([{ brand: null }]);
  });
});
