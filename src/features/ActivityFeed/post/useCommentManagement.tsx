/*
 * Leads from a comment to its deletion through two questions. The function it returns fills the
 * shared bottom sheet and opens it; the sheet's one item closes the sheet and opens a
 * confirmation, and only confirming dispatches the removal.
 */
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { commentRemoval } from '../actions';

/** Opens what can be done with a comment of the post: it can be deleted. */
export function useCommentManagement(postId: string) {
  const dispatch = useDispatch();
  const { setBottomSheetOptions, handleOpen, closeThen } = useBottomSheet();
  return useCallback(
    (commentId: string) => {
      const ask = () =>
        dispatch(
          openModal({
            name: EModals.CONFIRM_V2,
            params: {
              subtitle: 'mobile.feed.post.details.comment.remove.description',
              confirmButtonText: 'mobile.common.delete',
              cancelButtonText: 'mobile.common.no',
              // Both ids were caught when the sheet was opened, so the removal concerns that
              // comment even if the list has changed since.
              onConfirm: (close) => {
                close();
                dispatch(commentRemoval.request(undefined, { postId, commentId }));
              },
            },
          }),
        );
      // The body holds this comment's own ask, so it is set anew each time, and before the sheet
      // opens. The sheet gets translated texts, the modal only their keys.
      setBottomSheetOptions({
        title: translate('mobile.feed.post.comment.sheet.title'),
        body: (
          <BottomSheetItemComponent
            title={translate('mobile.feed.post.comment.sheet.option.delete')}
            iconName={AppIcons.TrashBin}
            iconColor={colors.black}
            onPress={() => closeThen(ask)}
          />
        ),
      });
      handleOpen();
    },
    [dispatch, setBottomSheetOptions, handleOpen, closeThen, postId],
  );
}
