import { StyleSheet, Text, TextInput, View } from 'react-native';
import { colors } from '@/theme/colors';
import type { StyledTextInput as native, placeCaret as nativePlaceCaret } from './index';

/**
 * A browser's field has one look for all of its text. So that is invisible, and lies below the same text
 * in its colours, which also gives it its height.
 */
export const StyledTextInput: typeof native = ({
  value,
  children,
  style,
  TextInputComponent = TextInput,
  ...rest
}) => (
  <View>
    <TextInputComponent
      {...rest}
      multiline
      value={value}
      style={[style, styles.field, invisible]}
    />
    <Text aria-hidden style={[style, styles.text, directed]}>
      {children}
      {/* Without it, an empty last line would have no height. */}
      {'\u200b'}
    </Text>
  </View>
);

export const placeCaret: typeof nativePlaceCaret = (field, position) => {
  if (field instanceof HTMLTextAreaElement && field === document.activeElement)
    field.setSelectionRange(position, position);
};

const styles = StyleSheet.create({
  field: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  text: { pointerEvents: 'none' },
});
const invisible = {
  color: 'transparent',
  // This shows where the focus is: no ring around the whole text.
  caretColor: colors.black,
  outlineStyle: 'solid',
  outlineWidth: 0,
  overflow: 'hidden',
} as const;
/** Each paragraph runs in its own direction, as in a field. */
const directed = { textAlign: 'auto', unicodeBidi: 'plaintext' } as const;
