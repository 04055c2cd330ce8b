/*
 * Draws a question's label in capitals in a small colored box, with an icon and another background
 * for food safety.
 */
import { StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** What kind of question this is; food safety stands out. */
export function Tag({ label }: { label: string }) {
  const text = label.toUpperCase();
  // Tested on the capitals, so 'Food safety check' matches as 'FOOD SAFETY CHECK' whatever case
  // the label came in.
  const isFoodSafety = text.includes('FOOD SAFETY');
  return (
    <View style={[styles.box, isFoodSafety && styles.foodSafety]}>
      {isFoodSafety && (
        <SvgIcon name={AppIcons.RoutineFoodSafety} width={14} height={12} color={colors.black} />
      )}
      <BaseText numberOfLines={1} style={styles.text}>
        {text}
      </BaseText>
    </View>
  );
}

/**
 * The box takes at most half of its parent's width. flexShrink lets a long text give way to the
 * icon and be cut to its one line.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    justifyContent: 'center',
    gap: 4,
    minWidth: 100,
    maxWidth: '50%',
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: colors.gray400,
  },
  foodSafety: { backgroundColor: colors.mediumGold },
  text: { ...fonts.MEDIUM_10_16, flexShrink: 1, color: colors.black },
});
