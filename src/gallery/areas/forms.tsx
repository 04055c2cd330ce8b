/*
 * Shows the form building blocks: counters, selects, time inputs, a calendar range and the
 * controls for a repeating schedule. Each group is a component that owns the state for its
 * specimens, and Content lists them without passing anything between them. Within most groups a
 * shared props object or state value drives several specimens, which then override single props to
 * show a variant. An interactive change can therefore be seen in more than one place.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormItem } from '@/components/cadence/FormItem';
import { ListItemCheckbox } from '@/components/cadence/ListItemCheckbox';
import { PickerCalendar } from '@/components/cadence/PickerCalendar';
import { RadioItems } from '@/components/cadence/RadioItems';
import {
  ENameSubTypeForm,
  getShortWeekDayChoices,
  getWeekDayChoices,
} from '@/components/cadence/vocabulary';
import { CalendarRangePicker } from '@/components/dates/CalendarRangePicker';
import { EDatePickerMode, TimeInput } from '@/components/dates/TimeInput';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { CounterPanel } from '@/components/forms/CounterPanel';
import { SelectItem } from '@/components/forms/SelectItem';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Select } from '@/components/inputs/Select';
import { BaseText } from '@/components/text/BaseText';
import { Group, Specimen, type TArea } from '../specimen';

/**
 * The value is what the select stores and the label is what a reader sees; the "chosen" and
 * "disabled" specimens below refer to C by its value, so renaming it here means renaming it there.
 */
const OPTIONS = [
  { label: 'Celsius', value: 'C' },
  { label: 'Fahrenheit', value: 'F' },
];
/**
 * Passed to Select as a component through its Icon prop, not called here. Being defined at module
 * level keeps its identity stable, so a render of Selects does not make React remount the icon.
 */
const arrow = () => <SvgIcon name={AppIcons.ArrowDownSmall} width={24} height={24} />;

/**
 * The unit starts undefined, which is the state with nothing chosen.
 */
function Selects() {
  const [unit, setUnit] = useState<string>();
  // Common props for all four selects. A prop written after the spread wins, so the specimens with
  // value C keep showing it whatever is chosen in the first one, while the loading one follows the
  // shared unit.
  const select = { options: OPTIONS, value: unit, onChange: setUnit, label: 'Unit', Icon: arrow };
  return (
    <Group title="Select">
      <Specimen wide label="as it is">
        <Select {...select} />
      </Specimen>
      <Specimen wide label="chosen">
        <Select {...select} value="C" />
      </Specimen>
      <Specimen wide label="loading">
        <Select {...select} isLoading />
      </Specimen>
      <Specimen wide label="disabled">
        <Select {...select} value="C" disabled />
      </Specimen>
    </Group>
  );
}

/**
 * One date feeds the variants, so changing the time in one moves those that do not override it;
 * the empty specimen replaces the date with null.
 */
function Times() {
  // Months count from zero: this is 2 March 2026, 09:30 local time.
  const [date, setDate] = useState(new Date(2026, 2, 2, 9, 30));
  // Valid by default. The "wrong" specimen must override isValid after the spread and adds its own
  // error text.
  const input = { date, onTimeChange: setDate, isValid: true };
  return (
    <Group title="TimeInput">
      <Specimen label="a time">
        <View style={styles.column}>
          <TimeInput {...input} />
        </View>
      </Specimen>
      <Specimen label="of the next day">
        <View style={styles.column}>
          <TimeInput {...input} nextDay />
        </View>
      </Specimen>
      <Specimen label="a date">
        <View style={styles.column}>
          <TimeInput {...input} pickerMode={EDatePickerMode.DATE} />
        </View>
      </Specimen>
      <Specimen label="empty">
        <View style={styles.column}>
          <TimeInput {...input} date={null} />
        </View>
      </Specimen>
      <Specimen label="wrong">
        <View style={styles.column}>
          <TimeInput {...input} isValid={false} errorText="After the end" />
        </View>
      </Specimen>
      <Specimen label="disabled">
        <View style={styles.column}>
          <TimeInput {...input} disabled />
        </View>
      </Specimen>
    </Group>
  );
}

