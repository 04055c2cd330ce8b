/*
 * Draws a circle with the first letter of a name, with text and line height scaled to its size.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = { name?: string; size?: number };

/** In place of a person's picture. Assistive technology reads the name beside it. */
export function AvatarByLetter({ name = '', size = 40 }: TProps) {
  // Taking a string apart goes by code point, so a character of two UTF-16 units stays whole. An
  // empty or blank name leaves the circle without a letter.
  const [letter = ''] = name.trim();
  return (
    <View
      aria-hidden
      style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}
    >
      <BaseText style={[styles.letter, { fontSize: size * 0.45, lineHeight: size * 0.6 }]}>
        {letter}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.blue500 },
  letter: { ...fonts.MEDIUM_20_24, color: colors.white, textTransform: 'uppercase' },
});
