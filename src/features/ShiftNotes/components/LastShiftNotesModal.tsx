/*
 * Shows the notes found in the open modal's params in the order they come, each with its photo, if
 * it has one, and a line with author and time. It fetches and changes nothing: whoever opens the
 * modal supplies the notes, and the button closes it.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { IllustrationModal } from '@/components/modals/frames/IllustrationModal';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { ImageViewer } from '@/components/photos/ImageViewer';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TLastNotesParams } from '../types';

/** What the leader before wrote, word for word. */
export function LastShiftNotesModal() {
  const close = useCloseModal();
  // Params without `notes` give an empty list, so the title and the button still appear instead of
  // `map` failing on undefined.
  const { notes = [] } = useSelector(selectModalParams<TLastNotesParams>);
  return (
    <IllustrationModal
      title={translate('mobile.shiftnotes.noteFromThePreviousShiftLeader')}
      containerStyle={styles.notes}
      Buttons={<PrimaryButton text={translate('mobile.common.gotIt')} onPress={close} />}
    >
      {notes.map(({ id, noteContent, author, submittedAt, imageUrl }, index) => (
        <View key={id} style={[styles.note, index > 0 && styles.line]}>
          <BaseText style={fonts.REGULAR_14_24}>{noteContent}</BaseText>
          {imageUrl && <ImageViewer shouldShowImagePreview images={[{ url: imageUrl }]} />}
          <BaseText style={styles.credit}>{`${author}, ${submittedAt}`}</BaseText>
        </View>
      ))}
    </IllustrationModal>
  );
}

/**
 * `line` goes on each note but the first, so three notes have two rules between them and none on
 * top.
 */
const styles = StyleSheet.create({
  notes: { alignSelf: 'stretch' },
  note: { gap: 8, paddingVertical: 12 },
  line: { borderTopWidth: 1, borderColor: colors.gray200 },
  credit: { ...fonts.REGULAR_12_16, color: colors.gray500 },
});
