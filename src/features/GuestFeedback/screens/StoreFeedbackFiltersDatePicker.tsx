import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { MonthList } from '@/components/dates/MonthList';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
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
import type { TCustomDateRange, TFeedbackParams } from '../types';

const KEY = 'mobile.storeFeedback.filters.datePicker';

/** A day before the first one begins anew. */
const extend = (day: string, { startDate, endDate }: Partial<TCustomDateRange>) =>
  startDate && !endDate && day >= startDate ? { startDate, endDate: day } : { startDate: day };

/** The days whose comments are listed. */
export function StoreFeedbackFiltersDatePicker() {
  const { params } = useRoute<RouteProp<TFeedbackParams, 'FEEDBACK_FILTERS_DATEPICKER'>>();
  const [range, setRange] = useState<Partial<TCustomDateRange>>(params);
  const { startDate, endDate } = range;
  const isWhole = Boolean(startDate && endDate);
  return (
    <View style={styles.page}>
      <GeneralHeader title={translate(`${KEY}.title`)} variant={EAreaCoachHeaderVariant.CROSS} />
      <MonthList from={startDate} to={endDate} onDayPress={(day) => setRange(extend(day, range))} />
      <BottomBar style={styles.footer}>
        {isWhole && (
          <BaseText aria-live="polite" style={fonts.REGULAR_14_20}>
            {`${translate(`${KEY}.selectedDates`)} ${getCustomDateRangeText(startDate, endDate)}`}
          </BaseText>
        )}
        <PrimaryButton
          text={translate('mobile.common.ok')}
          isDisabled={!isWhole}
          onPress={() => navigate(EDashboardNavigatorRoutes.FEEDBACK_FILTERS, range)}
        />
      </BottomBar>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  footer: { ...FORM_COLUMN, gap: 12, padding: GRID_OFFSET_HORIZONTAL },
});
