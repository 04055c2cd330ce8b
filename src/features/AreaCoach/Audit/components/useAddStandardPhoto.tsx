import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { SelectPhotoSheet } from '@/components/photos/SelectPhotoSheet';
import { translate } from '@/i18n/translate';
import { isPicklistHasValidCommentType } from '../answers';
import { EAuditRoutes, EPicklistSpecialName, MAX_AUDIT_PHOTOS_PER_STANDARD } from '../constants';
import { getAuditImageFolderPath } from '../keys';
import type { TAuditParams, TPhotosPlace } from '../navigation';
import { filePhotoAt, useKeepPhotos } from '../photos/useKeepPhotos';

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
  /** Which answer it is: "Other" has a field that says what. */
  keyName?: string;
  /** Sees to it that the item is chosen, and only then goes on. */
  precheckFn?: (next: () => void) => void;
};

/** What every button for photos does: the first ones are taken at once, then all are shown. */
export function useAddStandardPhoto({
  place,
  photoCount,
  maxPhotoCount = MAX_AUDIT_PHOTOS_PER_STANDARD,
  photoCommentType,
  keyName,
  precheckFn = (next) => next(),
}: TAddPhotos) {
  const keepPhotos = useKeepPhotos(place);
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const { isFocused } = useNavigation();
  const openPhotos = useOpenPhotos(place);
  const isTyped =
    keyName === EPicklistSpecialName.Other || isPicklistHasValidCommentType(photoCommentType);
  const opensPhotos = photoCount > 0 || maxPhotoCount <= 0 || isTyped;

  const takePhotos = () => {
    setBottomSheetOptions({
      title: translate('mobile.coach.audit.photos.addPhoto'),
      body: (
        <SelectPhotoSheet
          handleClose={handleClose}
          selectionLimit={maxPhotoCount}
          folderPath={getAuditImageFolderPath(String(place.visitId))}
          filePhoto={filePhotoAt(place)}
          onConfirmPhoto={(paths, photos) => {
            keepPhotos(paths, photos);
            // An old device takes its time over a photo: the coach may have gone on.
            if (isFocused()) openPhotos();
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
