import type { BottomSheetBackdropProps } from '@gorhom/bottom-sheet';
import { useRef } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { DefaultBottomSheetBackdrop } from '@/components/bottomSheet/DefaultBottomSheetBackdrop';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import { EChecklistItemPropertyContentTypes } from '@/features/Routines/answers/constants';
import type { TChecklistItem, TRoutineItemMeta } from '@/features/Routines/questions/types';
import { translate } from '@/i18n/translate';
import { ECustomEvents, logClick, logEvent } from '@/utils/analytics';
import {
  CORRECTIVE_ACTION_BOTTOM_SHEET_CONTENT_HEIGHT,
  ECorrectiveActionsEventLogger,
} from '../../constants';
import type { TCorrectiveActionsCopy } from '../../types';
import { CorrectiveActionsSheet } from './CorrectiveActionsSheet';

type TOptions = {
  /** Where the question stands; without it the sheet can only be read. */
  meta?: TRoutineItemMeta;
  /** Names the question, for a user who hasn't answered it by hand. */
  isNamed?: boolean;
  /** Goes on with what was entered when the sheet was closed by a press beside it. */
  resumes?: boolean;
  /** Called when the sheet has gone, whatever closed it. */
  onSheetClose?: () => void;
};

/** Gives what opens the sheet of a question's corrective actions. */
export function useChecklistCorrectiveActions() {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const left = useRef<Pick<TChecklistItem, 'value' | 'correctiveActions'>>(undefined);

  return (item: TChecklistItem, { meta, isNamed, resumes, onSheetClose }: TOptions = {}) => {
    const { value } = item;
    // What was entered about another answer says nothing about this one.
    const draft = resumes && left.current?.value === value ? left.current : undefined;
    left.current = undefined;
    let isEnded = false;
    const end = () => {
      isEnded = true;
      handleClose();
    };
    const save = ({ comment, imageUrl, actions }: TCorrectiveActionsCopy) => {
      if (!meta) return;
      const contentType = [EChecklistItemPropertyContentTypes.VALUE];
      const correctiveActions = { comment, imageUrl, actions };
      dispatch(setChecklistItemProperty({ correctiveActions, contentType }, meta));
      end();
    };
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
          draft={draft?.correctiveActions}
          handleOnSend={save}
          onClose={end}
          onLeave={({ id, comment, imageUrl, actions }) => {
            if (!isEnded)
              left.current = { value, correctiveActions: { id, comment, imageUrl, actions } };
          }}
        />
      ),
      bottomSheetProps: {
        isForm: true,
        forceSnapPoints: true,
        scrolls: false,
        snapPoints: [CORRECTIVE_ACTION_BOTTOM_SHEET_CONTENT_HEIGHT + bottom, '100%'],
        backdropComponent: renderBackdrop,
        onDismiss: onSheetClose,
      },
    });
    handleOpen();
  };
}
