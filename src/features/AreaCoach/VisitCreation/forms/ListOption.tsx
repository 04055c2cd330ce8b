/*
 * Draws one row of a single-choice list, announced to screen readers as a radio button. It keeps
 * no state: the parent passes selected and has to change it in onPress. Presses are debounced, so
 * a quick double tap shouldn't choose twice.
 */
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

type TProps = { label: string; selected: boolean; onPress: () => void; testID?: string };

/** One of several, ticked if it is the one. */
export const ListOption = ({ label, selected, onPress, testID }: TProps) => (
  <PressableOpacity
    testID={testID}
    role="radio"
    aria-checked={selected}
    accessibilityLabel={label}
    debounceTime={DEFAULT_DEBOUNCE_WAIT}
    onPress={onPress}
    style={styles.row}
  >
    <BaseText numberOfLines={1} style={styles.label}>
      {label}
    </BaseText>
    {selected && <SvgIcon name={AppIcons.Check} width={24} height={24} color={colors.primary500} />}
  </PressableOpacity>
);

/**
 * The label may shrink, so a long one is cut to its single line and leaves room for the tick. The
 * minimum height exceeds the 24 of the icon, so ticking a row doesn't make it jump.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 48,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  label: { ...fonts.REGULAR_16_24, flexShrink: 1 },
});
