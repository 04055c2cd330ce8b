import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** The first letter of a name in a circle. Assistive technology reads the name beside it. */
export const Avatar = ({ name }: { name: string }) => (
  <View aria-hidden style={styles.circle}>
    <BaseText style={styles.letter}>{Array.from(name.trim())[0]}</BaseText>
  </View>
);

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: colors.gray200,
  },
  letter: { ...fonts.MEDIUM_16_24, textTransform: 'uppercase' },
});
