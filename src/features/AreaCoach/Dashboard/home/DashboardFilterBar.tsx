/*
 * Shows a row of chips, one for each level of the organisation, in the order in which
 * EARLBoardFilterTypes lists them, and lets a choice be made for each in a bottom sheet. What a
 * level offers comes from getOptions, which is asked once for the look of the chip and again when
 * it is pressed. Each option brings the change it stands for, and picking it dispatches that
 * change to the store. The new filters then come back as props. The sheet has a hook of its own,
 * so it can be opened without the bar.
 */
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { FilterButton } from '@/components/dashboard/FilterButton';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { createParentTestIDObject } from '@/utils/testIds';
import { mergeARLDashboardFilterValues } from '../actions';
import { EARLBoardFilterTypes } from '../constants';
import type { TDashboardFilters } from '../types';
import { getOptions, getRegionLabel, type TFilterLists, type TFilterOption } from './cascade';

export const ARLDashboardFilterBarTestIds = createParentTestIDObject('ARLDashboardFilterBar', [
  'countryFilter',
  'franchiseeFilter',
  'regionFilter',
  'areaFilter',
]);

const { Country, Franchisee, Region, Area } = EARLBoardFilterTypes;

/**
 * Title and nameOf are functions because the table is built once, when the module loads: the text
 * is translated when it is needed, and the name is read from the filters of that moment.
 */
type TLevel = {
  title: () => string;
  testID: string;
  nameOf: (filters: TDashboardFilters) => string | undefined;
};
const LEVELS: Record<EARLBoardFilterTypes, TLevel> = {
  [Country]: {
    title: () => translate('mobile.common.filter.country'),
    testID: ARLDashboardFilterBarTestIds.countryFilter.testID,
    nameOf: ({ country }) => country?.countryName,
  },
  [Franchisee]: {
    title: () => translate('mobile.common.filter.franchisee'),
    testID: ARLDashboardFilterBarTestIds.franchiseeFilter.testID,
    nameOf: ({ franchisee }) => franchisee?.organizationName,
  },
  [Region]: {
    title: () => translate('mobile.common.filter.region'),
    testID: ARLDashboardFilterBarTestIds.regionFilter.testID,
    // Without a region this is undefined, and the chip shows its title instead.
    nameOf: ({ region }) => region && getRegionLabel(region),
  },
  [Area]: {
    title: () => translate('mobile.common.filter.area'),
    testID: ARLDashboardFilterBarTestIds.areaFilter.testID,
    nameOf: ({ area }) => area?.areaName,
  },
};

type TProps = {
  filters: TDashboardFilters;
  lists: TFilterLists;
  /**
   * Shown on the chips below the country only.
   */
  isLoading: boolean;
};

/** Opens the choice of a level, as soon as it is known what there is to choose from. */
export function useFilterSheet({ filters, lists }: Pick<TProps, 'filters' | 'lists'>) {
  const dispatch = useDispatch();
  const { setBottomSheetOptions, handleOpen, closeThen } = useBottomSheet();
  return (level: EARLBoardFilterTypes) => {
    // No options at all means that they aren't known yet, and the press does nothing. That is
    // checked before the keyboard is dismissed, so such a press leaves it open.
    const options = getOptions(level, filters, lists);
    if (!options) return;
    Keyboard.dismiss();
    setBottomSheetOptions<TFilterOption>({
      title: LEVELS[level].title(),
      sheetData: options,
      bottomSheetProps: {
        useDefaultFilterComponent: true,
        isHeaderSticky: true,
        // Only the label is put in lower case here, so text has to arrive in lower case to be
        // found.
        filterFunction: ({ label }, text) => label.toLowerCase().includes(text),
        keyExtractor: ({ id }) => id,
        renderListItem: ({ item: { label, isSelected, change } }) => (
          <BottomSheetItemComponent
            title={label}
            selected={isSelected}
            onPress={() => closeThen(() => dispatch(mergeARLDashboardFilterValues(change)))}
          />
        ),
      },
    });
    // The sheet gets its content first and is opened after that.
    handleOpen();
  };
}

/** Which part of the organisation the dashboard is about. */
export function DashboardFilterBar({ filters, lists, isLoading }: TProps) {
  const open = useFilterSheet({ filters, lists });
  return (
    <View style={styles.bar}>
      <ScrollView
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
      >
        {Object.values(EARLBoardFilterTypes).map((level) => {
          const options = getOptions(level, filters, lists);
          // Undefined and empty differ here. A level whose options aren't known yet keeps its
          // chip, one with an empty list loses it, one with a single option is shown but disabled,
          // and from two options on there is a choice. The country keeps its chip even with an
          // empty list.
          if (level !== Country && options?.length === 0) return null;
          const { title, testID, nameOf } = LEVELS[level];
          return (
            <FilterButton
              key={level}
              testID={testID}
              label={title()}
              textDisplay={nameOf(filters) || title()}
              isDisabled={options?.length === 1}
              isLoading={isLoading && level !== Country}
              onPress={() => open(level)}
            />
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 1, borderColor: colors.gray200, backgroundColor: colors.white },
  chips: { alignItems: 'center', gap: 8, padding: 8 },
});
