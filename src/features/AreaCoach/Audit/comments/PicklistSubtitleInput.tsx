/*
 * Takes a text and writes it to the item once typing has paused. What is on the screen is local
 * state that runs ahead of the stored value, so a change from outside is shown only while no typed
 * text waits to be saved.
 */
import { memo, useState } from 'react';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { translate } from '@/i18n/translate';
import { createParentTestIDObject } from '@/utils/testIds';
import { PHOTO_COMMENT_RANGE_NOTE_DEFAULT, PHOTO_COMMENT_RANGE_PHOTO_DEFAULT } from '../constants';
import { getCommentRangeBounds } from '../ranges';
import { useItemComment } from './useItemComment';
import type { TCommentInputProps } from './useNumberComment';

export const picklistSubtitleInputTestIDs = createParentTestIDObject('PicklistSubtitleInput', [
  'SubtitleInput',
]);

/** Texts take longer to think of than numbers. */
const PAUSE = 750;

type TProps = TCommentInputProps & {
  /** A note, for which the range says how long it may be, and not the text that says what "Other" is. */
  isNote?: boolean;
  multiline?: boolean;
  minHeight?: number;
  autoFocus?: boolean;
};

export const PicklistSubtitleInput = memo(function PicklistSubtitleInput({
  place,
  photoCommentRange,
  isNote = false,
  multiline = false,
  minHeight,
  autoFocus = false,
}: TProps) {
  // isNote decides which field of the comment is used. The callback refers to save and setText,
  // declared below, and so may run only after they exist.
  const { value, write } = useItemComment(place, isNote ? 'note' : 'text', (latest) => {
    // What is being typed takes its place in a moment.
    if (!save.isPending()) setText(latest ?? '');
  });
  const [text, setText] = useState(value ?? '');
  // An emptied field is written as undefined, so that no empty text is stored as an answer.
  const save = useSettledChange((typed: string) => write(typed || undefined), PAUSE);

  // An empty range also falls back to the default, not just a missing one.
  const noteRange = photoCommentRange || PHOTO_COMMENT_RANGE_NOTE_DEFAULT;
  // Only the upper bound is used, as the greatest length; a bound of 0 sets no limit.
  const range = isNote ? noteRange : PHOTO_COMMENT_RANGE_PHOTO_DEFAULT;
  const placeholder = translate(
    `mobile.coach.visit.picklist.${isNote ? 'notePlaceHolder' : 'subtitlePlaceHolder'}`,
  );
  return (
    <MultilineTextInput
      nativeComponentTestProps={picklistSubtitleInputTestIDs.SubtitleInput}
      accessibilityLabel={placeholder}
      placeholder={placeholder}
      value={text}
      onChangeText={(typed) => {
        // The text is shown at once, and only the write waits.
        setText(typed);
        save(typed);
      }}
      maxLength={getCommentRangeBounds(range).upperBound || undefined}
      showCounter
      multiline={multiline}
      minHeight={minHeight}
      autoFocus={autoFocus}
      textAlignVertical="top"
    />
  );
});
