/*
 * Offers the user's own restaurants that have the vendor tool this app needs, with ways to the
 * wider list and to the map. Choosing a store goes through the shared hook. The brand filter lives
 * here and is passed on to the wider list, and the map is opened only once the user's position is
 * known.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { EVendorTool } from '@/auth/profile/constants';
import type { TUserStore } from '@/features/stores/types';
import { Greeting } from '../components/Greeting';
import { RestaurantMapSection } from '../components/RestaurantMapSection';
import { StoresList } from '../components/StoresList';
import { UserStores } from '../components/UserStores';
import { EShiftSelectionNavigatorRoutes } from '../constants';
import { useSelectStore } from '../hooks';
import type { TSelectedBrands, TShiftSelectionParams } from '../types';
import { explainNoPosition, getCurrentPosition } from '../userLocation/location';

function OwnStores({ own }: { own: readonly TUserStore[] }) {
  const { navigate, isFocused } = useNavigation<NavigationProp<TShiftSelectionParams>>();
  const selectStore = useSelectStore();
  // Kept here rather than in the list, because the footer's button hands the same selection to the
  // next screen.
  const [selectedBrands, setSelectedBrands] = useState<TSelectedBrands>({});
  const [isLocating, setIsLocating] = useState(false);
  // A store without a list of vendor tools is left out, just like one whose list lacks this tool.
  const stores = useMemo(
    () => own.filter(({ userVendorTools }) => userVendorTools?.includes(EVendorTool.DROVBOT)),
    [own],
  );

  // The busy state ends as soon as the position call returns, before the focus check, so it is
  // also cleared when the user has moved to another screen. Without that, coming back would show
  // the search as still running.
  const openMap = async () => {
    setIsLocating(true);
    const userRegion = await getCurrentPosition();
    setIsLocating(false);
    // The user may have chosen a restaurant meanwhile.
    if (!isFocused()) return;
    // The map needs a region to start from, so without a position the user gets an explanation and
    // stays on the list.
    if (userRegion) navigate(EShiftSelectionNavigatorRoutes.SELECT_RESTAURANT_MAP, { userRegion });
    else void explainNoPosition();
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

/** The restaurants in which the user manages shifts. */
export const SelectStores = () => <UserStores>{(stores) => <OwnStores own={stores} />}</UserStores>;
