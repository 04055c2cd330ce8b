import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { Calendar } from '@/components/dates/Calendar';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { hitSlop } from '@/theme/metrics';
import { MODAL_TITLE_ID } from '../constants';
import { useCardWidth } from '../frames/useCardWidth';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TSelectDateParams } from '../types';

/** A month to pick one day from. */
export function SelectDateModal() {
  const close = useCloseModal();
  const width = useCardWidth(0.8);
  const { title, selectedDate, onSelectedDate, propsCalendar } = useSelector(
    selectModalParams<TSelectDateParams>,
  );
  return (
    <View style={[styles.card, { width }]}>
      <View id={MODAL_TITLE_ID} aria-label={title} />
      <PressableOpacity
        accessibilityLabel={translate('common.close')}
        hitSlop={hitSlop}
        onPress={close}
        style={styles.cross}
      >
        <SvgIcon name={AppIcons.Close} width={16} height={16} />
      </PressableOpacity>
      <Calendar
        current={selectedDate}
        markedDates={
          selectedDate ? { [selectedDate]: { selected: true, disableTouchEvent: true } } : undefined
        }
        theme={theme}
        disableAllTouchEventsForDisabledDays
        onDayPress={({ dateString }) => {
          onSelectedDate?.(dateString);
          close();
        }}
        {...propsCalendar}
      />
    </View>
  );
}

const theme = {
  selectedDayBackgroundColor: colors.primary500,
  selectedDayTextColor: colors.white,
  todayTextColor: colors.primary300,
  arrowColor: colors.gray400,
};

const styles = StyleSheet.create({
  card: { paddingBottom: 16, borderRadius: 6, backgroundColor: colors.white },
  cross: { alignSelf: 'flex-end', margin: 16 },
});
