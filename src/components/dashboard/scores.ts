import * as v from 'valibot';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EPrimaryBrand } from '@/config/brands';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { detail, detailOr, listOf, record, timestamp } from '@/network/answers';
import { colors } from '@/theme/colors';
import { DEFAULT_BLANK } from '@/utils/constants';
import { decimalFormatter, formatNumber } from '@/utils/numbers';

/** How restaurants and people are scored: the records, and how they are written. */

type TValues<Names> = Names[keyof Names];

/** The top of the scale. */
export const MAX_SCORE = 5;

export const EScorePerformanceClass = {
  SIGNIFICANTLY_ABOVE_TARGET: 'SIGNIFICANTLY_ABOVE_TARGET',
  ABOVE_TARGET: 'ABOVE_TARGET',
  ON_TARGET: 'ON_TARGET',
  BELOW_TARGET: 'BELOW_TARGET',
  SIGNIFICANTLY_BELOW_TARGET: 'SIGNIFICANTLY_BELOW_TARGET',
  NONE: 'NONE',
} as const;
export type EScorePerformanceClass = TValues<typeof EScorePerformanceClass>;

export const EUnitOfMeasure = { STRING: 'STRING', NUMBER: 'NUMBER', PERCENT: 'PERCENT' } as const;
export type TUnitOfMeasure = TValues<typeof EUnitOfMeasure>;

// Records

const text = detail(v.string());
const number = detail(v.number());
const performanceClass = detail(v.enum(EScorePerformanceClass));

const metricFields = {
  name: detailOr(v.string(), ''),
  humanReadableName: text,
  /** Which metric it is, whatever the language. */
  technicalName: text,
  unitOfMeasure: detail(v.enum(EUnitOfMeasure)),
  value: detail(v.union([v.number(), v.string()])),
  performanceClass,
  weight: number,
  delta: number,
  /** A day, "YYYY-MM-DD". */
  recordDate: detail(timestamp),
};

/** What a score is made of: metrics, each with those behind it. */
const scoreMetric = v.object({
  ...metricFields,
  metrics: detailOr(listOf(v.object(metricFields)), []),
});
export type TScoreMetric = v.InferOutput<typeof scoreMetric>;
/** The same where nothing stands behind it. */
export type TSingleMetric = Omit<TScoreMetric, 'metrics'>;

/** Without what is no date, and the dates of which there is no number. */
const numbersByDate = detail(
  v.pipe(
    record,
    v.transform((numbers) =>
      Object.fromEntries(
        Object.entries(numbers).filter(
          (entry): entry is [string, number] =>
            typeof entry[1] === 'number' && date(entry[0]).isValid(),
        ),
      ),
    ),
  ),
);

export const scoreRecord = v.pipe(
  record,
  v.object({
    overallScore: number,
    performanceClass,
    delta: number,
    weight: number,
    /** Scores by date, and the fiscal periods of those dates. */
    chart: numbersByDate,
    periodNumbers: numbersByDate,
    metrics: detail(listOf(scoreMetric)),
  }),
);
export type TScoreRecord = v.InferOutput<typeof scoreRecord>;

/** The chart begins with its earliest date. */
export const sortChartDataByDate = (chart: TScoreRecord['chart'] = {}) =>
  Object.fromEntries(
    Object.entries(chart).sort(([one], [other]) => Date.parse(one) - Date.parse(other)),
  );

// Looks

export const scoreTypeToChartColorMapping: Partial<Record<string, string>> = {
  [EScorePerformanceClass.SIGNIFICANTLY_BELOW_TARGET]: colors.primary500,
  [EScorePerformanceClass.BELOW_TARGET]: colors.secondary300,
  [EScorePerformanceClass.ON_TARGET]: colors.green500,
  [EScorePerformanceClass.ABOVE_TARGET]: colors.green500,
  [EScorePerformanceClass.SIGNIFICANTLY_ABOVE_TARGET]: colors.green500,
};

