import { Image, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { files } from '@/platform/files';
import { colors } from '@/theme/colors';
import type { TAuditPhoto } from '../types';

type TPhotoSource = Pick<TAuditPhoto, 'localUrl' | 'presignedUrl'>;

/** Where a photo is shown from: the device's file, as long as there is one. */
export const addressOf = ({ localUrl, presignedUrl }: TPhotoSource) =>
  files.toDisplayUri(localUrl || presignedUrl || '');

type TProps = { photo: TPhotoSource; size?: number; style?: StyleProp<ImageStyle> };

/** A small picture of a photo. */
export const ImagePreviewItem = ({ photo, size = 56, style }: TProps) => (
  <Image
    source={{ uri: addressOf(photo) }}
    resizeMode="cover"
    style={[styles.image, { width: size, height: size }, style]}
  />
);

const styles = StyleSheet.create({
  image: { marginRight: 4, borderRadius: 2, backgroundColor: colors.gray100 },
});
