/*
 * Shows the figures behind a score as a grid of cells, each with a drawing, a name, a date and a
 * value. `KeyMetrics` gets a flat, sorted list from `getKeyMetrics` and hands each entry to a
 * `KeyMetric` cell. The cell writes its value with `writeValue` and colours it with `getColor`.
 * Both tell the same three cases apart in the same order (missing, word, number), so a change to
 * one has to be made in the other, too.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { RecordDate } from '@/components/dashboard/RecordDate';
import { getRatingLabel, getRatingLook } from '@/components/dashboard/ratings';
import {
  EScorePerformanceClass,
  EUnitOfMeasure,
  formatToPercent,
  isValidValue,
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
import { getKeyMetrics } from './keyMetrics';

/**
 * Only the two classes below the target are listed; any other class, and a number without one,
 * falls through to green in `getColor`.
 */
const CLASS_COLORS: Partial<Record<string, string>> = {
  [EScorePerformanceClass.SIGNIFICANTLY_BELOW_TARGET]: colors.primary600,
  [EScorePerformanceClass.BELOW_TARGET]: colors.secondary800,
};

function writeValue({ value, unitOfMeasure }: TSingleMetric) {
  // Has to come before the conversion: `Number(null)` is 0, so a null that got that far would be
  // written as a figure.
  if (!isValidValue(value)) return DEFAULT_BLANK;
  const number = Number(value);
  // What isn't a number is a rating: "Fail" becomes NaN and goes to `getRatingLabel`, while "92.5"
  // with the unit PERCENT is written as 92.5%.
  if (Number.isNaN(number)) return getRatingLabel(String(value));
  return unitOfMeasure === EUnitOfMeasure.PERCENT
    ? formatToPercent(number, false, 1)
    : decimalFormatter(number, 1);
}

/** A word has the colour of that rating, a number the one of its own class. */
function getColor({ value, performanceClass }: TSingleMetric) {
  if (!isValidValue(value)) return colors.gray600;
  // The rating alone decides here; a performance class that comes with a word is ignored.
  if (Number.isNaN(Number(value))) return getRatingLook(String(value)).textColor;
  return CLASS_COLORS[performanceClass ?? ''] ?? colors.green600;
}

function KeyMetric({ metric }: { metric: TSingleMetric }) {
  const isQvr = useSelector(selectPrimaryBrand) === EPrimaryBrand.QVR;
  const { technicalName = '', recordDate, humanReadableName = metric.name } = metric;
  // The app's own translation wins. A key without one falls back to the readable name of the back
  // end, and where that is undefined, to `metric.name`.
  const name = translate(`mobile.keyMetric.${technicalName}`, { defaultValue: humanReadableName });
  // Metrics can be newer than this version.
  const isKnown = useDrawing(technicalName) !== undefined;
  // Only the drawing is swapped for this brand. `isKnown` still goes by the technical name, so the
  // logo appears only if `brand_rating` has a drawing as well.
  const icon =
    isQvr && technicalName === 'brand_rating' ? AppIcons.QVRKeyMetricLogo : technicalName;
  // `accessible` makes the cell a single element for screen readers, which read the label, such as
  // "KDSP: Fail", instead of the separate texts.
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
      <BaseText style={[styles.value, { color: getColor(metric) }]}>{writeValue(metric)}</BaseText>
    </View>
  );
}

type TProps = {
  /** The week, month or period that they are about. */
  point: string;
  groups?: readonly TScoreMetric[];
};

/** The figures behind a restaurant's score, side by side. */
export function KeyMetrics({ point, groups }: TProps) {
  // Absent groups give an empty list, so the whole box, heading included, stays away until there
  // is a figure.
  const metrics = getKeyMetrics(groups);
  if (metrics.length === 0) return null;
  return (
    <View style={styles.box}>
      <View>
        <BaseText role="heading" style={fonts.BOLD_16_24}>
          {translate('mobile.coachDashboard.restaurantDetail.keyMetrics')}
        </BaseText>
        {!!point && <BaseText style={styles.point}>{point}</BaseText>}
      </View>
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
  point: { ...fonts.REGULAR_14_20, color: colors.gray600 },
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
  value: fonts.BOLD_16_24,
});
