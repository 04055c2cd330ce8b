import { StyleSheet, View } from 'react-native';
import { getRatingLabel, getRatingLook } from '@/components/dashboard/ratings';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';

type TProps = {
  /** In the back end's words. */
  rating?: string;
  /** What was rated. */
  subject: string;
  size?: number;
};

/** How an audit rated a part of the restaurant. */
export const RatingCircle = ({ rating, subject, size = 40 }: TProps) => (
  <View
    accessible
    role="img"
    accessibilityLabel={`${subject}: ${rating || getRatingLabel()}`}
    style={[
      styles.circle,
      { minWidth: size, height: size, borderColor: getRatingLook(rating).color },
    ]}
  >
    <BaseText style={styles.label}>{getRatingLabel(rating)}</BaseText>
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