export const scoreTypeToIconMapping: Partial<Record<string, string>> = {
  [EScorePerformanceClass.SIGNIFICANTLY_BELOW_TARGET]: AppIcons.SigBelowTarget,
  [EScorePerformanceClass.BELOW_TARGET]: AppIcons.BelowTarget,
  [EScorePerformanceClass.ON_TARGET]: AppIcons.OnTarget,
  [EScorePerformanceClass.ABOVE_TARGET]: AppIcons.AboveTarget,
  [EScorePerformanceClass.SIGNIFICANTLY_ABOVE_TARGET]: AppIcons.SigAboveTarget,
};

const CLASS_TEXTS: Partial<Record<string, string>> = {
  [EScorePerformanceClass.SIGNIFICANTLY_BELOW_TARGET]: 'significantlyBelowTarget',
  [EScorePerformanceClass.BELOW_TARGET]: 'belowTarget',
  [EScorePerformanceClass.ON_TARGET]: 'onTarget',
  [EScorePerformanceClass.ABOVE_TARGET]: 'aboveTarget',
  [EScorePerformanceClass.SIGNIFICANTLY_ABOVE_TARGET]: 'significantlyAboveTarget',
};
export function getScoreTypeTextByType(type = '') {
  const key = CLASS_TEXTS[type];
  return key ? translate(`mobile.dashboard.scorePerformances.${key}`) : '';
}

/** The colour of a score's dot. */
export function getScoreColor(score: number) {
  if (score < 2) return colors.primary500;
  return score < 3 ? colors.secondary300 : colors.green500;
}

/** What a change is compared with. */
export function getVsTextByPeriod(period?: EScoreCardPeriod) {
  if (period === EScoreCardPeriod.MONTH) return translate('mobile.dashboard.scoreCard.vsLastMonth');
  if (period === EScoreCardPeriod.YEAR) return translate('mobile.dashboard.scoreCard.vsLastYear');
  return '';
}

/** The period with which a brand's scores open. */
export const getDefaultPeriodByUserBrand = (brand?: string | null) =>
  brand === EPrimaryBrand.DV || brand === EPrimaryBrand.QVR
    ? EScoreCardPeriod.MONTH
    : EScoreCardPeriod.FISCAL_PERIOD;

// Values

/** With exactly so many digits after the point; else as short as it can be. */
export const writeScore = (score: number, fractionDigits = 0) =>
  fractionDigits ? formatNumber(score, fractionDigits) : decimalFormatter(score);

type TValue = number | string | null | undefined;

/** Whether there is anything to show: a zero is. */
export const isValidValue = (value: TValue): value is number | string =>
  value != null && !/^\s*$|^nan$/im.test(String(value));

/** "+3", "-3", and "0" for what is none as soon as it is rounded. */
export function writeChange(change: number, fractionDigits?: number) {
  const text = decimalFormatter(change, fractionDigits);
  return Number(text) > 0 ? `+${text}` : text;
}

export function formatToPercent(value: TValue, withSign = false, fractionDigits = 0) {
  if (!isValidValue(value)) return DEFAULT_BLANK;
  const write = withSign && typeof value === 'number' ? writeChange : decimalFormatter;
  return `${write(Number(value), fractionDigits)}%`;
}

/** How often something was at standard: in the back end's words, and in short. */
export const EMapValueMetrics: Partial<Record<string, string>> = {
  '1x A': '1x standard',
  '2x A': '2x standard',
  '3x A': '3x standard',
};
export const actual2024KeyMetricsMap: Partial<Record<string, string>> = {
  '1x standard': '1x',
  '2x standard': '2x',
  '3x standard': '3x',
};

const makeFormat =
  (texts: Partial<Record<string, string>>) =>
  (value: TValue, unit?: TUnitOfMeasure, fractionDigits = 0) => {
    if (!isValidValue(value)) return DEFAULT_BLANK;
    // A word stays one, whatever unit it comes with.
    if (unit === EUnitOfMeasure.STRING || Number.isNaN(Number(value))) {
      return texts[value] ?? String(value);
    }
    if (unit === EUnitOfMeasure.PERCENT) return formatToPercent(value, false, fractionDigits);
    return value !== 0 && fractionDigits
      ? formatNumber(Number(value), fractionDigits)
      : String(value);
  };
export const formatValue = makeFormat(EMapValueMetrics);
export const formatNewValue = makeFormat(actual2024KeyMetricsMap);
