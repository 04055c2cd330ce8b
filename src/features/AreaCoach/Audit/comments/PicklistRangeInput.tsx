/*
 * Takes a percentage for the field that accessField names. useNumberComment holds the text and
 * judges it; the range is shown as a warning as long as the number isn't in it.
 */
import { memo } from 'react';
import { translate } from '@/i18n/translate';
import type { HUMIDITY_FIELD_NAME, PERCENTAGE_FIELD_NAME } from '../constants';
import { sayRange } from '../ranges';
import { NumberField } from './NumberField';
import { type TCommentInputProps, useNumberComment } from './useNumberComment';

type TProps = TCommentInputProps & {
  accessField: typeof HUMIDITY_FIELD_NAME | typeof PERCENTAGE_FIELD_NAME;
};

/** A share of a hundred. What it should be stands there until it is. */
export const PicklistRangeInput = memo(function PicklistRangeInput({
  accessField,
  ...input
}: TProps) {
  const { text, change, isInRange, isWrong, bounds } = useNumberComment(accessField, input);
  const fault = isWrong ? translate('mobile.common.number.isNotNumber') : undefined;
  // The range goes before the fault. Only where sayRange has nothing to say does the text about
  // what is no number appear, and then only if the entry is wrong.
  const message = isInRange ? undefined : (sayRange(accessField, bounds) ?? fault);
  return (
    <NumberField
      accessibilityLabel={translate(`mobile.coach.audit.${accessField}`)}
      value={text}
      onChangeText={change}
      unit="%"
      isWarning={message !== undefined}
      message={message}
    />
  );
});
