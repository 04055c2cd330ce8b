import { useCallback, useState } from 'react';

const CLOSED = -1;

/**
 * Which photo a screen shows in full: `previewIndex` and `closePreviewModal` go to
 * `ImagePreviewModal` as its `initialIndex` and `onRequestClose`.
 */
export function useImagePreview() {
  const [previewIndex, showPreviewModalWithIndex] = useState(CLOSED);
  const closePreviewModal = useCallback(() => showPreviewModalWithIndex(CLOSED), []);
  return { previewIndex, showPreviewModalWithIndex, closePreviewModal };
}
