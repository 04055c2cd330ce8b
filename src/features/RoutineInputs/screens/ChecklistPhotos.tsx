/*
 * Shows the photos of one question and lets the user add or remove them while the route names the
 * question's place. `ChecklistPhotos` reads the route, picks the list through `selectPhotos` and
 * hands it to `Photos`, which turns each shot and each removal into a request at once. Nothing is
 * kept here until a later save: the result comes back through the store. Without a place the
 * screen is view-only, with neither camera button nor deletion.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import type { TUserProfile } from '@/auth/profile/types';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { PhotoNote } from '@/components/photos/PhotoNote';
import { PhotoPostItem } from '@/components/photos/PhotoPostItem';
import { TakePhoto } from '@/components/photos/TakePhoto';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { usePhotoPicker } from '@/components/photos/usePhotoPicker';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import {
  attachmentDelete,
  attachmentPost,
  deleteCheckListAttachments,
  dynamicAttachmentDelete,
  dynamicAttachmentPost,
  postCheckListAttachmentsRequest,
} from '@/features/Routines/photos/actions';
import { CHECKLIST_IMAGE_SELECTION_LIMITS } from '@/features/Routines/photos/constants';
import {
  selectCheckListSectionItemAttachments,
  selectCheckListSectionItemAttachmentsV2,
} from '@/features/Routines/photos/selectors';
import { getItemKey } from '@/features/Routines/questions/keys';
import type { TAttachment, TRoutineItemMeta } from '@/features/Routines/questions/types';
import type { TChecklistsState, TRoutinesParams } from '@/features/Routines/types';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { IMAGE_FILE_SIZE_LIMIT_IN_MEGABYTES } from '@/utils/constants';
import { usePhotoLimitSheet } from '../components/photos/usePhotoLimitSheet';

/**
 * Both kinds of routine are watched, and one running request is enough to replace the photos with
 * the loading screen.
 */
const REQUESTS = [attachmentPost, attachmentDelete, dynamicAttachmentPost, dynamicAttachmentDelete];

type TState = { checklists: TChecklistsState; profile: TUserProfile };

function selectPhotos(
  state: TState,
  { routineItemMeta: meta, attachments }: TRoutinesParams['ADD_PHOTOS'],
  isDynamic: boolean,
) {
  // Without a place there is no question to look up in the store, so the list handed over by the
  // route is shown as it is.
  if (!meta) return attachments;
  // A dynamic routine finds its question by one combined key, the list storage by walking down the
  // ids of checklist, section and item.
  return isDynamic
    ? selectCheckListSectionItemAttachmentsV2(state, getItemKey(meta))
    : selectCheckListSectionItemAttachments(state, meta.checklistId, meta.sectionId, meta.itemId);
}

/** The photos of one question. Each goes out as soon as it is taken. */
export function ChecklistPhotos() {
  const { params } = useRoute<RouteProp<TRoutinesParams, 'ADD_PHOTOS'>>();
  const { name, routineItemMeta: meta } = params;
  const { bottom } = useSafeAreaInsets();
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  // `Photos` is unmounted while a request runs. That takes the camera button away, so no further
  // photo can be started against a count that is about to change, and it also drops the local
  // state held in there.
  const isBusy = useIsLoading(...REQUESTS);
  // With a place, the route's `attachments` are ignored: they are as old as the navigation, while
  // the store also has what was added or removed since.
  const photos = useSelector((state: TState) => selectPhotos(state, params, isDynamic));
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.screen}
      contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
    >
      <PhotoNote message={name} isHighlighted={false} />
      {isBusy ? <LoadingScreen /> : <Photos photos={photos} meta={meta} />}
    </ScrollView>
  );
}

/**
 * A missing `meta` means view-only; the button, the deletion and the camera's callback each check
 * it.
 */
type TPhotosProps = { photos: TAttachment[]; meta?: TRoutineItemMeta };

/**
 * The first address that is neither null nor undefined counts, so the thumbnail serves only when
 * both others are missing. The list and the preview share this order and therefore show the same
 * picture.
 */
const addressOf = ({ url, imageUrl, imageThumbnail }: TAttachment) =>
  url ?? imageUrl ?? imageThumbnail ?? '';

function Photos({ photos, meta }: TPhotosProps) {
  const dispatch = useDispatch();
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  const openPhotoLimit = usePhotoLimitSheet();
  const { openCamera } = usePhotoPicker({
    sizeLimitMegabytes: IMAGE_FILE_SIZE_LIMIT_IN_MEGABYTES,
    onClose: () => {},
    place: meta && {
      // Here only the path is known, so this request goes without the name and sizes that
      // `callback` adds.
      file: (path) => postCheckListAttachmentsRequest({ imageUrl: path, url: path }, meta),
    },
    // Only the first asset is used. An empty list, or a question without a place, sends nothing.
    callback({ assets: [photo] }) {
      if (!photo || !meta) return;
      const { uri, fileName, width, height } = photo;
      // The local path fills both address fields; file size and type are left out of the request.
      const attachment = { fileName, imageUrl: uri, url: uri, width, height };
      dispatch(postCheckListAttachmentsRequest(attachment, meta));
    },
  });
  const takePhoto = () => {
    Keyboard.dismiss();
    // Checked before the camera opens, so that no shot is taken in vain. With a limit of 5, four
    // photos still open the camera and five open the sheet; `>=` also covers a list that is
    // already longer.
    if (photos.length >= CHECKLIST_IMAGE_SELECTION_LIMITS) openPhotoLimit();
    else void openCamera();
  };
  return (
    <>
      {meta && (
        <TakePhoto maxPhotos={CHECKLIST_IMAGE_SELECTION_LIMITS} onAddPhotoPressProp={takePhoto} />
      )}
      <View style={styles.photos}>
        {photos.map((photo, index) => (
          <View key={photo.id} style={styles.photo}>
            <PhotoPostItem
              uri={addressOf(photo)}
              isDetailedMode
              isDelete={Boolean(meta)}
              number={index + 1}
              onPress={() => showPreviewModalWithIndex(index)}
              removeImageProp={() => meta && dispatch(deleteCheckListAttachments(photo.id, meta))}
            />
          </View>
        ))}
      </View>
      <ImagePreviewModal
        initialIndex={previewIndex}
        imageUrls={photos.map((photo) => ({ url: addressOf(photo) }))}
        onRequestClose={closePreviewModal}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  photos: { gap: 10 },
  photo: { padding: 16, backgroundColor: colors.white },
});
