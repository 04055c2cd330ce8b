import { StyleSheet, View } from 'react-native';
import { PhotoPostItem } from './PhotoPostItem';

const TILE = { width: 88, height: 80 };
const GAP = 8;

type TProps = {
  images: readonly { url?: string }[];
  /** Gives what a press on the photo at this place does. */
  onImagePress?: (index: number) => () => void;
  imagesPerRow?: number;
};

/** Small photos side by side. */
export const PhotoLayout = ({ images, onImagePress, imagesPerRow = 3 }: TProps) => (
  <View style={[styles.grid, { maxWidth: imagesPerRow * (TILE.width + GAP) - GAP }]}>
    {images.map(({ url = '' }, index) => (
      <PhotoPostItem
        // biome-ignore lint/suspicious/noArrayIndexKey: One photo can stand there twice.
        key={index}
        uri={url}
        isDetailedMode={onImagePress !== undefined}
        onPress={onImagePress?.(index)}
        number={index + 1}
        photoPostStyle={TILE}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
});
