/*
 * Draws a row of filter buttons that scrolls sideways, in one of two looks: a titled bar or, with
 * `opensSheets`, pills with an arrow. Which filters narrow the history comes from the store, while
 * which one is open comes from the parent. A press only reports the filter and changes neither.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_FILTER_LIST, EFilters, FILTER_BAR_HEIGHT } from '../constants';
import { selectAcceptedFilters } from '../selectors';
import type { TFilterSelection } from '../types';

/**
 * The last part of each translation key, which can differ from the filter's name, as `storeName`
 * does. The `Record` type makes the compiler ask for an entry when a filter is added to the enum.
 */
const labels: Readonly<Record<EFilters, string>> = {
  [EFilters.type]: 'routine',
  [EFilters.date]: 'date',
  [EFilters.status]: 'status',
  [EFilters.storeName]: 'restaurantName',
  [EFilters.duration]: 'duration',
};

/**
 * Looks only at what was accepted, so a choice still being made doesn't tint its button.
 */
function isSet(filter: EFilters, filters: TFilterSelection) {
  // All filters but the date keep a list, where one entry is enough. The date keeps an object,
  // which has no length to check.
  if (filter !== EFilters.date) return filters[filter].accepted.length > 0;
  // One end is enough: a period with `from` and no `to` already narrows the history.
  const { from, to } = filters[filter].accepted;
  return Boolean(from || to);
}

type TProps = {
  /**
   * While this is undefined, no button counts as open.
   */
  activeFilter?: EFilters;
  onPressFilter: (filter: EFilters) => void;
  filterList?: readonly EFilters[];
  /** Each filter opens a sheet of its own, and not a part of one panel. */
  opensSheets?: boolean;
};

/** The filters of a history; those that narrow it are tinted. */
export function FilterBar({
  activeFilter,
  onPressFilter,
  filterList = DEFAULT_FILTER_LIST,
  opensSheets = false,
}: TProps) {
  // Read once for the whole row, so accepting or clearing filters draws all buttons anew.
  const accepted = useSelector(selectAcceptedFilters);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.entries}
    >
      {!opensSheets && (
        <BaseText style={styles.title}>{translate('mobile.filter.bar.title')}</BaseText>
      )}
      {filterList.map((filter) => {
        const isFilled = isSet(filter, accepted);
        // Independent of `isFilled`: a button can be open and tinted at once, since one sets the
        // border's colour and the other the background.
        const isOpen = filter === activeFilter;
        // In a style list the later entry wins, so the order matters. A pill's radius of 16
        // replaces the entry's 4, and a filled label's colour replaces the pill's.
        return (
          <PressableOpacity
            key={filter}
            aria-expanded={isOpen}
            onPress={() => onPressFilter(filter)}
            style={[
              styles.entry,
              opensSheets && styles.pill,
              isOpen && styles.openEntry,
              isFilled && styles.filledEntry,
            ]}
          >
            <BaseText
              style={[
                styles.label,
                opensSheets && styles.pillLabel,
                isFilled && styles.filledLabel,
              ]}
            >
              {translate(`mobile.filter.bar.type.${labels[filter]}`)}
            </BaseText>
            {opensSheets && (
              <SvgIcon name={AppIcons.ArrowDown} width={8} height={8} color={colors.primary500} />
            )}
          </PressableOpacity>
        );
      })}
    </ScrollView>
  );
}

/**
 * A `ScrollView` grows to fill its parent by default; `flexGrow: 0` keeps the bar at its fixed
 * height.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0, height: FILTER_BAR_HEIGHT, backgroundColor: colors.white },
  entries: { alignItems: 'center', gap: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  title: { ...fonts.BOLD_14_20, marginRight: 8 },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 32,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  pill: { borderRadius: 16, paddingHorizontal: 12 },
  openEntry: { borderColor: colors.primary500 },
  filledEntry: { backgroundColor: colors.primary050 },
  label: fonts.REGULAR_14_20,
  pillLabel: { color: colors.primary500 },
  filledLabel: { color: colors.primary800 },
});
