/*
 * Lets the user choose until when a question is put off, and dispatches the request. The options
 * come with the route's params, and the calendar shows only for the kind that needs a day. `endOf`
 * works out the end from the option and the day, both to enable the button and to save. The screen
 * doesn't close itself: the saga navigates back on success, so after a failure the choice is still
 * there.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectUserId } from '@/auth/profile/selectors';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { RadioButton } from '@/components/choices/RadioButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getISODate } from '@/utils/dates';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import type { TRoutinesParams } from '../../types';
import { snooze, snoozeChecklistItem } from '../actions';
import { DatePickerScreen } from '../components/DatePickerScreen';
import { ESnoozeType } from '../constants';
import type { TSnoozeOption } from '../types';

/**
 * The list below shows an option's own name if its kind has no key here.
 */
export const SnoozeTypeLabel: Readonly<Record<ESnoozeType, TTextKey>> = {
  [ESnoozeType.ROUTINE]: 'mobile.coach.snooze.creation.routine',
  [ESnoozeType.SHIFT]: 'mobile.coach.snooze.creation.shift',
  [ESnoozeType.PICK_A_DATE]: 'mobile.coach.snooze.creation.pickDate',
};

/** The end of a snooze; none as long as its day is still to be chosen. */
const endOf = (option: TSnoozeOption, day: string | null) =>
  option.name === ESnoozeType.PICK_A_DATE ? day && getISODate(day) : option.maxSnoozeTimestamp;

/** Puts a question off: until the next routine, the next shift, or a day. */
export function CreateSnooze() {
  useToggleTabBottomNavigation(false);
  const dispatch = useDispatch();
  const { params } = useRoute<RouteProp<TRoutinesParams, 'CREATE_SNOOZE'>>();
  const { snoozeOptions, checklistId, itemId, sectionId } = params;
  const userId = useSelector(selectUserId);
  const isLoading = useIsLoading(snooze);
  // The first option is chosen from the start. Without options this is undefined, and the button
  // stays disabled.
  const [optionId, setOptionId, getOptionId] = useLatestState(snoozeOptions[0]?.id, 'option');
  // Stays when the user switches to another option: after choosing 5 March and then the next
  // shift, `endOf` ignores the day, and going back to the calendar shows it again.
  const [day, setDay, getDay] = useLatestState<string | null>(null, 'day');
  const find = (wantedId?: number) => snoozeOptions.find(({ id }) => id === wantedId);
  // The option as rendered, for the calendar and the button; `save` looks it up anew.
  const option = find(optionId);

  // Reads the option and the day through the getters at the moment of the press, not from the
  // values of the last render. That is why it checks again what the button has checked already.
  // Without an option, an end or a user id it sends nothing.
  const save = () => {
    const chosen = find(getOptionId());
    // For a day this is the day passed through `getISODate`, and null while none is chosen; for
    // the other kinds it is the option's `maxSnoozeTimestamp`.
    const expiredDate = chosen && endOf(chosen, getDay());
    if (!chosen || !expiredDate || !userId) return;
    dispatch(
      snoozeChecklistItem({
        checklistId,
        checklistItemId: itemId,
        sectionId,
        snoozeOptionId: chosen.id,
        expiredDate,
        snoozedBy: userId,
      }),
    );
  };

  // The button is enabled as soon as there is an end: at once for a next routine or shift that has
  // its timestamp, and after a press in the calendar for a day.
  return (
    <View style={styles.screen}>
      <RefreshableScroll style={styles.scroll} contentContainerStyle={styles.content}>
        <RadioButton.Group value={optionId} onValueChange={setOptionId}>
          <View role="radiogroup" aria-label={translate('mobile.routine.createSnooze')}>
            {snoozeOptions.map(({ id, name }, index) => (
              <RadioButton
                key={id}
                value={id}
                name={SnoozeTypeLabel[name] ? translate(SnoozeTypeLabel[name]) : name}
                isFirstElement={index === 0}
              />
            ))}
          </View>
        </RadioButton.Group>
        {option?.name === ESnoozeType.PICK_A_DATE && (
          <DatePickerScreen
            selectedDate={day}
            onDayPress={setDay}
            maxSnoozedDate={option.maxSnoozeTimestamp}
          />
        )}
      </RefreshableScroll>
      <View style={styles.footer}>
        <PrimaryButton
          text={translate('mobile.routine.createSnooze.btn')}
          isDisabled={!option || !endOf(option, day)}
          isLoading={isLoading}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          onPress={save}
        />
      </View>
      {isLoading && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  scroll: { flex: 1 },
  content: { gap: 24, padding: GRID_OFFSET_HORIZONTAL },
  footer: { padding: GRID_OFFSET_HORIZONTAL },
});
