/*
 * Lets the user search the restaurant's people, or pick a reason why no manager is named.
 * usePagedSearch owns the text and the paging and calls back to fetch, while the results come from
 * the store, so the list draws whatever the last answer left there. A pick stores the person and
 * then hands the bare option to the parent. If loading fails, a notice with a retry takes the
 * place of the "no results" message and paging stops until a load succeeds.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useIsInitialLoaded } from '@/components/hooks/useIsInitialLoaded';
import { ListSearchBar } from '@/components/inputs/ListSearchBar';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { MODAL_TITLE_ID } from '@/components/modals/constants';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { doesContainSpecialChars } from '@/utils/texts';
import { CustomNavigationHeader } from '../../components/CustomNavigationHeader';
import { usePagedSearch } from '../../components/usePagedSearch';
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

const isSearchable = (text: string) => !doesContainSpecialChars(text);
/**
 * Kept outside the component so that the hook gets the same array at each render.
 */
const FAMILIES = [franchiseesFetch];

/** Searches the restaurant's people for the manager on duty. */
export function VisitFormModList({
  visitTypeId,
  value,
  restaurant,
  onItemPress,
  onClosePress,
}: TProps) {
  const dispatch = useDispatch();
  const found = usePagedSearch({
    pages: useSelector(selectFranchisees),
    // The hook decides when to call this and with which page; the restaurant is added here, so the
    // results stay within it.
    search: (query, paging) => {
      dispatch(fetchFranchisees({ query, restaurantParams: restaurant }, paging));
    },
    families: FAMILIES,
    isSearchable,
    pageSize: FRANCHISEE_PAGE_SIZE,
    // A search made before in the same form is there again.
    foundWith: useSelector(selectFetchFranchiseesQuery),
  });
  const { items, text, isLoading, hasFailed, load } = found;
  // Only the list gives way to the overlay; the header and the search field remain usable during
  // the first load.
  const isReady = useIsInitialLoaded(isLoading);

  // Pulling the list down and pressing the retry in the footer both run the same `load`.
  const { refreshControl } = useScrollProps({
    onRefresh: load,
    isRefreshing: isLoading,
  });
  // The option holds just an id and a label, but sending a visit needs the whole person. It is
  // stored before the parent hears of the pick, because `items` changes with the next search. A
  // reason isn't among the items, so nothing is stored for it.
  const pick = (option: TManagerOption) => {
    const person = items.find(({ id }) => id === option.value);
    if (person) dispatch(setModVisitFormData(person));
    onItemPress(option);
  };

  // No search is made for a text with special characters, so the items would still be those of an
  // earlier one; an empty list is shown instead.
  const people = isSearchable(text) ? items.map(toManagerOption) : [];
  // Reasons are offered only while the field is empty. With 5 people loaded, an empty field lists
  // the reasons and then the 5, whereas a typed text lists only people.
  const options = text ? people : [...getReasonOptions(), ...people];
  const title = translate('mobile.coach.visit.creation.form.modTitle');
  return (
    <View style={styles.page}>
      <View id={MODAL_TITLE_ID} aria-label={title} />
      <CustomNavigationHeader visitTypeId={visitTypeId} title={title} onPress={onClosePress} />
      <ListSearchBar
        placeholder={translate('mobile.common.searchPlaceholder')}
        value={text}
        onChangeText={found.change}
        onSubmitEditing={found.submit}
      />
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
          // No answer doesn't mean that there is nobody.
          ListEmptyComponent={hasFailed ? undefined : NoDataComponent}
          ListFooterComponent={
            hasFailed ? (
              <RefreshFailed onRetry={load} text={translate('mobile.common.loadFailed.title')} />
            ) : undefined
          }
          refreshControl={refreshControl}
          // The notice moves the list's end, which is then told of once more.
          onEndReached={hasFailed ? undefined : found.loadMore}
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
  gap: { height: 12, backgroundColor: colors.gray100 },
});
