import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DeleteButton } from '@/components/buttons/DeleteButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { files } from '@/platform/files';
import { PHOTO_BASE_HEIGHT } from '../../constants';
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
  removeImageProp,
  isDelete = false,
}: TProps) {
  return (
    <PressableOpacity
      // A button of its own stands in it.
      accessible={false}
      activeOpacity={0.9}
      disabled={isEditMode || !isDetailedMode}
      onPress={onPress}
      style={containerStyle}
    >
      <ImageWithPlaceholder
        source={{ uri: files.toDisplayUri(uri) }}
        borderRadius={4}
        style={[styles.photo, photoPostStyle]}
      />
      {(isEditMode || isDelete) && (
        <DeleteButton onPress={removeImageProp ?? (() => void unlinkAttachment(uri))} />
      )}
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({ photo: { width: '100%', height: PHOTO_BASE_HEIGHT } });
