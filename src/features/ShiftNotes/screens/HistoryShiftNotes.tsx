/*
 * Lists the past shifts of the assigned store as cards, page by page, and opens the notes of the
 * one that is pressed. The first page is requested at offset 0, and later ones are dispatched with
 * the offset that the store has kept from the page before. Both end up in the same list per store,
 * from which the cards are selected.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, FORM_COLUMN } from '@/theme/metrics';
import { historyFetch } from '../actions';
import { NoNotes } from '../components/NoNotes';
import { EShiftNotesRoutes } from '../constants';
import { selectHistoryCards, selectNoteHistory } from '../selectors';
import type { TShiftNoteHistoryItem, TShiftNotesParams } from '../types';

/**
 * The id is left out because the card has no use for it: the list takes it off the record and puts
 * it into onPress.
 */
type TRecordProps = Omit<TShiftNoteHistoryItem, 'checklistId'> & { onPress: () => void };

const LABELS = 'mobile.checklists.historyTab.cardLabels';

/** How many notes a past shift has left, and whose they are. */
function HistoryRecord({ title, shiftLeader, totalNotes, submittedDate, onPress }: TRecordProps) {
  // The translation key serves as the React key too, so no two facts may share one. The const
  // assertion keeps each pair a tuple, so key and value have types of their own.
  const facts = [
    [`${LABELS}.lead`, shiftLeader],
    ['mobile.shiftnotes.notes', totalNotes],
    [`${LABELS}.date`, submittedDate],
  ] as const;
  return (
    <PressableOpacity onPress={onPress} style={styles.card}>
      <BaseText style={styles.title}>{title}</BaseText>
      <ListItemSeparator hasPaddingHorizontal={false} />
      {facts.map(([key, value]) => (
        <View key={key} style={styles.fact}>
          <BaseText style={styles.label}>{translate(key)}</BaseText>
          <BaseText style={styles.value}>{value}</BaseText>
        </View>
      ))}
    </PressableOpacity>
  );
}

/**
 * Defined outside the component to stay the same component type; one created during rendering
 * would be mounted anew each time.
 */
const Gap = () => <View style={styles.gap} />;

function History({ storeId }: { storeId: number }) {
  const { navigate } = useNavigation<NavigationProp<TShiftNotesParams>>();
  const dispatch = useDispatch();
  // Before the first page is there both numbers are 0, and 0 < 0 offers no next page.
  const { nextOffset = 0, totalElements = 0 } = useSelected(selectNoteHistory, storeId) ?? {};
  // With nextOffset 20 of 45 elements the next request goes out with offset 20. Once nextOffset
  // reaches 45, loadNext is undefined and paging ends. The meta must name the store, since the
  // reducer files the page under it.
  const { request, listProps } = usePaging({
    ...useRequest(historyFetch, { storeId, offset: 0 }),
    loadNext:
      nextOffset < totalElements
        ? () => dispatch(historyFetch.request(undefined, { storeId, offset: nextOffset }))
        : undefined,
  });
  // The cards are selected here and not inside the render function, because a hook has to run in
  // the same order on each render, also while there is no data. The title goes along on
  // navigation, so the details screen has its heading before its notes are loaded.
  return (
    <Loaded {...request} data={useSelected(selectHistoryCards, storeId)}>
      {(records) => (
        <FlatList
          {...listProps}
          data={records}
          keyExtractor={({ checklistId }) => String(checklistId)}
          renderItem={({ item: { checklistId, ...record } }) => (
            <HistoryRecord
              {...record}
              onPress={() =>
                navigate(EShiftNotesRoutes.HISTORY_SHIFT_NOTES_DETAILS, {
                  selectedShiftNoteRoutineId: checklistId,
                  title: record.title,
                })
              }
            />
          )}
          ItemSeparatorComponent={Gap}
          ListEmptyComponent={NoNotes}
          style={styles.list}
          contentContainerStyle={[FORM_COLUMN, styles.content]}
        />
      )}
    </Loaded>
  );
}

/** What past shifts have left, newest first. */
export function HistoryShiftNotes() {
  // A missing store id, or 0, shows the empty state, so nothing is requested without a store.
  const storeId = useSelector(selectAssignedStoreId);
  return storeId ? <History storeId={storeId} /> : <NoDataComponent />;
}

/**
 * Label and value take half the width each, which lines the facts up in two columns.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  content: { paddingVertical: 16 },
  gap: { height: 16 },
  card: { ...BORDER_VERTICAL, gap: 16, padding: 16, backgroundColor: colors.white },
  title: { ...fonts.MEDIUM_16_24, letterSpacing: 0.5 },
  fact: { flexDirection: 'row', alignItems: 'center' },
  label: { ...fonts.MEDIUM_12_16, width: '50%', textTransform: 'uppercase' },
  value: { ...fonts.REGULAR_14_24, width: '50%' },
});
