/*
 * Explains an opportunity by the metrics that caused it, with one card for each that
 * `getMetricsAtFault` returns. A card sets the restaurant's own score beside the healthy one and
 * the target, all written in the same way. It can carry a badge for its status and a description
 * that unfolds. Whether it is unfolded is the card's own state, so several can be open at once.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { EUnitOfMeasure, formatToPercent } from '@/components/dashboard/scores';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { SectionHeader } from '@/components/status/SectionHeader';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import { round } from '@/utils/numbers';
import { DATE_FORMAT } from '@/utils/time';
import { getMetricsAtFault, type TMetricAtFault } from '../metrics';
import type { TOpportunityMetric } from '../types';

const LABELS = 'mobile.opportunities.details';

/**
 * Spread into the `Badge` as its props. The metric's status is the key both here and in the
 * translation of the badge's title, so a further status needs an entry in each.
 */
const BADGES = {
  critical: { background: colors.orange100, color: colors.primary800 },
  warning: { background: colors.secondary050, color: colors.primary500 },
};

type TScoreProps = { label: string; value: string; isOwn?: boolean };

const Score = ({ label, value, isOwn = false }: TScoreProps) => (
  <View style={styles.score}>
    <BaseText style={[styles.value, isOwn && styles.ownValue]}>{value}</BaseText>
    <BaseText style={styles.label}>{translate(`${LABELS}.${label}`)}</BaseText>
  </View>
);

/**
 * A row runs from right to left in a right-to-left layout, so the arrow has to be told of it to
 * keep pointing at the next score.
 */
const Arrow = () => (
  <SvgIcon name={AppIcons.ArrowRightBlackLong} width={24} height={24} isRTL={IS_RTL} />
);

/** One measure: where the restaurant is, and where it should be. */
function MetricCard({ metric }: { metric: TMetricAtFault }) {
  const { name, value, loadDate, description, unitOfMeasure, status, healthy, target } = metric;
  // Only a card with a description has a title that can be pressed. Without one this stays false,
  // which is why the block that shows the description checks nothing else.
  const [isOpen, setIsOpen] = useState(false);
  const isPercent = unitOfMeasure === EUnitOfMeasure.PERCENT;
  // Used for all three scores, so that they can be compared at a glance. Scores that are no
  // percentages become plain text without padding: 12 is written as "12", not as "12.0".
  const write = (score: number) =>
    isPercent ? formatToPercent(score, false, 1) : String(round(score, 1));
  const recorded = parseZoneDate(loadDate, DATE_FORMAT);
  // Built once because it goes into either a pressable row or a plain one. A metric without a
  // status gets no badge.
  const title = (
    <>
      <BaseText style={styles.name}>{name}</BaseText>
      {status && (
        <Badge title={translate(`${LABELS}.metricScoreStatus.${status}`)} {...BADGES[status]} />
      )}
    </>
  );
  return (
    <View style={styles.card}>
      {description ? (
        <PressableOpacity
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.title}
        >
          {title}
          <SvgIcon name={isOpen ? AppIcons.ArrowUp : AppIcons.ArrowDown} width={16} height={8} />
        </PressableOpacity>
      ) : (
        <View style={styles.title}>{title}</View>
      )}
      <BaseText style={styles.date}>{`${translate(`${LABELS}.recordDate`)}: ${recorded}`}</BaseText>
      <View style={styles.scores}>
        <Score isOwn label="yourScore" value={write(value)} />
        <Arrow />
        <Score label="healthyScore" value={write(healthy)} />
        <Arrow />
        <SvgIcon name={AppIcons.TargetScoreBlack} width={24} height={24} />
        <Score label="targetScore" value={write(target)} />
      </View>
      {isOpen && (
        <>
          <ListItemSeparator hasPaddingHorizontal={false} />
          <BaseText style={fonts.REGULAR_14_20}>{description}</BaseText>
        </>
      )}
    </View>
  );
}

/** Why there is an opportunity. */
export function Metrics({ metrics }: { metrics: readonly TOpportunityMetric[] }) {
  const reasons = getMetricsAtFault(metrics);
  // Without this the section header would stand above nothing.
  if (reasons.length === 0) return null;
  return (
    <View>
      <SectionHeader title={translate(`${LABELS}.metricsTitle`)} />
      {reasons.map((metric) => (
        <MetricCard key={metric.id} metric={metric} />
      ))}
    </View>
  );
}

/**
 * `name` takes the room that is left in its row, which pushes the badge and the arrow to the end.
 * The three scores have equal shares of theirs, however long their labels are, so they line up
 * from card to card.
 */
const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginBottom: 5,
    padding: GRID_OFFSET_HORIZONTAL,
    borderWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 },
  name: { ...fonts.BOLD_14_20, flex: 1 },
  date: { ...fonts.REGULAR_12_16, color: colors.gray600 },
  scores: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  score: { flex: 1, alignItems: 'center' },
  value: fonts.REGULAR_16_24,
  ownValue: { ...fonts.BOLD_16_24, color: colors.dvRed },
  label: { ...fonts.REGULAR_12_16, textAlign: 'center', textTransform: 'uppercase' },
});
