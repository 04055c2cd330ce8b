/*
 * Shows photos over the whole screen in a modal layer that is open as long as the given index is
 * not negative. The owner holds that index: the back action, the viewer's dismiss gesture and the
 * default header all just call onRequestClose, and the layer goes once the owner passes a negative
 * index. Inside, the gesture viewer, the arrows and the development overlay pass no page number to
 * each other. They meet through one id, under which the gesture library keeps the current index.
 */
import { type ReactNode, useId } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  GestureViewer,
  useGestureViewerController,
  useGestureViewerState,
} from 'react-native-gesture-image-viewer';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { ModalLayer } from '@/platform/ModalLayer';
import { colors } from '@/theme/colors';
import { hitSlop } from '@/theme/metrics';
import { DevImageInformationOverlay } from './DevImageInformationOverlay';
import { ImageLoader } from './ImageLoader';
import { ImageViewerModalHeader } from './ImageViewerModalHeader';

type TProps = {
  /** The photo to open at; -1 for none. */
  initialIndex: number;
  /** Web addresses, or paths of files of ours. */
  imageUrls: readonly { url?: string }[];
  onRequestClose: () => void;
  /** In place of the cross. */
  PreviewHeader?: ReactNode;
  /**
   * True lays black70 behind the photo, false darkBlack.
   */
  transparent?: boolean;
  enableImageZoom?: boolean;
};

/** Photos over the whole screen, to leaf through and to look at closely. */
export function ImagePreviewModal({ initialIndex, onRequestClose, ...rest }: TProps) {
  // The viewer is mounted only while this holds and is keyed by the index, so it starts afresh at
  // the photo asked for: from 2 to -1 unmounts it, from 2 to 4 replaces it.
  const isVisible = initialIndex >= 0;
  return (
    <ModalLayer isVisible={isVisible} onBack={onRequestClose}>
      {isVisible && (
        <Viewer
          key={initialIndex}
          initialIndex={initialIndex}
          onRequestClose={onRequestClose}
          {...rest}
        />
      )}
    </ModalLayer>
  );
}

/**
 * The default header applies only when none is passed, so null leaves the header empty. A header
 * passed in has to bring its own way to close.
 */
function Viewer({
  initialIndex,
  imageUrls,
  onRequestClose,
  PreviewHeader = <ImageViewerModalHeader closePreviewModal={onRequestClose} />,
  transparent = true,
  enableImageZoom = true,
}: TProps) {
  const id = useId();
  const { width, height } = useWindowDimensions();
  // Read here for the overlay alone. An index outside the list, as with no photos, gives it an
  // undefined uri.
  const { currentIndex } = useGestureViewerState(id);
  return (
    <View style={styles.layer}>
      <GestureViewer
        id={id}
        data={[...imageUrls]}
        initialIndex={initialIndex}
        width={width}
        height={height}
        enablePinchZoom={enableImageZoom}
        enableDoubleTapZoom={enableImageZoom}
        backdropStyle={transparent ? styles.dim : styles.dark}
        onDismiss={onRequestClose}
        renderItem={({ url }) => (
          <ImageLoader
            image={url}
            isOnDark
            resizeMode="contain"
            containerStyle={{ width, height }}
          />
        )}
      />
      <View style={styles.header}>{PreviewHeader}</View>
      <Leaf id={id} count={imageUrls.length} />
      <DevImageInformationOverlay uri={imageUrls[currentIndex]?.url} />
    </View>
  );
}

/** For those who can't swipe: with a mouse, or with a screen reader. */
function Leaf({ id, count }: { id: string; count: number }) {
  const { bottom } = useSafeAreaInsets();
  const { currentIndex } = useGestureViewerState(id);
  const { goToPrevious, goToNext } = useGestureViewerController(id);
  // No wrapping around: of 3 photos, index 0 offers only next, index 1 both and index 2 only
  // previous. A single photo offers neither.
  const directions = [
    { name: 'previous', go: goToPrevious, isPossible: currentIndex > 0 },
    { name: 'next', go: goToNext, isPossible: currentIndex < count - 1 },
  ];
  // The outer View of an arrow stays even when the arrow is hidden, because space-between would
  // otherwise move a lone next arrow to the left edge.
  return (
    <View style={[styles.leaf, { bottom: bottom + 24 }]}>
      {directions.map(({ name, go, isPossible }) => (
        <View key={name}>
          {isPossible && (
            <PressableOpacity
              accessibilityLabel={translate(`mobile.common.photo.${name}`)}
              hitSlop={hitSlop}
              onPress={go}
            >
              <SvgIcon
                name={AppIcons.ArrowRight}
                width={24}
                height={24}
                color={colors.white}
                isRTL={name === 'previous'}
              />
            </PressableOpacity>
          )}
        </View>
      ))}
    </View>
  );
}

/**
 * The header and the arrow row lie over the photo; box-none lets touches beside their buttons
 * reach the viewer below.
 */
const styles = StyleSheet.create({
  layer: { flex: 1 },
  dim: { backgroundColor: colors.black70 },
  dark: { backgroundColor: colors.darkBlack },
  header: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  leaf: {
    position: 'absolute',
    left: 24,
    right: 24,
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
});
