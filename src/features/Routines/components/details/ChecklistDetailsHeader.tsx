/*
 * Builds the top of a routine's screen, from its category and due time down to its progress and
 * the notice for a partial routine. The header reads the record for its own texts, while the
 * progress and the notice get just the id and subscribe for themselves. They can therefore change
 * without the header being drawn again.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { BaseText } from '@/components/text/BaseText';
import { DeviceBars } from '@/devices/ChecklistDeviceBars';
import { PointsFor } from '@/features/Points/components/PointsFor';
import { EPointReferenceNames } from '@/features/Points/constants';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import { TIME_FORMAT } from '@/utils/time';
import { getDueLabel } from '../../dueLabel';
import { isSameButAnswers, selectChecklistData } from '../../lists/selectors';
import { PartialRoutine } from '../PartialRoutine';
import { RoutineProgress } from './RoutineProgress';

/**
 * Being overdue and earning points are for the caller to decide: nothing here compares `dueDate`
 * with the clock.
 */
type TProps = { id: number; isOverdue: boolean; earnsPoints: boolean };

/** What the routine is, when it is due, and how much of it is done. */
export function ChecklistDetailsHeader({ id, isOverdue, earnsPoints }: TProps) {
  // When `isSameButAnswers` finds two records equal, the earlier one is kept, so `checklist` can
  // be behind the store. Use nothing from it here that the comparison ignores.
  const checklist = useSelector(
    (state: Parameters<typeof selectChecklistData>[0]) => selectChecklistData(state, id),
    isSameButAnswers,
  );
  const { category, qualifier, name, dueDate, description, details } = checklist;
  // Empty parts are dropped before joining, so "FOOD" and "Daily" give "food - daily", and "FOOD"
  // alone gives "food" without a dash. Lowering comes first because `capitalize` raises first
  // letters and leaves the others as they are.
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <BaseText style={styles.category}>
          {[category, qualifier].filter(Boolean).join(' - ').toLowerCase()}
        </BaseText>
        {dueDate && (
          <BaseText style={[styles.time, isOverdue && styles.overdue]}>
            {`${getDueLabel(isOverdue)} ${parseZoneDate(dueDate, TIME_FORMAT)}`}
          </BaseText>
        )}
      </View>
      <BaseText role="heading" style={styles.name}>
        {name}
      </BaseText>
      {earnsPoints && (
        <PointsFor
          reason={EPointReferenceNames.ChecklistSubmittedOnTime}
          active={!isOverdue}
          textStyle={fonts.REGULAR_14_20}
        />
      )}
      {(description || details) && (
        <>
          <View style={styles.rule} />
          <DescriptionWithDetails
            description={description ?? undefined}
            detailsTitle={name}
            detailsText={details ?? undefined}
          />
        </>
      )}
      <DeviceBars
        checklistId={id}
        isAllowedMft={checklist.isAllowedMft}
        isAllowedIOT={checklist.isAllowedIOT}
      />
      <RoutineProgress id={id} />
      <PartialRoutine id={id} />
    </View>
  );
}

/**
 * `category` takes the free width, which pushes the due time to the end of the row.
 */
const styles = StyleSheet.create({
  // Clear of the offline mark at the edge of the screen.
  header: { ...FORM_COLUMN, gap: 8, padding: GRID_OFFSET_HORIZONTAL, paddingTop: 24 },
  row: { flexDirection: 'row', gap: 8 },
  category: { ...fonts.MEDIUM_12_16, flex: 1, color: colors.gray500, textTransform: 'capitalize' },
  time: { ...fonts.MEDIUM_12_16, color: colors.gray500 },
  overdue: { color: colors.primary500 },
  name: fonts.BOLD_20_24,
  rule: { width: 48, height: 2, marginVertical: 8, backgroundColor: colors.gray200 },
});
