import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { SheetTextInput } from '@/platform/SheetTextInput';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { CHECKLIST_COMMENT_MAX_LENGTH } from '../../constants';

/** White space at the start doesn't count against the limit. */
const getTrimedCommentMaxLength = (text: string, limit: number) =>
  limit + text.length - text.trimStart().length;

type TProps = {
  content: string;
  handleOnChange: (text: string) => void;
  customMaxLength?: number;
  placeholderText?: string;
  /** Without it the text can be read and scrolled, but not changed. */
  canEdit?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** A comment in a sheet, with the count of what is used of its length. */
export function AddCommentInput({
  content,
  handleOnChange,
  customMaxLength = CHECKLIST_COMMENT_MAX_LENGTH,
  placeholderText = translate('mobile.feed.createComment.placeholder'),
  canEdit = true,
  containerStyle,
  inputStyle,
}: TProps) {
  return (
    <View style={containerStyle}>
      <BaseTextInput
        TextInputComponent={SheetTextInput}
        accessibilityLabel={placeholderText}
        multiline
        caretHidden={!canEdit}
        showSoftInputOnFocus={canEdit}
        maxLength={getTrimedCommentMaxLength(content, customMaxLength)}
        placeholder={placeholderText}
        value={content}
        onChangeText={(text) => {
          // What is pasted may be longer than what can be typed.
          if (canEdit)
            handleOnChange(text.slice(0, getTrimedCommentMaxLength(text, customMaxLength)));
        }}
        style={[styles.input, inputStyle]}
      />
      <BaseText style={styles.counter}>
        {`${content.trimStart().length} / ${customMaxLength}`}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  input: {
    ...fonts.REGULAR_14_24,
    width: '100%',
    height: 132,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.black,
    textAlignVertical: 'top',
  },
  counter: { ...fonts.REGULAR_14_20, marginTop: 4, color: colors.gray500, textAlign: 'right' },
});
