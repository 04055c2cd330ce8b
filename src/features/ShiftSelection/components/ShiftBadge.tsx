/*
 * Looks up a shift type's colours in a shared table and draws its translated name as a badge.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Badge } from '@/components/text/Badge';
import { translate } from '@/i18n/translate';
import { TAG_COLOR_BY_SHIFT } from '../shiftTypes';

type TProps = { shiftType: string; title?: string; containerStyle?: StyleProp<ViewStyle> };

/** Names a shift in its colour. */
export function ShiftBadge({
  shiftType,
  title = translate(`mobile.checklists.shiftNotes.tag.shiftType.${shiftType}`),
  containerStyle,
}: TProps) {
  // Gives undefined for a type that has no colours, and then no badge is drawn.
  const tag = TAG_COLOR_BY_SHIFT[shiftType];
  return (
    tag && (
      <Badge title={title} color={tag.color} background={tag.bg} containerStyle={containerStyle} />
    )
  );
}
