/*
 * Shows by when a day's checklist is due and, unless read-only, lets the user change it in a
 * bottom sheet. The row puts the sheet's body into the shared bottom sheet and opens it. The body
 * keeps a draft time of its own, and only its confirm button hands that draft to the caller's
 * onChange, after which the sheet closes. Both the range on display and the test of a time against
 * it are worked out from the same hours.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { DateTimePicker } from '@/platform/pickers';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_ENGLISH_LANGUAGE_CODE } from '@/utils/constants';
import { getDueTimeRange, isDueTimeInShift } from '../../schedule';
import { fromPickerDate, getTimeNow, toPickerDate } from '../../timeOfDay';
import type { TShiftHours, TTimeOfDay } from '../../types';

type TProps = {
  hours?: Partial<TShiftHours>;
  /**
   * Called with the confirmed time, not at each turn of the picker.
   */
  onChange: (dueTime: TTimeOfDay) => void;
};

function DueTimeSheet({ hours, onChange }: TProps) {
  const range = getDueTimeRange(hours);
  // The initializer runs once, when the sheet's body mounts. A saved due time that no longer falls
  // in the shift isn't offered again: the draft starts at the earliest allowed time instead, or at
  // the present time when the hours give no range.
  const [time, setTime] = useState(() => {
    const current = hours?.checklistDueTime;
    return current && isDueTimeInShift(current, hours)
      ? current
      : (range?.earliest ?? getTimeNow());
  });
  // True after the picker has turned a pick down. The draft then still holds the last accepted
  // time, so confirming is blocked, or that older time would be saved in place of the one just
  // tried.
  const [isRefused, setIsRefused] = useState(false);
  // The draft is tested here as well because the picker doesn't always get limits: a range from
  // 22:00 to 06:00 leaves them undefined, and then this test alone keeps out a time like 12:00.
  const canConfirm = !isRefused && isDueTimeInShift(time, hours);
  // A picker knows no range that goes past midnight.
  const limits = range && range.earliest < range.latest ? range : undefined;
  return (
    <View>
      <BaseText style={styles.description}>
        {translate('mobile.shiftSelection.custom.prepAndSetupDueTime.description')}
      </BaseText>
      <DateTimePicker
        mode="time"
        locale={DEFAULT_ENGLISH_LANGUAGE_CODE}
        value={toPickerDate(time)}
        minimumDate={limits && toPickerDate(limits.earliest)}
        maximumDate={limits && toPickerDate(limits.latest)}
        onChange={(date) => {
          setTime(fromPickerDate(date));
          // An accepted time ends the refusal, which lets the button work again if the time is in
          // the shift.
          setIsRefused(false);
        }}
        onRefuse={() => setIsRefused(true)}
        testID="DueTimePicker"
      />
      {range && (
        <BaseText aria-live="polite" style={[styles.range, !canConfirm && styles.wrong]}>
          {translate('mobile.shiftSelection.custom.prepAndSetupDueTime.range', range)}
        </BaseText>
      )}
      <BottomSaveButton
        hideSeparator
        title={translate('mobile.common.confirm')}
        disabled={!canConfirm}
        onPress={() => onChange(time)}
        testID="DayShifts.bottomSaveButton"
      />
    </View>
  );
}

/** By when a day's routines are to be submitted. */
export function DueTime({ hours, isReadOnly, onChange }: TProps & { isReadOnly: boolean }) {
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const title = translate('mobile.shiftSelection.custom.prepAndSetupDueTime');

  const openSheet = () => {
    // The options go in before the sheet is opened, so that it opens with this day's body. That
    // element carries the hours of this moment.
    setBottomSheetOptions({
      title,
      body: (
        <DueTimeSheet
          hours={hours}
          onChange={(dueTime) => {
            // The caller gets the time first; if its handler throws, the sheet stays open.
            onChange(dueTime);
            handleClose();
          }}
        />
      ),
    });
    handleOpen();
  };

  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <BaseText style={styles.label}>{title}</BaseText>
        <BaseText style={styles.value}>
          {hours?.checklistDueTime ||
            translate('mobile.shiftSelection.custom.prepAndSetupDueTime.applyPeriod')}
        </BaseText>
      </View>
      {!isReadOnly && (
        <UnderlinedButton
          text={translate('mobile.common.change')}
          accessibilityLabel={`${translate('mobile.common.change')}: ${title}`}
          onPress={openSheet}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1, gap: 4 },
  label: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  value: fonts.REGULAR_16_24,
  description: { ...fonts.REGULAR_14_20, padding: GRID_OFFSET_HORIZONTAL },
  range: { ...fonts.REGULAR_14_20, paddingHorizontal: GRID_OFFSET_HORIZONTAL, textAlign: 'center' },
  wrong: { color: colors.primary800 },
});
