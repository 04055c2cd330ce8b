import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { fetchConfigRoutine } from '../actions';
import { getRoutineText } from '../routineTexts';
import { selectConfigRoutine } from '../selectors';
import type { TConfigRoutine } from '../types';

const RoutineRow = memo(function RoutineRow({ routine }: { routine: TConfigRoutine }) {
  const { navigate } = useNavigation<{ navigate: (route: string, params: object) => void }>();
  return (
    <View style={styles.row}>
      <BaseText style={styles.name}>{routine.name}</BaseText>
      <View style={styles.cadence}>
        <BaseText style={styles.text}>{getRoutineText(routine)}</BaseText>
        <UnderlinedButton
          text={translate('mobile.common.button.customize')}
          onPress={() =>
            navigate(EAppNavigatorRoutes.CONFIG_SCHEDULE_ROUTINE, { name: routine.name })
          }
        />
      </View>
    </View>
  );
});

/** How often the assigned restaurant's routines come round. */
export function ConfigRoutine() {
  const dispatch = useDispatch();
  const routines = useSelector(selectConfigRoutine);
  useCallOnce(() => dispatch(fetchConfigRoutine()));

  return (
    <FlatList
      data={routines}
      keyExtractor={({ name }) => name}
      renderItem={({ item }) => <RoutineRow routine={item} />}
      ListEmptyComponent={
        <BaseText style={styles.empty}>{translate('mobile.common.noDataAvailable')}</BaseText>
      }
      style={styles.list}
      contentContainerStyle={FORM_COLUMN}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
  },
  name: { ...fonts.MEDIUM_16_24, flex: 1 },
  cadence: { flex: 1, alignItems: 'flex-end', gap: 4 },
  text: { ...fonts.REGULAR_14_20, textAlign: 'right' },
  empty: { ...fonts.REGULAR_14_20, padding: 24, textAlign: 'center' },
});
