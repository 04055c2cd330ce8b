/*
 * Opens the comment sheet for a question and decides what becomes of the text. The opener merges a
 * kept draft with the saved comment, and what is typed then goes back into the draft until the
 * sheet is saved or cancelled. Both of these drop the draft and close the sheet. State is read
 * from the store at the press, so the hook itself doesn't subscribe to it.
 */
import { Keyboard } from 'react-native';
import { useStore } from 'react-redux';
import { selectUserId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import { EChecklistItemPropertyContentTypes } from '@/features/Routines/answers/constants';
import { getItemKey, setKeyWithIds } from '@/features/Routines/questions/keys';
import type { TChecklistItem, TRoutineItemMeta } from '@/features/Routines/questions/types';
import { translate } from '@/i18n/translate';
import { dropActionsDraft, keepActionsDraft } from '../../actions';
import { selectActionsDraft } from '../../selectors';
import type { TActionsDraft, TDraftPlace } from '../../types';
import { AddComment } from './AddComment';

/** Where what somebody is writing waits for them, beside their corrective actions. */
const placeOf = (meta: TRoutineItemMeta, userId?: number | string): TDraftPlace => ({
  userId,
  question: `${setKeyWithIds(meta.storeId, getItemKey(meta))}/comment`,
});

/** What was being written, below what a colleague has written since. */
function goOnWith(draft: TActionsDraft | undefined, comment: string) {
  // The draft's value is the comment as it was when writing began. With value 'Cold' and text
  // 'Cold, fixed', a comment that is still 'Cold' gives 'Cold, fixed', but one that is now 'Ben
  // called' gives 'Ben called' with 'Cold, fixed' on the next line. An emptied draft gives way to
  // the saved comment.
  const text = draft?.entered.comment;
  if (!text || text === comment) return comment;
  return comment === '' || comment === (draft.value ?? '') ? text : `${comment}\n${text}`;
}

/** Gives what opens the sheet of a question's comment. Without a place it can only be read. */
export function useCommentSheet(meta?: TRoutineItemMeta) {
  const { dispatch, getState } = useStore<{
    profile: TUserProfile;
    actionsDrafts: readonly TActionsDraft[];
  }>();
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();

  return ({ id, comment }: Pick<TChecklistItem, 'id' | 'comment'>) => {
    Keyboard.dismiss();
    const place = meta && placeOf(meta, selectUserId(getState()));
    const draft = place && selectActionsDraft(getState(), place);
    // Belongs to this one opening. AddComment may still report its text as it goes, and without
    // this flag that would bring back the draft that end has just dropped.
    let isEnded = false;
    const end = () => {
      isEnded = true;
      if (place) dispatch(dropActionsDraft(place));
      handleClose();
    };
    // A press beside the sheet closes it, and so does a phone that needs its memory.
    const keep = (text: string) => {
      if (isEnded || !place) return;
      const entered = { comment: text, actions: [] };
      // Text that is back to the saved comment needs no draft, so looking without writing leaves
      // nothing behind.
      const isUnchanged = text === (comment ?? '');
      dispatch(
        isUnchanged
          ? dropActionsDraft(place)
          : keepActionsDraft({ ...place, value: comment, entered }),
      );
    };
    const save = (text: string) => {
      if (!meta || isEnded) return;
      const contentType = [EChecklistItemPropertyContentTypes.VALUE];
      dispatch(setChecklistItemProperty({ comment: text.trim(), contentType }, meta));
      end();
    };
    setBottomSheetOptions({
      title: translate('mobile.routines.leaveComment.title'),
      body: (
        <AddComment
          key={id}
          comment={goOnWith(draft, comment ?? '')}
          onType={keep}
          handleOnSend={save}
          onClose={end}
          readonly={!meta}
        />
      ),
    });
    handleOpen();
  };
}
