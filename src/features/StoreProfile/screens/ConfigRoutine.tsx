/*
 * Lists a restaurant's routines, each with a text on how often it comes round and a button to
 * customize it. ConfigRoutine requests the routines by the route's storeId, and Loaded stands in
 * until the selector returns them. Each row then works from its own routine and passes on only
 * name and storeId when pressed, which CustomizeForm uses to find the routine again in the store.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { configRoutineFetch } from '../actions';
import { getRoutineText } from '../routineTexts';
import { selectConfigRoutines } from '../selectors';
import type { TConfigRoutine, TStoreProfileParams } from '../types';

type TRowProps = { routine: TConfigRoutine; storeId: number };

/**
 * memo compares the props shallowly, so a row is drawn again when its routine object or storeId
 * changes, not each time the list renders. That works as long as unchanged routines keep their
 * object identity.
 */
const RoutineRow = memo(function RoutineRow({ routine, storeId }: TRowProps) {
  const { name } = routine;
  // This type accepts any route name and any params, so the compiler won't notice if the keys sent
  // below stop matching those CustomizeForm reads.
  const { navigate } = useNavigation<{ navigate: (route: string, params: object) => void }>();
  return (
    <View style={styles.row}>
      <BaseText style={styles.name}>{name}</BaseText>
      <View style={styles.cadence}>
        <BaseText style={styles.text}>{getRoutineText(routine)}</BaseText>
        <UnderlinedButton
          text={translate('mobile.common.button.customize')}
          onPress={() => navigate(EAppNavigatorRoutes.CONFIG_SCHEDULE_ROUTINE, { name, storeId })}
        />
      </View>
    </View>
  );
});

/** How often the restaurant's routines come round. */
export function ConfigRoutine() {
  // An empty list counts as an answer and shows the text for no data; a failed request is left to
  // Loaded. The name serves as the row key, so it has to be unique within a restaurant.
  const { storeId } = useRoute<RouteProp<TStoreProfileParams, 'ROUTINE_CONFIG'>>().params;
  return (
    <Loaded
      data={useSelected(selectConfigRoutines, storeId)}
      {...useRequest(configRoutineFetch, { storeId })}
    >
      {(routines) => (
        <FlatList
          data={routines}
          keyExtractor={({ name }) => name}
          renderItem={({ item }) => <RoutineRow routine={item} storeId={storeId} />}
          ListEmptyComponent={
            <BaseText style={styles.empty}>{translate('mobile.common.noDataAvailable')}</BaseText>
          }
          style={styles.list}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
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
