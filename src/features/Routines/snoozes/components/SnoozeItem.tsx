/*
 * Draws one snoozed question: a header that tells when it comes back, and a row with its name and,
 * where allowed, the means to restore it. The header's text depends on the option whose id the
 * snooze holds, so the snooze and the options are needed together. Restoring itself is left to the
 * caller through `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { DescriptionDetailsWithRight } from '@/components/description/DescriptionDetailsWithRight';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { RightDetailItem } from '../../dynamic/components/RightDetailItem';
import { ESnoozeStatus, ESnoozeType } from '../constants';
import type { TChecklistSnooze, TSnoozeOption } from '../types';

/**
 * The part of the translation key that depends on the kind of snooze. NEXT_SHIFT gives a key that
 * ends in `title.nextShift`, or in `title.nextShift.history` for the history.
 */
const titles: Readonly<Record<ESnoozeType, string>> = {
  [ESnoozeType.ROUTINE]: 'nextRoutine',
  [ESnoozeType.SHIFT]: 'nextShift',
  [ESnoozeType.PICK_A_DATE]: 'pickADate',
};

type TProps = {
  name: string;
  snooze?: TChecklistSnooze | null;
  snoozeOptions?: TSnoozeOption[] | null;
  /** The snooze can't be ended any more. */
  isDisabled?: boolean;
  /** Ends the snooze. */
  onPress?: () => void;
  /** Says who snoozed the question. */
  isHistory?: boolean;
};

/** A snoozed question: until when, and how to have it back. */
export function SnoozeItem({
  name,
  snooze,
  snoozeOptions,
  isDisabled = false,
  onPress,
  isHistory = false,
}: TProps) {
  // Callers may pass on both values as they come: a question that lacks either draws nothing.
  if (!snooze || !snoozeOptions) return null;
  const { snoozeOptionId, expiredAt, snoozedBy, status } = snooze;
  // Can be undefined when the options don't include the one the snooze was made with; the header
  // then shows its icon without a title.
  const option = snoozeOptions.find(({ id }) => id === snoozeOptionId);
  // Both conditions count: a snooze with status SNOOZED can't be restored even in time, nor a
  // restorable one once `isDisabled` is set. `RightDetailItem` then gets no handler.
  const canRestore = !isDisabled && status === ESnoozeStatus.SNOOZED_AND_RESTORABLE;
  return (
    <View style={styles.row}>
      <View style={styles.header}>
        <SvgIcon name={AppIcons.Snooze} width={24} height={24} color={colors.blue700} />
        {option && (
          <BaseText style={styles.title}>
            {translate(
              `mobile.checklist.checklistItem.snoozed.title.${titles[option.name]}${isHistory ? '.history' : ''}`,
              { date: date(expiredAt).format('LL'), snoozedBy },
            )}
          </BaseText>
        )}
      </View>
      <DescriptionDetailsWithRight
        description={name}
        renderContentRight={() => (
          <RightDetailItem subject={name} onPressRestore={canRestore ? onPress : undefined} />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: 8,
    marginBottom: 8,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...fonts.MEDIUM_14_20, flex: 1, color: colors.blue700 },
});
