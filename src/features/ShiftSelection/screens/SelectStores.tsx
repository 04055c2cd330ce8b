import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { EVendorTool } from '@/auth/profile/constants';
import { selectProfileStores } from '@/auth/profile/selectors';
import { emptyArray } from '@/state/slices';
import { Greeting } from '../components/Greeting';
import { RestaurantMapSection } from '../components/RestaurantMapSection';
import { StoresList } from '../components/StoresList';
import { EShiftSelectionNavigatorRoutes } from '../constants';
import { useSelectStore, useUserStores } from '../hooks';
import type { TSelectedBrands, TShiftSelectionParams } from '../types';
import { getCurrentPosition, showLocationDeniedAlert } from '../userLocation/location';

/** The restaurants in which the user manages shifts. */
export function SelectStores() {
  const { navigate } = useNavigation<NavigationProp<TShiftSelectionParams>>();
  const selectStore = useSelectStore();
  const [selectedBrands, setSelectedBrands] = useState<TSelectedBrands>({});
  const [isLocating, setIsLocating] = useState(false);
  useUserStores();
  const ownStores = useSelector(selectProfileStores) ?? emptyArray;
  const stores = useMemo(
    () => ownStores.filter(({ userVendorTools }) => userVendorTools?.includes(EVendorTool.DROVBOT)),
    [ownStores],
  );

  const openMap = async () => {
    setIsLocating(true);
    const userRegion = await getCurrentPosition();
    setIsLocating(false);
    if (userRegion) navigate(EShiftSelectionNavigatorRoutes.SELECT_RESTAURANT_MAP, { userRegion });
    else showLocationDeniedAlert();
  };

  return (
    <StoresList
      stores={stores}
      handleSelectStore={selectStore}
      selectedBrands={selectedBrands}
      onSelectBrands={setSelectedBrands}
      ListHeaderComponent={<Greeting />}
      ListFooterComponent={
        <RestaurantMapSection
          handleStoreArea={() =>
            navigate(EShiftSelectionNavigatorRoutes.SELECT_FRANCHISEE_STORES, { selectedBrands })
          }
          navigateToMap={() => void openMap()}
          isLocating={isLocating}
        />
      }
    />
  );
}
