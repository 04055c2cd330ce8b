/*
 * Shows the notes of the current routine below a form for a new one. The routine comes from the
 * store; its id is what the lines are requested, selected and removed by. Removing goes through a
 * confirmation modal, which is closed by the removal itself and not by the press on its button.
 */
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectUserId } from '@/auth/profile/selectors';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { Loaded } from '@/components/status/Loaded';
import { SectionHeader } from '@/components/status/SectionHeader';
import { translate } from '@/i18n/translate';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { lineRemoval, linesFetch, removeShiftNote } from '../actions';
import { SubmitNoteForm } from '../components/SubmitNoteForm';
import { SubmittedShiftNotesFlatList } from '../components/SubmittedShiftNotesFlatList';
import { selectNotesRoutine, selectSubmittedNotes } from '../selectors';
import type { TSubmittedShiftNote } from '../types';

/**
 * Split from the screen so that its hooks can rely on a routine id that is defined.
 */
function Notes({ routineId }: { routineId: number }) {
  const dispatch = useDispatch();
  const userId = useSelector(selectUserId);
  // Undefined until the lines have been loaded, which is not the same as an empty list.
  const notes = useSelected(selectSubmittedNotes, routineId);
  const request = useRequest(linesFetch, { routineId });
  const scrollProps = useScrollProps({ onRefresh: request.load, isRefreshing: request.isLoading });

  // Nothing is removed yet: this just opens the question, and the routine and user of this render
  // go into the action if the answer is yes.
  const remove = ({ id, noteContent }: TSubmittedShiftNote) => {
    logClick({ where: 'remove_submitted_shift_note_button' });
    dispatch(
      openModal({
        name: EModals.CONFIRM,
        params: {
          title: 'mobile.shiftnotes.removeNoteTitle',
          subtitle: 'mobile.shiftnotes.removeNoteSubtitle',
          confirmButtonText: 'mobile.shiftnotes.remove.confirmButton',
          loadingActionName: lineRemoval.actionBaseName,
          // The modal's close function travels along as onDone, so the modal can stay open while
          // lineRemoval, named above, is under way.
          onConfirm: (close) =>
            dispatch(
              removeShiftNote({ noteId: id, noteContent, onDone: close }, { routineId, userId }),
            ),
        },
      }),
    );
  };

  // The form sits in the list's header, outside Loaded, so a note can be written while the
  // submitted ones are still loading or have failed to. For the same reason the list gets an empty
  // array until there is data. Loaded wraps just the heading, which is left out when there are no
  // notes.
  return (
    <SubmittedShiftNotesFlatList
      {...scrollProps}
      renderScrollComponent={renderKeyboardScroll}
      keyboardShouldPersistTaps="handled"
      data={notes ?? emptyArray}
      onRemove={remove}
      photoPreviewerBackButtonText={translate('mobile.common.back')}
      ListHeaderComponent={
        <>
          <SubmitNoteForm routineId={routineId} />
          <Loaded {...request} data={notes}>
            {(submitted) =>
              submitted.length > 0 && (
                <SectionHeader title={translate('mobile.shiftnotes.submittedShiftNotes')} />
              )
            }
          </Loaded>
        </>
      }
      style={styles.list}
      contentContainerStyle={FORM_COLUMN}
    />
  );
}

/** Leaves notes for the next shift, and shows what has been left in this one. */
export function CurrentShiftNotes() {
  // Compared with undefined and not by truthiness, so an id of 0 would still count as a routine.
  const routineId = useSelector(selectNotesRoutine)?.id;
  return routineId === undefined ? <NoDataComponent /> : <Notes routineId={routineId} />;
}

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: colors.gray100 } });
