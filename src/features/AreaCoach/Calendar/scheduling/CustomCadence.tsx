/*
 * Lets the coach build a recurrence rule in two collapsible sections, one for the frequency and
 * one for its details. The rule is kept in local state, seeded from the stored pattern where that
 * is custom, and the inputs merge partial changes into it. The store gets the rule when the
 * navigator fires `beforeRemove`, not while it is being edited. The start date goes to the store
 * at once instead, and it is also handed to `orFirstWeekDay` for the summary and for the rule that
 * is saved.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { CollapsableContainer } from '@/components/accordion/CollapsableContainer';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { FormItem } from '@/components/cadence/FormItem';
import { ListItemCheckbox } from '@/components/cadence/ListItemCheckbox';
import { PickerCalendar } from '@/components/cadence/PickerCalendar';
import { RadioItems } from '@/components/cadence/RadioItems';
import {
  ENameSubTypeForm,
  ERepeatedIndexes,
  getDayOfMonthChoices,
  getMonthChoices,
  getRepeatedIndexChoices,
  getShortWeekDayChoices,
  getWeekDayChoices,
} from '@/components/cadence/vocabulary';
import { useKeptState } from '@/components/hooks/useKeptState';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ListOption } from '../../VisitCreation/forms/ListOption';
import { saveRepeat, updateCustomCalendar, updateDatePicker } from '../actions';
import {
  ECalendarRepeatValue,
  ENameOfFrequency,
  fromCadenceWeekday,
  LIST_MONTH,
  LIST_NUMBER_99,
  toCadenceWeekday,
} from '../constants';
import { selectDataFormCalendar, selectDatePicker } from '../selectors';
import type { TRecurrencePattern } from '../types';
import { getRuleSummary, orFirstWeekDay, toBareRule, toCustomRule } from './rules';
import { SelectDate } from './SelectDate';

const { DAILY, WEEKLY, MONTHLY } = ENameOfFrequency;

/**
 * The inputs hold no copy of the rule: they read `rule` and hand back just the fields they alter.
 * These are spread over the current rule, so a field left out of `changes` keeps its value, while
 * one given as undefined overwrites it.
 */
type TEditProps = {
  rule: TRecurrencePattern;
  change: (changes: Partial<TRecurrencePattern>) => void;
};

/**
 * Its keys also define which units `Interval` accepts, so a frequency without an entry here can't
 * be given an interval by mistake.
 */
const UNITS = {
  [DAILY]: { one: 'mobile.calendar.cadence.day', many: 'mobile.calendar.cadence.days' },
  [WEEKLY]: { one: 'mobile.calendar.cadence.week', many: 'mobile.calendar.cadence.weeks' },
  [MONTHLY]: {
    one: 'mobile.common.calendar.cadence.month.label',
    many: 'mobile.common.calendar.cadence.months.label',
  },
} as const;

type TIntervalProps = TEditProps & { unit: keyof typeof UNITS };

/**
 * An interval of 1 takes the singular text and any other the plural: a weekly rule with interval 2
 * is titled with the text for weeks.
 */
const Interval = ({ rule, change, unit }: TIntervalProps) => (
  <PickerCalendar
    data={unit === MONTHLY ? LIST_MONTH : LIST_NUMBER_99}
    value={rule.interval}
    title={translate(UNITS[unit][rule.interval === 1 ? 'one' : 'many'])}
    onValueChange={(interval) => change({ interval })}
    containerStyle={styles.wheels}
  />
);

/**
 * The rule and the checkbox list number the weekdays differently, so days are converted on the way
 * in and back on the way out. Leaving out one of the two would tick or store other days than those
 * chosen. A rule without `daysOfWeek` shows nothing ticked.
 */
const WeekDays = ({ rule, change }: TEditProps) => (
  <View style={styles.chips}>
    <ListItemCheckbox
      data={getShortWeekDayChoices()}
      value={(rule.daysOfWeek ?? []).map(toCadenceWeekday)}
      onChange={(days) => change({ daysOfWeek: days.map(fromCadenceWeekday) })}
    />
  </View>
);

const Months = ({ rule, change }: TEditProps) => (
  <View style={styles.chips}>
    <ListItemCheckbox
      data={getMonthChoices()}
      value={rule.monthsOfYear ?? []}
      onChange={(monthsOfYear) => change({ monthsOfYear })}
      width="25%"
    />
  </View>
);

/** Days of the month, by their numbers or as the n-th of a weekday. */
function MonthDays({ rule, change }: TEditProps) {
  // The relative kind names a single weekday, so just the first entry of `daysOfWeek` is read. The
  // defaults keep the destructuring from failing on a rule without these lists; `weekDay` is then
  // undefined and must not reach the conversion below.
  const { subType, daysOfMonth = [], daysOfWeek: [weekDay] = [], repeatedIndex } = rule;
  // A change of kind resets the fields of both, so choices made under one don't linger under the
  // other. The relative pickers then start at the first index and at weekday 1 in the rule's own
  // numbering, while the absolute list starts empty and names no day until one is ticked.
  const changeKind = (kind: ENameSubTypeForm) =>
    change({
      subType: kind,
      daysOfWeek: [1],
      repeatedIndex: ERepeatedIndexes.FIRST,
      daysOfMonth: [],
    });
  // Any kind but the absolute one gets the two pickers. The index picked is looked up among the
  // enum's values to regain its type; a value not found there would leave `repeatedIndex`
  // undefined.
  return (
    <>
      <RadioItems value={subType} onValueChange={changeKind} />
      {subType === ENameSubTypeForm.absolute ? (
        <View style={styles.chips}>
          <ListItemCheckbox
            data={getDayOfMonthChoices()}
            value={daysOfMonth}
            onChange={(days) => change({ daysOfMonth: days })}
          />
        </View>
      ) : (
        <View style={styles.wheels}>
          <PickerCalendar
            data={getRepeatedIndexChoices()}
            value={repeatedIndex}
            onValueChange={(index) =>
              change({
                repeatedIndex: Object.values(ERepeatedIndexes).find((one) => one === index),
              })
            }
            containerStyle={styles.half}
          />
          <PickerCalendar
            data={getWeekDayChoices()}
            value={weekDay === undefined ? undefined : toCadenceWeekday(weekDay)}
            onValueChange={(day) => change({ daysOfWeek: [fromCadenceWeekday(day)] })}
            containerStyle={styles.half}
          />
        </View>
      )}
    </>
  );
}

