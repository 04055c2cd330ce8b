/*
 * Puts a bullet beside a text, as two texts in a row, so that wrapped lines don't run under the
 * bullet.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { BaseText } from './BaseText';

export const BULLET_SIGN = '•';

type TProps = {
  text: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export function BulletText({ text, containerStyle, textStyle }: TProps) {
  return (
    <View style={[styles.container, containerStyle]}>
      <BaseText style={textStyle}>{BULLET_SIGN}</BaseText>
      <BaseText style={[textStyle, styles.text]}>{text}</BaseText>
    </View>
  );
}

/**
 * Shrinking makes a long text wrap within the room left beside the bullet.
 */
const styles = StyleSheet.create({
  container: { flexDirection: 'row', columnGap: 8 },
  text: { flexShrink: 1 },
});
