/*
 * Draws the card that sums up one visit, in two forms that share a row of icon, name, score boxes
 * and something on the right. The quality form puts a rating icon on the right and explains its
 * colours in a legend below. The other form puts a percentage there and can unfold the same kind
 * of boxes for each category. All figures come in as props; the only state is whether the
 * categories are open. A missing count is handed on as undefined, so that it reads as unknown and
 * not as zero.
 */
import { type ReactNode, useState } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { ArrowCollapsible } from '@/components/accordion/ArrowCollapsible';
import { CollapsableContainer } from '@/components/accordion/CollapsableContainer';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { PercentageProgress } from '@/components/progress/PercentageProgress';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { SEC_IN_MS } from '@/utils/time';
import { FallBackRatingIcon, OVERALL_QA_SCORE_ICON_COLOR_MAPPING } from '../../Visits/ratings';
import {
  BACKGROUND_COLOR_TO_QA_SCORING_MAPPING,
  BACKGROUND_COLOR_TO_SCORING_MAPPING,
} from '../constants';
import { ScoreBox } from './ScoreBox';

const qaTypesScoreTestIds = createParentTestIDObject('QATypesScore', ['ScoreBlock']);
const otherTypesScoreTestIds = createParentTestIDObject('OtherTypesScore', ['ScoreBlock']);

type TVisitTypeLook = { visitTypeName?: string; iconUrl?: string; iconColor?: ColorValue };

type TRowProps = TVisitTypeLook & { boxes: ReactNode; right: ReactNode; testID: object };

/**
 * The icon and the name are left out when missing or empty; the boxes and the right side are up to
 * the caller. testID is an object of props that is spread onto the view around the boxes, so tests
 * find the boxes without the name.
 */
const Row = ({ visitTypeName, iconUrl, iconColor, boxes, right, testID }: TRowProps) => (
  <View style={styles.row}>
    {!!iconUrl && <SvgIconFromUri iconUrl={iconUrl} iconSize={28} color={iconColor} />}
    <View style={styles.middle}>
      {!!visitTypeName && <BaseText style={styles.name}>{visitTypeName}</BaseText>}
      <View {...testID} style={styles.boxes}>
        {boxes}
      </View>
    </View>
    {right}
  </View>
);

type TQASummary = {
  score0?: number;
  score1?: number;
  score3?: number;
  average?: number;
  rating?: string;
};

/**
 * A missing rating becomes an empty string before the lookup. Object.hasOwn looks at the mapping's
 * own keys only, so a rating such as "toString" doesn't pass as known, and the type guard lets the
 * caller index the mapping without a cast.
 */
const isKnown = (rating = ''): rating is keyof typeof OVERALL_QA_SCORE_ICON_COLOR_MAPPING =>
  Object.hasOwn(OVERALL_QA_SCORE_ICON_COLOR_MAPPING, rating);

/** How a visit about a product's quality went, with what its colours mean. */
export function QATypesScore({
  scoringSummary,
  ...look
}: TVisitTypeLook & { scoringSummary: TQASummary }) {
  const { rating, average, score0, score1, score3 } = scoringSummary;
  // A rating that the mapping lacks still gets an icon: the fallback's, with its colour replaced
  // by gray so that it doesn't look like a verdict.
  const icon = isKnown(rating)
    ? OVERALL_QA_SCORE_ICON_COLOR_MAPPING[rating]
    : { ...FallBackRatingIcon, color: colors.gray500 };
  const all = BACKGROUND_COLOR_TO_QA_SCORING_MAPPING;
  const nameOf = (key: string) => translate(`mobile.coach.audit.qa.summary.${key}`);
  // Best score first, as the legend lists them. The boxes run the other way, so summary { score0:
  // 1, score1: 2, score3: 7 } gives boxes 1, 2, 7 and legend lines for score 3, 1, 0. The reversal
  // works on a copy, because reverse() changes its array in place and the legend is drawn from
  // this one afterwards.
  const legend = [
    { color: all.score3, name: nameOf('score3Count'), count: score3 },
    { color: all.score1, name: nameOf('score1Count'), count: score1 },
    { color: all.score0, name: nameOf('score0Count'), count: score0 },
  ];
  // Kept apart from the legend array because the average comes last in both orders; inside it, the
  // reversal would put it first among the boxes.
  const last = { color: all.average, name: nameOf('averageScore'), count: average };
  return (
    <View style={styles.card}>
      <Row
        {...look}
        testID={qaTypesScoreTestIds.ScoreBlock}
        boxes={[...[...legend].reverse(), last].map((score) => (
          <ScoreBox key={score.name} {...score} />
        ))}
        right={<SvgIcon name={icon.iconName} width={32} height={32} color={icon.color} />}
      />
      <View style={styles.legend}>
        {[...legend, last].map(({ color, name }) => (
          <View key={name} style={styles.legendLine}>
            <View style={[styles.square, { backgroundColor: color }]} />
            <BaseText style={styles.legendText}>{name}</BaseText>
          </View>
        ))}
      </View>
    </View>
  );
}

