import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { FormItem } from '@/components/cadence/FormItem';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { FormMonthly, FormWeekly, FormYearLy } from '../components/routine/CadenceForms';
import { EConfigRoutineFrequency } from '../constants';
import { selectConfigRoutineItem } from '../selectors';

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
};

/** No call of the back end takes a cadence yet, and a form that closes would look like a saved one. */
const keepOpen = () => {};

/** How often one of the restaurant's routines comes round. */
export function CustomizeForm() {
  const { name } = useRoute<RouteProp<{ CONFIG_SCHEDULE_ROUTINE: { name: string } }>>().params;
  const { bottom } = useSafeAreaInsets();
  const routine = useSelector((state: Parameters<typeof selectConfigRoutineItem>[0]) =>
    selectConfigRoutineItem(state, name),
  );
  if (!routine) return null;

  const { text, Form } = FREQUENCIES[routine.frequency] ?? { text: '', Form: FormWeekly };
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
