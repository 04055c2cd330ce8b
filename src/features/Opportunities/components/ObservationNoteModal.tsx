/*
 * Shows the note that an observer left, with its photo and the observer's name. All of it comes
 * from the params with which the modal was opened; nothing is loaded or changed here, and the
 * button just closes it.
 */
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { LogoModal, shrunkCard } from '@/components/modals/frames/LogoModal';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { ImageLoader } from '@/components/photos/ImageLoader';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TObservationNoteParams } from '../types';

/** What an observer had to say. */
export function ObservationNoteModal() {
  const close = useCloseModal();
  // Apart from the title each of these may be missing. A missing part is left out, and a missing
  // `pressedText` falls back to "OK".
  const { title, pressedText, imageUrl, comment, submittedBy } = useSelector(
    selectModalParams<TObservationNoteParams>,
  );
  // Only a card with a photo gets the height limit; for the others undefined stands in the list of
  // styles, which React Native skips.
  return (
    <LogoModal
      title={title}
      containerStyle={[shrunkCard, imageUrl ? styles.withPhoto : undefined]}
      ButtonComponent={
        <PrimaryButton text={pressedText ?? translate('mobile.common.ok')} onPress={close} />
      }
    >
      {imageUrl && <ImageLoader image={imageUrl} containerStyle={styles.photo} />}
      {comment && <BaseText style={styles.comment}>{comment}</BaseText>}
      {submittedBy && (
        <BaseText style={styles.credit}>
          {`${translate('mobile.opportunities.model.submittedBy')} ${submittedBy.firstName} ${submittedBy.lastName}`}
        </BaseText>
      )}
    </LogoModal>
  );
}

/**
 * The photo has a fixed height, so the text below it doesn't move once the picture has loaded.
 */
const styles = StyleSheet.create({
  withPhoto: { maxHeight: '70%' },
  photo: { width: '100%', height: 240 },
  comment: { ...fonts.REGULAR_16_24, alignSelf: 'stretch' },
  credit: { ...fonts.REGULAR_14_20, alignSelf: 'stretch', color: colors.gray600 },
});
