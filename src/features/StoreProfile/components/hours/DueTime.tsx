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
import { isDueTimeInShift } from '../../schedule';
import { fromPickerDate, getPickerStart } from '../../timeOfDay';
import type { TShiftHours, TTimeOfDay } from '../../types';

type TProps = {
  hours?: Partial<TShiftHours>;
  onChange: (dueTime: TTimeOfDay) => void;
};

function DueTimeSheet({ hours, onChange }: TProps) {
  const current = hours?.checklistDueTime;
  const [time, setTime] = useState(current);
  const isNew = Boolean(time && time !== current && isDueTimeInShift(time, hours));
  return (
    <View>
      <BaseText style={styles.description}>
        {translate('mobile.shiftSelection.custom.prepAndSetupDueTime.description')}
      </BaseText>
      <DateTimePicker
        mode="time"
        locale={DEFAULT_ENGLISH_LANGUAGE_CODE}
        value={getPickerStart(time)}
        onChange={(date) => setTime(fromPickerDate(date))}
        testID="DueTimePicker"
      />
      <BottomSaveButton
        hideSeparator
        title={translate('mobile.common.confirm')}
        disabled={!isNew}
        onPress={() => time && onChange(time)}
        testID="DayShifts.bottomSaveButton"
      />
    </View>
  );
}

/** By when a day's routines are to be submitted. */
export function DueTime({ hours, onChange }: TProps) {
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const title = translate('mobile.shiftSelection.custom.prepAndSetupDueTime');

  const openSheet = () => {
    setBottomSheetOptions({
      title,
      body: (
        <DueTimeSheet
          hours={hours}
          onChange={(dueTime) => {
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
      <UnderlinedButton text={translate('mobile.common.change')} onPress={openSheet} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1, gap: 4 },
  label: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  value: fonts.REGULAR_16_24,
  description: { ...fonts.REGULAR_14_20, padding: GRID_OFFSET_HORIZONTAL },
});
