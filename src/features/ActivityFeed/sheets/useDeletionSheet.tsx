/*
 * Leads from a delete option in the shared bottom sheet, through a confirmation modal, to the
 * dispatch of a removal action. The caller supplies that action, so the same steps serve whatever
 * is to be deleted.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';

/** The keys of the texts; `sheet` stands before ".title" and ".option.delete". */
type TKeys = { sheet: string; question: string };

/** Opens what can be done with a post or comment: it can be deleted, which is asked about first. */
export function useDeletionSheet({ sheet, question }: TKeys) {
  const dispatch = useDispatch();
  const { setBottomSheetOptions, handleOpen, closeThen } = useBottomSheet();
  // The two texts are dependencies as strings, so a caller may pass a new object on each render
  // and still get the same function. PostSheets relies on that for its memoized context value.
  return useCallback(
    (removal: UnknownAction) => {
      // Handed to closeThen rather than called on the press, so that the question follows the
      // closing of the sheet.
      const ask = () =>
        dispatch(
          openModal({
            name: EModals.CONFIRM_V2,
            params: {
              subtitle: question,
              confirmButtonText: 'mobile.common.delete',
              cancelButtonText: 'mobile.common.no',
              // The removal is dispatched here and nowhere else; choosing "no" leaves the post or
              // comment untouched.
              onConfirm: (close) => {
                close();
                dispatch(removal);
              },
            },
          }),
        );
      setBottomSheetOptions({
        title: translate(`${sheet}.title`),
        body: (
          <BottomSheetItemComponent
            title={translate(`${sheet}.option.delete`)}
            iconName={AppIcons.TrashBin}
            iconColor={colors.black}
            onPress={() => closeThen(ask)}
          />
        ),
      });
      handleOpen();
    },
    [dispatch, setBottomSheetOptions, handleOpen, closeThen, sheet, question],
  );
}
