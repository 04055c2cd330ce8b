/*
 * Shows the notes of one past shift under its title, for reading: the list is given no way to
 * remove them. The routine id and the title come from the navigation parameters, and the notes
 * from the same request and selector as those of the current shift.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { linesFetch } from '../actions';
import { SubmittedShiftNotesFlatList } from '../components/SubmittedShiftNotesFlatList';
import { selectSubmittedNotes } from '../selectors';
import type { TShiftNotesParams } from '../types';

/** What one past shift has left. */
export function HistoryShiftNotesDetails() {
  // The title arrives ready made from the history card, so this screen needn't find the routine in
  // the history.
  const { params } = useRoute<RouteProp<TShiftNotesParams, 'HISTORY_SHIFT_NOTES_DETAILS'>>();
  const { selectedShiftNoteRoutineId: routineId, title } = params;
  // Lines are filed by routine id, so loading a past shift leaves those of the current one alone.
  // Pulling the list down runs the same request again.
  const request = useRequest(linesFetch, { routineId });
  const scrollProps = useScrollProps({ onRefresh: request.load, isRefreshing: request.isLoading });
  return (
    <Loaded {...request} data={useSelected(selectSubmittedNotes, routineId)}>
      {(notes) => (
        <SubmittedShiftNotesFlatList
          {...scrollProps}
          data={notes}
          ListHeaderComponent={
            <BaseText role="heading" style={styles.title}>
              {title}
            </BaseText>
          }
          style={styles.list}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
  );
}

/**
 * Capitals are a matter of display here; the title itself stays as it was passed.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  title: {
    ...fonts.MEDIUM_20_24,
    paddingVertical: 20,
    paddingHorizontal: 16,
    letterSpacing: 0.5,
    color: colors.black,
    textTransform: 'capitalize',
    backgroundColor: colors.white,
  },
});
