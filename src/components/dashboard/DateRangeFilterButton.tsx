/*
 * Renders a pill with the current period, and a bottom sheet in which another can be picked, by a
 * radio option or by days on a calendar. The current period comes in through the button's props,
 * while the sheet's content works on a draft of its own that leaves it through `onSubmit` alone.
 * On the way out the draft is turned into a range for the owner, inside the callback given to
 * `closeThen`. The submitted period isn't stored here, so the pill changes when the owner passes
 * new initial values.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BottomSheet } from '@/components/bottomSheet/BottomSheet';
import { SheetBody } from '@/components/bottomSheet/SheetBody';
import { useAppBottomSheet } from '@/components/bottomSheet/useAppBottomSheet';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { RadioButton } from '@/components/choices/RadioButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { CalendarRangePicker } from '@/components/dates/CalendarRangePicker';
import {
  createCustomDateRangeText,
  createDateRangeFilterOptions,
  EDateFilterOption,
  getRangeOfOption,
  getToday,
  type TDateRange,
  type TDateRangeFilterOption,
} from '@/components/dates/filterPeriods';
import { useLatestState } from '@/components/hooks/useLatestState';
import { translate } from '@/i18n/translate';
import { DEFAULT_BLANK } from '@/utils/constants';
import { createParentTestIDObject } from '@/utils/testIds';
import { FilterButton } from './FilterButton';

export const bottomSheetContentTestIDs = createParentTestIDObject('BottomSheetContent', [
  'SubmitButton',
]);

/**
 * Gets both ends of the range, also for a draft with just a first day: `getRangeOfOption` has
 * worked on it by then.
 */
type TSubmit = (option: EDateFilterOption, range: Required<TDateRange>) => void;

export type TDateRangeFilter = {
  bottomSheetHeader?: string;
  /** Without one, the first of the options. */
  initialOptionValue?: EDateFilterOption;
  /**
   * The pill reads it for the Custom option alone, but the calendar starts from it with any
   * option.
   */
  initialDateRangeValue?: TDateRange;
  /** Presses on the calendar pick whole weeks. */
  allowWholeWeekSelection?: boolean;
  submitButtonText?: string;
  /**
   * Replaces the default list, which depends on `allowWholeWeekSelection`. Its length also sets
   * the height of the sheet.
   */
  filterOptions?: readonly TDateRangeFilterOption[];
};

/** A month of six weeks, with what stands around it; and each of the options above it. */
const MONTH_HEIGHT = 530;
/**
 * With four options and a bottom inset of 34, the sheet is 530 + 4 * 72 + 34 = 852 high.
 */
const OPTION_HEIGHT = 72;

type TContentProps = {
  title: string;
  options: readonly TDateRangeFilterOption[];
  /**
   * Undefined if there is neither an initial option nor a list to take one from. Submitting is
   * disabled then, until a day on the calendar makes the option Custom.
   */
  option?: EDateFilterOption;
  range?: TDateRange;
  submitButtonText: string;
  isByWeeks: boolean;
  firstDayIndex: number;
  onSubmit: (option: EDateFilterOption, picked?: TDateRange) => void;
};

