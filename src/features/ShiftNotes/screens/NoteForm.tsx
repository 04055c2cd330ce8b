/*
 * Takes a note with text and photos, keeps it as a draft and submits it for the assigned shift.
 * The draft hook supplies the content and the functions that change it, while unsent is the queued
 * version that it is compared with. Finishing sets a flag and dispatches the submission without
 * waiting for the answer; an effect then leaves the screen. From there on the queue in the store
 * answers for the note.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedShiftId } from '@/auth/profile/selectors';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useLatestState } from '@/components/hooks/useLatestState';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { PhotoPostItem } from '@/components/photos/PhotoPostItem';
import { TakePhotoItem } from '@/components/photos/TakePhotoItem';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { BaseText } from '@/components/text/BaseText';
import { EChecklistRoutes } from '@/features/Routines/constants';
import type { TRoutinesParams } from '@/features/Routines/types';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useOfflineTabInHeader } from '@/network/connectivity/OfflineToast';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { keepNote, submitShiftNoteV2 } from '../actions';
import { UnsentNotice } from '../components/UnsentNotice';
import { MAX_NOTE_LENGTH, MAX_NOTE_PHOTOS, noteStep } from '../constants';
import { useNoteDraft, useNoteGuard, useNoteMeta } from '../hooks';
import type { TShiftNotesParams } from '../types';

/**
 * Takes a note for the next shift. After a routine it can be skipped, and leads on to the others;
 * opened from the list of notes it leads back there.
 */
