/*
 * Decides for each row of a list whether a day, a shift badge or both stand above it, by comparing
 * the routine with the one before. It looks back one row only, so routines of one day and shift
 * must follow each other, or their heading is repeated.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { ShiftBadge } from '@/features/ShiftSelection/components/ShiftBadge';
import { TAG_COLOR_BY_SHIFT } from '@/features/ShiftSelection/shiftTypes';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import type { THistoryChecklist } from '../types';

/** The numeric form of the user's language. */
const DAY_FORMAT = 'L';

const dayOf = (routine?: THistoryChecklist) =>
  parseZoneDate(routine?.shiftStartTimestamp, DAY_FORMAT, '');

type TProps = { item: THistoryChecklist; previous?: THistoryChecklist };

/** The day and the shift of the routines below it, where they differ from those above. */
export function ShiftHeading({ item, previous }: TProps) {
  const { shiftType = '' } = item;
  const isNewDay = !previous || dayOf(item) !== dayOf(previous);
  // A new day shows the badge again even for the same shift. A shiftType without an entry in the
  // colour map gets none. `previous` is there whenever its shift is read, because without it
  // isNewDay is already true.
  const isNewShift =
    TAG_COLOR_BY_SHIFT[shiftType] && (isNewDay || shiftType !== previous.shiftType);
  if (!isNewDay && !isNewShift) return null;
  return (
    <View style={styles.heading}>
      {isNewDay && <BaseText style={fonts.REGULAR_16_24}>{dayOf(item)}</BaseText>}
      {isNewShift && <ShiftBadge shiftType={shiftType} containerStyle={styles.badge} />}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 10, marginVertical: 10, marginHorizontal: GRID_OFFSET_HORIZONTAL },
  badge: { alignSelf: 'flex-start' },
});
