/*
 * Draws an icon beside a text, with a second line below for guidance if there is any. The texts
 * take the width that the icon leaves, so long ones wrap within the row.
 */
import { StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * Sizes the icon and sets the least height of the row, so both change together.
 */
const ICON_SIZE = 28;

type TProps = { iconName?: string; text?: string; guide?: string };

/** One fact about the user. */
export const InfoRow = ({ iconName, text, guide }: TProps) => (
  <View style={styles.row}>
    <SvgIcon name={iconName} width={ICON_SIZE} height={ICON_SIZE} color={colors.primary500} />
    <View style={styles.texts}>
      <BaseText style={styles.text}>{text}</BaseText>
      {guide && <BaseText style={styles.guide}>{guide}</BaseText>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: ICON_SIZE },
  texts: { flex: 1 },
  text: { ...fonts.REGULAR_16_24, color: colors.black },
  guide: fonts.REGULAR_14_20,
});
