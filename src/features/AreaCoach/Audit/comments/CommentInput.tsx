/*
 * Chooses the input that fits an answer's comment type and hands it the place and the range
 * unchanged. An unknown or missing type draws nothing.
 */
import { EPhotoCommentType } from '../../Visits/standards';
import {
  DATE_FIELD_NAME,
  HUMIDITY_FIELD_NAME,
  MIN_HEIGHT_INPUT_COMMENT,
  PERCENTAGE_FIELD_NAME,
} from '../constants';
import { BeltTimeInput } from './BeltTimeInput';
import { PicklistDateInput } from './PicklistDateInput';
import { PicklistNumericInput } from './PicklistNumericInput';
import { PicklistRangeInput } from './PicklistRangeInput';
import { PicklistSubtitleInput } from './PicklistSubtitleInput';
import { TemperatureComment } from './TemperatureComment';
import type { TCommentInputProps } from './useNumberComment';

/** What an answer asks to be typed, if anything. */
export function CommentInput({
  photoCommentType,
  ...input
}: TCommentInputProps & { photoCommentType?: string }) {
  switch (photoCommentType) {
    case EPhotoCommentType.TIME:
      return <BeltTimeInput {...input} />;
    case EPhotoCommentType.TEMPERATURE:
      return <TemperatureComment {...input} />;
    // Humidity and percentage share one component; accessField says which field of the comment is
    // read and written, and also chooses the label.
    case EPhotoCommentType.HUMIDITY:
      return <PicklistRangeInput {...input} accessField={HUMIDITY_FIELD_NAME} />;
    case EPhotoCommentType.PERCENTAGE:
      return <PicklistRangeInput {...input} accessField={PERCENTAGE_FIELD_NAME} />;
    // isNote makes the input use the note field and take its greatest length from the answer's
    // range. Without it, the same component would write to the text field and ignore that range.
    case EPhotoCommentType.NOTE:
      return (
        <PicklistSubtitleInput
          {...input}
          isNote
          multiline
          autoFocus
          minHeight={MIN_HEIGHT_INPUT_COMMENT}
        />
      );
    case EPhotoCommentType.NUMBER:
      return <PicklistNumericInput {...input} />;
    // The date, too, is told its field from here, while the number and temperature inputs name
    // their own.
    case EPhotoCommentType.DATE:
      return <PicklistDateInput {...input} accessField={DATE_FIELD_NAME} />;
    default:
      return null;
  }
}
