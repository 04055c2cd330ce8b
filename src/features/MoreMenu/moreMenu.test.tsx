/*
 * Renders the menu in a real navigation container, over a store with the app's own reducers, and
 * checks what each role sees and what its presses lead to. `show` fills the store and renders; a
 * test then presses what is on the screen and reads the screen again, the payloads that the store
 * has recorded, or the calls of the mocked navigation service. What `show` dispatches is recorded
 * as well, so the expectations count it in or look at the last payload.
 */
import { startStore } from '@play/startStore';
import { NavigationContainer } from '@react-navigation/native';
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { setProfile, updateSelectedBrand } from '@/auth/profile/actions';
import type { EVendorToolApplication } from '@/auth/profile/constants';
import { profileReducer } from '@/auth/profile/reducer';
import type { TUserProfile } from '@/auth/profile/types';
import { openModal } from '@/components/modals/actions';
import { configReducer } from '@/config/apiConfig/reducer';
import { badgesReducer } from '@/features/Badges/reducer';
import { microAppsFetch } from '@/features/MicroApps/actions';
import { microAppsReducer } from '@/features/MicroApps/reducer';
import { notificationCenterReducer } from '@/features/Notifications/center/reducer';
import { pointsReducer } from '@/features/Points/reducer';
import { userScoresReducer } from '@/features/UserScores/reducer';
import { interruptWithinAppNavigator, navigate } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';
import { BottomMenu } from './navigator';

// Ways out of the menu are only recorded; moves between its own two screens still go through the
// real container.
jest.mock('@/navigation/service');

const reducer = combineReducers({
  appLaunchValidation: appLaunchValidationReducer,
  config: configReducer,
  microApps: microAppsReducer,
  loading: createLoadingReducer(),
  network: networkReducer,
  notificationCenterV2: notificationCenterReducer,
  pointDistributor: pointsReducer,
  userScores: userScoresReducer,
  badges: badgesReducer,
  profile: profileReducer,
});

/**
 * She has both accesses, and a different brand for each role, so that a switch shows which brand
 * it takes. The tests that need somebody else spread her and override a few fields.
 */
const ann: TUserProfile = {
  firstName: 'Ann',
  lastName: 'Lee',
  operationalRole: 'Area Manager',
  visitsAccess: true,
  shiftManagerAccess: true,
  selectedBrand: 'QVR',
  selectedBrandManagerApp: 'DV',
  assignedStore: { id: 5, storeName: 'Abbey Road', corvelNumber: '5005' },
};

/**
 * The store is filled before the first render, so the menu never shows without a role or a
 * profile. The store comes back for its payloads, its state and further dispatches.
 */
async function show(tool: EVendorToolApplication, profile = ann, isOnline = true) {
  const store = startStore(reducer);
  store.dispatch(connectionChange(isOnline));
  store.dispatch(setProfile(profile));
  store.dispatch(setSelectedVendorTool(tool));
  await render(
    <Provider store={store.store}>
      <NavigationContainer>
        <BottomMenu />
      </NavigationContainer>
    </Provider>,
  );
  return store;
}

it('takes who has both roles to the other one, in its brand', async () => {
  const asManager = await show('ShiftManager');
  await fireEvent.press(await screen.findByText('ARL App'));
  // The first payload is the one from `show`, hence the last is read. In this direction no brand
  // is set: the profile still has 'QVR' as the selected one.
  expect(asManager.payloadsOf(setSelectedVendorTool).at(-1)).toBe('AreaCoachVisit');
  expect(asManager.payloadsOf(updateSelectedBrand)).toEqual([]);

  // From here on `screen` means this second rendering, which has a store of its own.
  const asCoach = await show('AreaCoachVisit');
  await fireEvent.press(await screen.findByText('Manager App'));
  expect(asCoach.payloadsOf(setSelectedVendorTool).at(-1)).toBe('ShiftManager');
  // 'DV' is her `selectedBrandManagerApp`. It goes out as an action, yet `selectedBrand` in the
  // profile must stay as it was, or the way back would lead to the wrong brand.
  expect(asCoach.payloadsOf(updateSelectedBrand)).toMatchObject([{ brand: 'DV' }]);
  // The way back leads to the brand that she has picked.
  expect(asCoach.getState().profile.selectedBrand).toBe('QVR');

  // One access alone gives nothing to switch to, so there is no tile.
  await show('AreaCoachVisit', { ...ann, shiftManagerAccess: false });
  expect(screen.queryByText('Manager App')).toBeNull();
});

