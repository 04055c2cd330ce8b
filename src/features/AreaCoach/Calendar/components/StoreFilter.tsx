/*
 * Shows which restaurants the calendar is filtered by and opens a sheet to choose others. The
 * sheet works on a draft, which is filled from the applied filter on opening and becomes the new
 * filter on closing. The draft is a list of numbers with a flag that says whether they are left
 * out or taken in, so all restaurants can be chosen even though only some pages of them are
 * loaded. The list itself comes from a paged search whose results lie in the store.
 */
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { BottomSheetListInner } from '@/components/bottomSheet/BottomSheetListInner';
import { useAppBottomSheet } from '@/components/bottomSheet/useAppBottomSheet';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { CheckBox } from '@/components/choices/CheckBox';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { SearchBar } from '@/components/inputs/SearchBar';
import { LoadFailed } from '@/components/status/LoadFailed';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { SheetTextInput } from '@/platform/SheetTextInput';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { toggle } from '@/utils/lists';
import { isSame } from '@/utils/records';
import { createParentTestIDObject } from '@/utils/testIds';
import { doesContainSpecialChars } from '@/utils/texts';
import { usePagedSearch } from '../../components/usePagedSearch';
import type { TPaging } from '../../restaurants';
import {
  calendarRestaurantsFetch,
  fetchRestaurants,
  restaurantsEventCountFetch,
  setStoresFilter,
} from '../actions';
import { getFilterLabel } from '../labels';
import {
  selectFetchRestaurantsParams,
  selectRestaurants,
  selectStoreFilterCalendar,
} from '../selectors';
import type { TFilterRestaurant, TStoreFilter } from '../types';

const storeFilterTestIds = createParentTestIDObject('StoreFilter', ['Open', 'Row']);

/** All restaurants but these, or only these: their numbers. */
type TChoice = { isAll: boolean; numbers: string[] };

/**
 * The include list decides: as soon as it holds a number, the exclude list is ignored. With both
 * empty, all restaurants are chosen without exception.
 */
const toChoice = ({ includeStores, excludeStores }: TStoreFilter): TChoice =>
  includeStores.length > 0
    ? { isAll: false, numbers: includeStores }
    : { isAll: true, numbers: excludeStores };

/**
 * Fills just one of the two lists: only 001101 gives it as includeStores, all but 001101 as
 * excludeStores. No number at all gives two empty lists, whichever way the flag stands.
 */
const toFilter = ({ isAll, numbers }: TChoice): TStoreFilter => ({
  includeStores: isAll ? [] : numbers,
  excludeStores: isAll ? numbers : [],
});

/**
 * Handed to the search as its test for which texts may be looked for; one with special characters
 * doesn't pass.
 */
const isSearchable = (text: string) => !doesContainSpecialChars(text);
/**
 * Restaurants and their counts of visits come by two requests, and the search is told of both. The
 * list stands outside the hook so that it is the same one on each render.
 */
const FAMILIES = [calendarRestaurantsFetch, restaurantsEventCountFetch];

/** The coach's restaurants, and the search through them. */
function useRestaurants() {
  const dispatch = useDispatch();
  const pages = useSelector(selectRestaurants);
  // Kept the same between renders, since it depends on dispatch alone.
  const search = useCallback(
    (text: string, paging: TPaging) => {
      dispatch(fetchRestaurants({ text, includeCountries: [], excludeCountries: [] }, paging));
    },
    [dispatch],
  );
  // The text in the store's request parameters, which outlives this component just as the results
  // do. It tells the search what the restaurants at hand were found with.
  const { text: foundWith } = useSelector(selectFetchRestaurantsParams);
  const found = usePagedSearch({ pages, search, families: FAMILIES, isSearchable, foundWith });
  // As an effect event it sees the latest pages and search without being run again when they
  // change.
  const loadFirst = useEffectEvent(() => {
    if (pages.items.length === 0) found.load();
  });
  // Once, on mounting: restaurants that are already in the store are shown as they are, and only
  // an empty store is filled.
  useEffect(() => loadFirst(), []);
  return found;
}

/**
 * The row keeps no state of its own. Whether it is chosen is worked out by the parent, because it
 * depends on the flag as well as on the number.
 */
type TRowProps = { restaurant: TFilterRestaurant; isChosen: boolean; onPress: () => void };

function Row({ restaurant, isChosen, onPress }: TRowProps) {
  const { restaurantCorvelNumber, restaurantName, restaurantAddress } = restaurant;
  // A restaurant whose count isn't known reads as one with 0 visits.
  const count = { number: restaurant.eventCount ?? 0 };
  return (
    <PressableOpacity
      {...storeFilterTestIds.Row}
      role="checkbox"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.row, isChosen && styles.chosenRow]}
    >
      <SvgIcon
        name={isChosen ? AppIcons.SquareCheckBoxSelected : AppIcons.SquareCheckBoxUnselected}
        width={24}
        height={24}
        color={isChosen ? colors.primary500 : colors.gray500}
      />
      <View style={styles.texts}>
        <BaseText style={[styles.number, isChosen && styles.chosenNumber]}>
          {`${restaurantCorvelNumber} ${translate('mobile.coach.restaurant.numberVisits', count)}`}
        </BaseText>
        <BaseText style={styles.text}>{restaurantName}</BaseText>
        <BaseText style={styles.text}>{restaurantAddress}</BaseText>
      </View>
      <BaseText style={styles.text}>{restaurant.restaurantConcept}</BaseText>
    </PressableOpacity>
  );
}

