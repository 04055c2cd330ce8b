/*
 * Shows a score in a framed box, with an info button that explains it. One colour, looked up from
 * the score's class, feeds the border, the figure and the pale badge. The explanation isn't part
 * of the box: a press hands it to the bottom sheet of `useBottomSheet` and then opens that. The
 * primary brand in the Redux store picks the default explanation.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { IconButton } from '@/components/buttons/IconButton';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { BaseText } from '@/components/text/BaseText';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { colors, temporaryColors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { hexToRGB } from '@/utils/colors';
import {
  getScoreTypeTextByType,
  MAX_SCORE,
  scoreTypeToChartColorMapping,
  type TScoreRecord,
  writeScore,
} from './scores';

type TProps = Pick<TScoreRecord, 'overallScore' | 'performanceClass'> & {
  maxScore?: number;
  /**
   * Affects the height of the skeleton alone; the loaded content doesn't read it.
   */
  period?: EScoreCardPeriod;
  title: string;
  /** What the score means; without it, what restaurants' scores do. */
  description?: string;
  isLoading?: boolean;
  /**
   * Applies to the score; the maximum is written as it is.
   */
  fractionDigits?: number;
};

/**
 * Is handed to the sheet as a finished element, so its text is fixed at the moment of the press
 * and it needs `onClose` to shut the sheet around it.
 */
function Explanation({ text, onClose }: { text: string; onClose: () => void }) {
  return (
    <View style={styles.explanation}>
      <BaseText style={fonts.REGULAR_14_24}>{text}</BaseText>
      <PrimaryButton
        text={translate('mobile.common.gotIt')}
        onPress={onClose}
        style={styles.button}
        underlayColor={hexToRGB(temporaryColors.black100, 0.5)}
      />
    </View>
  );
}

/** A score in the colour of its class, with what it means behind a press. */
export const OverallScoreV2 = memo(function OverallScoreV2({
  overallScore,
  maxScore = MAX_SCORE,
  performanceClass,
  period,
  title,
  description,
  isLoading = false,
  fractionDigits,
}: TProps) {
  // Matters for the default text alone; with a `description` it has no effect.
  const isQvr = useSelector(selectPrimaryBrand) === EPrimaryBrand.QVR;
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  // Undefined without a class or without a colour for it. Each `color &&` below then adds nothing,
  // and the style sheet's own colours hold.
  const color = performanceClass && scoreTypeToChartColorMapping[performanceClass];
  // Sets the body before opening, so that the sheet comes up with the text of this score.
  const explain = () => {
    // `as const` keeps the type down to the two possible keys, with and without `qvr.`, instead of
    // widening it to any string.
    const key = `mobile.dashboard.${isQvr ? 'qvr.' : ''}scoreCard.description` as const;
    // With `||` an empty description falls back to the translation as well, which `??` would not
    // do.
    const text = description || translate(key);
    setBottomSheetOptions({ body: <Explanation text={text} onClose={handleClose} /> });
    handleOpen();
  };
  // `PeriodSwitch` gives this same period its label for weeks.
  const isOfWeeks = period === EScoreCardPeriod.MONTH;
  // The second bone with its top margin takes 18 + 30 = 48, the line height of the score. All
  // together that is 8 + 10 + 48 = 66, or 80 with the 14 below for other periods than MONTH.
  const bones = [
    { width: 170, height: 10, marginTop: 8 },
    { width: 200, height: 30, marginTop: 18, marginBottom: isOfWeeks ? 0 : 14 },
  ];
  return (
    <Skeleton
      isLoading={isLoading}
      layout={bones}
      containerStyle={[styles.box, color && { borderColor: color }]}
    >
      <View style={styles.row}>
        <BaseText style={fonts.REGULAR_14_24}>{title}</BaseText>
        <IconButton
          accessibilityLabel={`${translate('mobile.dashboard.scoreCard.explain')}: ${title}`}
          iconName={AppIcons.InfoIcon}
          iconWidth={16}
          iconHeight={16}
          iconColor={colors.gray400}
          hitSlop={DEFAULT_HIT_SLOP}
          onPress={explain}
        />
      </View>
      {overallScore === undefined ? (
        <EmptyComponent containerStyle={styles.row} />
      ) : (
        <View style={styles.row}>
          <BaseText style={[styles.score, color && { color }]}>
            {writeScore(overallScore, fractionDigits)}
          </BaseText>
          <BaseText style={styles.maximum}>{`/ ${maxScore}`}</BaseText>
          {performanceClass && (
            <View style={[styles.badge, color && { backgroundColor: hexToRGB(color, 0.2) }]}>
              <BaseText numberOfLines={2} style={fonts.SEMIBOLD_12_18}>
                {getScoreTypeTextByType(performanceClass)}
              </BaseText>
            </View>
          )}
        </View>
      )}
    </Skeleton>
  );
});

/**
 * The score and the maximum share their size and don't shrink, so a long class name gives way
 * first and wraps inside its badge.
 */
const styles = StyleSheet.create({
  box: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 0.5,
    borderRadius: 12,
    borderColor: colors.gray200,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  score: { ...fonts.BOLD_24_32, flexShrink: 0, fontSize: 32, lineHeight: 48 },
  maximum: {
    ...fonts.REGULAR_24_28,
    flexShrink: 0,
    fontSize: 32,
    lineHeight: 48,
    color: temporaryColors.gray200,
  },
  badge: {
    flexShrink: 1,
    marginStart: 8,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 4,
  },
  explanation: { gap: 32, padding: 16, paddingBottom: 32 },
  button: { backgroundColor: temporaryColors.black100 },
});
