/*
 * Draws one photo inside a frame of fixed height, with the photo's own proportions setting its
 * width. Pressing the picture calls one handler; the delete button lies beside that pressable area
 * rather than in it, and is drawn only when a handler for it is given. The number goes to the
 * labels of both.
 */
import type { ComponentProps } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { DeleteButton } from '@/components/buttons/DeleteButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { ImageLoader } from '@/components/photos/ImageLoader';
import { useAspectRatio } from '@/components/photos/useAspectRatio';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

export const testIDs = createParentTestIDObject('PhotoThumbnail', ['Thumbnail']);

type TProps = {
  /** A web address, or the path of a file of ours. */
  image: string;
  /** Its place among others, for those who can't see it. */
  number?: number;
  onPressThumbnail: () => void;
  /** Without it the photo stays. */
  onPressRemovePhoto?: () => void;
  /**
   * Goes to the picture itself, not to the frame or the pressable area.
   */
  style?: StyleProp<ImageStyle>;
  /**
   * Spread on the outer view ahead of its style, so a style given here is overridden.
   */
  nativeComponentTestProps?: ComponentProps<typeof View>;
};

/** A photo as high as its frame. A press shows it in full. */
export function PhotoThumbnail({
  image,
  number,
  onPressThumbnail,
  onPressRemovePhoto,
  style,
  nativeComponentTestProps,
}: TProps) {
  // Until the proportions are known the photo takes a square.
  const aspectRatio = useAspectRatio(image) ?? 1;
  return (
    <View {...nativeComponentTestProps} style={styles.frame}>
      <View style={[styles.photo, { aspectRatio }]}>
        <PressableOpacity
          {...testIDs.Thumbnail}
          accessibilityLabel={[translate('mobile.common.photo.open'), number].join(' ').trim()}
          onPress={onPressThumbnail}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          style={styles.picture}
        >
          <ImageLoader
            image={image}
            resizeMode="contain"
            containerStyle={styles.picture}
            style={style}
          />
        </PressableOpacity>
        {onPressRemovePhoto && (
          <DeleteButton
            number={number}
            onPress={onPressRemovePhoto}
            containerStyle={styles.corner}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The border takes 2 of the frame's 158, so a photo with a ratio of 0.75 is 156 high and 117 wide.
 * One too wide is held to the frame's width, and "contain" still shows it whole. The delete button
 * reaches 12 past the photo's edge, into the side padding of 30.
 */
const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 158,
    paddingHorizontal: 30,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  photo: { height: '100%', maxWidth: '100%' },
  picture: { height: '100%' },
  corner: { top: 8, right: -12, padding: 4 },
});
