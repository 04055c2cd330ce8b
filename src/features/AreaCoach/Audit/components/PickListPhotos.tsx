/*
 * Shows an answer's photos as a wrapping strip of thumbnails that acts as one button: a press
 * anywhere on it calls the opener that useOpenPhotos made for this place.
 */
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { translate } from '@/i18n/translate';
import { createParentTestIDObject } from '@/utils/testIds';
import type { TPhotosPlace } from '../navigation';
import type { TAuditPhoto } from '../types';
import { ImagePreviewItem } from './ImagePreviewItem';
import { useOpenPhotos } from './useAddStandardPhoto';

export const pickListItemContentIds = createParentTestIDObject('PickListItemContent', ['Images']);

const HIT_SLOP = { top: 4, bottom: 4, left: 10, right: 10 };

type TProps = { place: TPhotosPlace; subject?: string; photos: readonly TAuditPhoto[] };

/** All photos of an answer in small. A press shows them in full. */
export function PickListPhotos({ place, subject, photos }: TProps) {
  const openPhotos = useOpenPhotos(place);
  // The hook above runs even without photos, which keeps the hook order stable when the first one
  // is added.
  if (photos.length === 0) return null;
  return (
    <PressableOpacity
      {...pickListItemContentIds.Images}
      accessibilityLabel={`${translate('mobile.coach.standard.photos')}: ${subject}`}
      hitSlop={HIT_SLOP}
      onPress={openPhotos}
      style={styles.strip}
    >
      {photos.map((photo) => (
        <ImagePreviewItem key={photo.localId} photo={photo} />
      ))}
    </PressableOpacity>
  );
}

/**
 * The left margin lines the strip up with the answer's name: 12 of padding, 24 of icon and 12 of
 * icon margin make 48.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 4,
    marginLeft: 48,
    marginBottom: 12,
  },
});
