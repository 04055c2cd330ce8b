import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ElementWithCounter } from '@/components/buttons/ElementWithCounter';
import type { TPressHandler } from '@/components/buttons/usePress';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  /** What the button does, and with what: the icon alone tells nobody. */
  accessibilityLabel: string;
  onPress: TPressHandler;
  iconName: string;
  iconColor?: string;
  /** Shows at the icon when there is something to count. */
  count?: number;
  style?: StyleProp<ViewStyle>;
  debounceTime?: number;
  testID?: string;
};

/** One of the small buttons of a standard or an answer. It stays the same one, and keeps the focus. */
export const ActionIcon = memo(function ActionIcon({
  iconName,
  iconColor = colors.gray400,
  count,
  style = styles.actionItem,
  ...button
}: TProps) {
  return (
    <ElementWithCounter
      {...button}
      count={count || undefined}
      counterStyle={styles.counter}
      containerStyle={style}
    >
      <SvgIcon name={iconName} width={24} height={24} color={iconColor} isRTL={IS_RTL} />
    </ElementWithCounter>
  );
});

export const styles = StyleSheet.create({
  actionItem: { marginRight: 32, paddingTop: 4 },
  /** Small enough to leave the icon in sight. */
  counter: { ...fonts.MEDIUM_12_16, paddingVertical: 0, paddingHorizontal: 4 },
});
