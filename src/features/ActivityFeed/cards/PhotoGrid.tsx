import { StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { PHOTO_BASE_HEIGHT, PHOTO_GRID_GAP, PHOTO_GRID_WIDTH } from '@/components/photos/constants';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { PhotoPostItem } from '@/components/photos/PhotoPostItem';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

/** One alone is as wide as two side by side, and as high as one of them. */
export const WIDE_PICTURE = PHOTO_GRID_WIDTH / PHOTO_BASE_HEIGHT;

type TProps = {
  /** Web addresses, or paths of files of ours. */
  photos: readonly { url: string }[];
  /** All photos lead to one place; without it each opens in full. */
  onPress?: () => void;
  /** Leads to the photos that have no room here; without it they open in full. */
  onShowMore?: () => void;
  /** Gives each photo a button that takes it away. */
  onDelete?: (index: number) => void;
};

/** Of five photos so many are shown, and one more place tells of the others. */
const SHOWN_OF_FIVE = 3;

/** The photos of a post, as wide as what they stand in. How many there are makes the pattern. */
export function PhotoGrid({ photos, onPress, onShowMore, onDelete }: TProps) {
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  const open = (index: number) => (onPress ? onPress() : showPreviewModalWithIndex(index));

  const tile = (index: number, shape: ViewStyle) => {
    const url = photos[index]?.url;
    if (url === undefined) return null;
    return (
      <PhotoPostItem
        key={url}
        uri={url}
        number={index + 1}
        isDetailedMode
        onPress={() => open(index)}
        isDelete={Boolean(onDelete)}
        removeImageProp={() => onDelete?.(index)}
        containerStyle={shape}
        photoPostStyle={styles.photo}
      />
    );
  };

  const layout = () => {
    if (photos.length === 3) {
      return (
        <View style={styles.row}>
          {tile(0, styles.half)}
          <View style={[styles.half, styles.column]}>
            {tile(1, styles.squareBelow)}
            {tile(2, styles.squareBelow)}
          </View>
        </View>
      );
    }
    if (photos.length === 5) {
      return (
        <>
          <View style={styles.row}>{tile(0, styles.wide)}</View>
          <View style={styles.row}>
            {tile(1, styles.square)}
            {tile(2, styles.square)}
            <PressableOpacity
              accessibilityLabel={translate('mobile.feed.post.photos.more')}
              debounceTime={DEFAULT_DEBOUNCE_WAIT}
              onPress={onShowMore ?? (() => open(SHOWN_OF_FIVE))}
              style={[styles.square, styles.more]}
            >
              <BaseText style={styles.moreText}>+{photos.length - SHOWN_OF_FIVE}</BaseText>
            </PressableOpacity>
          </View>
        </>
      );
    }
    const firstOfRows = photos.flatMap((_, index) => (index % 2 === 0 ? [index] : []));
    return firstOfRows.map((index) => (
      <View key={index} style={styles.row}>
        {tile(index, index === photos.length - 1 ? styles.wide : styles.square)}
        {tile(index + 1, styles.square)}
      </View>
    ));
  };

  return (
    <View style={styles.column}>
      {layout()}
      {previewIndex >= 0 && (
        <ImagePreviewModal
          initialIndex={previewIndex}
          imageUrls={photos}
          onRequestClose={closePreviewModal}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: PHOTO_GRID_GAP },
  row: { flexDirection: 'row', gap: PHOTO_GRID_GAP },
  wide: { flex: 1, aspectRatio: WIDE_PICTURE },
  square: { flex: 1, aspectRatio: 1 },
  squareBelow: { aspectRatio: 1 },
  half: { flex: 1 },
  photo: { height: 'auto', flexGrow: 1 },
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: colors.gray300,
  },
  moreText: { ...fonts.MEDIUM_20_24, color: colors.white },
});
