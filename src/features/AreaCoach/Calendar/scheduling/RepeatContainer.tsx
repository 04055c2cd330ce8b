/*
 * Offers the repeat choices as a radio list and stores the one pressed. A plain choice also stores
 * the pattern derived from it and the chosen day, then goes back. The custom choice opens the
 * screen for a rule of one's own, which stores its pattern when it is left.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { ListOption } from '../../VisitCreation/forms/ListOption';
import { saveRepeat, updateCustomCalendar } from '../actions';
import { ECalendarNavigatorRoutes, ECalendarRepeatValue } from '../constants';
import { selectDatePicker, selectRepeatData } from '../selectors';
import type { TSchedulingParams } from './navigation';
import { toSimpleRule } from './rules';

/** How often a planned visit comes round. */
export function RepeatContainer() {
  const dispatch = useDispatch();
  const navigation = useNavigation<StackNavigationProp<TSchedulingParams>>();
  const day = useSelector(selectDatePicker);
  const repeat = useSelector(selectRepeatData);
  const choose = (choice: ECalendarRepeatValue) => {
    // Stored before navigating, since the custom screen may set the choice back to not repeating
    // when it is left without a rule.
    dispatch(saveRepeat(choice));
    if (choice === ECalendarRepeatValue.CUSTOM) {
      navigation.navigate(ECalendarNavigatorRoutes.CUSTOM_CADENCE);
      return;
    }
    // Overwrites the pattern, so a custom rule entered earlier doesn't outlive the change to a
    // plain choice.
    dispatch(updateCustomCalendar({ recurrencePattern: toSimpleRule(choice, day) }));
    navigation.goBack();
  };
  return (
    <ScrollView style={styles.page} contentContainerStyle={FORM_COLUMN} role="radiogroup">
      {Object.values(ECalendarRepeatValue).map((choice) => (
        <ListOption
          key={choice}
          label={translate(`mobile.calendar.repeat.${choice}`)}
          selected={choice === repeat}
          onPress={() => choose(choice)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
