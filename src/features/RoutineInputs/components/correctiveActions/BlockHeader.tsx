/*
 * Draws a pressable line with an icon and a title, which heads both the comment and the photo
 * block of the corrective actions. It holds no state: what a press does, and whether it is
 * allowed, comes from the block.
 */
import { StyleSheet } from 'react-native';
import {
  PressableOpacity,
  type TPressableOpacityProps,
} from '@/components/buttons/PressableOpacity';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * These props go to the pressable untouched, so a block that folds can also tell a screen reader
 * whether it is open.
 */
type TProps = Pick<TPressableOpacityProps, 'disabled' | 'onPress' | 'aria-expanded'> & {
  iconName?: string;
  title: string;
  /** What the block is for is there already. */
  isFilled: boolean;
  /**
   * Adds the translated word to the title: 'Add comment' becomes 'Add comment (Required)'.
   */
  isRequired?: boolean;
};

/** The first line of a block: what can be added, and whether it must be. */
export function BlockHeader({ iconName, title, isFilled, isRequired, ...rest }: TProps) {
  const required = translate('mobile.correctiveActions.bottomSheet.followActions.required');
  return (
    <PressableOpacity {...rest} style={styles.row}>
      <SvgIcon
        name={iconName}
        width={24}
        height={24}
        color={isFilled ? colors.black : colors.gray400}
      />
      <BaseText style={styles.text}>{isRequired ? `${title} (${required})` : title}</BaseText>
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 32 },
  text: { ...fonts.REGULAR_14_24, flexShrink: 1 },
});
