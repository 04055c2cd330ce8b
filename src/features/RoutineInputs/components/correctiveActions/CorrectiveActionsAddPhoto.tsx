import type { UnknownAction } from '@reduxjs/toolkit';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BYTES_IN_MEGABYTE, PHOTO_GRID_GAP, PHOTO_GRID_WIDTH } from '@/components/photos/constants';
import { PhotoPostItem } from '@/components/photos/PhotoPostItem';
import { usePhotoPicker } from '@/components/photos/usePhotoPicker';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { setCorrectiveActionInfo } from '../../actions';
import { ECorrectiveActionsEventLogger } from '../../constants';
import { selectCorrectiveActionsInfo } from '../../selectors';
import type { TCorrectiveActionsCopy } from '../../types';
import { BlockHeader } from './BlockHeader';

type TProps = {
  /** Whether a photo is on its way: an old device takes seconds to hand it over. */
  onAwaited: (isAwaited: boolean) => void;
  /** Gives the action that keeps what was entered for the next time. */
  createDraft?: (copy: TCorrectiveActionsCopy) => UnknownAction;
};

/** The one photo in the sheet of corrective actions. */
export function CorrectiveActionsAddPhoto({ onAwaited, createDraft }: TProps) {
  const { dispatch, getState } = useStore<Parameters<typeof selectCorrectiveActionsInfo>[0]>();
  const { id, imageUrl, imageRequired, canEdit } = useSelector(selectCorrectiveActionsInfo);
  const setPhoto = (uri: string) => dispatch(setCorrectiveActionInfo({ imageUrl: uri }));

  const { openCamera } = usePhotoPicker({
    onClose: () => {},
    place: createDraft && {
      file: (path) => createDraft({ ...selectCorrectiveActionsInfo(getState()), imageUrl: path }),
    },
    begin() {
      onAwaited(true);
      return () => onAwaited(false);
    },
    callback({ assets: [photo] }) {
      // An old device takes its time: another question's sheet may be open by now.
      if (!photo || selectCorrectiveActionsInfo(getState()).id !== id) return;
      if (photo.fileSize <= BYTES_IN_MEGABYTE) {
        setPhoto(photo.uri);
        return;
      }
      const subtitle = translate('mobile.common.error.imageFileLimit');
      dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
    },
  });
  const takePhoto = () => {
    Keyboard.dismiss();
    if (imageUrl) return;
    void openCamera();
    logClick({ where: ECorrectiveActionsEventLogger.TAKE_PHOTO, corrective_action_id: id });
  };
  return (
    <View style={styles.block}>
      <BlockHeader
        iconName={AppIcons.Camera}
        title={translate('mobile.coach.audit.photos.header.photo.title')}
        isFilled={Boolean(imageUrl)}
        isRequired={imageRequired}
        disabled={!canEdit}
        onPress={takePhoto}
      />
      {imageUrl ? (
        <PhotoPostItem
          uri={imageUrl}
          isDetailedMode
          isEditMode={canEdit}
          removeImageProp={() => setPhoto('')}
          photoPostStyle={styles.photo}
        />
      ) : null}
    </View>
  );
}

/** On a tablet a square would push the buttons off the sheet. */
const MAX_HEIGHT = 400;

const styles = StyleSheet.create({
  block: { gap: 8 },
  photo: { height: Math.min(PHOTO_GRID_WIDTH - PHOTO_GRID_GAP, MAX_HEIGHT) },
});
