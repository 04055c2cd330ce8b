/*
 * Shows one photo as a small pressable picture, with a remove button beside it unless it is
 * read-only. It keeps no state: both presses go straight to the owner, which has to drop the photo
 * itself.
 */
import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { RemoveButton } from '@/components/buttons/RemoveButton';
import { translate } from '@/i18n/translate';
import { files } from '@/platform/files';
import { createParentTestIDObject, type TTestId } from '@/utils/testIds';
import { isBase64String } from '@/utils/texts';

const testIDs = createParentTestIDObject('PhotoThumbnail', ['Thumbnail', 'RemoveButton']);

type TProps = {
  /** Each of these is a web address, a path of a file of ours, or the picture itself in base 64. */
  imageThumbnail?: string;
  /**
   * Shown only when imageThumbnail is missing or empty.
   */
  imageStoragePath?: string;
  onPressThumbnail?: () => void;
  onPressRemovePhoto: () => void;
  /**
   * Hides the remove button only; the photo can still be pressed.
   */
  readOnly?: boolean;
  /**
   * Goes to the picture and not to the row, so a lowered opacity leaves the remove button as it
   * is.
   */
  style?: StyleProp<ImageStyle>;
  nativeComponentTestProps?: TTestId;
};

/**
 * Base 64 has to be told apart first, since it needs a data address, while the rest goes through
 * files.toDisplayUri.
 */
const toUri = (photo: string) =>
  isBase64String(photo) ? `data:image/png;base64,${photo}` : files.toDisplayUri(photo);

export function PhotoThumbnail({
  imageThumbnail,
  imageStoragePath,
  onPressThumbnail,
  onPressRemovePhoto,
  readOnly = false,
  style,
  nativeComponentTestProps,
}: TProps) {
  return (
    <View {...nativeComponentTestProps} style={styles.row}>
      <PressableOpacity
        {...testIDs.Thumbnail}
        accessibilityLabel={translate('mobile.common.photo.open')}
        onPress={onPressThumbnail}
      >
        <Image
          source={{ uri: toUri(imageThumbnail || imageStoragePath || '') }}
          style={[styles.photo, style]}
        />
      </PressableOpacity>
      {!readOnly && (
        <RemoveButton
          nativeComponentTestProps={testIDs.RemoveButton}
          accessibilityLabel={translate('mobile.common.photo.delete')}
          onPress={onPressRemovePhoto}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  photo: { width: 80, height: 80 },
});
