import { StyleSheet, View } from 'react-native';
import { getRatingLabel } from '@/components/dashboard/ratings';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';

type TProps = {
  /** In the back end's words. */
  rating?: string;
  color: string;
  /** What was rated. */
  subject: string;
  size?: number;
};

/** How an audit rated a part of the restaurant. */
export const RatingCircle = ({ rating, color, subject, size = 40 }: TProps) => (
  <View
    accessible
    role="img"
    accessibilityLabel={`${subject}: ${rating ?? getRatingLabel()}`}
    style={[styles.circle, { width: size, height: size, borderColor: color }]}
  >
    <BaseText style={[styles.label, { color }]}>{getRatingLabel(rating)}</BaseText>
  </View>
);

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 20,
    paddingHorizontal: 4,
  },
  // A long one has two lines.
  label: { ...fonts.SEMIBOLD_10_24, lineHeight: 11, textAlign: 'center' },
});
