/*
 * Draws one past routine as a card: an optional category line and the name stand beside the
 * status, and below a separator come the rows of facts. The component takes out the props that it
 * shows itself and hands the rest on to RoutineFacts as they are, so a field added to
 * TRoutineFacts reaches the rows without a change here.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ChecklistHistoryStatus } from './ChecklistHistoryStatus';
import { RoutineFacts, type TRoutineFacts } from './RoutineFacts';

type TProps = TRoutineFacts & {
  category?: string | null;
  /**
   * Shown only behind a category: "Food" and "AM" give "Food - AM", a null qualifier leaves
   * "Food", and without a category it is dropped.
   */
  qualifier?: string | null;
  name?: string;
  status?: string;
  /** In a list over several restaurants. */
  storeName?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** What a past routine was, how it ended, and who did it. All times are the restaurant's. */
export const ChecklistHistoryItem = memo(function ChecklistHistoryItem({
  category,
  qualifier,
  name = '',
  status,
  storeName,
  containerStyle,
  ...facts
}: TProps) {
  // The restaurant joins the name only when storeName is not empty: "Opening" and "Abbey Square"
  // read "Opening @ Abbey Square".
  return (
    <View style={[styles.card, containerStyle]}>
      <View style={styles.head}>
        <View style={styles.titles}>
          {category && (
            <BaseText style={styles.category}>
              {[category, qualifier].filter(Boolean).join(' - ')}
            </BaseText>
          )}
          <BaseText style={styles.name}>{storeName ? `${name} @ ${storeName}` : name}</BaseText>
        </View>
        <ChecklistHistoryStatus status={status} />
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} containerStyle={styles.line} />
      <RoutineFacts {...facts} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { ...BORDER_VERTICAL, padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  head: { flexDirection: 'row', gap: 8 },
  titles: { flex: 1 },
  category: { ...fonts.MEDIUM_10_20, color: colors.gray500 },
  name: fonts.BOLD_16_24,
  line: { marginVertical: 8 },
});
