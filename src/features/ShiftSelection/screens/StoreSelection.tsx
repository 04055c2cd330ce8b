/*
 * Lists restaurants with a brand filter, distances and a button to log out, for two routes that
 * differ only in the stores they select. Each route component reads its parameters and lets
 * UserStores supply the stores; the shared list then keeps its own filter and passes a chosen
 * store to the common hook. Distances appear only after the location permission has been checked.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { selectProfileAllStores, selectProfileFranchiseeStores } from '@/auth/profile/selectors';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import type { TUserStore } from '@/features/stores/types';
import { translate } from '@/i18n/translate';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { StoresList } from '../components/StoresList';
import { UserStores } from '../components/UserStores';
import { useConfirmedLogout, useSelectStore } from '../hooks';
import { storeSelectionTestIDs } from '../testIds';
import type { TSelectedBrands, TShiftSelectionParams } from '../types';
import { checkLocationPermission } from '../userLocation/location';

type TProps = { stores: readonly TUserStore[]; selectedBrands?: TSelectedBrands };

/**
 * The default covers a route opened without parameters, which starts with no brand selected.
 */
function StoreSelection({ stores, selectedBrands = {} }: TProps) {
  // The brands passed in are only the starting value. Changes made here stay here, so the list the
  // user came from keeps its own selection.
  const [brands, setBrands] = useState(selectedBrands);
  // False until the check below answers, so the list first appears without distances.
  const [showDistance, setShowDistance] = useState(false);
  const selectStore = useSelectStore();
  const confirmLogout = useConfirmedLogout();

  useEffect(() => {
    // Checked once, on mount. A permission changed while the screen is open is noticed only when
    // it is mounted again.
    void checkLocationPermission().then(setShowDistance);
  }, []);

  return (
    <StoresList
      stores={stores}
      handleSelectStore={selectStore}
      selectedBrands={brands}
      onSelectBrands={setBrands}
      showDistance={showDistance}
      ListFooterComponent={
        <View style={styles.footer}>
          <SecondaryButton
            text={translate('mobile.storeSelection.logOut')}
            onPress={confirmLogout}
            nativeComponentTestProps={storeSelectionTestIDs.LogoutButtonNative}
          />
        </View>
      }
    />
  );
}

/**
 * Unlike the franchisee list below, this one draws on all stores of the profile, the same
 * selection that the map uses.
 */
export function SelectAllStores() {
  const { params } = useRoute<RouteProp<TShiftSelectionParams, 'SELECT_ALL_STORES'>>();
  return (
    <UserStores select={selectProfileAllStores}>
      {(stores) => <StoreSelection stores={stores} selectedBrands={params?.selectedBrands} />}
    </UserStores>
  );
}

/** The other restaurants of the user's organisations. */
export function SelectFranchiseeStores() {
  const { params } = useRoute<RouteProp<TShiftSelectionParams, 'SELECT_FRANCHISEE_STORES'>>();
  return (
    <UserStores select={selectProfileFranchiseeStores}>
      {(stores) => <StoreSelection stores={stores} selectedBrands={params?.selectedBrands} />}
    </UserStores>
  );
}

const styles = StyleSheet.create({
  footer: { ...FORM_COLUMN, padding: GRID_OFFSET_HORIZONTAL },
});