/** Says whose visits the calendar shows, and lets other restaurants be chosen. */
export function StoreFilter() {
  const dispatch = useDispatch();
  const applied = useSelector(selectStoreFilterCalendar);
  const { totalElements } = useSelector(selectRestaurants);
  const { ref, handleOpen } = useAppBottomSheet();
  // The draft. Its first value is only a start, as each opening sets it anew.
  const [choice, setChoice] = useState(() => toChoice(applied));
  const { isAll, numbers } = choice;
  const restaurants = useRestaurants();

  // Starts from the applied filter each time, since that may have changed since the last opening.
  // Without this step the sheet could show, and on closing apply, an outdated choice.
  const open = () => {
    setChoice(toChoice(applied));
    handleOpen();
  };
  // Called when the sheet closes, so there is no separate step to confirm. An unchanged filter
  // isn't dispatched, which spares whatever depends on it a needless change.
  const apply = () => {
    const filter = toFilter(choice);
    if (!isSame(filter, applied)) dispatch(setStoresFilter(filter));
  };

  const title = translate('mobile.calendar.filter.restaurants');
  // Made from the applied filter and not from the draft, so the label stays as it is while boxes
  // are ticked and changes only after closing.
  const label = getFilterLabel(applied, totalElements);
  return (
    <>
      <PressableOpacity
        {...storeFilterTestIds.Open}
        aria-label={`${title}: ${label}`}
        onPress={open}
        style={styles.pill}
      >
        <BaseText numberOfLines={1} style={styles.label}>
          {label}
        </BaseText>
        <SvgIcon name={AppIcons.MoreArrow} width={24} height={24} color={colors.primary500} />
      </PressableOpacity>
      <BottomSheetListInner
        ref={ref}
        title={title}
        forceSnapPoints
        snapPoints={SNAP_POINTS}
        data={restaurants.items}
        keyExtractor={({ restaurantCorvelNumber }) => restaurantCorvelNumber}
        renderListItem={({ item }) => {
          // Being in the list means the opposite in the two modes: with isAll on, a listed 001101
          // gives true !== true and is unticked; with it off, true !== false and it is ticked. One
          // toggle therefore serves both. The box for all empties the numbers when it flips the
          // flag, as exceptions would otherwise turn into the only ones chosen.
          const number = item.restaurantCorvelNumber;
          return (
            <Row
              restaurant={item}
              isChosen={numbers.includes(number) !== isAll}
              onPress={() =>
                setChoice((last) => ({ ...last, numbers: toggle(last.numbers, number) }))
              }
            />
          );
        }}
        isHeaderSticky
        headerContent={
          <View style={styles.header}>
            <SearchBar
              TextInputComponent={SheetTextInput}
              placeholder={translate('mobile.coach.restaurant.search.placeholder')}
              value={restaurants.text}
              onChangeText={restaurants.change}
              onSubmitEditing={restaurants.submit}
            />
            <View style={styles.allRow}>
              <CheckBox
                isSquare
                width={24}
                height={24}
                isActive={isAll}
                label={translate('mobile.calendar.filter.selectAll')}
                onPress={() => setChoice((last) => ({ isAll: !last.isAll, numbers: [] }))}
                style={styles.all}
                textStyle={styles.allText}
              />
              <View style={styles.clear}>
                <SecondaryButton
                  text={translate('mobile.calendar.filter.clear')}
                  onPress={() => setChoice({ isAll: false, numbers: [] })}
                />
              </View>
            </View>
          </View>
        }
        // No answer doesn't mean that there are none.
        {...(restaurants.hasFailed && {
          ListEmptyComponent: <LoadFailed onRetry={restaurants.load} />,
        })}
        isLoading={restaurants.isLoading}
        onRefresh={restaurants.load}
        onEndReached={restaurants.loadMore}
        onClose={apply}
      />
    </>
  );
}

/**
 * A constant outside the component, so the sheet gets the same array on each render. It may stand
 * below StoreFilter because it is read only when that renders.
 */
const SNAP_POINTS = ['90%'];

/**
 * The pill and its label may shrink, so a long label is cut to one line instead of pushing its
 * neighbours away.
 */
const styles = StyleSheet.create({
  pill: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
  label: { ...fonts.REGULAR_14_20, flexShrink: 1, color: colors.primary500 },
  header: {
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  allRow: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  all: { flex: 1 },
  allText: { color: colors.primary500 },
  clear: { width: 120 },
  row: {
    flexDirection: 'row',
    gap: 16,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  chosenRow: { backgroundColor: colors.lightRed5 },
  texts: { flex: 1 },
  number: fonts.SEMIBOLD_16_24,
  chosenNumber: { color: colors.primary500 },
  text: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
