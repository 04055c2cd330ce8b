/*
 * Lets a day be chosen in a date picker and writes it to the item as a text in SERVER_DATE_FORMAT.
 * The picker has to show some day even while nothing is stored, so one is proposed; it is written
 * only when the picker reports a choice or the button below is pressed. Both ways go through
 * choose.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { FieldMessage } from '@/components/inputs/FieldMessage';
import { date, dateNow, parseDate } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { DateTimePicker } from '@/platform/pickers';
import { colors } from '@/theme/colors';
import { BORDER_VERTICAL } from '@/theme/metrics';
import { DATE_FORMAT, SERVER_DATE_FORMAT } from '@/utils/time';
import type { DATE_FIELD_NAME } from '../constants';
import { getCommentDateRangeBounds } from '../ranges';
import { useItemComment } from './useItemComment';
import type { TCommentInputProps } from './useNumberComment';

/**
 * The time of an invalid Date is NaN. Such a bound becomes undefined, which leaves that side open
 * for the picker and for getFirstDay.
 */
const ifValid = (bound: Date) => (Number.isNaN(bound.getTime()) ? undefined : bound);

/** Today, or the day next to it that may be chosen. */
function getFirstDay(from?: Date, to?: Date) {
  // With bounds on the 10th and the 20th, the 5th gives the 10th, the 25th gives the 20th, and the
  // 15th stays.
  const today = dateNow().toDate();
  if (from && today < from) return from;
  return to && today > to ? to : today;
}

type TProps = TCommentInputProps & { accessField: typeof DATE_FIELD_NAME };

/** A day. The wheel begins somewhere: only what is chosen there counts. */
export const PicklistDateInput = memo(function PicklistDateInput({
  place,
  photoCommentRange,
  accessField,
}: TProps) {
  const { value: stored, write } = useItemComment(place, accessField, (latest) =>
    setDay(read(latest)),
  );
  const { fromDate, toDate } = getCommentDateRangeBounds(photoCommentRange);
  const [from, to] = [ifValid(fromDate), ifValid(toDate)];
  // Turns the stored text back into a Date; without one, the proposed day is shown again.
  const read = (text?: string) =>
    text ? parseDate(text, SERVER_DATE_FORMAT).toDate() : getFirstDay(from, to);
  const [day, setDay] = useState(() => read(stored));
  // While an entry is refused, the message takes the place of the button. The next choice clears
  // it.
  const [isRefused, setIsRefused] = useState(false);
  const choose = (chosen: Date) => {
    setIsRefused(false);
    setDay(chosen);
    write(date(chosen).format(SERVER_DATE_FORMAT));
  };
  // For the button's text only, in the format for display; what is stored has its own.
  const shown = date(day).format(DATE_FORMAT);
  return (
    <View>
      <DateTimePicker
        mode="date"
        value={day}
        minimumDate={from}
        maximumDate={to}
        onChange={choose}
        onRefuse={() => setIsRefused(true)}
        style={styles.band}
      />
      {isRefused && (
        <FieldMessage>{translate('mobile.coach.visit.picklist.notADate')}</FieldMessage>
      )}
      {!stored && !isRefused && (
        <UnderlinedButton
          text={translate('mobile.coach.visit.picklist.useDate', { date: shown })}
          onPress={() => choose(day)}
          containerStyle={styles.button}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  band: { ...BORDER_VERTICAL, backgroundColor: colors.white },
  button: { alignItems: 'center', marginTop: 12 },
});
