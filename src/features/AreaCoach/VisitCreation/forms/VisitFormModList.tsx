import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useDebouncedCallback } from 'use-debounce';
import { useIsInitialLoaded } from '@/components/hooks/useIsInitialLoaded';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { SearchBar } from '@/components/inputs/SearchBar';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { MODAL_TITLE_ID } from '@/components/modals/constants';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { doesContainSpecialChars } from '@/utils/texts';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { CustomNavigationHeader } from '../../components/CustomNavigationHeader';
import { fetchFranchisees, franchiseesFetch, setModVisitFormData } from '../visitForm/actions';
import { EVisitFormMod, FRANCHISEE_PAGE_SIZE } from '../visitForm/constants';
import { selectFetchFranchiseesQuery, selectFranchisees } from '../visitForm/selectors';
import type { TRestaurantParams } from '../visitForm/types';
import { ListOption } from './ListOption';
import { getReasonOptions, type TManagerOption, toManagerOption } from './options';

type TProps = {
  visitTypeId?: number;
  value: TManagerOption | null;
  restaurant: TRestaurantParams;
  onItemPress: (option: TManagerOption) => void;
  onClosePress: () => void;
};

/** Searches the restaurant's people for the manager on duty. */
export function VisitFormModList({
  visitTypeId,
  value,
  restaurant,
  onItemPress,
  onClosePress,
}: TProps) {
  const dispatch = useDispatch();
  const { items, hasNext } = useSelector(selectFranchisees);
  const isLoading = useIsLoading(franchiseesFetch);
  const isReady = useIsInitialLoaded(isLoading);
  // A search made before in the same form is there again.
  const [text, setText] = useState(useSelector(selectFetchFranchiseesQuery));
  const isSearchable = !doesContainSpecialChars(text);

  const search = (query: string, offset: number) => {
    const paging = { pageSize: FRANCHISEE_PAGE_SIZE, offset };
    dispatch(fetchFranchisees({ query, restaurantParams: restaurant }, paging));
  };
  const searchLater = useDebouncedCallback(search, DEFAULT_DEBOUNCE_WAIT);
  const type = (typed: string) => {
    setText(typed);
    if (doesContainSpecialChars(typed)) searchLater.cancel();
    else searchLater(typed, 0);
  };

  const { refreshControl } = useScrollProps({
    onRefresh: () => isSearchable && search(text, 0),
    isRefreshing: isLoading,
  });
  const pick = (option: TManagerOption) => {
    const person = items.find(({ id }) => id === option.value);
    if (person) dispatch(setModVisitFormData(person));
    onItemPress(option);
  };

  const people = isSearchable ? items.map(toManagerOption) : [];
  const options = text ? people : [...getReasonOptions(), ...people];
  const title = translate('mobile.coach.visit.creation.form.modTitle');
  return (
    <View style={styles.page}>
      <View id={MODAL_TITLE_ID} aria-label={title} />
      <CustomNavigationHeader visitTypeId={visitTypeId} title={title} onPress={onClosePress} />
      <View style={[FORM_COLUMN, styles.search]}>
        <SearchBar
          placeholder={translate('mobile.common.searchPlaceholder')}
          value={text}
          onChangeText={type}
        />
      </View>
      {isReady ? (
        <FlatList
          data={options}
          keyExtractor={(option) => String(option.value)}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <ListOption
              testID={`ListItem@_${item.value}`}
              label={item.label}
              selected={item.value === value?.value}
              onPress={() => pick(item)}
            />
          )}
          ItemSeparatorComponent={Separator}
          ListEmptyComponent={NoDataComponent}
          refreshControl={refreshControl}
          onEndReached={() => {
            if (hasNext && isSearchable && !isLoading) search(text, items.length);
          }}
          contentContainerStyle={FORM_COLUMN}
        />
      ) : (
        <LoadingOverlay />
      )}
    </View>
  );
}

/** The people begin after a gap. */
const Separator = ({ leadingItem }: { leadingItem: TManagerOption }) =>
  leadingItem.value === EVisitFormMod.NO_MANAGER_ON_SHIFT ? (
    <View style={styles.gap} />
  ) : (
    <ListItemSeparator />
  );

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  search: { paddingVertical: 12, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  gap: { height: 12, backgroundColor: colors.gray100 },
});
