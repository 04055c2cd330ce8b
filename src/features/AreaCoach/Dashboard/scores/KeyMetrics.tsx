import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { RecordDate } from '@/components/dashboard/RecordDate';
import { EMetricValues } from '@/components/dashboard/ratings';
import {
  EUnitOfMeasure,
  type TScoreMetric,
  type TSingleMetric,
} from '@/components/dashboard/scores';
import { Column, Row } from '@/components/Grid';
import { AppIcons } from '@/components/icons/AssetsManager';
import { useDrawing } from '@/components/icons/drawings/useDrawing';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { decimalFormatter } from '@/utils/numbers';
import { getKeyMetrics, isLowRating } from './keyMetrics';

function writeValue({ value, unitOfMeasure }: TSingleMetric) {
  if (value === undefined || value === '') return DEFAULT_BLANK;
  const text = typeof value === 'number' ? decimalFormatter(value, 1) : (EMetricValues[value] ?? 0);
  return unitOfMeasure === EUnitOfMeasure.PERCENT ? `${text}%` : String(text);
}

function KeyMetric({ metric }: { metric: TSingleMetric }) {
  const isQvr = useSelector(selectPrimaryBrand) === EPrimaryBrand.QVR;
  const { technicalName = '', value, recordDate, humanReadableName = metric.name } = metric;
  const name = translate(`mobile.keyMetric.${technicalName}`, { defaultValue: humanReadableName });
  const isLow = isLowRating(value);
  // Metrics can be newer than this version.
  const isKnown = useDrawing(technicalName) !== undefined;
  const icon =
    isQvr && technicalName === 'brand_rating' ? AppIcons.QVRKeyMetricLogo : technicalName;
  return (
    <View
      accessible
      role="img"
      accessibilityLabel={`${name}: ${writeValue(metric)}`}
      style={styles.cell}
    >
      {isKnown ? (
        <SvgIcon name={icon} width={60} height={60} />
      ) : (
        <View style={styles.unknown}>
          <SvgIcon name={AppIcons.BarGraph} width={28} height={28} color={colors.gray600} />
        </View>
      )}
      <BaseText style={styles.name}>{name}</BaseText>
      <RecordDate recordDate={recordDate} technicalName={technicalName} style={styles.date} />
      <BaseText style={[styles.value, isLow && styles.low]}>{writeValue(metric)}</BaseText>
    </View>
  );
}

/** The figures behind a restaurant's score, side by side. */
export function KeyMetrics({ groups }: { groups?: readonly TScoreMetric[] }) {
  const metrics = getKeyMetrics(groups);
  if (metrics.length === 0) return null;
  return (
    <View style={styles.box}>
      <BaseText role="heading" style={fonts.BOLD_16_24}>
        {translate('mobile.coachDashboard.restaurantDetail.keyMetrics')}
      </BaseText>
      <Row>
        {metrics.map((metric, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two metrics can share a name
          <Column key={index} size={33.3} lgSize={25} xlSize={20}>
            <KeyMetric metric={metric} />
          </Column>
        ))}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 8, padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  cell: { alignItems: 'center', paddingVertical: 12, paddingHorizontal: 4 },
  unknown: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 60,
    borderRadius: 30,
    backgroundColor: colors.gray100,
  },
  name: { ...fonts.REGULAR_14_20, marginTop: 8, textAlign: 'center' },
  date: { ...fonts.REGULAR_12_16, color: colors.gray600 },
  value: { ...fonts.BOLD_16_24, color: colors.green600 },
  low: { color: colors.primary600 },
});
