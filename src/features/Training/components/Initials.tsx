/*
 * Draws a circle of the given size with the first letters of somebody's names, hidden from screen
 * readers because the name stands next to it as text. Missing names become '', whose charAt(0) is
 * '' too, so one name gives one letter and none an empty circle.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TTeamMemberTraining } from '../types';

type TName = Pick<TTeamMemberTraining, 'firstName' | 'lastName'>;

/** In place of a picture. */
export const Initials = ({ firstName = '', lastName = '', size }: TName & { size: number }) => (
  <View aria-hidden style={[styles.circle, { width: size, height: size }]}>
    <BaseText style={styles.text}>{firstName.charAt(0) + lastName.charAt(0)}</BaseText>
  </View>
);

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 100,
    backgroundColor: colors.gray400,
  },
  text: { ...fonts.MEDIUM_16_24, color: colors.white },
});
