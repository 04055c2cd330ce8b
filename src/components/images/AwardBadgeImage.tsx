/*
 * Shows an award's picture in a square of 96 with a radius of 48, which makes it a circle; a null
 * address becomes undefined.
 */
import { memo } from 'react';
import { ImageWithPlaceholder } from '@/components/photos/ImageWithPlaceholder';

const SIZE = 96;
const box = { width: SIZE, height: SIZE };

/** The round picture of an award. */
export const AwardBadgeImage = memo(function AwardBadgeImage({
  iconUrl,
}: {
  iconUrl?: string | null;
}) {
  return (
    <ImageWithPlaceholder
      source={{ uri: iconUrl ?? undefined }}
      borderRadius={SIZE / 2}
      placeholderSize={50}
      style={box}
    />
  );
});