function Period() {
  // The second element may be null, for a range whose end is not picked yet. The explicit tuple
  // type is needed because the initial array would otherwise be inferred as a list of strings,
  // without a fixed length or room for null.
  const [period, setPeriod] = useState<[string, string | null]>(['2026-03-10', '2026-03-13']);
  // The first calendar collects the arguments of onDayPress into a tuple and stores them as the
  // new range, so the callback's argument order must stay start, then end. Its latest day, 20
  // March, lies a week after the initial end. The second has equal start and end dates and ignores
  // presses, so its range stays put.
  return (
    <Group title="CalendarRangePicker">
      <Specimen wide label="a period">
        <CalendarRangePicker
          dateFrom={period[0]}
          dateTo={period[1]}
          maxDate="2026-03-20"
          onDayPress={(...picked) => setPeriod(picked)}
        />
      </Specimen>
      <Specimen wide label="one day, and weeks to pick">
        <CalendarRangePicker
          isWeeklyClick
          dateFrom="2026-03-02"
          dateTo="2026-03-02"
          onDayPress={() => {}}
        />
      </Specimen>
    </Group>
  );
}

/**
 * Three independent selections: a list of days, a kind and a single day. Changing one does not
 * affect the others, and the text in the two FormItem rows is fixed rather than derived from them.
 */
function Cadence() {
  const [days, setDays] = useState([1, 3]);
  const [kind, setKind] = useState<ENameSubTypeForm>(ENameSubTypeForm.absolute);
  const [day, setDay] = useState(2);
  return (
    <Group title="Cadence">
      <Specimen wide label="FormItem">
        <FormItem title="Frequency" content="Weekly" iconName={AppIcons.ArrowRight} iconSize={16} />
        <FormItem title="Days" content="Monday, Wednesday" />
      </Specimen>
      <Specimen wide label="ListItemCheckbox">
        <ListItemCheckbox data={getShortWeekDayChoices()} value={days} onChange={setDays} />
      </Specimen>
      <Specimen wide label="RadioItems">
        <RadioItems value={kind} onValueChange={setKind} />
      </Specimen>
      <Specimen wide label="PickerCalendar">
        <PickerCalendar
          data={getWeekDayChoices()}
          value={day}
          onValueChange={setDay}
          title="each week"
        />
      </Specimen>
    </Group>
  );
}

/**
 * The counter and the second sensor are live; the remaining specimens take fixed values and
 * handlers that do nothing.
 */
function FormParts() {
  // CounterPanel reports a step rather than a new total, and the parent adds it to the current
  // count. The updater form makes quick presses add up: two steps of 1 from 2 give 4 even if they
  // arrive before a render.
  const [count, setCount] = useState(2);
  // Undefined until the second SelectItem is pressed, so that row first shows its state without a
  // label and then TS-1045. The first row has a label from the start for comparison.
  const [name, setName] = useState<string>();
  return (
    <Group title="Form parts">
      <Specimen label="CounterPanel">
        <CounterPanel
          label="Fryers"
          value={count}
          onStep={(step) => setCount((now) => now + step)}
        />
      </Specimen>
      <Specimen label="at its end">
        <CounterPanel label="Ovens" value={1} onStep={() => {}} />
      </Specimen>
      <Specimen label="disabled">
        <CounterPanel disabled value={3} onStep={() => {}} />
      </Specimen>
      <Specimen wide label="SelectItem">
        <SelectItem title="Sensor 1" value={{ label: 'TS-1044' }} onSelectPress={() => {}} />
        <SelectItem
          title="Sensor 2"
          value={{ label: name }}
          onSelectPress={() => setName('TS-1045')}
        />
      </Specimen>
      <Specimen wide label="BottomSaveButton">
        <BottomSaveButton onPress={() => {}}>
          <BaseText>What still belongs to the save</BaseText>
        </BottomSaveButton>
      </Specimen>
      <Specimen wide label="disabled, without a line">
        <BottomSaveButton
          hideSeparator
          title="Confirm"
          reason="Choose a time first."
          onPress={() => {}}
        />
      </Specimen>
    </Group>
  );
}

export const formsArea: TArea = {
  name: 'Forms',
  Content: () => (
    <>
      <FormParts />
      <Selects />
      <Times />
      <Period />
      <Cadence />
    </>
  ),
};

/**
 * Declared last but read only while rendering, by which time the module has finished loading. The
 * fixed width of 144 keeps the time inputs narrow enough to compare side by side.
 */
const styles = StyleSheet.create({ column: { width: 144 } });
