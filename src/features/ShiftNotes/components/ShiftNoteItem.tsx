/*
 * Draws a card for one shift from the summary it is given, as an entry of a list or inside a feed
 * post. What can be pressed follows from the props and the user: the facts open the notes only
 * with `onPress`, the link to the feed needs a card outside a post and a way from useWayToFeed,
 * and `onOpenList` adds a link below. The card is memoised, so a parent that passes new callbacks
 * on each render has it drawn again each time.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { BaseText } from '@/components/text/BaseText';
import { ShiftBadge } from '@/features/ShiftSelection/components/ShiftBadge';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { useWayToFeed } from '../hooks';
import { formatLocaleShortTime } from '../records';
import type { TShiftNoteSummary } from '../types';

type TProps = {
  item: TShiftNoteSummary;
  /** Opens the notes. Who may not read them has none. */
  onPress?: (checklistInstanceId: number) => void;
  /** The card stands in a post, which has a frame of its own. */
  isFeedPost?: boolean;
  /** Leads from a post to the notes of all shifts. */
  onOpenList?: () => void;
};

/** Who led a shift, and how many notes it has left. */
export const ShiftNoteItem = memo(function ShiftNoteItem({
  item,
  onPress,
  isFeedPost = false,
  onOpenList,
}: TProps) {
  const { shiftType, lead, notesCount, shiftEndTimestamp, checklistInstanceId } = item;
  // Undefined unless the feed is visible and the user is a shift manager; the link then isn't
  // drawn. It is called for posts, too, since hooks mustn't depend on a condition.
  const openFeed = useWayToFeed();
  // The names double as the ends of the translation keys, such as `label.lead`, and their order is
  // that of the rows. A count of 0 is shown as 0; only null or undefined becomes the blank.
  const facts = {
    lead,
    notes: notesCount ?? DEFAULT_BLANK,
    time: formatLocaleShortTime(shiftEndTimestamp),
  };
  return (
    <View style={[styles.card, !isFeedPost && styles.listed]}>
      <View style={styles.heading}>
        <ShiftBadge shiftType={shiftType} />
        {!isFeedPost && openFeed && (
          <UnderlinedButton
            text={translate('mobile.checklists.shiftNotes.viewInFeed')}
            onPress={openFeed}
          />
        )}
      </View>
      <PressableOpacity
        disabled={!onPress}
        onPress={() => onPress?.(checklistInstanceId)}
        style={styles.facts}
      >
        {Object.entries(facts).map(([name, value]) => (
          <View key={name} style={styles.fact}>
            <BaseText style={styles.label}>
              {translate(`mobile.checklists.shiftNotes.label.${name}`)}
            </BaseText>
            <BaseText style={styles.value}>{value}</BaseText>
          </View>
        ))}
      </PressableOpacity>
      {onOpenList && (
        <UnderlinedButton
          text={translate('mobile.checklists.shiftNotes.viewInShiftNote')}
          onPress={onOpenList}
          containerStyle={styles.more}
        />
      )}
    </View>
  );
});

/**
 * `label` takes 40% of the row whatever its text, so the values start in one column.
 */
const styles = StyleSheet.create({
  card: { gap: 12, backgroundColor: colors.white },
  listed: {
    ...BORDER_VERTICAL,
    marginVertical: 8,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  facts: { gap: 8 },
  fact: { flexDirection: 'row' },
  label: { ...fonts.REGULAR_14_20, width: '40%', color: colors.gray500 },
  value: { ...fonts.MEDIUM_14_20, flex: 1 },
  more: { alignSelf: 'flex-end' },
});
