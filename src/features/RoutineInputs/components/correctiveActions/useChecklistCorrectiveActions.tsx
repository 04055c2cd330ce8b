import type { BottomSheetBackdropProps } from '@gorhom/bottom-sheet';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'react-redux';
import { selectUserId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { DefaultBottomSheetBackdrop } from '@/components/bottomSheet/DefaultBottomSheetBackdrop';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import { EChecklistItemPropertyContentTypes } from '@/features/Routines/answers/constants';
import type { TCorrectiveActionsChange } from '@/features/Routines/answers/types';
import { getItemKey, setKeyWithIds } from '@/features/Routines/questions/keys';
import type { TChecklistItem, TRoutineItemMeta } from '@/features/Routines/questions/types';
import { translate } from '@/i18n/translate';
import { ECustomEvents, logClick, logEvent } from '@/utils/analytics';
import { isSame } from '@/utils/records';
import { dropActionsDraft, keepActionsDraft } from '../../actions';
import {
  CORRECTIVE_ACTION_BOTTOM_SHEET_CONTENT_HEIGHT,
  ECorrectiveActionsEventLogger,
} from '../../constants';
import { isSameValue } from '../../rules';
import { selectActionsDraft } from '../../selectors';
import type { TActionsDraft, TCorrectiveActionsCopy } from '../../types';
import { markActions } from '../../typing';
import { CorrectiveActionsSheet } from './CorrectiveActionsSheet';

type TOptions = {
  /** Where the question stands; without it the sheet can only be read. */
  meta?: TRoutineItemMeta;
  /** Names the question, for a user who may be elsewhere by now. */
  isNamed?: boolean;
  /** Goes on with what was entered when the sheet was closed by a press beside it. */
  resumes?: boolean;
  /** Called when the sheet has gone, whatever closed it. */
  onSheetClose?: () => void;
};

/** What can be entered; a record lacks what nobody has. */
const partsOf = ({ comment, imageUrl, actions }: Partial<TCorrectiveActionsChange> = {}) => [
  comment || '',
  imageUrl || '',
  actions ?? [],
];

/** Gives what opens the sheet of a question's corrective actions. */
export function useChecklistCorrectiveActions() {
  const store = useStore<{ profile: TUserProfile; actionsDrafts: readonly TActionsDraft[] }>();
  const { bottom } = useSafeAreaInsets();
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();

  return (item: TChecklistItem, { meta, isNamed, resumes, onSheetClose }: TOptions = {}) => {
    const { value } = item;
    const place = {
      userId: selectUserId(store.getState()),
      question: meta ? setKeyWithIds(meta.storeId, getItemKey(meta)) : '',
    };
    const draft = resumes ? selectActionsDraft(store.getState(), place) : undefined;
    let isEnded = false;
    const end = () => {
      isEnded = true;
      store.dispatch(dropActionsDraft(place));
      handleClose();
    };
    const createDraft = ({ comment, imageUrl, actions }: TCorrectiveActionsCopy) =>
      keepActionsDraft({ ...place, value, entered: { comment, imageUrl, actions } });
    const keep = (copy: TCorrectiveActionsCopy) => {
      if (isEnded || !copy.canEdit) return;
      // What was only looked at must not cover what a colleague enters next.
      const isUnchanged = isSame(partsOf(copy), partsOf(item.correctiveActions));
      store.dispatch(isUnchanged ? dropActionsDraft(place) : createDraft(copy));
    };
    const save = ({ comment, imageUrl, actions }: TCorrectiveActionsCopy) => {
      // A double tap still finds the button of the sheet that closes.
      if (!meta || isEnded) return;
      const contentType = [EChecklistItemPropertyContentTypes.VALUE];
      const correctiveActions = { comment, imageUrl, actions };
      store.dispatch(setChecklistItemProperty({ correctiveActions, contentType }, meta));
      end();
    };
    const endTurn = () => markActions(item.id, false);
    const recordId = item.correctiveActions?.id;
    if (recordId) {
      logEvent(ECustomEvents.SHOW_BOTTOM_SHEET, { where: recordId, input_value: item.value ?? '' });
    }
    const renderBackdrop = (props: BottomSheetBackdropProps) => (
      <DefaultBottomSheetBackdrop
        {...props}
        onPress={() =>
          logClick({
            where: ECorrectiveActionsEventLogger.BOTTOM_SHEET_EXIT,
            corrective_action_id: recordId,
          })
        }
      />
    );
    setBottomSheetOptions({
      title: translate('mobile.correctiveActions.bottomSheet.title'),
      body: (
        <CorrectiveActionsSheet
          // Another question's sheet may still be there: two answers can be out of range at once.
          key={item.id}
          item={item}
          isNamed={isNamed}
          readonly={!meta}
          // What was entered about another answer says nothing about this one.
          draft={draft && isSameValue(draft.value, value) ? draft.entered : undefined}
          handleOnSend={save}
          onClose={end}
          onLeave={keep}
          createDraft={createDraft}
          onGone={endTurn}
        />
      ),
      bottomSheetProps: {
        isForm: true,
        forceSnapPoints: true,
        scrolls: false,
        snapPoints: [CORRECTIVE_ACTION_BOTTOM_SHEET_CONTENT_HEIGHT + bottom, '100%'],
        backdropComponent: renderBackdrop,
        onDismiss: () => {
          endTurn();
          onSheetClose?.();
        },
      },
    });
    // Other answers may ask for theirs at the same time.
    markActions(item.id, true);
    handleOpen();
  };
}
