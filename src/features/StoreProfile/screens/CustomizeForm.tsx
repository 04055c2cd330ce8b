/*
 * Shows the cadence of one routine: its frequency as text and, if it has a schedule, the form that
 * fits. The routine is found by name among those already in the store; nothing is requested here,
 * so the list must have been loaded before.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FormItem } from '@/components/cadence/FormItem';
import { useSelected } from '@/components/hooks/useSelected';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { FormMonthly, FormWeekly, FormYearLy } from '../components/routine/CadenceForms';
import { EConfigRoutineFrequency } from '../constants';
import { selectConfigRoutines } from '../selectors';

/**
 * Pairs the title and the form of each frequency, so that the two can't drift apart. A new
 * frequency needs an entry here, or the lookup in CustomizeForm has nothing to take apart.
 */
const FREQUENCIES = {
  [EConfigRoutineFrequency.ANNUAL]: {
    text: 'mobile.common.calendar.cadence.frequency.yearly',
    Form: FormYearLy,
  },
  [EConfigRoutineFrequency.MONTHLY]: {
    text: 'mobile.common.calendar.cadence.frequency.monthly',
    Form: FormMonthly,
  },
  [EConfigRoutineFrequency.WEEKLY]: {
    text: 'mobile.common.calendar.cadence.frequency.weekly',
    Form: FormWeekly,
  },
} as const;

/** No call of the back end takes a cadence yet, and a form that closes would look like a saved one. */
const keepOpen = () => {};

type TParams = { CONFIG_SCHEDULE_ROUTINE: { name: string; storeId: number } };

/** How often one of the restaurant's routines comes round. */
export function CustomizeForm() {
  const { name, storeId } = useRoute<RouteProp<TParams>>().params;
  const { bottom } = useSafeAreaInsets();
  const routine = useSelected(selectConfigRoutines, storeId)?.find((one) => one.name === name);
  // Covers both a list that isn't in the store and a name that isn't in the list. The hooks stand
  // above this return because their order must be the same in each render.
  if (!routine) return null;

  // A routine without a frequency falls back to the weekly form, with no frequency text to
  // translate.
  const { text, Form } = routine.frequency
    ? FREQUENCIES[routine.frequency]
    : { text: '' as const, Form: FormWeekly };
  // A missing schedule and an empty object are treated alike: the frequency is shown without a
  // form.
  const hasSchedule = Object.keys(routine.schedule ?? {}).length > 0;
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
    >
      <FormItem
        title={translate('mobile.common.calendar.cadence.frequency')}
        content={text && translate(text)}
      />
      {hasSchedule && <Form schedule={routine.schedule ?? {}} onSubmit={keepOpen} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
});
