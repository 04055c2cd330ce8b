/*
 * Lists the groups of one post in a bottom sheet, a row for each. The groups are read from the
 * stored post by its id, so there are no rows to show while that post isn't in the state. A press
 * on a row's guest label is handed up to the caller.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheetListInner } from '@/components/bottomSheet/BottomSheetListInner';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { GuestLabel } from '../cards/GuestLabel';
import { selectPost } from '../selectors';
import type { TViewerGroup } from '../types';

type TGuestProps = { onPressGuest: () => void };

/**
 * An empty levelName falls back on levelId too, because of the "||", so the row still has
 * something to read.
 */
const GroupRecordItem = ({
  levelName,
  levelId,
  guest,
  onPressGuest,
}: TViewerGroup & TGuestProps) => (
  <View style={styles.row}>
    <BaseText style={styles.name}>{levelName || levelId}</BaseText>
    {guest && <GuestLabel onPress={onPressGuest} />}
  </View>
);

/**
 * Whatever isn't postId or onPressGuest goes on to the list, so the opener's ref reaches the sheet
 * itself.
 */
type TProps = Pick<ComponentProps<typeof BottomSheetListInner>, 'ref' | 'title'> &
  TGuestProps & { postId: string };

/** The groups that a post was written for. What shows in a sheet is out of reach of the contexts around it. */
export const GroupsSheet = ({ postId, onPressGuest, ...sheet }: TProps) => (
  <BottomSheetListInner
    {...sheet}
    data={useSelected(selectPost, postId)?.groups}
    keyExtractor={({ id }) => String(id)}
    renderListItem={({ item }) => <GroupRecordItem {...item} onPressGuest={onPressGuest} />}
    bounces={false}
  />
);

/**
 * A long name shrinks and wraps instead of pushing the guest label out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  name: { ...fonts.REGULAR_16_24, flexShrink: 1 },
});
