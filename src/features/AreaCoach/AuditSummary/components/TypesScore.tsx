import type { ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { PercentageProgress } from '@/components/progress/PercentageProgress';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { FallBackRatingIcon, OVERALL_QA_SCORE_ICON_COLOR_MAPPING } from '../../Visits/constants';
import {
  BACKGROUND_COLOR_TO_QA_SCORING_MAPPING,
  BACKGROUND_COLOR_TO_SCORING_MAPPING,
} from '../constants';
import { ScoreBox } from './ScoreBox';

export const qaTypesScoreTestIds = createParentTestIDObject('QATypesScore', ['ScoreBlock']);
export const otherTypesScoreTestIds = createParentTestIDObject('OtherTypesScore', ['ScoreBlock']);

type TVisitTypeLook = { visitTypeName?: string; iconUrl?: string; iconColor?: ColorValue };

type TRowProps = TVisitTypeLook & { boxes: ReactNode; right: ReactNode; testID: object };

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
  score0: number;
  score1: number;
  score3: number;
  average?: number;
  rating?: string;
};

const isKnown = (rating = ''): rating is keyof typeof OVERALL_QA_SCORE_ICON_COLOR_MAPPING =>
  Object.hasOwn(OVERALL_QA_SCORE_ICON_COLOR_MAPPING, rating);

/** How a visit about a product's quality went, with what its colours mean. */
export function QATypesScore({
  scoringSummary,
  ...look
}: TVisitTypeLook & { scoringSummary: TQASummary }) {
  const { rating, average = 0, score0, score1, score3 } = scoringSummary;
  const icon = isKnown(rating) ? OVERALL_QA_SCORE_ICON_COLOR_MAPPING[rating] : FallBackRatingIcon;
  const all = BACKGROUND_COLOR_TO_QA_SCORING_MAPPING;
  const legend = [
    [all.score3, 'score3Count', score3],
    [all.score1, 'score1Count', score1],
    [all.score0, 'score0Count', score0],
    [all.average, 'averageScore', average],
  ] as const;
  return (
    <View style={styles.card}>
      <Row
        {...look}
        testID={qaTypesScoreTestIds.ScoreBlock}
        boxes={[...legend.slice(0, 3)]
          .reverse()
          .concat([legend[3]])
          .map(([color, key, count]) => <ScoreBox key={key} color={color} count={count} />)}
        right={<SvgIcon name={icon.iconName} width={32} height={32} color={icon.color} />}
      />
      <View style={styles.legend}>
        {legend.map(([color, key]) => (
          <View key={key} style={styles.legendLine}>
            <View style={[styles.square, { backgroundColor: color }]} />
            <BaseText style={styles.legendText}>
              {translate(`mobile.coach.audit.qa.summary.${key}`)}
            </BaseText>
          </View>
        ))}
      </View>
    </View>
  );
}

type TCounts = { G?: number; Y?: number; R?: number };

const CountBoxes = ({ counts }: { counts: TCounts }) =>
  (['G', 'Y', 'R'] as const).map((scoring) => (
    <ScoreBox
      key={scoring}
      count={counts[scoring] ?? 0}
      color={BACKGROUND_COLOR_TO_SCORING_MAPPING[scoring]}
    />
  ));

type TOtherProps = TVisitTypeLook & {
  scoringSummary: TCounts;
  nonDeviatedPercentage?: number;
  categories: readonly { name: string; counts: TCounts }[];
};

/** How any other visit went: as a whole, and in each of its categories. */
export const OtherTypesScore = ({
  scoringSummary,
  nonDeviatedPercentage = 0,
  categories,
  ...look
}: TOtherProps) => (
  <View style={styles.card}>
    <Row
      {...look}
      testID={otherTypesScoreTestIds.ScoreBlock}
      boxes={<CountBoxes counts={scoringSummary} />}
      right={<PercentageProgress percentage={nonDeviatedPercentage} isCompleted />}
    />
    {categories.map(({ name, counts }) => (
      <View key={name} style={styles.category}>
        <BaseText style={styles.categoryName}>{name}</BaseText>
        <CountBoxes counts={counts} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { backgroundColor: colors.white, borderBottomWidth: 1, borderColor: colors.gray200 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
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
