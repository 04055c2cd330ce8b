/*
 * Three forms that edit how often a routine repeats: weekly, monthly and yearly. Each copies the
 * given schedule into local state, shows a summary that follows the choices, and calls onSubmit
 * with a new schedule built from them. The monthly and yearly forms share a hook and a view for
 * choosing days, either by date or by an ordinal and a week day. Submitting is blocked while a
 * weekly form has no day, a yearly one no month, or a choice by date no date.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { FormItem } from '@/components/cadence/FormItem';
import { ListItemCheckbox } from '@/components/cadence/ListItemCheckbox';
import { PickerCalendar } from '@/components/cadence/PickerCalendar';
import { RadioItems } from '@/components/cadence/RadioItems';
import {
  ENameSubTypeForm,
  ERepeatedIndexes,
  formatDaysOfMonth,
  getDayOfMonthChoices,
  getLongWeekDay,
  getMonthChoices,
  getRepeatedIndexChoices,
  getShortWeekDayChoices,
  getTextContentEveryYearly,
  getWeekDayChoices,
  getWeekDayName,
} from '@/components/cadence/vocabulary';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TConfigRoutine } from '../../types';

type TSchedule = NonNullable<TConfigRoutine['schedule']>;
export type TCadenceFormProps = {
  /** Where the form starts; it doesn't follow later changes. */
  schedule: TSchedule;
  /**
   * Gets only the fields that the form sets, not the given schedule with changes merged in.
   */
  onSubmit: (cadence: TSchedule) => void;
};

const MONDAY = 1;

/** Keeps the last text while there is nothing to say. */
function useLastText(text: string | undefined, first: string) {
  // State is set during rendering, which makes React render again at once with the new value. The
  // comparison with `last` is what ends this; without it the component would render without end.
  // If the text goes from "A" to undefined, "A" is returned until there is a new text.
  const [last, setLast] = useState(first);
  if (text !== undefined && text !== last) setLast(text);
  return text ?? last;
}

const Summary = ({ text }: { text: string }) => (
  <FormItem title={translate('mobile.common.calendar.cadence.every')} content={text} />
);

function SubmitButton({ isDisabled, onPress }: { isDisabled: boolean; onPress: () => void }) {
  return (
    <View style={styles.button}>
      <PrimaryButton
        text={translate('mobile.common.submit')}
        isDisabled={isDisabled}
        onPress={onPress}
      />
    </View>
  );
}

/** Days by their numbers, or one week day of the month. Each kind keeps what was chosen in it. */
function useDays({ ordinalOfWeek, daysOfWeek, daysOfMonth }: TSchedule) {
  // The presence of daysOfMonth decides, not its length: an empty list opens the choice by date
  // with nothing chosen, and so with submitting blocked. A schedule without the field opens on the
  // week day.
  const [kind, setKind] = useState<ENameSubTypeForm>(
    daysOfMonth ? ENameSubTypeForm.absolute : ENameSubTypeForm.relative,
  );
  const [ordinal, setOrdinal] = useState<string>(ordinalOfWeek || ERepeatedIndexes.FIRST);
  // The default stands in only for an absent list; an empty one is taken as it is.
  const [weekDays, setWeekDays] = useState(daysOfWeek ?? [MONDAY]);
  const [dates, setDates] = useState(daysOfMonth ?? []);
  const isAbsolute = kind === ENameSubTypeForm.absolute;
  // Only the fields of the chosen kind go into `cadence`. After a switch from dates 1 and 15 to
  // the first Monday, it holds daysOfWeek [1] and the ordinal but no daysOfMonth, while the dates
  // stay in state for a switch back.
  return {
    kind,
    ordinal,
    weekDays,
    dates,
    isAbsolute,
    isMissing: isAbsolute && dates.length === 0,
    cadence: isAbsolute ? { daysOfMonth: dates } : { daysOfWeek: weekDays, ordinalOfWeek: ordinal },
    setKind,
    setOrdinal,
    setWeekDays,
    setDates,
  };
}

/**
 * Several dates can be chosen in the monthly form, one in the yearly. The week day wheel shows the
 * first day of the list, and turning it replaces the whole list with the one day.
 */
