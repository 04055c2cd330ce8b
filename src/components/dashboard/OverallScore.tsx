/*
 * Shows a score out of its maximum, beside the icon and name of its class and under a row with the
 * title. A skeleton wraps it all and gets bones measured after the lines of text. A missing score
 * gives the empty state, while a score of 0 is written like any other. The component keeps no
 * state, and `./scores` supplies the wording and the icons.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import {
  getScoreTypeTextByType,
  getVsTextByPeriod,
  MAX_SCORE,
  scoreTypeToIconMapping,
  type TScoreRecord,
  writeChange,
  writeScore,
} from './scores';

/**
 * `delta` is compared with undefined, so a change of 0 is written too. It needs `forWidget` and a
 * score as well.
 */
type TProps = Pick<TScoreRecord, 'overallScore' | 'performanceClass' | 'delta'> & {
  /**
   * Changes the figure after the slash; the score isn't rescaled to it.
   */
  maxScore?: number;
  /**
   * Names what the change is measured against, and is read for that line alone.
   */
  period?: EScoreCardPeriod;
  title?: string;
  subtitle?: string;
  isLoading?: boolean;
  /** Shows how the score has changed. */
  forWidget?: boolean;
  /**
   * Goes to `writeScore`; the maximum and the change are written without it.
   */
  fractionDigits?: number;
  /** Stands beside the title. */
  rightSideComponent?: ReactNode;
};

/** As high as the line that it stands for. */
const boneOf = (line: number, width: number, height: number) => ({
  width,
  height,
  marginVertical: (line - height) / 2,
});
/**
 * The margins fill each bone up to its line: (24 - 10) / 2 = 7 above and below for the title, (38
 * - 30) / 2 = 4 for the score. The 38 repeats the line height in `styles.score`, so the two change
 * together.
 */
const BONES = [boneOf(24, 150, 10), boneOf(38, 270, 30)];
/**
 * Adds the line of the change, with (20 - 10) / 2 = 5 around its bone. It is used for `forWidget`,
 * whether or not there is a `delta`.
 */
const WIDGET_BONES = [...BONES, boneOf(20, 150, 10)];

/** A score, how good that is, and how it has changed. */
export const OverallScore = memo(function OverallScore({
  overallScore,
  maxScore = MAX_SCORE,
  performanceClass,
  delta,
  period,
  title,
  subtitle,
  isLoading = false,
  forWidget = false,
  fractionDigits,
  rightSideComponent,
}: TProps) {
  // Undefined without a class. A class that has no icon still shows its name.
  const icon = performanceClass && scoreTypeToIconMapping[performanceClass];
  return (
    <Skeleton isLoading={isLoading} layout={forWidget ? WIDGET_BONES : BONES}>
      <View style={styles.row}>
        <View style={styles.titles}>
          <BaseText style={fonts.BOLD_14_24}>{title}</BaseText>
          {!!subtitle && <BaseText style={styles.hint}>{subtitle}</BaseText>}
        </View>
        {rightSideComponent}
      </View>
      {overallScore === undefined ? (
        <EmptyComponent containerStyle={styles.empty} />
      ) : (
        <View style={styles.row}>
          <BaseText style={styles.score}>
            {`${writeScore(overallScore, fractionDigits)}/${maxScore}`}
          </BaseText>
          {performanceClass && (
            <View style={styles.class}>
              {icon && <SvgIcon name={icon} width={16} height={16} />}
              <BaseText numberOfLines={2} style={styles.className}>
                {getScoreTypeTextByType(performanceClass)}
              </BaseText>
            </View>
          )}
        </View>
      )}
      {forWidget && delta !== undefined && overallScore !== undefined && (
        <BaseText style={styles.hint}>
          <BaseText style={fonts.BOLD_14_24}>{writeChange(delta)}</BaseText>
          {`% ${getVsTextByPeriod(period)}`}
        </BaseText>
      )}
    </Skeleton>
  );
});

/**
 * The divider before the class uses start and end instead of left and right, so it follows
 * right-to-left layouts. The class may shrink, so a long name wraps beside the score.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  titles: { flex: 1 },
  hint: { ...fonts.REGULAR_14_20, color: colors.gray600 },
  score: { ...fonts.MEDIUM_20_24, fontSize: 32, lineHeight: 38 },
  class: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginStart: 12,
    paddingStart: 12,
    borderStartWidth: 1,
    borderColor: colors.gray200,
  },
  className: { ...fonts.REGULAR_14_20, flexShrink: 1 },
  empty: { alignItems: 'flex-start', paddingVertical: 8 },
});
