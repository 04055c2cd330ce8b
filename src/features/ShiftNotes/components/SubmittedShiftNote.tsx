/*
 * Draws one submitted note from its props: the text, the photo, and below them author and time. It
 * holds no state; removing is left to the parent, whose `onRemove` gets the note back. Being
 * memoised, it is spared a redraw as long as its props keep their identity, so `onRemove` should
 * stay the same function between renders.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { RemoveButton } from '@/components/buttons/RemoveButton';
import { PhotoItem } from '@/components/photos/PhotoItem';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TSubmittedShiftNote } from '../types';

type TProps = {
  note: TSubmittedShiftNote;
  /**
   * Without it there is no remove button. It gets the whole note, so one function can serve all
   * rows of a list.
   */
  onRemove?: (note: TSubmittedShiftNote) => void;
  photoPreviewerBackButtonText?: string;
};

/** One note that stands in a line of a routine. */
export const SubmittedShiftNote = memo(function SubmittedShiftNote({
  note,
  onRemove,
  photoPreviewerBackButtonText,
}: TProps) {
  const { noteContent, author, submittedAt, imageThumbnail, imageStoragePath, imageUrl } = note;
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <BaseText style={styles.text}>{noteContent}</BaseText>
        {onRemove && (
          <RemoveButton
            accessibilityLabel={[translate('mobile.common.remove'), noteContent].join(': ')}
            onPress={() => onRemove(note)}
          />
        )}
      </View>
      <PhotoItem
        readOnly
        displayAsBlankIfNoImage
        imageThumbnail={imageThumbnail}
        imageStoragePath={imageStoragePath}
        imageUrl={imageUrl}
        photoPreviewerBackButtonText={photoPreviewerBackButtonText}
      />
      <View style={styles.row}>
        <BaseText style={[styles.text, styles.credit]}>{author}</BaseText>
        <BaseText style={styles.credit}>{submittedAt}</BaseText>
      </View>
    </View>
  );
});

/**
 * `credit` stands after `text` in the author's style, so its grey wins while `flex: 1` stays and
 * pushes the time to the edge.
 */
const styles = StyleSheet.create({
  card: {
    gap: 8,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', gap: 8 },
  text: { ...fonts.REGULAR_14_24, flex: 1 },
  credit: { ...fonts.REGULAR_14_24, color: colors.gray500 },
});
