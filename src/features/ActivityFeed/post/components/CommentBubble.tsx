/*
 * Lays out one comment: an avatar, and beside it a bubble with the name, the text and whatever
 * else is passed in. It keeps no state and reads nothing from the store, so it serves both stored
 * comments, which may bring a writer, an action and previews, and the one being sent, which has
 * just a name and a text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AvatarByLetter } from '@/components/images/AvatarByLetter';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { MarkedText } from '../../text/MarkedText';
import type { TMarkedText } from '../../text/types';

type TProps = {
  name: string;
  /** Who wrote it in that name. */
  writer?: string;
  text: TMarkedText;
  /** Stands beside the name. */
  action?: ReactNode;
  /** Previews of pages need room. */
  isWide?: boolean;
  /**
   * Drawn below the text within the bubble.
   */
  children?: ReactNode;
};

/** What somebody says, and who that is. */
export const CommentBubble = ({ name, writer, text, action, isWide, children }: TProps) => (
  <View style={styles.row}>
    <AvatarByLetter name={name} />
    <View style={[styles.bubble, isWide && styles.wide]}>
      <View style={styles.heading}>
        <View style={styles.names}>
          <BaseText style={fonts.MEDIUM_14_20}>{name}</BaseText>
          {!!writer && <BaseText style={styles.writer}>{writer}</BaseText>}
        </View>
        {action}
      </View>
      <MarkedText text={text} isSelectable style={fonts.REGULAR_14_20} />
      {children}
    </View>
  </View>
);

/**
 * The bubble may shrink, so long text wraps instead of leaving the row, but it grows only with
 * `wide`: a short comment gets a bubble as narrow as its content. `names` takes the free width of
 * the heading, which pushes the action to the far edge.
 */
const styles = StyleSheet.create({
  row: {
    ...FORM_COLUMN,
    flexDirection: 'row',
    gap: 8,
    marginBottom: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  bubble: {
    flexShrink: 1,
    gap: 4,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: colors.gray100,
  },
  wide: { flexGrow: 1 },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  names: { flexGrow: 1, flexShrink: 1 },
  writer: { ...fonts.REGULAR_12_16, color: colors.gray600 },
});
