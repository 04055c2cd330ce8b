/*
 * Edits the shift hours of one weekday and saves them for that day, for its weekdays or weekend,
 * or for the full week. `useDayForm` holds the form over the stored day: `enable` and `change`
 * both go through `edit`, which notes the week as it was at the first edit, and `follow` lays the
 * unsaved part over a newer record. `DayShifts` checks the result, allows a save only if it is
 * valid and differs from the record, and sends the noted week along with it.
 */
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { selectStoreBrand } from '@/auth/profile/selectors';
import { RadioButton } from '@/components/choices/RadioButton';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { useUnsavedChanges } from '@/components/UnsavedChanges';
import { EPrimaryBrand } from '@/config/brands';
import { EDVUSShiftType, EShiftType } from '@/features/ShiftSelection/constants';
import { useIsShiftSupervisor } from '@/features/ShiftSelection/hooks';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { scheduleUpdate } from '../../actions';
import { EStoreProfileNavigatorRoute, EStoreScheduleType, type EWeekDays } from '../../constants';
import {
  dayShiftValidate,
  dropLostDueTime,
  getNewStoreObject,
  getNextDayValues,
  isEqualShifts,
  isWeekend,
  rebaseDay,
  SHIFT_TYPES,
  type TDayForm,
  type TEnabledShifts,
} from '../../schedule';
import { selectDaySchedule, selectStoreSchedule } from '../../selectors';
import type { TDaySchedule, TShiftHours, TStoreSchedule } from '../../types';
import { BottomPanel } from '../BottomPanel';
import { DueTime } from './DueTime';
import { ShiftRow } from './ShiftRow';

/**
 * The middle scope has one value but two names: Saturday and the like read 'weekend', other days
 * 'weekdays'. `key` is also the last part of the translation key, so renaming one here breaks its
 * label.
 */
const getScopes = (weekDay: EWeekDays) => [
  { scope: EStoreScheduleType.THIS_DAY, key: 'thisDay' },
  {
    scope: EStoreScheduleType.WEEKDAYS_OR_WEEKENDS,
    key: isWeekend(weekDay) ? 'weekend' : 'weekdays',
  },
  { scope: EStoreScheduleType.FULL_WEEK, key: 'fullWeek' },
];

/** Rows that come and go with a switch move the others gently. */
const CHANGE_ANIMATION_CONFIG = LayoutAnimation.create(
  200,
  LayoutAnimation.Types.easeInEaseOut,
  LayoutAnimation.Properties.opacity,
);

type TForm = {
  /**
   * The record that the form was last laid over; a different object in the store means that there
   * is a newer one.
   */
  stored: TDaySchedule;
  /**
   * Holds times also for shifts that are switched off; `enabled` alone says which ones count.
   */
  shift: TDayForm;
  enabled: TEnabledShifts;
  /**
   * The hours as they were when their user began to change them; without it nobody has: a form can differ from
   * what is stored from the start.
   */
  seen?: TStoreSchedule;
};

/**
 * A shift with stored hours starts switched on. In a day-only restaurant evening and overnight
 * start off even if hours are stored, so such a form differs from its record before anyone touches
 * it.
 */
const fromStored = (stored: TDaySchedule, isDayOnly: boolean): TForm => ({
  stored,
  shift: stored,
  enabled: {
    DAY: Boolean(stored.DAY),
    EVENING: Boolean(stored.EVENING) && !isDayOnly,
    OVERNIGHT: Boolean(stored.OVERNIGHT) && !isDayOnly,
  },
});

/** The form over a newer record: only what is unsaved in it stays, not the times beside it. */
function follow(form: TForm, stored: TDaySchedule, isDayOnly: boolean): TForm {
  const next = fromStored(stored, isDayOnly);
  // Merges time by time: with 09:00 - 17:00 as the old record, an end changed to 18:00 and a newer
  // start of 10:00, the result is 10:00 - 18:00.
  const shift = rebaseDay(stored, form.stored, form.shift);
  // A shift is unsaved only if it differs from both records. One equal to the old record wasn't
  // changed here and takes the newer hours; one equal to the newer record has nothing left to
  // save.
  const unsaved = SHIFT_TYPES.filter((type) =>
    [form.stored, stored].every(
      (day) =>
        form.enabled[type] !== Boolean(day[type]) ||
        !isEqualShifts(day, form.shift, form.enabled, [type]),
    ),
  );
  // Picks the unsaved shifts alone, so the spreads below leave the others as in `next`. An unsaved
  // shift without a value is still present as undefined, and overrides the newer one.
  const keep = <Value,>(values: Partial<Record<EShiftType, Value>>) =>
    Object.fromEntries(unsaved.map((type) => [type, values[type]]));
  return {
    stored,
    shift: { ...next.shift, ...keep(shift) },
    enabled: { ...next.enabled, ...keep(form.enabled) },
    seen: unsaved.length > 0 ? form.seen : undefined,
  };
}

