import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import type { TPhotoPlace } from '@/components/photos/interruptedPhoto';
import { TakePhoto } from '@/components/photos/TakePhoto';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { BaseText } from '@/components/text/BaseText';
import type { TPhoto } from '@/platform/photos';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { MAX_TEXT_COMMENT_LENGTH, MIN_HEIGHT_INPUT_COMMENT } from '../constants';
import { PhotoItem } from './PhotoItem';

export type TFormWithPhotoPicker = {
  /** Gives what stands in the field, also when the user hasn't paused since. */
  finish: () => string;
};

type TProps = {
  ref?: Ref<TFormWithPhotoPicker>;
  label: string;
  placeholder: string;
  /** What the field begins with. */
  text: string;
  /** Told the text once the user pauses, and at once when it is the first letter, or none is left. */
  onSubmitFeedback: (text: string) => void;
  photo?: Pick<TPhoto, 'uri'>;
  /** Told the photo that was taken; two empty lists when it is removed. */
  onChangePhoto?: (paths: string[], photos: TPhoto[]) => void;
  isPhotoRequired?: boolean;
  /** Where the photo is kept, if it has to outlive the screen. */
  folderPath?: string;
  /** Files a photo of the camera when the app is ended behind it. */
  filePhoto?: TPhotoPlace['file'];
};

/** A card with a text and one photo. */
export function FormWithPhotoPicker({
  ref,
  label,
  placeholder,
  text,
  onSubmitFeedback,
  photo,
  onChangePhoto = () => {},
  isPhotoRequired,
  folderPath,
  filePhoto,
}: TProps) {
  const [typed, setTyped, getTyped] = useLatestState(text);
  const pass = useSettledChange(onSubmitFeedback, DEFAULT_DEBOUNCE_WAIT);
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  useImperativeHandle(ref, () => ({
    finish: () => {
      pass.flush();
      return getTyped();
    },
  }));
  return (
    <View style={styles.card}>
      <BaseText style={fonts.REGULAR_14_20}>{label}</BaseText>
      <MultilineTextInput
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        value={typed}
        onChangeText={(next) => {
          setTyped(next);
          pass(next);
          // Whether there is a text decides on the button below, which may be pressed at once.
          if (!next !== !typed) pass.flush();
        }}
        maxLength={MAX_TEXT_COMMENT_LENGTH}
        showCounter
        minHeight={MIN_HEIGHT_INPUT_COMMENT}
        textAlignVertical="top"
      />
      {photo ? (
        <>
          <PhotoItem
            image={{ localUrl: photo.uri }}
            showPreviewModal={showPreviewModalWithIndex}
            onRemovePhoto={() => onChangePhoto([], [])}
          />
          <ImagePreviewModal
            initialIndex={previewIndex}
            imageUrls={[{ url: photo.uri }]}
            onRequestClose={closePreviewModal}
          />
        </>
      ) : (
        <TakePhoto
          selectionLimit={1}
          isPhotoRequired={isPhotoRequired}
          folderPath={folderPath}
          filePhoto={filePhoto}
          onConfirmPhoto={onChangePhoto}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
});
