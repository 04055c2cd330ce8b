/*
 * Lays out small photos and, if previews are allowed, joins them to the full-screen modal: a press
 * hands the photo's index to useImagePreview, whose previewIndex then opens the modal there.
 */
import { ImagePreviewModal } from './ImagePreviewModal';
import { PhotoLayout } from './PhotoLayout';
import { useImagePreview } from './useImagePreview';

type TProps = { images: readonly { url?: string }[]; shouldShowImagePreview?: boolean };

/** Small photos, which open over the whole screen. */
export function ImageViewer({ images, shouldShowImagePreview = false }: TProps) {
  // Stands before the early return because hooks must run on every render, whatever the flag says.
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  if (!shouldShowImagePreview) return <PhotoLayout images={images} />;
  return (
    <>
      <PhotoLayout
        images={images}
        onImagePress={(index) => () => showPreviewModalWithIndex(index)}
      />
      <ImagePreviewModal
        initialIndex={previewIndex}
        imageUrls={images}
        onRequestClose={closePreviewModal}
      />
    </>
  );
}