/** A choice of periods, with a month to pick days from. */
function BottomSheetContent({
  title,
  options,
  option: chosen,
  range,
  submitButtonText,
  isByWeeks,
  firstDayIndex,
  onSubmit,
}: TContentProps) {
  // `submit` reads the draft through the getters, since `option` and `picked` are fixed for the
  // render that its closure belongs to.
  const [option, setOption, getOption] = useLatestState(chosen);
  const [picked, setPicked, getPicked] = useLatestState(range);
  // Devices stay on for days.
  const [today] = useState(getToday);
  // Custom can be chosen before there are any days; the submit button waits for them.
  const isCustom = option === EDateFilterOption.Custom;
  // Custom leaves the picked days alone, so the range of the option before it stays as a starting
  // point. Any other option replaces them with its own range, counted from `today`.
  const choose = (value: EDateFilterOption) => {
    setOption(value);
    // The month shows what that stands for.
    if (value !== EDateFilterOption.Custom) {
      setPicked(getRangeOfOption(value, { dateFrom: today }, firstDayIndex));
    }
  };
  const submit = () => {
    const latest = getOption();
    if (latest !== undefined) onSubmit(latest, getPicked());
  };
  // The chosen Custom option shows its days in place of its plain label, as soon as there are
  // some.
  const labelOf = ({ value, label }: TDateRangeFilterOption) =>
    isCustom && value === option && picked ? createCustomDateRangeText(picked, label) : label;
  return (
    <SheetBody
      buttons={
        <PrimaryButton
          text={submitButtonText}
          isDisabled={option === undefined || (isCustom && !picked)}
          nativeComponentTestProps={bottomSheetContentTestIDs.SubmitButton}
          onPress={submit}
          style={styles.button}
        />
      }
    >
      <View style={styles.content}>
        <RadioGroup
          value={option}
          onValueChange={(value) => {
            // The lookup gives a value of the enum's type, and a value that belongs to none of the
            // options is ignored.
            const one = options.find((each) => each.value === value);
            if (one) choose(one.value);
          }}
        >
          <View role="radiogroup" aria-label={title} style={styles.options}>
            {options.map((one) => (
              <RadioButton key={one.value} value={one.value} name={labelOf(one)} />
            ))}
          </View>
        </RadioGroup>
        <CalendarRangePicker
          dateFrom={picked?.dateFrom}
          dateTo={picked?.dateTo}
          isWeeklyClick={isByWeeks}
          indexGetFirstDateOfWeek={firstDayIndex}
          maxDate={today}
          onDayPress={(dateFrom, dateTo) => {
            // A pressed day overrules whichever option was chosen, as the days no longer follow
            // from it.
            setOption(EDateFilterOption.Custom);
            // A null end becomes undefined, to suit `TDateRange`. A first day alone already counts
            // as picked and can be submitted.
            setPicked({ dateFrom, dateTo: dateTo ?? undefined });
          }}
        />
      </View>
    </SheetBody>
  );
}

type TProps = TDateRangeFilter & {
  /** Weeks begin so many days after Monday. */
  firstDayIndex?: number;
  onSubmit?: TSubmit;
};

/** Chooses the period that a widget shows. The widget keeps it, and gives it back. */
export function DateRangeFilterButton({
  bottomSheetHeader = translate('mobile.common.filter.dateRange'),
  initialOptionValue,
  initialDateRangeValue,
  allowWholeWeekSelection = false,
  submitButtonText = translate('mobile.common.done'),
  firstDayIndex = 0,
  onSubmit,
  filterOptions,
}: TProps) {
  const { bottom } = useSafeAreaInsets();
  const { ref, handleOpen, closeThen } = useAppBottomSheet();
  const options = filterOptions ?? createDateRangeFilterOptions(allowWholeWeekSelection);
  const option = initialOptionValue ?? options[0]?.value;
  const range = initialDateRangeValue;
  // Empty if the initial option isn't in the list; the pill then has no text, unless that option
  // is Custom and has a range.
  const label = options.find(({ value }) => value === option)?.label ?? '';
  const isCustom = option === EDateFilterOption.Custom;
  const customText = range ? createCustomDateRangeText(range, label) : DEFAULT_BLANK;
  // Counts the presses on the pill and is part of the content's key, so that each press mounts a
  // new draft. If the range arrives while the sheet is open, the key goes from `1 false` to `1
  // true`, and the draft starts again from that range.
  const [turn, setTurn] = useState(0);
  // The range is worked out here for every option. If the default option is submitted untouched
  // and no initial range was given, `picked` is undefined and today is the day to count from.
  const submit: TContentProps['onSubmit'] = (chosen, picked) =>
    closeThen(() =>
      onSubmit?.(
        chosen,
        getRangeOfOption(chosen, picked ?? { dateFrom: getToday() }, firstDayIndex),
      ),
    );
  return (
    <>
      <FilterButton
        label={bottomSheetHeader}
        textDisplay={isCustom ? customText : label}
        onPress={() => {
          // What was chosen and not submitted is forgotten.
          setTurn(turn + 1);
          handleOpen();
        }}
      />
      <BottomSheet
        ref={ref}
        headerTitle={bottomSheetHeader}
        forceSnapPoints
        snapPoints={[MONTH_HEIGHT + options.length * OPTION_HEIGHT + bottom]}
        scrolls={false}
      >
        <BottomSheetContent
          // The period may come later than the button.
          key={`${turn} ${range !== undefined}`}
          title={bottomSheetHeader}
          options={options}
          option={option}
          range={range}
          submitButtonText={submitButtonText}
          isByWeeks={allowWholeWeekSelection}
          firstDayIndex={firstDayIndex}
          onSubmit={submit}
        />
      </BottomSheet>
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: 24, padding: 16, paddingBottom: 8 },
  options: { gap: 24 },
  button: { flex: 1 },
});
