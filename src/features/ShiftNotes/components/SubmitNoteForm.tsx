/*
 * Holds one note while it is written, sends it and guards it against being lost. Text and photo
 * live in useNoteDraft, and `submit` dispatches the trimmed note with its author, restaurant and
 * routine. Nothing here waits for the answer: the draft hook calls `reset` once the note no longer
 * waits among the unsent and nothing was changed since, which empties the form for the next one.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { PhotoItem } from '@/components/photos/PhotoItem';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { lineSubmission, submitShiftNote } from '../actions';
import { lineStep, MAX_NOTE_LENGTH } from '../constants';
import { finishNote, useNoteDraft, useNoteGuard, useNoteMeta } from '../hooks';
import { UnsentNotice } from './UnsentNotice';

/** Takes a note for a line of the shift's routine, with one photo at most. */
export function SubmitNoteForm({ routineId }: { routineId: number }) {
  const dispatch = useDispatch();
  const metaOf = useNoteMeta();
  // `draft` may be named in its own initialiser because the hook runs this callback from an
  // effect, after the assignment; calling it while rendering would throw.
  const draft = useNoteDraft(lineStep, () => draft.reset());
  const { note, getNote, unsent, isUnclear, change, drop, discard } = draft;
  const { value, photos } = note;
  const [photo] = photos;
  const finished = finishNote(note);
  const isSubmitting = useIsLoading(lineSubmission);
  // Blocks the button while a photo is on its way, so that the note doesn't leave without it.
  const [isPhotoAwaited, setIsPhotoAwaited] = useState(false);

  // Compares the trimmed text with the note that waits, or with an empty one: a space typed after
  // a waiting "Ice is low" is no change, and neither are mere spaces in a fresh form.
  const isChanged = finished.value !== (unsent?.value ?? '') || photo !== unsent?.photos[0];
  // While the note is being sent, leaving asks nothing. For a waiting note with `wasFinished` no
  // `drop` is handed over, so giving up later edits leaves it waiting.
  useNoteGuard(finished, isChanged && !isSubmitting, unsent?.wasFinished ? undefined : drop);

  const submit = () => {
    const meta = metaOf(note.id);
    // Without a user or an assigned restaurant nothing is sent, and the draft stays.
    if (!meta) return;
    // getNote reads the draft at the moment of the press, as the last keystrokes may be newer than
    // this render.
    dispatch(submitShiftNote({ note: finishNote(getNote()) }, { ...meta, routineId }));
  };

  const label = translate('mobile.shiftnotes.leaveANote');
  return (
    <View style={styles.form}>
      {unsent && (
        <UnsentNotice what={isUnclear ? 'unclear' : 'note'} does="discard" onPress={discard} />
      )}
      <View style={styles.fields}>
        <View style={styles.label}>
          {value !== '' && <SvgIcon name={AppIcons.Tick} width={10} height={10} />}
          <BaseText style={fonts.REGULAR_14_24}>{label}</BaseText>
        </View>
        <MultilineTextInput
          accessibilityLabel={label}
          value={value}
          onChangeText={(text) => change({ value: text })}
          maxLength={MAX_NOTE_LENGTH}
          editable={!isSubmitting}
          showCounter
          autoHeight
        />
        <PhotoItem
          imageThumbnail={photo}
          imageStoragePath={photo}
          imageUrl={photo}
          isUploadingPhoto={isSubmitting}
          photoPreviewerBackButtonText={translate('mobile.common.back')}
          onSubmitPhoto={(path) => change({ photos: [path] })}
          onAwaited={setIsPhotoAwaited}
          onRemovePhoto={() => change({ photos: [] })}
        />
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} />
      <View style={styles.button}>
        <PrimaryButton
          text={translate('mobile.common.submit')}
          isDisabled={finished.value === '' || isSubmitting || isPhotoAwaited}
          isLoading={isSubmitting || isPhotoAwaited}
          onPress={submit}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { ...BORDER_VERTICAL, backgroundColor: colors.white },
  fields: { gap: 8, padding: GRID_OFFSET_HORIZONTAL },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  button: { padding: GRID_OFFSET_HORIZONTAL },
});
