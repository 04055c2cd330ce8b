import { StyleSheet } from 'react-native';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** The look that text fields share. */
export const inputStyles = StyleSheet.create({
  default: {
    ...fonts.REGULAR_16_24,
    lineHeight: undefined,
    letterSpacing: 0.5,
    width: 120,
    height: 50,
    paddingVertical: 15,
    paddingLeft: 12,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: colors.gray400,
    backgroundColor: colors.white,
  },
  disabled: { borderColor: colors.gray100, backgroundColor: colors.gray100 },
});
