/*
 * Takes two codes as one answer: a serial number of 7 or 8 digits and an address of 12 letters or
 * digits. `useTypedAnswer` holds both as one value, so typing in either field changes a part of
 * the same entry. The address field shows only while the serial number is complete. `toAnswer`
 * joins the two into one text and `read` takes it apart again, so both must keep to the same
 * labels and comma. Half an entry counts as no answer, but stays in the fields to be completed.
 */
import { StyleSheet, View } from 'react-native';
import { FieldMessage } from '@/components/inputs/FieldMessage';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { AnswerField } from './AnswerField';
import { NAButton } from './NAButton';
import { type TAnswerInputProps, type TAnswerValue, useNameOf } from './question';
import { type TTypedTexts, useTypedAnswer } from './useTypedAnswer';

type TPinPad = { serialNumber: string; dudAddress: string };

const typedTexts: TTypedTexts<TPinPad> = new Map();

/**
 * Tested from end to end: "1234567" passes, "123456" and "1234567a" don't.
 */
const isSerialNumber = (text: string) => /^\d{7,8}$/.test(text);
/**
 * Any letter from a to z will do, not just hexadecimal ones, and in either case; the answer keeps
 * the case that was typed.
 */
const isDudAddress = (text: string) => /^[a-z\d]{12}$/i.test(text);
const isComplete = ({ serialNumber, dudAddress }: TPinPad) =>
  isSerialNumber(serialNumber) && isDudAddress(dudAddress);

/** Reads one part of an answer such as "SN: 1234567, DUD: a1b2c3d4e5f6". */
function extractField(answer: TAnswerValue, key: string) {
  // For "SN" the example above splits into "" and " 1234567, DUD: a1b2c3d4e5f6". A null answer or
  // a missing label leaves `after` empty.
  const [, after = ''] = String(answer ?? '').split(`${key}:`);
  // Cuts from the first comma on, which leaves "1234567". With the `s` flag the dot takes line
  // breaks too, so nothing behind one is left over.
  return after.replace(/,.*/s, '').trim();
}
const read = (answer: TAnswerValue): TPinPad => ({
  serialNumber: extractField(answer, 'SN'),
  dudAddress: extractField(answer, 'DUD'),
});
const isEmpty = ({ serialNumber, dudAddress }: TPinPad) => !serialNumber && !dudAddress;
/**
 * Null says that there is no answer. Undefined says that one is begun but not complete, which
 * `isUnclear` reports and the message at the bottom relies on.
 */
function toAnswer(pinPad: TPinPad) {
  if (isEmpty(pinPad)) return null;
  return isComplete(pinPad) ? `SN: ${pinPad.serialNumber}, DUD: ${pinPad.dudAddress}` : undefined;
}

/** Both are printed in groups. What else doesn't belong there stays in sight: it may stand for a digit. */
const withoutGaps = (typed: string) => typed.replace(/[\s:.-]/g, '');

/** The serial number of a card terminal, and then the address of its other half. */
export function PinPadInput(answer: TAnswerInputProps) {
  const { readOnly, notAvailable, isSupportNAValue = false } = answer;
  const {
    text: pinPad,
    isTyping,
    isUnclear,
    change,
    getText,
    finish,
    leave,
    toggleNotAvailable,
  } = useTypedAnswer({ ...answer, typedTexts, read, isEmpty, toAnswer });
  const nameOf = useNameOf();
  const { serialNumber, dudAddress } = pinPad;
  const text = (name: string) => translate(`mobile.routines.pinpadInput.${name}`);
  // Both fields share these handlers, so going from the number to the address also counts as
  // leaving. The half entry is then answered with null, but its text is kept and the address can
  // still be added.
  const field = {
    editable: !readOnly,
    onSubmitEditing: () => {
      // With a part missing the key does nothing, since `finish` would end the typing without an
      // answer. `getText` includes what was typed since the last render.
      if (isComplete(getText())) finish();
    },
    onBlur: leave,
  };
  return (
    <View style={styles.column}>
      <View>
        <BaseText style={styles.caption}>{text('serialNumber.label')}</BaseText>
        <AnswerField
          {...field}
          accessibilityLabel={nameOf(text('serialNumber.label'))}
          placeholder={text('serialNumber.placeholder')}
          keyboardType="number-pad"
          value={serialNumber}
          onChangeText={(typed) =>
            change((before) => ({
              serialNumber: withoutGaps(typed),
              // Another terminal's number is being typed: the address belonged to the last one.
              dudAddress: isSerialNumber(before.serialNumber) ? before.dudAddress : '',
            }))
          }
          isAnswered={isSerialNumber(serialNumber)}
        />
      </View>
      {isSerialNumber(serialNumber) && (
        <View>
          <BaseText style={styles.caption}>{text('dudAddress.label')}</BaseText>
          <AnswerField
            {...field}
            accessibilityLabel={nameOf(text('dudAddress.label'))}
            placeholder={text('dudAddress.placeholder')}
            autoCapitalize="none"
            value={dudAddress}
            onChangeText={(typed) =>
              change((before) => ({ ...before, dudAddress: withoutGaps(typed) }))
            }
            isAnswered={isDudAddress(dudAddress)}
          />
        </View>
      )}
      {isUnclear && !isTyping && <FieldMessage>{text('incomplete')}</FieldMessage>}
      {isSupportNAValue && (
        <NAButton
          notAvailableValue={notAvailable}
          readonly={readOnly}
          onPress={toggleNotAvailable}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  caption: { ...fonts.REGULAR_12_16, marginBottom: 4 },
});
