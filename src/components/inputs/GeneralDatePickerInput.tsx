/*
 * Shows a day in a field that can be pressed, and opens the app's date modal through the store.
 * The field keeps no state of its own: a picked day goes out through `onChange`, and shows here
 * once the caller hands it back as `value`.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { SERVER_DATE_FORMAT } from '@/utils/time';

const MIN_HEIGHT_INPUT_CONTROL = 40;
const MAX_HEIGHT_INPUT_CONTROL = 50;

type TProps = {
  value?: string;
  readOnly?: boolean;
  /** Given a day as "YYYY-MM-DD". */
  onChange?: (day: string) => void;
  minDate?: string;
  maxDate?: string;
  isLarge?: boolean;
  accessibilityLabel?: string;
  containerInput?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** A field that opens a month to pick a day from. */
export function GeneralDatePickerInput({
  value,
  readOnly = false,
  onChange,
  minDate,
  maxDate,
  isLarge = false,
  accessibilityLabel,
  containerInput,
  inputStyle,
}: TProps) {
  const dispatch = useDispatch();
  const openCalendar = () => {
    // Without a value the calendar gets neither a selected day nor a day to start from. `minDate`
    // and `maxDate` are passed on just as they came.
    const selectedDate = value ? date(value).format(SERVER_DATE_FORMAT) : undefined;
    dispatch(
      openModal({
        name: EModals.SELECT_DATE,
        params: {
          title: accessibilityLabel,
          selectedDate,
          // Brought into the server's format here, so callers don't depend on the form in which
          // the modal gives its day.
          onSelectedDate: (day) => onChange?.(date(day).format(SERVER_DATE_FORMAT)),
          propsCalendar: { minDate, maxDate, initialDate: selectedDate },
        },
      }),
    );
  };
  // The accessibility label joins the field's name and its value, since a label on the pressable
  // stands in for the text inside it. With no day chosen, the format itself is shown as a hint.
  // The caller's styles come last, so they also win over those of `isLarge`.
  return (
    <PressableOpacity
      accessibilityLabel={accessibilityLabel && `${accessibilityLabel} ${value ?? ''}`}
      disabled={readOnly}
      onPress={openCalendar}
      style={[styles.box, isLarge && styles.largeBox, containerInput]}
    >
      <BaseText
        style={[styles.text, isLarge && styles.largeText, !value && styles.placeholder, inputStyle]}
      >
        {value || SERVER_DATE_FORMAT}
      </BaseText>
      <SvgIcon name={AppIcons.Calendar} width={24} height={24} />
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: MIN_HEIGHT_INPUT_CONTROL,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  largeBox: { height: MAX_HEIGHT_INPUT_CONTROL },
  text: fonts.REGULAR_14_20,
  largeText: fonts.REGULAR_16_24,
  placeholder: { color: colors.gray400 },
});
