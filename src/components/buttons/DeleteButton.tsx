import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { shadow } from '@/theme/shadow';
import { takingAway } from '@/utils/taps';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { PressableOpacity } from './PressableOpacity';
import type { TPressHandler } from './usePress';

type TProps = {
  onPress?: TPressHandler;
  /** The photo's place among others, for those who can't see it. */
  number?: number;
  /** What it takes away, when that is no photo. */
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The round button in the corner of a photo or a card. */
export function DeleteButton({
  onPress,
  number,
  accessibilityLabel = [translate('mobile.common.photo.delete'), number].join(' ').trim(),
  containerStyle,
}: TProps) {
  return (
    <PressableOpacity
      accessibilityLabel={accessibilityLabel}
      onPress={takingAway(onPress)}
      hitSlop={DEFAULT_HIT_SLOP}
      debounceTime={DEFAULT_DEBOUNCE_WAIT}
      style={[styles.button, containerStyle]}
    >
      <SvgIcon name={AppIcons.TrashBin} width={20} height={20} color={colors.gray500} />
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 8,
    right: 8,
    padding: 2,
    borderRadius: 50,
    backgroundColor: colors.white,
    ...shadow({ offset: { width: 0, height: 2 }, opacity: 0.4, radius: 2 }),
  },
});