function Every(props: TEditProps) {
  switch (props.rule.type) {
    case DAILY:
      return <Interval {...props} unit={DAILY} />;
    case WEEKLY:
      return (
        <>
          <Interval {...props} unit={WEEKLY} />
          <WeekDays {...props} />
        </>
      );
    case MONTHLY:
      return (
        <>
          <Interval {...props} unit={MONTHLY} />
          <MonthDays {...props} />
        </>
      );
    // Here months are ticked by name instead of being counted, so there is no interval to pick.
    default:
      return (
        <>
          <Months {...props} />
          <MonthDays {...props} />
        </>
      );
  }
}

type TSectionProps = {
  title: string;
  content: string;
  isOpen: boolean;
  onPress: () => void;
  children: ReactNode;
};

/**
 * Holds no state of its own: whether it is open is decided by the screen, so that opening one
 * section can close the other. An empty summary is shown as a dash.
 */
const Section = ({ title, content, isOpen, onPress, children }: TSectionProps) => (
  <View>
    <PressableOpacity aria-expanded={isOpen} onPress={onPress}>
      <FormItem
        title={title}
        content={content || '-'}
        iconName={isOpen ? AppIcons.ArrowUp : AppIcons.ArrowDown}
        iconSize={16}
      />
    </PressableOpacity>
    <CollapsableContainer isExpanded={isOpen}>{children}</CollapsableContainer>
  </View>
);

/** A rule of the coach's own. It is taken when the screen is left, if it names a day. */
export function CustomCadence() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const day = useSelector(selectDatePicker);
  const stored = useSelector(selectDataFormCalendar)?.recurrencePattern;
  // The order of the spreads matters: the bare rule fills in what a stored pattern lacks, and the
  // stored one wins where both have a field. A stored pattern that isn't custom, such as one from
  // the plain repeat choices, is ignored.
  const [rule, setRule] = useKeptState<TRecurrencePattern>('rule', {
    ...toBareRule(),
    ...(stored?.isCustom ? stored : undefined),
  });
  // One value for both sections, so at most one is open, and none at first.
  const [open, setOpen] = useState<'frequency' | 'every'>();
  const toggle = (section: 'frequency' | 'every') => () =>
    setOpen((last) => (last === section ? undefined : section));

  // An effect event sees the rule and day of the latest render, so the listener needn't be
  // registered anew with each change. Where no rule results, the repeat choice goes back to not
  // repeating; otherwise the store would say custom without a pattern to go with it.
  const save = useEffectEvent(() => {
    const recurrencePattern = toCustomRule(orFirstWeekDay(rule, day));
    dispatch(updateCustomCalendar({ recurrencePattern }));
    if (!recurrencePattern) dispatch(saveRepeat(ECalendarRepeatValue.DOES_NOT_REPEAT));
  });
  // Before it has slid away: the plan may be saved by then.
  useEffect(() => navigation.addListener('beforeRemove', () => save()), [navigation]);

  // Picking a frequency replaces the whole rule, even when the same one is pressed again, whereas
  // changes under the second section are merged into the newest rule. Going from weekly on two
  // days to monthly therefore drops both days.
  return (
    <ScrollView style={styles.page} contentContainerStyle={FORM_COLUMN}>
      <SelectDate
        title={translate('mobile.calendar.cadence.startDate')}
        item={day}
        onChange={(picked) => dispatch(updateDatePicker(picked))}
      />
      <Section
        title={translate('mobile.common.calendar.cadence.frequency')}
        content={translate(`mobile.common.calendar.cadence.frequency.${rule.type}`)}
        isOpen={open === 'frequency'}
        onPress={toggle('frequency')}
      >
        <View role="radiogroup">
          {Object.values(ENameOfFrequency).map((frequency) => (
            <ListOption
              key={frequency}
              label={translate(`mobile.common.calendar.cadence.frequency.${frequency}`)}
              selected={frequency === rule.type}
              onPress={() => setRule(toBareRule(frequency))}
            />
          ))}
        </View>
      </Section>
      <Section
        title={translate('mobile.common.calendar.cadence.every')}
        content={getRuleSummary(orFirstWeekDay(rule, day))}
        isOpen={open === 'every'}
        onPress={toggle('every')}
      >
        <Every
          rule={rule}
          change={(changes) => setRule((current) => ({ ...current, ...changes }))}
        />
      </Section>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  chips: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingVertical: 8 },
  wheels: { flexDirection: 'row', paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  half: { width: '50%' },
});
