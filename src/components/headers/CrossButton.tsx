/*
 * Draws a small cross with an optional caption, the whole row being one pressable. The press goes
 * through `useOnceDrawn`, and the ref from `useScreenFocus` sits on the row.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { useScreenFocus } from './useScreenFocus';

/**
 * The caption is also spoken: with 'Help' the label is the word for closing, then ', Help'.
 * Without a caption the label is that word alone, with no comma left over.
 */
type TProps = { onPress: () => unknown; caption?: string };

export function CrossButton({ onPress, caption }: TProps) {
  const screenFocus = useScreenFocus();
  const leave = useOnceDrawn(onPress);
  // Set on the pressable itself, so a press anywhere along the row closes, not just one on the
  // cross.
  const { width } = useWindowDimensions();
  return (
    <PressableOpacity
      ref={screenFocus}
      accessibilityLabel={[translate('common.close'), caption].filter(Boolean).join(', ')}
      onPress={leave}
      style={[styles.row, { width }]}
    >
      <SvgIcon name={AppIcons.SmallCross} width={12} height={12} />
      <BaseText numberOfLines={1} style={styles.caption}>
        {caption}
      </BaseText>
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingLeft: GRID_OFFSET_HORIZONTAL,
  },
  caption: { ...fonts.REGULAR_14_20, flexShrink: 1, marginRight: 40 },
});
