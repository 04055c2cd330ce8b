import { memo, useState } from 'react';
import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { createParentTestIDObject } from '@/utils/testIds';
import { PhotoThumbnail } from './PhotoThumbnail';
import { TakePhotoItem } from './TakePhotoItem';

const testIDs = createParentTestIDObject('PhotoItem', [
  'PhotoThumbnail',
  'RetryButton',
  'TakePhotoItem',
]);

type TProps = {
  /** The photo, which its owner keeps: web addresses, paths of files of ours, or base 64. */
  imageThumbnail?: string;
  imageStoragePath?: string;
  imageUrl?: string;
  readOnly?: boolean;
  enableRetryUploading?: boolean;
  isUploadPhotoFailed?: boolean;
  isUploadingPhoto?: boolean;
  photoPreviewerBackButtonText?: string;
  /** A photo was taken, or is to be sent again. */
  onSubmitPhoto?: (photo: string) => void;
  /** Whether one is on its way: what it belongs to waits for it. */
  onAwaited?: (isAwaited: boolean) => void;
  onRemovePhoto?: () => void;
  /** Offers no camera. */
  displayAsBlankIfNoImage?: boolean;
  /** For a narrow place. */
  isMatrixQuestion?: boolean;
};

/** Room for one photo: to take it, look at it, and take it away again. */
export const PhotoItem = memo(function PhotoItem({
  imageThumbnail,
  imageStoragePath,
  imageUrl,
  readOnly = false,
  enableRetryUploading = false,
  isUploadPhotoFailed = false,
  isUploadingPhoto = false,
  photoPreviewerBackButtonText,
  onSubmitPhoto,
  onAwaited,
  onRemovePhoto,
  displayAsBlankIfNoImage = false,
  isMatrixQuestion = false,
}: TProps) {
  const dispatch = useDispatch();
  // What to send again: the owner may have no more than a thumbnail.
  const [lastPhoto, setLastPhoto] = useState(imageStoragePath);

  if (!imageThumbnail && !imageStoragePath) {
    return displayAsBlankIfNoImage ? null : (
      <TakePhotoItem
        nativeComponentTestProps={testIDs.TakePhotoItem}
        isMatrixQuestion={isMatrixQuestion}
        onAwaited={onAwaited}
        onConfirmPhoto={(photo) => {
          setLastPhoto(photo);
          onSubmitPhoto?.(photo);
        }}
      />
    );
  }
  const params = { imageUrl, imageStoragePath, backButtonText: photoPreviewerBackButtonText };
  return (
    <View>
      <PhotoThumbnail
        nativeComponentTestProps={testIDs.PhotoThumbnail}
        imageThumbnail={imageThumbnail}
        imageStoragePath={imageStoragePath}
        readOnly={readOnly || isUploadingPhoto}
        style={isUploadPhotoFailed && { opacity: 0.5 }}
        onPressThumbnail={() => dispatch(openModal({ name: EModals.IMAGE_PREVIEW, params }))}
        onPressRemovePhoto={() => {
          setLastPhoto(undefined);
          onRemovePhoto?.();
        }}
      />
      {enableRetryUploading && isUploadPhotoFailed && (
        <UnderlinedButton
          nativeComponentTestProps={testIDs.RetryButton}
          text={translate('mobile.checklists.currentItem.retryUploading')}
          onPress={() => {
            if (lastPhoto) onSubmitPhoto?.(lastPhoto);
          }}
        />
      )}
    </View>
  );
});