export function NoteForm() {
  const dispatch = useDispatch();
  const { params } = useRoute<RouteProp<TShiftNotesParams, 'SHIFT_NOTE_CREATE'>>();
  // Skipping is offered when the parameter is absent. Whatever value is passed, true or false,
  // takes the skip button away and makes the form lead back.
  const canSkip = params?.allowSkipShiftNote === undefined;
  // Typed with the routes of the routines, since leadOn may go to their tabs.
  const navigation = useNavigation<NavigationProp<TRoutinesParams>>();
  const { bottom } = useSafeAreaInsets();
  useToggleTabBottomNavigation(false);
  // Below it lies what is typed.
  useOfflineTabInHeader();

  const shiftId = useSelector(selectAssignedShiftId);
  const metaOf = useNoteMeta();
  // The getter is there for finish, which must know the present value and not the one of the last
  // render.
  const [isFinished, setIsFinished, getIsFinished] = useLatestState(false);
  // The callback ends the form the way finish does: it sets the flag, and the effect below leaves.
  const draft = useNoteDraft(noteStep, () => setIsFinished(true), params?.isWaiting);
  const { note, getNote, unsent, isUnclear, change, addPhoto, removePhoto, drop, discard } = draft;
  // When a photo arrives, the store takes it off the queued note's photos and counts it in
  // arrivedPhotos. The room left is therefore reckoned from both: 1 photo listed and 2 arrived
  // make 3 towards MAX_NOTE_PHOTOS.
  const { value, photos } = note;
  // Undefined when the author can't be told; then photos are not filed and finish does nothing.
  const author = metaOf(note.id);
  const [isPhotoAwaited, setIsPhotoAwaited] = useState(false);
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  // The info is set when the text has arrived. From then on the text can't be edited, and the
  // notice speaks of the photos as what is missing.
  const hasTextArrived = unsent?.info !== undefined;
  const missing = hasTextArrived ? 'photos' : 'note';
  // The back end takes no more, and would refuse the note's last ones for good.
  const hasRoom = photos.length + (unsent?.arrivedPhotos ?? 0) < MAX_NOTE_PHOTOS;

  // Blanks at either end don't count as a change, and a new note is compared with an empty one.
  // Joining the photos compares their paths and their order; comparing the arrays themselves would
  // tell two equal lists apart.
  const isChanged =
    value.trim() !== (unsent?.value ?? '').trim() ||
    photos.join() !== (unsent?.photos ?? []).join();
  // Given up, it leaves nothing behind, unless it was finished before: then it still waits to be sent.
  useNoteGuard(note, isChanged && !isFinished, unsent?.wasFinished ? undefined : drop);

  // With pop the navigator goes back to the tabs if they are already in the stack, instead of
  // putting a second copy on top.
  const leadOn = () => {
    if (!canSkip) return navigation.goBack();
    return navigation.navigate(
      EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR,
      { screen: EChecklistRoutes.CHECKLISTS_CURRENT },
      { pop: true },
    );
  };
  // Used by the button alone, which is also disabled once finished. The content is read through
  // getNote at the moment of the press.
  const finish = () => {
    const meta = metaOf(note.id);
    // A second press before the next render still finds the button enabled; asking the getter
    // keeps it from submitting the note twice.
    if (!meta || !shiftId || getIsFinished()) return;
    setIsFinished(true);
    dispatch(submitShiftNoteV2({ note: getNote() }, { ...meta, shiftId }));
  };
  // Only then does nothing hold the user here.
  const leave = useEffectEvent(leadOn);
  // The guard above is released by the render in which isFinished is true, so leaving has to wait
  // for the effect after it. Going straight from finish would still meet the guard with a changed
  // note. As an effect event, leave uses the latest leadOn without being a dependency.
  useEffect(() => {
    if (isFinished) leave();
  }, [isFinished]);

  // Shown above the field and also read out as its name.
  const label = translate('mobile.shiftnotes.leaveANote');
  // Photos alone don't make a note: finishing needs text, and it waits for a photo that is still
  // being taken in. The photo's path is its key in the list, so a note can't hold the same path
  // twice. The preview gets the same photos in the same order, because it is opened by index.
  return (
    <View style={styles.screen}>
      {unsent && (
        <UnsentNotice what={isUnclear ? 'unclear' : missing} does="discard" onPress={discard} />
      )}
      {renderKeyboardScroll({
        keyboardShouldPersistTaps: 'handled',
        showsVerticalScrollIndicator: false,
        style: styles.screen,
        contentContainerStyle: [FORM_COLUMN, styles.content],
        children: (
          <>
            <BaseText style={fonts.REGULAR_14_24}>{label}</BaseText>
            <MultilineTextInput
              accessibilityLabel={label}
              value={value}
              onChangeText={(text) => change({ value: text })}
              editable={!hasTextArrived}
              maxLength={MAX_NOTE_LENGTH}
              showCounter
              minHeight={150}
              style={styles.text}
            />
            {hasRoom && (
              <View style={styles.camera}>
                <TakePhotoItem
                  textLabel={translate('mobile.coach.audit.takePhoto.many', {
                    selectionLimit: MAX_NOTE_PHOTOS,
                  })}
                  onConfirmPhoto={addPhoto}
                  onAwaited={setIsPhotoAwaited}
                  filePhoto={
                    author && ((path) => keepNote({ ...note, photos: [...photos, path] }, author))
                  }
                />
              </View>
            )}
            {photos.map((photo, index) => (
              <PhotoPostItem
                key={photo}
                uri={photo}
                number={index + 1}
                isDetailedMode
                isDelete
                onPress={() => showPreviewModalWithIndex(index)}
                removeImageProp={() => removePhoto(photo)}
                photoPostStyle={styles.photo}
                containerStyle={styles.photoBox}
              />
            ))}
          </>
        ),
      })}
      <BottomBar style={[styles.buttons, { paddingBottom: bottom + 16 }]}>
        <PrimaryButton
          text={translate('mobile.common.finish')}
          isDisabled={value === '' || isFinished || isPhotoAwaited}
          isLoading={isPhotoAwaited}
          onPress={finish}
        />
        {canSkip && (
          <SecondaryButton text={translate('mobile.routine.shiftNote.skip')} onPress={leadOn} />
        )}
      </BottomBar>
      <ImagePreviewModal
        initialIndex={previewIndex}
        imageUrls={photos.map((url) => ({ url }))}
        onRequestClose={closePreviewModal}
      />
    </View>
  );
}

/**
 * FORM_COLUMN is spread first so that the paddings after it win. The bottom padding is set in the
 * component, as it depends on the device: an inset of 34 gives 50.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { padding: GRID_OFFSET_HORIZONTAL },
  text: { textAlignVertical: 'top' },
  camera: { marginVertical: 24 },
  photo: { height: 'auto', aspectRatio: 2 },
  photoBox: { marginVertical: 8 },
  buttons: {
    ...FORM_COLUMN,
    gap: 8,
    paddingTop: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
});
