/*
 * Draws a ready-made note as a pressable speech bubble with a tail beside it. It keeps no state:
 * whether the note is selected comes with the note, and a press is only passed on.
 */
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TPremadeText } from '../../draft/types';

type TProps = { note: TPremadeText; isDisabled: boolean; onPress: () => void };

/** A note to take as it is, drawn as something that is said. */
export function PremadeNote({ note: { content, isSelected }, isDisabled, onPress }: TProps) {
  // Bubble and tail are two separate shapes, so they have to take the same colour, selected or
  // not, to look like one.
  const color = isSelected ? colors.blue300 : colors.blue100;
  return (
    <View style={styles.row}>
      <PressableOpacity
        aria-pressed={isSelected}
        disabled={isDisabled}
        onPress={onPress}
        style={[styles.bubble, { backgroundColor: color }]}
      >
        <BaseText numberOfLines={2} style={fonts.REGULAR_14_20}>
          {content}
        </BaseText>
      </PressableOpacity>
      <View style={styles.tail}>
        <SvgIcon
          name={AppIcons.RecognitionNote}
          width={10}
          height={11}
          color={color}
          isRTL={IS_RTL}
        />
      </View>
    </View>
  );
}

/**
 * The bubble takes the width that the tail leaves. The row aligns both at the bottom, and the
 * margin then lifts the tail by 7, whatever the height of the text.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  bubble: { flex: 1, minHeight: 44, justifyContent: 'center', padding: 16, borderRadius: 4 },
  tail: { marginBottom: 7 },
});
