/*
 * Shows the current filters as a scrolling row of chips, each of which opens a bottom sheet with
 * its choices. The filters belong to the caller: the chips read them, and a choice goes back as a
 * change of just the fields concerned. Pressing a chip puts a title and a body into the shared
 * sheet; pressing an option there runs choose, which passes the change on by way of closeThen.
 * Filters with fixed choices share choiceOf and Options, while the visit types have to be loaded
 * and so bring a body of their own.
 */
import type { ReactElement } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject, type TTestId } from '@/utils/testIds';
import { EVisitEntityType, EVisitLevel, EVisitStatus } from '../constants';
import type { TVisitsFilters } from '../types';
import { VisitTypeOptions } from './VisitTypeOptions';

/** Screen tests of others go by this name. */
const filterBarTestIds = createParentTestIDObject('FilterBar', [
  'LevelFilter',
  'VisitTypeFilter',
  'StatusFilter',
  'TestFilter',
]);

/** The choices of each filter, with the keys of their texts. */
const levels = {
  [EVisitLevel.COUNTRY_LEVEL]: 'mobile.coach.visits.filter.visitLevel.countryLevel',
  [EVisitLevel.STORE_LEVEL]: 'mobile.coach.visits.filter.visitLevel.restaurantLevel',
} as const;
/**
 * The keys are the values the filter takes, and their order is that of the rows in the sheet,
 * since Options walks through them with Object.keys.
 */
const statuses = {
  [EVisitStatus.ALL_STATUS]: 'mobile.coach.visits.filter.status.allStatus',
  [EVisitStatus.IN_PROGRESS]: 'mobile.coach.visits.filter.status.inProgress',
  [EVisitStatus.FINISHED]: 'mobile.coach.visits.filter.status.finished',
} as const;
const entityTypes = {
  [EVisitEntityType.ALL]: 'mobile.coach.visits.filter.visitRealType.all',
  [EVisitEntityType.REAL]: 'mobile.coach.visits.filter.visitRealType.realVisits',
  [EVisitEntityType.TEST]: 'mobile.coach.visits.filter.visitRealType.testVisits',
} as const;

type TOptionsProps<Value extends string> = {
  /**
   * Needs a text for every possible value, so looking up the current one for the chip can't come
   * up empty.
   */
  texts: Readonly<Record<Value, TTextKey>>;
  value: Value;
  onChange: (value: Value) => void;
};

/**
 * Object.keys gives plain strings, hence the cast. It holds as long as the texts have no keys
 * beyond the values of the filter.
 */
const Options = <Value extends string>({ texts, value, onChange }: TOptionsProps<Value>) => (
  <View>
    {(Object.keys(texts) as Value[]).map((option) => (
      <BottomSheetItemComponent
        key={option}
        title={translate<TTextKey>(texts[option])}
        selected={option === value}
        onPress={() => onChange(option)}
      />
    ))}
  </View>
);

type TItemProps = { label: string; title: string; onPress: () => void; testIds: TTestId };

/**
 * The chip shows only the chosen value. The title goes into the accessibility label, as otherwise
 * a screen reader wouldn't tell which filter the value belongs to.
 */
const FilterBarItem = ({ label, title, onPress, testIds }: TItemProps) => (
  <PressableOpacity
    {...testIds}
    aria-label={`${title}: ${label}`}
    onPress={onPress}
    style={styles.chip}
  >
    <BaseText style={styles.label}>{label}</BaseText>
    <SvgIcon name={AppIcons.MoreArrow} width={24} height={24} color={colors.primary500} />
  </PressableOpacity>
);

type TProps = {
  filters: TVisitsFilters;
  /**
   * Gets only the fields that change, to be merged into the rest. A field that is there but
   * undefined means that its filter is taken away, so the merge must not skip it.
   */
  onChange: (change: Partial<TVisitsFilters>) => void;
  /** Whether the user may look at visits of both levels. */
  hasLevels: boolean;
};

/** What narrows down the list of all visits; each filter opens its choices. */
export function VisitsFilterBar({ filters, onChange, hasLevels }: TProps) {
  const { status, visitLevel, visitType, visitEntityType } = filters;
  const { handleOpen, closeThen, setBottomSheetOptions } = useBottomSheet();
  // Every option ends here, so that choosing also closes the sheet. An option that called onChange
  // directly would leave it open.
  const choose = (change: Partial<TVisitsFilters>) => closeThen(() => onChange(change));
  // Gives a press handler instead of opening at once. The content is set before the sheet is
  // opened, so that it doesn't come up with that of another filter. The body is an element made
  // during the render, so it keeps the value it had when the chip was pressed; later renders of
  // the bar don't reach it.
  const open = (title: string, body: ReactElement) => () => {
    Keyboard.dismiss();
    setBottomSheetOptions({ title, body });
    handleOpen();
  };
  /** A filter whose choices are always the same. */
  const choiceOf = <Value extends string>(
    testIds: TTestId,
    title: string,
    options: TOptionsProps<Value>,
  ) => (
    <FilterBarItem
      testIds={testIds}
      title={title}
      label={translate<TTextKey>(options.texts[options.value])}
      onPress={open(title, <Options {...options} />)}
    />
  );
  // Used twice, for the chip and as the heading of its sheet.
  const typeTitle = translate('mobile.coach.visits.filter.visitType.title');

  // Choosing the country level, for example, sends visitLevel COUNTRY together with visitType
  // undefined, and the type chip falls back to the text for all visits. Without hasLevels the
  // first chip is missing, but visitLevel still decides which types are offered.
  return (
    <ScrollView
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.chips}
    >
      {hasLevels &&
        choiceOf(
          filterBarTestIds.LevelFilter,
          translate('mobile.coach.visits.filter.visitLevel.title'),
          {
            texts: levels,
            value: visitLevel,
            // Each level has types of its own.
            onChange: (level) => choose({ visitLevel: level, visitType: undefined }),
          },
        )}
      <FilterBarItem
        testIds={filterBarTestIds.VisitTypeFilter}
        title={typeTitle}
        label={visitType ?? translate('mobile.coach.visits.filter.visitType.allVisits')}
        onPress={open(
          typeTitle,
          <VisitTypeOptions
            visitLevel={visitLevel}
            value={visitType}
            onChange={(type) => choose({ visitType: type })}
          />,
        )}
      />
      {choiceOf(
        filterBarTestIds.StatusFilter,
        translate('mobile.coach.visits.filter.status.title'),
        { texts: statuses, value: status, onChange: (chosen) => choose({ status: chosen }) },
      )}
      {choiceOf(
        filterBarTestIds.TestFilter,
        translate('mobile.coach.visits.filter.visitRealType.title'),
        {
          texts: entityTypes,
          value: visitEntityType,
          // Level, type and status aren't part of this change, so they stay as chosen.
          onChange: (chosen) => choose({ visitEntityType: chosen }),
        },
      )}
    </ScrollView>
  );
}

/**
 * A chip's radius is half its height, which makes its ends round; the two have to change together.
 * The bar is kept from growing because a ScrollView otherwise takes up the free height of a
 * column.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0 },
  chips: { gap: 8, paddingVertical: 12, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 40,
    paddingLeft: 16,
    paddingRight: 8,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  label: { ...fonts.REGULAR_14_20, color: colors.primary500 },
});
