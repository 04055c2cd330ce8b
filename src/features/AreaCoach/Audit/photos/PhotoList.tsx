/*
 * Shows the photos of one item of a visit, with a button for more while the limit leaves room.
 * Photos come from the store by place; taking or removing one dispatches an action for that same
 * place, so the list keeps no copy of its own. The type of the typed value decides on the note at
 * the top, the usual limit and whether each photo gets a label field. All cards share a single
 * preview, opened by index.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { PhotoNote } from '@/components/photos/PhotoNote';
import { TakePhoto } from '@/components/photos/TakePhoto';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { EPhotoCommentType } from '../../Visits/standards';
import { removeAuditPhoto } from '../actions';
import { isPicklistHasValidCommentType } from '../answers';
import { MAX_AUDIT_PHOTOS_PER_BELT_STANDARD, MAX_AUDIT_PHOTOS_PER_STANDARD } from '../constants';
import { getAuditImageFolderPath } from '../keys';
import type { TPhotosPlace } from '../navigation';
import { selectPhotos } from '../selectors';
import { PhotoItem } from './PhotoItem';
import { filePhotoAt, useKeepPhotos } from './useKeepPhotos';

export const testIDs = createParentTestIDObject('PhotoList', ['TakePhotoListNative']);

/**
 * Only these types get a note above the button; with another type, or none, the lookup is
 * undefined and nothing is drawn.
 */
const instructions: Record<string, string> = {
  [EPhotoCommentType.TIME]: 'beltInstruction',
  [EPhotoCommentType.HUMIDITY]: 'humidityInstruction',
  [EPhotoCommentType.TEMPERATURE]: 'temperatureInstruction',
};

type TProps = { place: TPhotosPlace; photoCommentType?: string; maxPhotoCount?: number };

/** The photos of an item, and room for more. */
export function PhotoList({ place, photoCommentType = '', maxPhotoCount }: TProps) {
  const dispatch = useDispatch();
  const keepPhotos = useKeepPhotos(place);
  const photos = useSelected(selectPhotos, place);
  // The index a card hands over is its position in photos. The preview's addresses are built from
  // the same array in the same order, so filtering or sorting one of them alone would open the
  // wrong picture.
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  const isTyped = isPicklistHasValidCommentType(photoCommentType);
  const usualCount = isTyped ? MAX_AUDIT_PHOTOS_PER_BELT_STANDARD : MAX_AUDIT_PHOTOS_PER_STANDARD;
  // A limit of the item itself wins, even 0, which hides the button. The picker may only fill what
  // is left: with a limit of 5 and 3 photos it offers 2, and at 5 it goes away.
  const maxPhotos = maxPhotoCount ?? usualCount;
  const instruction = instructions[photoCommentType];
  return (
    <View>
      {instruction && (
        <PhotoNote
          isHighlighted={false}
          message={translate(`mobile.coach.visit.picklist.${instruction}`)}
        />
      )}
      {photos.length < maxPhotos && (
        <TakePhoto
          nativeComponentTestProps={testIDs.TakePhotoListNative}
          selectionLimit={maxPhotos - photos.length}
          maxPhotos={maxPhotos}
          folderPath={getAuditImageFolderPath(String(place.visitId))}
          filePhoto={filePhotoAt(place)}
          onConfirmPhoto={keepPhotos}
        />
      )}
      <View style={styles.photos}>
        {photos.map((photo, index) => (
          <PhotoItem
            key={photo.localId || photo.presignedUrl}
            image={photo}
            index={index}
            showPreviewModal={showPreviewModalWithIndex}
            onRemovePhoto={(id) => dispatch(removeAuditPhoto({ id }, place))}
            place={place}
            showLabelInput={!isTyped}
          />
        ))}
      </View>
      <ImagePreviewModal
        initialIndex={previewIndex}
        imageUrls={photos.map(({ localUrl, presignedUrl }) => ({ url: localUrl || presignedUrl }))}
        onRequestClose={closePreviewModal}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  photos: { gap: 16, marginTop: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
