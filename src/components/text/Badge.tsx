/*
 * Draws a short text on a coloured ground with rounded corners.
 */
import { memo } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { fonts } from '@/theme/fonts';
import { BaseText } from './BaseText';

type TProps = {
  title: string;
  color?: ColorValue;
  background?: ColorValue;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/**
 * The memo compares props by identity, so a style object written inline by the caller makes it
 * render again each time.
 */
export const Badge = memo(function Badge({
  title,
  color,
  background,
  textStyle,
  containerStyle,
}: TProps) {
  // The two colours come last in their lists and win over those in `containerStyle` and
  // `textStyle`.
  return (
    <View style={[styles.container, containerStyle, { backgroundColor: background }]}>
      <BaseText style={[styles.title, textStyle, { color }]}>{title}</BaseText>
    </View>
  );
});

const styles = StyleSheet.create({
  container: { paddingVertical: 4, paddingHorizontal: 6, borderRadius: 4 },
  title: { ...fonts.REGULAR_12_16, textAlign: 'center' },
});
