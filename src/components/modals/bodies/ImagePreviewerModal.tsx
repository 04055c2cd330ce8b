import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { BackButton } from '@/components/headers/BackButton';
import { ImageLoader } from '@/components/photos/ImageLoader';
import { ACTUAL_HEADER_HEIGHT } from '@/theme/metrics';
import { NotificationModal } from '../frames/NotificationModal';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TImagePreviewParams } from '../types';

/** One photo, with a way back. */
export function ImagePreviewerModal() {
  const close = useCloseModal();
  const { top } = useSafeAreaInsets();
  const { imageUrl, imageStoragePath, backButtonText } = useSelector(
    selectModalParams<TImagePreviewParams>,
  );
  return (
    <NotificationModal scrollEnabled={false}>
      <View style={[styles.header, { marginTop: top }]}>
        <BackButton goBack={close} routeFrom={backButtonText || 'Preview'} />
      </View>
      <ImageLoader
        image={imageStoragePath || imageUrl}
        resizeMode="contain"
        containerStyle={styles.photo}
      />
    </NotificationModal>
  );
}

const styles = StyleSheet.create({
  header: { height: ACTUAL_HEADER_HEIGHT, justifyContent: 'center' },
  photo: { flex: 1 },
});
