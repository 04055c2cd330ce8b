/*
 * Lists the photos of the draft at full width, each with a field for its label and a button to
 * remove it. List and preview are both made from the same array in the store, so an index in one
 * is the same photo in the other. Labels and removals are dispatched at once, so there is nothing
 * to save when the screen is closed. Once the last photo is removed, the hint above the list
 * remains.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { PHOTO_GRID_GAP } from '@/components/photos/constants';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { PhotoPostItem } from '@/components/photos/PhotoPostItem';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { WIDE_PICTURE } from '../../cards/PhotoGrid';
import { POST_PHOTO_LABEL_MAX_LENGTH } from '../../constants';
import { postMediaLabel, removeMedia } from '../../draft/actions';
import { selectNewPostMedias } from '../../draft/selectors';

/** The photos of a new post, one below the other, with labels that only their author sees. */
export function SelectedPhotos() {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  useToggleTabBottomNavigation(false);
  // The order of the draft gives the photos their numbers. When one is removed, those after it
  // move up by one.
  const photos = useSelector(selectNewPostMedias);
  const placeholder = translate('mobile.feed.createPost.photoLabel.placeholder');
  // Pressing a photo stores its index, from which the modal starts; closing the modal goes through
  // the same hook.
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  // Rows are keyed by the id of the photo, so a field stays with its photo when an earlier one is
  // removed, and the label is dispatched with that id rather than the index. Taps are persisted as
  // handled, so a button in the list reacts to the first press while the keyboard is up. The
  // bottom padding stands last in the styles to win over the general padding: an inset of 34 gives
  // 50. Numbers start at one, and the label of each field repeats its number, because the
  // placeholder alone would be the same for all of them.
  return (
    <View style={styles.screen}>
      <GeneralHeader
        title={translate('mobile.feed.createPost.selectedPhoto.headerTitle')}
        variant={EAreaCoachHeaderVariant.CROSS}
      />
      <FlatList
        data={photos}
        keyExtractor={({ id }) => id}
        keyboardShouldPersistTaps="handled"
        renderScrollComponent={renderKeyboardScroll}
        ListHeaderComponent={
          <BaseText style={fonts.REGULAR_14_20}>
            {translate('mobile.feed.createPost.photoLabel.hint')}
          </BaseText>
        }
        contentContainerStyle={[FORM_COLUMN, styles.list, { paddingBottom: bottom + 16 }]}
        renderItem={({ item: photo, index }) => (
          <>
            <PhotoPostItem
              uri={photo.path}
              number={index + 1}
              isDetailedMode
              isDelete
              onPress={() => showPreviewModalWithIndex(index)}
              removeImageProp={() => dispatch(removeMedia(photo))}
              photoPostStyle={styles.photo}
              containerStyle={styles.photoBox}
            />
            <MultilineTextInput
              multiline={false}
              accessibilityLabel={`${placeholder} ${index + 1}`}
              placeholder={placeholder}
              maxLength={POST_PHOTO_LABEL_MAX_LENGTH}
              showCounter
              value={photo.label}
              onChangeText={(label) => dispatch(postMediaLabel({ id: photo.id, label }))}
            />
          </>
        )}
      />
      <ImagePreviewModal
        initialIndex={previewIndex}
        imageUrls={photos.map(({ path }) => ({ url: path }))}
        onRequestClose={closePreviewModal}
      />
    </View>
  );
}

/**
 * With an automatic height the aspect ratio sets it from the width, so the photos keep their shape
 * on any screen. The gap applies between all items of the list, and the margin below a photo
 * separates it from its own label field.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  list: { gap: PHOTO_GRID_GAP, padding: GRID_OFFSET_HORIZONTAL },
  photo: { height: 'auto', aspectRatio: WIDE_PICTURE },
  photoBox: { marginBottom: 8 },
});