type TCounts = { G?: number; Y?: number; R?: number };

/**
 * The order is fixed here and doesn't depend on the keys of counts. A count that is missing goes
 * to its box as undefined. Serves the visit as a whole and each category alike.
 */
const CountBoxes = ({ counts }: { counts: TCounts }) =>
  (['G', 'Y', 'R'] as const).map((scoring) => (
    <ScoreBox
      key={scoring}
      name={translate(`mobile.coach.audit.summary.count.${scoring}`)}
      count={counts[scoring]}
      color={BACKGROUND_COLOR_TO_SCORING_MAPPING[scoring]}
    />
  ));

type TOtherProps = TVisitTypeLook & {
  scoringSummary: TCounts;
  /** Says nothing where nothing could deviate, and isn't shown then. */
  nonDeviatedPercentage?: number;
  /**
   * The name is also the React key, so it has to be unique within a visit.
   */
  categories: readonly { name: string; counts: TCounts }[];
  /** A press on the visit's own scores. */
  onPress?: () => void;
};

/** How any other visit went: as a whole and, where somebody asks, in each of its categories. */
export function OtherTypesScore({
  scoringSummary,
  nonDeviatedPercentage,
  categories,
  onPress,
  ...look
}: TOtherProps) {
  // Closed at first. The state belongs to this card, so several cards open and close
  // independently.
  const [isOpen, setIsOpen] = useState(false);
  // The zeros serve the sum below only; the boxes get scoringSummary itself, where a missing count
  // stays missing. With { G: 3 } the sum is 3 and a given percentage is shown; with {} or all
  // zeros it is 0, and a dash stands there even if the percentage is 0.
  const { G = 0, Y = 0, R = 0 } = scoringSummary;
  const whole = (
    <Row
      {...look}
      testID={otherTypesScoreTestIds.ScoreBlock}
      boxes={<CountBoxes counts={scoringSummary} />}
      right={
        nonDeviatedPercentage === undefined || G + Y + R === 0 ? (
          <BaseText style={styles.name}>-</BaseText>
        ) : (
          <PercentageProgress percentage={nonDeviatedPercentage} isCompleted />
        )
      }
    />
  );
  // The arrow stands beside the pressable scores, not inside them, so unfolding the categories
  // doesn't set off onPress. Without onPress the scores are drawn bare and don't react to a press.
  return (
    <View style={styles.card}>
      <View style={styles.whole}>
        <View style={styles.middle}>
          {onPress ? (
            <PressableOpacity activeOpacity={1} debounceTime={SEC_IN_MS} onPress={onPress}>
              {whole}
            </PressableOpacity>
          ) : (
            whole
          )}
        </View>
        <PressableOpacity
          accessibilityLabel={translate('mobile.coach.audit.summary.byCategory')}
          aria-expanded={isOpen}
          hitSlop={DEFAULT_HIT_SLOP}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.arrow}
        >
          <ArrowCollapsible isOpen={isOpen} size={16} />
        </PressableOpacity>
      </View>
      <CollapsableContainer isExpanded={isOpen}>
        {categories.map(({ name, counts }) => (
          <View key={name} style={styles.category}>
            <BaseText style={styles.categoryName}>{name}</BaseText>
            <CountBoxes counts={counts} />
          </View>
        ))}
      </CollapsableContainer>
    </View>
  );
}

/**
 * Row and the wrapper around the whole row both use middle: its flex of 1 takes the width that is
 * left, which keeps the right side and the arrow at the edge.
 */
const styles = StyleSheet.create({
  card: { backgroundColor: colors.white, borderBottomWidth: 1, borderColor: colors.gray200 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  whole: { flexDirection: 'row', alignItems: 'center' },
  arrow: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: 8,
  },
  middle: { flex: 1, gap: 4 },
  name: fonts.REGULAR_16_24,
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  legend: { gap: 4, paddingHorizontal: 16, paddingBottom: 16 },
  legendLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  square: { width: 12, height: 12 },
  legendText: fonts.REGULAR_14_20,
  category: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderColor: colors.gray200,
  },
  categoryName: { ...fonts.REGULAR_14_20, flex: 1 },
});
