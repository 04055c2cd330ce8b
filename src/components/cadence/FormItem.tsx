/*
 * Lays out one row of a form: a separator on top, then a title above its content, with an optional
 * icon at the far end. It holds no state and handles no press itself, so whatever makes the row
 * act has to wrap it or come in as `content`.
 */
import type { ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { IS_RTL } from '@/platform/facts';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  title: string;
  /**
   * A string gets the row's own text style; any other node is drawn as it is and brings its own.
   */
  content?: ReactNode;
  iconName?: string;
  iconSize?: number;
  iconColor?: ColorValue;
};

/** A row of a form: what is asked, and the answer. */
export function FormItem({ title, content, iconName, iconSize = 24, iconColor }: TProps) {
  return (
    <View>
      <ListItemSeparator hasPaddingHorizontal={false} />
      <View style={styles.row}>
        <View style={styles.texts}>
          <BaseText style={styles.title}>{title}</BaseText>
          {typeof content === 'string' ? (
            <BaseText style={styles.content}>{content}</BaseText>
          ) : (
            content
          )}
        </View>
        {!!iconName && (
          <SvgIcon
            name={iconName}
            width={iconSize}
            height={iconSize}
            color={iconColor}
            isRTL={IS_RTL}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The texts may shrink, so a long answer wraps instead of pushing the icon out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  texts: { flexShrink: 1, gap: 4 },
  title: fonts.REGULAR_12_16,
  content: fonts.REGULAR_16_24,
});
