import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import type { THistoryChecklist } from '../types';

/** The numeric form of the user's language. */
const DAY_FORMAT = 'L';

const TAG_COLOR_BY_SHIFT: Readonly<Partial<Record<string, { color: string; bg: string }>>> = {
  [EShiftType.DAY]: { color: colors.secondary500, bg: colors.secondary050 },
  [EShiftType.EVENING]: { color: colors.blue500, bg: colors.blue100 },
  [EShiftType.OVERNIGHT]: { color: colors.violet500, bg: colors.violet050 },
};

const dayOf = (routine?: THistoryChecklist) =>
  parseZoneDate(routine?.shiftStartTimestamp, DAY_FORMAT, '');

type TProps = { item: THistoryChecklist; previous?: THistoryChecklist };

/** The day and the shift of the routines below it, where they differ from those above. */
export function ShiftHeading({ item, previous }: TProps) {
  const { shiftType = '' } = item;
  const isNewDay = !previous || dayOf(item) !== dayOf(previous);
  const tag = TAG_COLOR_BY_SHIFT[shiftType];
  const isNewShift = tag && (isNewDay || shiftType !== previous.shiftType);
  if (!isNewDay && !isNewShift) return null;
  return (
    <View style={styles.heading}>
      {isNewDay && <BaseText style={fonts.REGULAR_16_24}>{dayOf(item)}</BaseText>}
      {isNewShift && (
        <Badge
          title={translate(`mobile.checklists.shiftNotes.tag.shiftType.${shiftType}`)}
          color={tag.color}
          background={tag.bg}
          containerStyle={styles.badge}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 10, marginVertical: 10, marginHorizontal: GRID_OFFSET_HORIZONTAL },
  badge: { alignSelf: 'flex-start' },
});