function useDayForm(storeId: number, weekDay: EWeekDays, isDayOnly: boolean) {
  const stored = useSelected(selectDaySchedule, storeId, weekDay);
  const week = useSelected(selectStoreSchedule, storeId);
  const [form, setForm] = useKeptState(weekDay, () => fromStored(stored, isDayOnly));
  // Set while rendering, so the outdated form isn't left on screen. `follow` puts the new `stored`
  // into the form, which makes the condition false next time; this needs a selector that returns
  // the same object while the day is unchanged.
  if (form.stored !== stored) setForm(follow(form, stored, isDayOnly));
  // Later edits keep the first `seen`, even when the stored week has moved on since. The animation
  // has to be configured before the state changes, because it applies to the next layout.
  const edit = (change: (current: TForm) => Partial<TForm>) => {
    LayoutAnimation.configureNext(CHANGE_ANIMATION_CONFIG);
    setForm((current) => ({
      ...current,
      ...change(current),
      seen: current.seen ?? week,
    }));
  };
  // `dropLostDueTime` runs only once somebody has edited, so an untouched form shows the times as
  // stored.
  return {
    ...form,
    stored,
    shift: form.seen ? dropLostDueTime(form.shift) : form.shift,
    // The times stay in `shift`, so switching a shift off and on again brings them back.
    enable: (type: EShiftType, isOn: boolean) =>
      edit(({ enabled }) => ({ enabled: { ...enabled, [type]: isOn } })),
    change: (type: EShiftType, hours: Partial<TShiftHours>) =>
      edit(({ shift }) => ({ shift: { ...shift, [type]: { ...shift[type], ...hours } } })),
  };
}

/** The hours of one day of the week. */
export function DayShifts({ storeId, weekDay }: { storeId: number; weekDay: EWeekDays }) {
  const dispatch = useDispatch();
  const isDayOnly = useSelected(selectStoreBrand, storeId) === EPrimaryBrand.DVUS;
  const isUpdating = useIsLoading(scheduleUpdate);
  const isReadOnly = useIsShiftSupervisor(storeId);
  // The suffix keeps this choice apart from the form, which is kept under the bare weekday.
  const [scope, setScope] = useKeptState<EStoreScheduleType>(
    `${weekDay} scope`,
    EStoreScheduleType.THIS_DAY,
  );
  const { stored, shift, enabled, seen, enable, change } = useDayForm(storeId, weekDay, isDayOnly);

  const errors = dayShiftValidate({ shift, enabled });
  const nextDay = getNextDayValues(shift, enabled);
  // Compared with the record, not with a history of edits: a time changed and then changed back
  // leaves nothing to save.
  const hasChanges = !isEqualShifts(stored, shift, enabled);
  const canSave = Object.keys(errors).length === 0 && hasChanges;
  // `hasChanges` alone would warn people who touched nothing, since a form can differ from the
  // start; `seen` tells that someone edited. Missing or wrong times don't silence the warning, as
  // they would be lost too.
  useUnsavedChanges(seen !== undefined && hasChanges && !isUpdating && !isReadOnly);

  return (
    <View style={FORM_COLUMN}>
      <View style={styles.shifts}>
        {Object.values(isDayOnly ? EDVUSShiftType : EShiftType).map((type) => (
          <View key={type} style={styles.shift}>
            <ShiftRow
              title={shiftToTranslateMapping(type)}
              enabled={enabled[type]}
              hours={shift[type]}
              nextDay={nextDay[type]}
              errors={errors.shift?.[type]}
              disabledInput={isReadOnly}
              onEnableChange={(isOn) => enable(type, isOn)}
              onTimeChange={(field, time) => change(type, { [field]: time })}
            />
            {type === EShiftType.DAY && (
              <DueTime
                hours={shift.DAY}
                isReadOnly={isReadOnly}
                onChange={(checklistDueTime) => change(type, { checklistDueTime })}
              />
            )}
          </View>
        ))}
      </View>
      <BottomSaveButton
        isReadOnly={isReadOnly}
        disabled={!canSave || isUpdating}
        reason={errors.button && translate('mobile.storeProfile.hoursTab.missingTimes')}
        onPress={() =>
          dispatch(
            scheduleUpdate.request(getNewStoreObject(weekDay, scope, shift, enabled), {
              storeId,
              seen,
            }),
          )
        }
        testID="DayShifts.bottomSaveButton"
      >
        <View style={styles.scopes}>
          <BaseText style={[styles.title, !canSave && styles.disabled]}>
            {translate('mobile.storeProfile.hoursTab.form.title')}
          </BaseText>
          <RadioButton.Group value={scope} onValueChange={setScope}>
            <View
              role="radiogroup"
              aria-label={translate('mobile.storeProfile.hoursTab.form.title')}
              style={styles.scopes}
            >
              {getScopes(weekDay).map(({ scope: value, key }) => (
                <RadioButton
                  key={key}
                  isFirstElement
                  value={value}
                  name={translate(`mobile.storeProfile.hoursTab.form.values.${key}`)}
                  disabled={!canSave}
                />
              ))}
            </View>
          </RadioButton.Group>
        </View>
      </BottomSaveButton>
      <BottomPanel isReadOnly={isReadOnly} from={EStoreProfileNavigatorRoute.HOURS} />
    </View>
  );
}

const styles = StyleSheet.create({
  shifts: { padding: GRID_OFFSET_HORIZONTAL, gap: 24 },
  shift: { gap: 16 },
  scopes: { gap: 16 },
  title: fonts.BOLD_14_20,
  disabled: { color: colors.gray400 },
});
