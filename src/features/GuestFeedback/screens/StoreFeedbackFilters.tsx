/*
 * Edits a draft of the platform, date and rating filters and hands it to the Redux store only when
 * it is applied. The draft starts from the stored filters, and every control on the screen changes
 * it through one merging helper. Custom days are picked on a separate screen, which answers
 * through this screen's route params; these are folded into the draft while rendering. Applying
 * dispatches the cleanup of the old comments, then the new filters, then the request for the first
 * page, and that order matters because the request itself is given only the store and the offset.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { CheckBox } from '@/components/choices/CheckBox';
import { RadioButton } from '@/components/choices/RadioButton';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useRequest } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { EDashboardNavigatorRoutes } from '@/features/Dashboard/constants';
import { dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { goBack, navigate } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getDayDate } from '@/utils/dates';
import { toggle } from '@/utils/lists';
import {
  cleanupStoreFeedbackItems,
  feedbackProvidersFetch,
  fetchFeedbackRequest,
  setCustomDateRange,
  setDateRangeFilter,
  setPlatformFilter,
  setRatingFilter,
} from '../actions';
import { ProviderLogo } from '../components/FeedbackItem';
import { EDateRange } from '../constants';
import { getCustomDateRangeText } from '../labels';
import { selectFilters, selectProviders } from '../selectors';
import type { TCustomDateRange, TFeedbackFilters, TFeedbackParams } from '../types';

/**
 * Prefix of this screen's translation keys: the section "date" is titled by
 * "mobile.storeFeedback.filters.section.date".
 */
const KEY = 'mobile.storeFeedback.filters';
/**
 * Zero is a rating of its own, so there are six chips, while the highest rating, 5, is the length
 * less one.
 */
const RATINGS = [0, 1, 2, 3, 4, 5];

/** The last week, up to today. */
const getInitialDateRange = (): TCustomDateRange => ({
  startDate: getDayDate(dateNow().subtract(6, 'day')),
  endDate: getDayDate(),
});

/**
 * The name is no visible text but the end of a translation key, so a new section needs a matching
 * text.
 */
const FilterSection = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.section}>
    <BaseText role="heading" style={fonts.SEMIBOLD_16_24}>
      {translate(`${KEY}.section.${name}`)}
    </BaseText>
    {children}
  </View>
);

type TRatingProps = { number: number; selected: boolean; onPress: () => void };

/**
 * Holds no state: whether it is selected comes from the draft, and a press only reports back. A
 * screen reader is told the number out of 5, since the chip itself shows just a digit and a star.
 */
const RatingFilterItem = ({ number, selected, onPress }: TRatingProps) => (
  <PressableOpacity
    role="checkbox"
    aria-checked={selected}
    accessibilityLabel={translate('mobile.common.stars', {
      star: number,
      count: RATINGS.length - 1,
    })}
    onPress={onPress}
    style={[styles.chip, selected && styles.selectedChip]}
  >
    <BaseText style={[fonts.REGULAR_14_20, selected && styles.selectedText]}>{number}</BaseText>
    <SvgIcon
      name={AppIcons.StarActive}
      width={16}
      height={16}
      color={selected ? colors.white : colors.gray400}
    />
  </PressableOpacity>
);

/**
 * The stored custom range may be null, but the intersection rules that out here, so the calendar
 * and the text of its button can rely on having two days.
 */
type TDraft = TFeedbackFilters & { customDateRange: TCustomDateRange };

