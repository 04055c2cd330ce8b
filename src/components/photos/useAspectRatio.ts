import { useEffect, useState } from 'react';
import { getImageSize } from '@/platform/photos';

/** How wide a picture is for its height, once that is known: of one that can't be loaded never. */
export function useAspectRatio(image: string) {
  const [aspectRatio, setAspectRatio] = useState<number>();
  useEffect(() => {
    let isWanted = true;
    getImageSize(image)
      .then(({ width, height }) => isWanted && setAspectRatio(width / height))
      .catch(() => {});
    return () => {
      isWanted = false;
    };
  }, [image]);
  return aspectRatio;
}
