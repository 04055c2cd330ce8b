import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { SelectPhotoSheet } from '@/components/photos/SelectPhotoSheet';
import { translate } from '@/i18n/translate';
import { selectAuditPhotos } from '../actions';
import { isPicklistHasValidCommentType } from '../answers';
import { EAuditRoutes, MAX_AUDIT_PHOTOS_PER_STANDARD } from '../constants';
import { generatePhotoInfo, getAuditImageFolderPath } from '../keys';
import type { TAuditParams, TPhotosPlace } from '../navigation';

/** Opens the photos of an item, where its typed value is entered, too. */
export function useOpenPhotos(place: TPhotosPlace) {
  const navigation = useNavigation<NavigationProp<TAuditParams>>();
  return () => navigation.navigate(EAuditRoutes.StandardPhotos, place);
}

export type TAddPhotos = {
  place: TPhotosPlace;
  photoCount: number;
  maxPhotoCount?: number;
  photoCommentType?: string;
  /** Sees to it that the item is chosen, and only then goes on. */
  precheckFn?: (next: () => void) => void;
};

/** What every button for photos does: the first ones are taken at once, then all are shown. */
export function useAddStandardPhoto({
  place,
  photoCount,
  maxPhotoCount = MAX_AUDIT_PHOTOS_PER_STANDARD,
  photoCommentType,
  precheckFn = (next) => next(),
}: TAddPhotos) {
  const dispatch = useDispatch();
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const openPhotos = useOpenPhotos(place);
  const { visitId, standardId } = place;
  const opensPhotos =
    photoCount > 0 || maxPhotoCount <= 0 || isPicklistHasValidCommentType(photoCommentType);

  const takePhotos = () => {
    setBottomSheetOptions({
      title: translate('mobile.coach.audit.photos.addPhoto'),
      body: (
        <SelectPhotoSheet
          handleClose={handleClose}
          selectionLimit={maxPhotoCount}
          folderPath={getAuditImageFolderPath(String(visitId))}
          onConfirmPhoto={(paths, photos) => {
            const taken = photos.map((photo, index) =>
              generatePhotoInfo(paths[index] ?? photo.uri, photo, visitId, standardId),
            );
            dispatch(selectAuditPhotos(taken, place));
            openPhotos();
          }}
        />
      ),
    });
    handleOpen();
  };

  return () => {
    Keyboard.dismiss();
    precheckFn(opensPhotos ? openPhotos : takePhotos);
  };
}