it('keeps an area coach without a network in the role that works without one', async () => {
  const { payloadsOf } = await show('AreaCoachVisit', ann, false);
  await fireEvent.press(await screen.findByText('Manager App'));
  expect(payloadsOf(openModal)).toMatchObject([
    { name: 'OFFLINE', params: { title: 'You’re offline' } },
  ]);
  // The one payload is that of `show`: the press has opened the modal instead of changing the
  // role.
  expect(payloadsOf(setSelectedVendorTool)).toEqual(['AreaCoachVisit']);
});

it('leads to the profile: who is signed in, the way out, and at the sixth press the settings', async () => {
  const { payloadsOf } = await show('ShiftManager');
  await fireEvent.press(screen.getByText('Hi Ann Lee!'));
  expect(screen.getByText('Abbey Road')).toBeOnTheScreen();
  expect(screen.getByText('QVR')).toBeOnTheScreen();

  await fireEvent.press(screen.getByTestId('logout'));
  // Logging out is only asked about at this point. The match is partial, so other params of the
  // modal don't matter here.
  expect(payloadsOf(openModal)).toMatchObject([
    { name: 'CONFIRM', params: { subtitle: 'Do you want to log out?' } },
  ]);

  // The menu under the profile greets her in the same words, so there may be two matches; the last
  // one belongs to the screen on top.
  const greeting = screen.getAllByText('Hi Ann Lee!').at(-1);
  if (!greeting) throw new Error('No greeting');
  // Five presses lead nowhere and the sixth opens the settings. The press that led here was on the
  // menu's row and isn't one of them. Each is awaited, so that it has taken effect before the
  // next.
  for (let press = 1; press <= 5; press += 1) await fireEvent.press(greeting);
  expect(navigate).not.toHaveBeenCalled();
  await fireEvent.press(greeting);
  expect(navigate).toHaveBeenCalledWith('SETTINGS_SCREEN', {});
});

// Her `assignedStore` is still set, and must not show: a team member's restaurant comes from
// `stores`, by its `internalStoreNumber`. A string has to match as a whole, so '66' isn't found in
// the '6006' of `corvelNumber`.
it('shows a team member the greeting and the number of the restaurant', async () => {
  await show('TeamMemberApp', {
    ...ann,
    visitsAccess: false,
    stores: [{ id: 6, storeName: 'Main Street', corvelNumber: '6006', internalStoreNumber: '66' }],
  });
  expect(screen.queryByText('Area Manager')).toBeNull();
  await fireEvent.press(screen.getByText('Hi Ann Lee!'));
  expect(screen.getByText('66')).toBeOnTheScreen();
  expect(screen.queryByText('Abbey Road')).toBeNull();
});

it('lists the micro-apps for this role, six to a page, before the way to the other one', async () => {
  // By default an app is open to every role, as `vendorTools` is empty; `more` overrides what a
  // case is about.
  const microApp = (name: string, more = {}) => ({
    mappId: name,
    mappLocation: 'https://apps.example/',
    nameTranslationKey: name,
    isAuthorizedByUser: false,
    isPremium: false,
    isHideAddressBar: false,
    vendorTools: [],
    ...more,
  });
  const { dispatch } = await show('AreaCoachVisit');
  const names = ['One', 'Two', 'Three', 'Four', 'Five'];
  // The dispatch draws the menu again, so it runs inside `act`; `void` keeps the callback from
  // returning the action.
  const load = (payload: ReturnType<typeof microApp>[]) =>
    act(() => void dispatch(microAppsFetch.success(payload)));
  // Of these eight, five are listed. The last three are left out: one by its name, one by its
  // `drovbot:` location, one because its `vendorTools` lack this role. With the role tile that
  // makes six, which is just one page.
  await load([
    ...names.map((name) => microApp(name)),
    microApp('mapp.ostrel-employee-app.name'),
    microApp('Assistant', { mappLocation: 'drovbot://voice-assistant' }),
    microApp('Manager’s', { vendorTools: ['DrovBot'] }),
  ]);
  await screen.findByText('Manager App');
  for (const name of names) expect(screen.getByText(name)).toBeOnTheScreen();
  // A page mark is found by its label and an app by its text, so both are tried; with a single
  // page there are no marks.
  for (const name of [/ostrel/, 'Assistant', 'Manager’s', '1 / 2']) {
    expect(screen.queryByText(name) ?? screen.queryByLabelText(name)).toBeNull();
  }

  // Six apps fill the first page, and the role tile, always the last, moves to a second one: 6 + 1
  // = 7.
  await load([...names, 'Six'].map((name) => microApp(name)));
  expect(screen.getByLabelText('2 / 2')).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Six'));
  const [route, opened] = jest.mocked(interruptWithinAppNavigator).mock.calls[0] ?? [];
  expect([route, opened?.mappId]).toEqual(['MICRO_APP_WEBVIEW', 'Six']);
});
