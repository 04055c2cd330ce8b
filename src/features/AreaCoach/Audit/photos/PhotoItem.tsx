import { memo, useEffect, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import type { TPhotosPlace } from '../navigation';
import { removePhotoFile } from '../photoFiles';
import type { TAuditPhoto } from '../types';
import { PhotoLabel } from './PhotoLabel';
import { PhotoThumbnail } from './PhotoThumbnail';

export const testIDs = createParentTestIDObject('PhotoItemV2', ['PhotoThumbnailNative']);

/** Without a network there is none to be had: it shows later. */
async function prefetch(address: string) {
  try {
    await Image.prefetch(address);
  } catch {}
}

type TProps = {
  image: Partial<TAuditPhoto>;
  /** Its place in the preview. */
  index?: number;
  showPreviewModal: (index: number) => void;
  /** Without it the photo stays. Its file goes by itself. */
  onRemovePhoto?: (photoId: number | string) => void;
  /** The item of a visit that it belongs to: there it can have a label, and says whether it was sent. */
  place?: TPhotosPlace;
  /** False where the typed value says what the photo shows. */
  showLabelInput?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** One photo as a card. */
export const PhotoItem = memo(function PhotoItem({
  image,
  index = 0,
  showPreviewModal,
  onRemovePhoto,
  place,
  showLabelInput = true,
  containerStyle,
}: TProps) {
  const { id, localId = '', localUrl = '', presignedUrl = '' } = image;
  const photoId = id ?? localId;
  const [isRemoved, setIsRemoved] = useState(false);
  // The device's file goes with the visit: by then the photo shows without waiting.
  useEffect(() => {
    if (presignedUrl) void prefetch(presignedUrl);
  }, [presignedUrl]);

  const dispatch = useDispatch();
  const remove = () => {
    onRemovePhoto?.(photoId);
    setIsRemoved(true);
    if (localUrl) void (place ? removePhotoFile : unlinkAttachment)(localUrl);
  };
  /** What was seen an hour ago can't be photographed again. */
  const askToRemove = () => {
    const params = {
      subtitle: 'mobile.coach.audit.photos.deleteQuestion',
      confirmButtonText: 'mobile.common.delete',
      cancelButtonText: 'mobile.common.back',
      onConfirm: (close: () => void) => {
        remove();
        close();
      },
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
  };
  return (
    <View style={[styles.card, containerStyle]}>
      <PhotoThumbnail
        image={localUrl || presignedUrl}
        number={index + 1}
        onPressThumbnail={() => showPreviewModal(index)}
        onPressRemovePhoto={onRemovePhoto && askToRemove}
        nativeComponentTestProps={testIDs.PhotoThumbnailNative}
      />
      {place && id === undefined && (
        <BaseText style={styles.note}>{translate('mobile.common.notSent')}</BaseText>
      )}
      {place && showLabelInput && (
        <PhotoLabel
          place={place}
          photoId={photoId}
          localUrl={localUrl}
          photoLabel={image.photoLabel}
          editable={!isRemoved}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: 8 },
  note: { ...fonts.REGULAR_12_16, textAlign: 'center' },
});
