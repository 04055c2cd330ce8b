/*
 * Shows a restaurant's top metrics as a grid of rings, or a suggestion text when there are none.
 * SmartVisitMetrics picks the metrics from the store and hands each to a MetricScore, which opens
 * the description in the shared bottom sheet when pressed.
 */
import { StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { selectVisitInfoById } from '../../Audit/selectors';
import type { TVisitInfo } from '../../Audit/types';
import { EVisitsLogger } from '../../Visits/analytics';
import { getTopMetric } from '../../Visits/priorities';
import { selectRecognitionMetricsVisit } from '../selectors';

/**
 * The most metrics to ask for. At a third of the width each, six fill two rows.
 */
const SHOWN = 6;

type TMetric = NonNullable<TVisitInfo['recognitionMetrics']>[number];

/**
 * Rounds to two decimals at most and adds the sign: 87.456 becomes 8745.6, then 8746, and reads
 * “87.46%”, while 80 stays “80%”. The value is not scaled, so it must already be a percentage. An
 * undefined value leaves the ring empty.
 */
const percentOf = ({ value }: TMetric) =>
  value === undefined ? '' : `${Math.round(Number(value) * 100) / 100}%`;

function MetricScore({ metric, visitId }: { metric: TMetric; visitId: number }) {
  const { handleOpen, setBottomSheetOptions } = useBottomSheet();
  // Needed for the log entry alone, so a visit without info or store still draws, with an
  // undefined id.
  const storeId = useSelected(selectVisitInfoById, visitId)?.store?.id;
  const open = () => {
    logClick({
      where: EVisitsLogger.REGCONITION_METRIC,
      screen_class: EVisitsLogger.METRIC_DESCRIPTION,
      store_id: storeId,
      visit_id: visitId,
      metric_name: metric.name,
    });
    // Title and body are set before the sheet is opened, so that it comes up with this metric's
    // text. An empty or absent description falls back to a general sentence.
    setBottomSheetOptions({
      title: metric.name,
      body: (
        <BaseText style={styles.description}>
          {metric.description || translate('mobile.common.no.description')}
        </BaseText>
      ),
    });
    handleOpen();
  };
  return (
    <PressableOpacity onPress={open} style={styles.metric}>
      <View style={styles.ring}>
        <BaseText style={styles.value}>{percentOf(metric)}</BaseText>
      </View>
      <BaseText numberOfLines={2} style={styles.name}>
        {metric.name}
      </BaseText>
    </PressableOpacity>
  );
}

/** What the restaurant does best: worth a word of thanks. */
export function SmartVisitMetrics({ visitId }: { visitId: number }) {
  // The hook runs before the check for an empty list, which keeps the hook order the same with and
  // without metrics.
  const metrics = getTopMetric(useSelected(selectRecognitionMetricsVisit), SHOWN);
  // The keys share one stem: an empty string gives the stem itself, the title of the grid, and
  // “.suggestion” gives the title shown without metrics.
  const textOf = (key: string) => translate(`mobile.visit.summary.smartVisit.metric${key}`);
  if (metrics.length === 0) {
    return (
      <View style={styles.block}>
        <BaseText style={styles.title}>{textOf('.suggestion')}</BaseText>
        <BaseText style={styles.text}>{textOf('.suggestion.body')}</BaseText>
      </View>
    );
  }
  // The metric's name is the React key, so two metrics in the list must not share one.
  return (
    <View style={styles.block}>
      <BaseText style={styles.title}>{textOf('')}</BaseText>
      <View style={styles.metrics}>
        {metrics.map((metric) => (
          <MetricScore key={metric.name} metric={metric} visitId={visitId} />
        ))}
      </View>
    </View>
  );
}

/**
 * The ring is a circle because its radius of 36 is half its side of 72. Change them together.
 */
const styles = StyleSheet.create({
  block: { gap: 12, padding: 16, backgroundColor: colors.white },
  title: fonts.MEDIUM_16_24,
  text: fonts.REGULAR_14_20,
  metrics: { flexDirection: 'row', flexWrap: 'wrap' },
  metric: { width: '33.33%', alignItems: 'center', gap: 8, padding: 8 },
  ring: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderRadius: 36,
    borderColor: colors.green500,
  },
  value: fonts.MEDIUM_14_20,
  name: { ...fonts.REGULAR_12_20, textAlign: 'center' },
  description: { ...fonts.REGULAR_14_20, padding: 16 },
});
