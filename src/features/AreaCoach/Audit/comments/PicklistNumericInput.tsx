/*
 * Takes a whole number as text. Storing it and checking its range are left to useNumberComment,
 * which is given this input's own way of reading.
 */
import { memo } from 'react';
import { isWholeNumber } from '@/components/inputs/IntegerInput';
import { translate } from '@/i18n/translate';
import { createParentTestIDObject } from '@/utils/testIds';
import { sayRange } from '../ranges';
import { NumberField } from './NumberField';
import { type TCommentInputProps, useNumberComment } from './useNumberComment';

export const picklistNumberInputTestIDs = createParentTestIDObject('PicklistNumericInput', [
  'PicklistNumericInput',
]);

/**
 * NaN marks a text that is no whole number; Number alone would also accept 1.5.
 */
const readWhole = (text: string) => (isWholeNumber(text) ? Number(text) : Number.NaN);

/** A whole number. */
export const PicklistNumericInput = memo(function PicklistNumericInput(props: TCommentInputProps) {
  const number = useNumberComment('number', props, readWhole);
  const notWhole = translate('mobile.routines.numberInput.notWhole');
  // Chosen by the settled text, not by what is being typed. A whole number can only be wrong by
  // its range, so the range is said; anything else is told that it isn't whole.
  const message = isWholeNumber(number.settledText) ? sayRange('number', number.bounds) : notWhole;
  return (
    <NumberField
      nativeComponentTestProps={picklistNumberInputTestIDs.PicklistNumericInput}
      accessibilityLabel={translate('mobile.coach.audit.number')}
      value={number.text}
      onChangeText={number.change}
      keyboardType="number-pad"
      maxLength={9}
      isWarning={number.isWrong}
      message={number.isWrong ? message : undefined}
    />
  );
});
