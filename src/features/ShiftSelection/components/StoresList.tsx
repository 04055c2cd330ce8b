/*
 * Lists restaurants that the user can search and narrow down by brand. The stores first become
 * rows, with distances if wanted, and the rows are then filtered by brand and text, so typing
 * repeats only the second step. The search text lives here, while the chosen brands belong to the
 * parent, which gets a function to apply to them.
 */
import { FlashList } from '@shopify/flash-list';
import { type ReactElement, useCallback, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { SearchBar } from '@/components/inputs/SearchBar';
import type { EPrimaryBrand } from '@/config/brands';
import type { TUserStore } from '@/features/stores/types';
import { translate } from '@/i18n/translate';
import { listCell } from '@/platform/listCell';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import {
  filterStoreRows,
  getBrandList,
  getStoreRows,
  type TStoreRow,
  toggleBrand,
} from '../storesList';
import type { TSelectedBrands } from '../types';
import { selectUserLocation } from '../userLocation/selectors';
import { BrandsSelection } from './BrandsSelection';
import { StoreListItem } from './StoreListItem';

type TProps = {
  stores: readonly TUserStore[];
  handleSelectStore: (storeId: number) => void;
  selectedBrands: TSelectedBrands;
  /**
   * Takes a function from the old brands to the new ones, so two quick taps can build on each
   * other instead of on the brands last rendered.
   */
  onSelectBrands: (update: (brands: TSelectedBrands) => TSelectedBrands) => void;
  /** Shows how far each restaurant is from the user, nearest first. */
  showDistance?: boolean;
  ListHeaderComponent?: ReactElement;
  ListFooterComponent?: ReactElement;
};

/**
 * The list tells rows apart by this key while a search reorders or drops them, so an id may occur
 * only once.
 */
const keyOf = ({ store }: TStoreRow) => String(store.id);

export function StoresList({
  stores,
  handleSelectStore,
  selectedBrands,
  onSelectBrands,
  showDistance = false,
  ListHeaderComponent,
  ListFooterComponent,
}: TProps) {
  const [searchText, setSearchText] = useState('');
  // The rows may lag behind a fast typist, the letters may not.
  const wantedText = useDeferredValue(searchText);
  const userLocation = useSelector(selectUserLocation);
  // Built from all stores and not from the filtered rows, so brands don't vanish from the choice
  // while the user types.
  const brandList = useMemo(() => getBrandList(stores, selectedBrands), [stores, selectedBrands]);
  // Without showDistance the location is withheld, even if the user's position is known.
  const allRows = useMemo(
    () => getStoreRows(stores, showDistance ? userLocation : null),
    [stores, showDistance, userLocation],
  );
  const rows = useMemo(
    () => filterStoreRows(allRows, selectedBrands, wantedText),
    [allRows, selectedBrands, wantedText],
  );

  // A tap on a brand also clears the search, so the rows then depend on the brands alone.
  const selectBrand = useCallback(
    (brand: EPrimaryBrand) => {
      onSelectBrands((brands) => toggleBrand(brands, brand));
      setSearchText('');
    },
    [onSelectBrands],
  );
  // Stays the same function only as long as handleSelectStore does; a handler made anew on each
  // render would draw the rows again.
  const renderItem = useCallback(
    ({ item }: { item: TStoreRow }) => (
      <StoreListItem store={item.store} distance={item.distance} onPress={handleSelectStore} />
    ),
    [handleSelectStore],
  );

  // The header is passed as an element: a component defined inline would be a new type on each
  // render, and the search bar would be mounted again and lose its focus. The empty message needs
  // at least one store, so it speaks of a search without results and not of a user without
  // restaurants.
  return (
    <FlashList
      {...listCell}
      data={rows}
      renderItem={renderItem}
      keyExtractor={keyOf}
      // What a search finds begins at its top.
      maintainVisibleContentPosition={{ disabled: true }}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={
        <View style={styles.header}>
          {ListHeaderComponent}
          <View style={styles.search}>
            <SearchBar
              value={searchText}
              onChangeText={setSearchText}
              placeholder={translate('mobile.storeSelection.searchPlaceholder')}
              autoCorrect={false}
              autoFocus
            />
          </View>
          {brandList.length > 0 && (
            <BrandsSelection
              brandList={brandList}
              selectedBrands={selectedBrands}
              onSelectBrand={selectBrand}
            />
          )}
        </View>
      }
      ListEmptyComponent={stores.length > 0 ? NoDataComponent : undefined}
      ListFooterComponent={ListFooterComponent}
      style={styles.list}
      contentContainerStyle={FORM_COLUMN}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.white },
  header: { borderBottomWidth: 1, borderBottomColor: colors.gray200 },
  search: { flexDirection: 'row', padding: GRID_OFFSET_HORIZONTAL },
});
