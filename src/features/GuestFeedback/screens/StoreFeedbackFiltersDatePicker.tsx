/*
 * Lets a period be picked from a list of months and hands it to the filters screen as route
 * params. It starts with the days it was opened with, and each pressed day is worked into the
 * period by extendOnwards. As long as the period has no end, it can't be confirmed.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { MonthList } from '@/components/dates/MonthList';
import { extendOnwards } from '@/components/dates/period';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { BaseText } from '@/components/text/BaseText';
import { EDashboardNavigatorRoutes } from '@/features/Dashboard/constants';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { navigate } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getCustomDateRangeText } from '../labels';
import type { TFeedbackParams } from '../types';

const KEY = 'mobile.storeFeedback.filters.datePicker';

/** The days whose comments are listed. */
export function StoreFeedbackFiltersDatePicker() {
  const { params } = useRoute<RouteProp<TFeedbackParams, 'FEEDBACK_FILTERS_DATEPICKER'>>();
  // The end is null while only a first day is picked. The params serve as the initial value, so
  // later presses live in this state alone.
  const [[startDate, endDate], setPeriod] = useKeptState<[string, string | null]>('period', [
    params.startDate,
    params.endDate,
  ]);
  // Works from the current period, as the same day can begin a period or complete it depending on
  // what is already picked.
  const press = (day: string) =>
    setPeriod(([dateFrom, dateTo]) => extendOnwards(day, { dateFrom, dateTo }));
  // The days travel in the params, which going back could not carry. Without an end there is no
  // callback at all, in step with the disabled button.
  const finish = useOnceDrawn(
    endDate
      ? () => navigate(EDashboardNavigatorRoutes.FEEDBACK_FILTERS, { startDate, endDate })
      : undefined,
  );
  return (
    <View style={styles.page}>
      <GeneralHeader title={translate(`${KEY}.title`)} variant={EAreaCoachHeaderVariant.CROSS} />
      <MonthList from={startDate} to={endDate ?? undefined} onDayPress={press} />
      <BottomBar style={styles.footer}>
        {endDate && (
          <BaseText aria-live="polite" style={fonts.REGULAR_14_20}>
            {`${translate(`${KEY}.selectedDates`)} ${getCustomDateRangeText(startDate, endDate)}`}
          </BaseText>
        )}
        <PrimaryButton
          text={translate('mobile.common.ok')}
          isDisabled={!endDate}
          onPress={finish}
        />
      </BottomBar>
    </View>
  );
}

/**
 * The shared column comes first, so that the gap and padding given here win over its own.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  footer: { ...FORM_COLUMN, gap: 12, padding: GRID_OFFSET_HORIZONTAL },
});
