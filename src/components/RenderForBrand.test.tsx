/*
 * Checks which mixes of `brands` and `ignoreBrands` show the children to a user whose primary
 * brand in the store is DV.
 */
import { configureStore } from '@reduxjs/toolkit';
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { EPrimaryBrand } from '@/config/brands';
import { RenderForBrand } from './RenderForBrand';

const { DV, QVR } = EPrimaryBrand;

// An empty `brands` is still a list and shuts everybody out, while a missing one leaves the
// decision to `ignoreBrands`.
it.each([
  [{}, true],
  [{ brands: [DV] }, true],
  [{ brands: [] }, false],
  [{ ignoreBrands: [DV] }, false],
  [{ ignoreBrands: [QVR] }, true],
  [{ brands: [DV], ignoreBrands: [DV] }, true],
])('shows a DV user what is for %j: %p', async (brands, isShown) => {
  const store = configureStore({
    reducer: () => ({ profile: { userPrimaryBrand: DV }, appLaunchValidation: {} }),
  });
  await render(
    <Provider store={store}>
      <RenderForBrand {...brands}>
        <Text>for you</Text>
      </RenderForBrand>
    </Provider>,
  );
  expect(screen.queryByText('for you') !== null).toBe(isShown);
});