/** What the list of comments is narrowed by. Nothing changes there until it is applied. */
export function StoreFeedbackFilters() {
  const dispatch = useDispatch();
  // The params are undefined when the screen was opened without picked days, and either day may be
  // absent by type.
  const { params } = useRoute<RouteProp<TFeedbackParams, 'FEEDBACK_FILTERS'>>();
  const storeId = useSelector(selectAssignedStoreId);
  const stored = useSelector(selectFilters);
  const providers = useSelector(selectProviders);
  // Without a stored custom range the draft gets the last seven days, today and the six before it.
  // They are only a starting point for the calendar and narrow nothing unless the custom option is
  // chosen.
  const [draft, setDraft, getDraft] = useLatestState<TDraft>(
    () => ({ ...stored, customDateRange: stored.customDateRange ?? getInitialDateRange() }),
    'filters',
  );
  // Merges over the current draft instead of the rendered one, so two changes in a row both
  // survive. Changing the date range, for example, leaves platforms and ratings as they were.
  const change = (part: Partial<TDraft>) => setDraft((current) => ({ ...current, ...part }));
  const { platforms, dateRange, customDateRange, ratings } = draft;

  // The calendar has come back with other days.
  const [picked, setPicked] = useState(params);
  // State is set during rendering here, which React allows for a component's own state as long as
  // a condition ends it. Storing the new params first makes the next pass compare equal; without
  // that it would loop. As the state starts out as the params, the first render changes nothing.
  if (picked !== params) {
    setPicked(params);
    const { startDate, endDate } = params ?? {};
    // Half a period is ignored. A full one also switches the choice to the custom option, so the
    // picked days take effect without another press.
    if (startDate && endDate) {
      change({ dateRange: EDateRange.Custom, customDateRange: { startDate, endDate } });
    }
  }

  // Resets the draft alone; the store and the list stay as they are until the filters are applied.
  // A null date range leaves no radio button chosen.
  const clear = () =>
    setDraft({
      platforms: [],
      ratings: [],
      dateRange: null,
      customDateRange: getInitialDateRange(),
    });
  // Reads the draft through its getter at the moment of the press, so the filters sent are not
  // tied to the values of an earlier render.
  const apply = () => {
    const chosen = getDraft();
    // The loaded comments belong to the former filters, so their cleanup comes before the new
    // filters are set and well before the new request.
    dispatch(cleanupStoreFeedbackItems());
    dispatch(setPlatformFilter(chosen.platforms));
    // Sorting works in place, hence the copy, which keeps the draft's own array unchanged. The
    // default order compares as text, which is right for single digits: 5, 0, 3 becomes 0, 3, 5. A
    // rating of 10 would land before 2.
    dispatch(setRatingFilter([...chosen.ratings].sort()));
    dispatch(setDateRangeFilter(chosen.dateRange));
    // With any other choice the custom days are not dispatched, so the week that merely filled the
    // draft does not reach the store.
    if (chosen.dateRange === EDateRange.Custom)
      dispatch(setCustomDateRange(chosen.customDateRange));
    // A new set of filters starts again at offset 0. Without an assigned store there is nothing to
    // ask for, yet the filters are still set and the screen still closes.
    if (storeId) dispatch(fetchFeedbackRequest(undefined, { storeId, offset: 0 }));
    goBack();
  };

  // The check boxes and chips toggle from the getter's lists instead of the rendered ones, so that
  // a quick second press builds on the first. The button that opens the calendar exists only while
  // the custom option is chosen, and passes on the draft's days, applied or not.
  return (
    <View style={styles.page}>
      <GeneralHeader
        title={translate(`${KEY}.title`)}
        variant={EAreaCoachHeaderVariant.CROSS}
        rightElement={<UnderlinedButton text={translate(`${KEY}.clear`)} onPress={clear} />}
      />
      <ScrollView style={styles.page} contentContainerStyle={FORM_COLUMN}>
        <FilterSection name="platform">
          <Loaded {...useRequest(feedbackProvidersFetch)} data={providers} onlyMissing>
            {(known) =>
              known.map(({ name, iconUrl }) => (
                <CheckBox
                  key={name}
                  isActive={platforms.includes(name)}
                  onPress={() => change({ platforms: toggle(getDraft().platforms, name) })}
                  width={24}
                  height={24}
                  iconSelected={AppIcons.CheckBoxBlackSelected}
                  iconUnselected={AppIcons.CheckBoxBlackUnselected}
                  accessibilityLabel={name}
                  renderCustomLabel={() => (
                    <View style={styles.provider}>
                      <BaseText style={styles.name}>{name}</BaseText>
                      <ProviderLogo uri={iconUrl} />
                    </View>
                  )}
                />
              ))
            }
          </Loaded>
        </FilterSection>
        <FilterSection name="date">
          <View role="radiogroup">
            <RadioButton.Group
              value={dateRange}
              onValueChange={(chosen: EDateRange) => change({ dateRange: chosen })}
            >
              {Object.values(EDateRange).map((value, index) => (
                <RadioButton
                  key={value}
                  value={value}
                  name={translate(`${KEY}.date.${value}`)}
                  isFirstElement={index === 0}
                  size={24}
                  iconSelected={AppIcons.RadioButtonBlackSelected}
                  iconUnselected={AppIcons.RadioButtonBlackUnselected}
                />
              ))}
            </RadioButton.Group>
          </View>
          {dateRange === EDateRange.Custom && (
            <PressableOpacity
              onPress={() =>
                navigate(EDashboardNavigatorRoutes.FEEDBACK_FILTERS_DATEPICKER, customDateRange)
              }
              style={styles.days}
            >
              <SvgIcon name={AppIcons.CalendarToday} width={24} height={24} />
              <BaseText style={fonts.REGULAR_14_20}>
                {getCustomDateRangeText(customDateRange.startDate, customDateRange.endDate)}
              </BaseText>
            </PressableOpacity>
          )}
        </FilterSection>
        <FilterSection name="rating">
          <View style={styles.ratings}>
            {RATINGS.map((number) => (
              <RatingFilterItem
                key={number}
                number={number}
                selected={ratings.includes(number)}
                onPress={() => change({ ratings: toggle(getDraft().ratings, number) })}
              />
            ))}
          </View>
        </FilterSection>
      </ScrollView>
      <BottomBar style={styles.footer}>
        <PrimaryButton text={translate('mobile.common.apply')} onPress={apply} />
      </BottomBar>
    </View>
  );
}

/**
 * A chip's radius of 22 is half its height of 44, which makes its ends round; changing one means
 * changing the other.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  section: {
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
  },
  provider: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, marginStart: 16 },
  name: { ...fonts.REGULAR_14_24, flex: 1 },
  days: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.gray300,
  },
  ratings: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 52,
    height: 44,
    borderWidth: 1,
    borderRadius: 22,
    borderColor: colors.gray300,
  },
  selectedChip: { borderColor: colors.black, backgroundColor: colors.gray600 },
  selectedText: { color: colors.white },
  footer: { ...FORM_COLUMN, padding: GRID_OFFSET_HORIZONTAL },
});
