/*
 * Draws the bar above a tip's steps, with two separate ways out: the arrow with the title calls
 * `onBack`, the cross calls `onClose`. The bar decides nothing itself; what going back or closing
 * means is up to the caller. It also fills the safe area at the top with its own colour.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useScreenFocus } from '@/components/headers/useScreenFocus';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ACTUAL_HEADER_HEIGHT, DEFAULT_HIT_SLOP, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = { title?: string; onBack: () => void; onClose: () => void };

/** One block of colour with the pictures below it. */
export function StepperHeader({ title = '', onBack, onClose }: TProps) {
  const { top } = useSafeAreaInsets();
  // Its ref goes to the back button, the first control of the bar.
  const screenFocus = useScreenFocus();
  // The inset is counted in the height and again as padding, because a height in React Native
  // includes the padding. With an inset of 40 the bar is 40 taller, and its contents still have
  // exactly `ACTUAL_HEADER_HEIGHT`. An empty title is filtered out of the label, so no comma is
  // left hanging after the word for back.
  return (
    <View style={[styles.bar, { height: top + ACTUAL_HEADER_HEIGHT, paddingTop: top }]}>
      <PressableOpacity
        ref={screenFocus}
        accessibilityLabel={[translate('mobile.common.back'), title].filter(Boolean).join(', ')}
        hitSlop={DEFAULT_HIT_SLOP}
        onPress={onBack}
        style={styles.back}
      >
        <SvgIcon
          name={AppIcons.ArrowBack}
          width={24}
          height={24}
          color={colors.gray100}
          isRTL={IS_RTL}
        />
        <BaseText numberOfLines={1} style={styles.title}>
          {title}
        </BaseText>
      </PressableOpacity>
      <IconButton
        accessibilityLabel={translate('common.close')}
        iconName={AppIcons.Cross}
        iconColor={colors.gray100}
        hitSlop={DEFAULT_HIT_SLOP}
        onPress={onClose}
      />
    </View>
  );
}

/**
 * Both `flex: 1` are needed: the back area fills what the cross leaves, and the title shrinks
 * within it, so a long one is cut off instead of pushing the cross out.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.primary500,
  },
  back: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16 },
  title: { ...fonts.SEMIBOLD_20_24, flex: 1, color: colors.white },
});
