import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DeleteButton } from '@/components/buttons/DeleteButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { translate } from '@/i18n/translate';
import { files } from '@/platform/files';
import { PHOTO_BASE_HEIGHT } from './constants';
import { ImageWithPlaceholder } from './ImageWithPlaceholder';

/** Deletes a file of ours. One that is gone already, or belongs to someone else, is left alone. */
export async function unlinkAttachment(path: string) {
  await files.remove(path).catch(() => {});
}

type TProps = {
  /** A web address, or the path of a file of ours. */
  uri: string;
  photoPostStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** The photo can be taken away, and not be opened. */
  isEditMode?: boolean;
  /** The photo can be opened. */
  isDetailedMode?: boolean;
  onPress?: () => void;
  /** Its place among others, for those who can't see it. */
  number?: number;
  /** By itself the delete button deletes the file. */
  removeImageProp?: () => void;
  /** The photo can be taken away all the same. */
  isDelete?: boolean;
};

export const PhotoPostItem = memo(function PhotoPostItem({
  uri,
  photoPostStyle,
  containerStyle,
  isEditMode = false,
  isDetailedMode = false,
  onPress,
  number,
  removeImageProp,
  isDelete = false,
}: TProps) {
  const photo = (
    <ImageWithPlaceholder
      source={{ uri: files.toDisplayUri(uri) }}
      borderRadius={4}
      style={[styles.photo, photoPostStyle]}
    />
  );
  return (
    <View style={containerStyle}>
      {isDetailedMode && !isEditMode ? (
        <PressableOpacity
          accessibilityLabel={[translate('mobile.common.photo.open'), number].join(' ').trim()}
          activeOpacity={0.9}
          onPress={onPress}
          style={styles.button}
        >
          {photo}
        </PressableOpacity>
      ) : (
        photo
      )}
      {(isEditMode || isDelete) && (
        <DeleteButton
          number={number}
          onPress={removeImageProp ?? (() => void unlinkAttachment(uri))}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  // Fills a container that has a height of its own.
  button: { flexGrow: 1 },
  photo: { width: '100%', height: PHOTO_BASE_HEIGHT },
});
