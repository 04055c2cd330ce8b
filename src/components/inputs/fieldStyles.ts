import { StyleSheet } from 'react-native';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** How a question's field looks: empty, answered, or with an answer that needs a look. */
export const fieldStyles = StyleSheet.create({
  field: {
    ...fonts.REGULAR_14_20,
    // Texts of one line are centred by themselves, but not on every system with a line height.
    lineHeight: undefined,
    width: '100%',
    paddingVertical: 0,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  line: { height: 40 },
  answered: { borderColor: colors.green500, backgroundColor: colors.green050 },
  alert: { borderColor: colors.orange80, backgroundColor: colors.backgroundBeige },
});
