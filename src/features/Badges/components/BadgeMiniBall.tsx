import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

const SIZE = 28;

type TProps = { number: number; containerStyle?: StyleProp<ViewStyle> };

export const BadgeMiniBall = ({ number, containerStyle }: TProps) => (
  <View style={[styles.ball, containerStyle]}>
    <BaseText style={styles.number}>{number}</BaseText>
  </View>
);

const styles = StyleSheet.create({
  ball: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: SIZE,
    height: SIZE,
    paddingHorizontal: 4,
    borderRadius: SIZE / 2,
    backgroundColor: colors.gray600,
  },
  number: { ...fonts.SEMIBOLD_14_20, color: colors.white },
});