function Days({ days, isMultiple }: { days: ReturnType<typeof useDays>; isMultiple: boolean }) {
  return (
    <>
      <RadioItems value={days.kind} onValueChange={days.setKind} />
      {days.isAbsolute ? (
        <View style={styles.chips}>
          <ListItemCheckbox
            data={getDayOfMonthChoices()}
            value={days.dates}
            onChange={days.setDates}
            isMultiple={isMultiple}
          />
        </View>
      ) : (
        <View style={styles.wheels}>
          <PickerCalendar
            data={getRepeatedIndexChoices()}
            value={days.ordinal}
            onValueChange={days.setOrdinal}
            containerStyle={styles.wheel}
          />
          <PickerCalendar
            data={getWeekDayChoices()}
            value={days.weekDays[0]}
            onValueChange={(day) => days.setWeekDays([day])}
            containerStyle={styles.wheel}
          />
        </View>
      )}
    </>
  );
}

export function FormWeekly({ schedule, onSubmit }: TCadenceFormProps) {
  const [weekDays, setWeekDays] = useState(schedule.daysOfWeek ?? []);
  // Sorted on a copy, since sort works in place and would change the array held in state. [5, 1]
  // is thus read out with 1 first, while the submitted list keeps its own order. No days give an
  // empty string, which makes the summary keep its last text.
  const days = [...weekDays].sort().map(getLongWeekDay).join(', ');
  const summary = useLastText(
    days
      ? translate('mobile.common.calendar.cadence.every.week.text', { interval: '', days })
      : undefined,
    translate('mobile.calendar.cadence.day'),
  );
  return (
    <View>
      <Summary text={summary} />
      <View style={styles.chips}>
        <ListItemCheckbox data={getShortWeekDayChoices()} value={weekDays} onChange={setWeekDays} />
      </View>
      <SubmitButton
        isDisabled={weekDays.length === 0}
        onPress={() => onSubmit({ daysOfWeek: weekDays })}
      />
    </View>
  );
}

export function FormMonthly({ schedule, onSubmit }: TCadenceFormProps) {
  // An empty list of week days would pass the hook's own default, so Monday is put in here for
  // both an empty and an absent one.
  const days = useDays({
    ...schedule,
    daysOfWeek: schedule.daysOfWeek?.length ? schedule.daysOfWeek : [MONDAY],
  });
  const getSummary = () => {
    // With no date chosen the summary goes blank, rather than keeping the last text as the weekly
    // and yearly forms do.
    if (days.isMissing) return ' ';
    return days.isAbsolute
      ? translate('mobile.common.calendar.config.routine.every.month.text', {
          days: formatDaysOfMonth(days.dates),
        })
      : translate('mobile.common.calendar.config.routine.every.month.relative.text', {
          repeatedIndex: days.ordinal,
          day: getWeekDayName(days.weekDays[0] ?? MONDAY),
        });
  };
  return (
    <View>
      <Summary text={getSummary()} />
      <Days days={days} isMultiple />
      <SubmitButton isDisabled={days.isMissing} onPress={() => onSubmit(days.cadence)} />
    </View>
  );
}

export function FormYearLy({ schedule, onSubmit }: TCadenceFormProps) {
  const days = useDays(schedule);
  // Held as a list, as the schedule has it, though the form lets one month be chosen at a time.
  const [months, setMonths] = useState(schedule.months ?? []);
  // The last full sentence stays while the choices don't make one; a form that starts without one
  // shows a blank.
  const summary = useLastText(
    getTextContentEveryYearly({
      subType: days.kind,
      daysOfMonth: days.dates,
      daysOfWeek: days.weekDays,
      repeatedIndex: days.ordinal,
      monthsOfYear: months,
    }),
    ' ',
  );
  return (
    <View>
      <Summary text={summary} />
      <View style={styles.chips}>
        <ListItemCheckbox
          data={getMonthChoices()}
          value={months}
          onChange={setMonths}
          width="25%"
          isMultiple={false}
        />
      </View>
      <Days days={days} isMultiple={false} />
      <SubmitButton
        isDisabled={months.length === 0 || days.isMissing}
        onPress={() => onSubmit({ ...days.cadence, months })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingVertical: 8 },
  wheels: { flexDirection: 'row', paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  wheel: { width: '50%' },
  button: { padding: GRID_OFFSET_HORIZONTAL, marginTop: 16 },
});
