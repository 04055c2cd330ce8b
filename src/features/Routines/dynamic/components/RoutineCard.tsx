/*
 * Shows one routine as a card with its name, a line about time, a mark for unsent work and its
 * progress. Everything is read from the store by id and type, and the standing and the time line
 * are worked out from the routine. A press opens the details with params fixed at that moment; a
 * routine that is submitted or finished can't be pressed. In a timeline the same card also gets an
 * indicator above it.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { useTimely } from '@/components/hooks/useTimely';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { PercentageProgress } from '@/components/progress/PercentageProgress';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { now } from '@/utils/clock';
import { parseZoneDate } from '@/utils/dates';
import { TIME_FORMAT } from '@/utils/time';
import { EChecklistRoutes, ERoutineEventLogger } from '../../constants';
import { ETypeChecklist } from '../../questions/constants';
import type { TChecklist } from '../../questions/types';
import { hasUnsentWork } from '../../queue/filing';
import { selectStorePendingData } from '../../queue/selectors';
import { toRestaurantTime } from '../../restaurantTime';
import type { TRoutinesParams } from '../../types';
import { isFinished } from '../entities';
import { convertOtherFormDate } from '../lastSubmitted';
import { selectCheckListByIdAndType, selectCountCompletedChecklistByType } from '../selectors';
import { getPercentage, getStanding, type TStanding } from '../standing';
import { cardStyle } from './NavigationCard';
import { StatusIndicator } from './StatusIndicator';

/**
 * The record must cover every standing, so adding one to the type won't compile until it has a
 * label and an icon here.
 */
const standings: Readonly<Record<TStanding, { label: TTextKey; iconName: string }>> = {
  onTime: { label: 'common.statusLabels.completed', iconName: AppIcons.GreenCheckedClock },
  late: {
    label: 'mobile.checklists.historyTab.statusLabels.overdue',
    iconName: AppIcons.WarningClock,
  },
  inProgress: {
    label: 'mobile.checklists.currentTab.statusLabels.inProgress',
    iconName: AppIcons.InProgressClock,
  },
  notStarted: {
    label: 'common.statusLabels.notStarted',
    iconName: AppIcons.OpportunityStatusNotStarted,
  },
};

const submitBy = (dueDate: string) =>
  `${translate('mobile.checklists.currentTab.statusLabels.submit')} ${parseZoneDate(dueDate, TIME_FORMAT)}`;

/**
 * A form tells how long ago it was submitted, preferring the timestamp of submission to the
 * earlier date, and shows a dash when it has neither. Another routine shows when it was submitted,
 * or else when it is due; without a due date the text is empty.
 */
function getTimeText({ dueDate, submitTimestamp, lastSubmittedDate }: TChecklist, isForm: boolean) {
  if (isForm) {
    const submitted = submitTimestamp ?? lastSubmittedDate;
    return submitted
      ? convertOtherFormDate(submitted)
      : `${translate('mobile.common.lastSubmitted')} -`;
  }
  if (!submitTimestamp) return dueDate ? submitBy(dueDate) : '';
  const time = parseZoneDate(toRestaurantTime(submitTimestamp, dueDate), TIME_FORMAT);
  return `${translate('mobile.checklists.historyTab.cardLabels.submittedAt')} ${time}`;
}

type TProps = {
  id: number;
  type: ETypeChecklist;
  /** The first of the timeline. */
  isBegin?: boolean;
  /** Shows how the routine stands, as a step of the timeline. */
  indicator?: boolean;
};

/** A routine to open, until it is submitted. */
export const RoutineCard = memo(function RoutineCard({
  id,
  type,
  isBegin = false,
  indicator = false,
}: TProps) {
  const { navigate } = useNavigation<NavigationProp<TRoutinesParams>>();
  const storeId = useSelector(selectAssignedStoreId);
  // Both selectors take a single argument, so id and type are joined into one string. Strings
  // compare by value, so it stays equal between renders, as a new array wouldn't.
  const idAndType = `${id},${type}`;
  const routine = useSelected(selectCheckListByIdAndType, idAndType);
  const progress = useSelected(selectCountCompletedChecklistByType, idAndType);
  // The selector ends in a yes or no, so the card redraws when that flips and not at each change
  // in the queue.
  const isWaiting = useSelector((state: Parameters<typeof selectStorePendingData>[0]) =>
    hasUnsentWork(selectStorePendingData(state)?.[id]),
  );
  const isForm = type === ETypeChecklist.SUCCESS_ROUTINE;
  const standing = useTimely(() => routine && getStanding(routine));
  // The text of a form is counted from the current time, so it can go out of date though nothing
  // in the store has changed.
  const timeText = useTimely(() => routine && getTimeText(routine, isForm));
  // The hooks all stand above this return, since React needs them called in the same order at each
  // render.
  if (!routine || !standing) return null;

  const { name, dueDate, status, submitTimestamp } = routine;
  const { label, iconName } = standings[standing];
  // None of a finished form's questions are put in the store's entities, so it is closed even
  // without a timestamp of submission.
  const isClosed = Boolean(submitTimestamp) || isFinished(routine);

  const open = () => {
    // The details need a store id, so without one a press neither navigates nor logs.
    if (!storeId) return;
    // Whether the routine is overdue is settled at the press and travels as a param: one opened a
    // minute before it is due arrives as not overdue. Without a due date it is never overdue.
    navigate(EChecklistRoutes.CHECKLIST_DETAILS, {
      id,
      storeId,
      isOverdue: dueDate ? now() > Date.parse(dueDate) : false,
      successRoutine: isForm,
      title: name,
      subTitle: dueDate ? submitBy(dueDate) : undefined,
    });
    logClick({ where: ERoutineEventLogger.ROUTINE_ITEM_PRESS });
  };

  // The indicator keeps its icon in any case, but its text is empty when the routine lacks a due
  // date or a status.
  return (
    <View>
      {indicator && (
        <StatusIndicator
          isBegin={isBegin}
          status={dueDate && status ? translate(label) : ''}
          iconName={iconName}
        />
      )}
      <PressableOpacity disabled={isClosed} onPress={open} style={styles.card}>
        <View style={styles.texts}>
          <BaseText style={styles.name}>{name}</BaseText>
          <View style={styles.line}>
            <SvgIcon name={AppIcons.Clock} width={16} height={16} color={colors.gray500} />
            <BaseText style={styles.lineText}>{timeText}</BaseText>
          </View>
          {isWaiting && (
            <View style={styles.line}>
              <SvgIcon name={AppIcons.Refresh} width={16} height={16} color={colors.primary500} />
              <BaseText style={[styles.lineText, styles.waiting]}>
                {translate('mobile.checklists.currentTab.statusLabels.pendingSync')}
              </BaseText>
            </View>
          )}
        </View>
        <PercentageProgress percentage={getPercentage(progress)} isCompletedIcon={isClosed} />
      </PressableOpacity>
    </View>
  );
});

/**
 * The shared card style is spread first, so the row layout set here wins where both name the same
 * property.
 */
const styles = StyleSheet.create({
  card: { ...cardStyle, flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
  name: fonts.MEDIUM_16_24,
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  lineText: { ...fonts.REGULAR_12_16, flexShrink: 1, color: colors.gray500 },
  waiting: { color: colors.primary500 },
});
