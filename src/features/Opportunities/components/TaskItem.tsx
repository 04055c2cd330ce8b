/*
 * Shows one task as a summary that can be pressed and, while it is expanded outside the preview,
 * the form and the grid of observations beneath it. Whether it is expanded is decided by the
 * parent; the state of the form comes from useObservation. The form and the grid share that one
 * result, so both speak of the same check point.
 */
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import { SERVER_EN_WEEKDAY_NAMES } from '@/utils/time';
import { EOpportunityTaskType } from '../constants';
import { getShortDayLabel, getTaskTypeLabel } from '../looks';
import type { TOpportunityTask } from '../types';
import { useObservation } from '../useObservation';
import { ObservationForm } from './ObservationForm';
import { ObservationGrid } from './ObservationGrid';

const LABELS = 'mobile.opportunities.details';
/**
 * A string, since it is compared with the formatted hour.
 */
const NOON = '12';

/** "Finished at midday of Tue", by the restaurant's clock */
function writeMoment(name: string, moment?: string) {
  // Counted from Sunday.
  const day = SERVER_EN_WEEKDAY_NAMES[(Number(parseZoneDate(moment, 'd')) + 6) % 7];
  // An index that isn't a number finds no day, and then the whole text is dropped rather than a
  // label left without its day. The sum above turns 1 into (1 + 6) % 7 = 0, the first name, and 7
  // into 6, the last.
  if (!day) return '';
  return [
    translate(`${LABELS}.${name}`),
    ...(parseZoneDate(moment, 'HH') === NOON ? [translate(`${LABELS}.middayOf`)] : []),
    getShortDayLabel(day),
  ].join(' ');
}

/**
 * Chooses the one moment worth showing; completion is checked first, so a completed observation
 * task also gets its finishing time.
 */
function getWhen({ completed, completedAt, expiredDate, taskType }: TOpportunityTask) {
  if (completed) return writeMoment('finishedAt', completedAt);
  // An observation task that is still open shows no deadline.
  if (taskType === EOpportunityTaskType.OBSERVATION_CHECK) return '';
  return writeMoment('finishAt', expiredDate);
}

type TSummaryProps = {
  task: TOpportunityTask;
  isExpanded: boolean;
  isPreview: boolean;
  /** Without it the task can't be opened. */
  onPress?: () => void;
};

/**
 * Dimmed only when it is closed outside the preview: in the preview nothing expands, so dimming
 * would grey out every task.
 */
const TaskSummary = ({ task, isExpanded, isPreview, onPress }: TSummaryProps) => (
  <PressableOpacity
    aria-expanded={isExpanded}
    disabled={!onPress}
    onPress={onPress}
    style={[styles.summary, !isExpanded && !isPreview && styles.closed]}
  >
    <View style={styles.heading}>
      {task.completed && <SvgIcon name={AppIcons.Tick} width={10} height={10} />}
      <BaseText style={styles.type}>{getTaskTypeLabel(task.taskType)}</BaseText>
      <BaseText style={styles.when}>{getWhen(task)}</BaseText>
    </View>
    <BaseText style={fonts.REGULAR_14_20}>{task.description}</BaseText>
  </PressableOpacity>
);

type TProps = Omit<TSummaryProps, 'isPreview'> & {
  storeId: number;
  opportunityId: number;
  isPreview: boolean;
  isHistory: boolean;
};

/** One task and, while it is open, what was observed for it. */
export function TaskItem({ storeId, opportunityId, isHistory, ...summary }: TProps) {
  const { task, isExpanded, isPreview } = summary;
  // Called for collapsed tasks too, because a hook has to run on every render, whatever is shown.
  const form = useObservation(task, { storeId, opportunityId });
  const isObserved = task.taskType === EOpportunityTaskType.OBSERVATION_CHECK;
  // The grid is told of a due check point only while something can still be recorded there: not in
  // the history, not once locked, and not when the check point already has its observation. In the
  // history an uncompleted task shows no form, though an observation task still shows its grid.
  const isDue = !isHistory && !form.isLocked && !form.checkPoint.observation;
  return (
    <View style={styles.item}>
      <TaskSummary {...summary} />
      {isExpanded && !isPreview && (
        <>
          {(!isHistory || task.completed) && (
            <ObservationForm form={form} hasTitle={isObserved} isReadOnly={isHistory} />
          )}
          {isObserved && (
            <>
              <ListItemSeparator hasPaddingHorizontal={false} />
              <ObservationGrid
                storeId={storeId}
                observations={task.taskObservations}
                due={isDue ? form.checkPoint : undefined}
              />
            </>
          )}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  item: {
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderColor: colors.grey10,
    backgroundColor: colors.white,
  },
  summary: { gap: 4, paddingTop: 12, minHeight: 44 },
  closed: { opacity: 0.5 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  type: { ...fonts.BOLD_14_20, flex: 1 },
  when: { ...fonts.REGULAR_12_16, color: colors.gray600, textAlign: 'right' },
});
