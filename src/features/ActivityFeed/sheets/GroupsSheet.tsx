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

const GroupRecordItem = ({ levelName, levelId, guest }: TViewerGroup) => (
  <View style={styles.row}>
    <BaseText style={styles.name}>{levelName || levelId}</BaseText>
    {guest && <GuestLabel />}
  </View>
);

type TProps = Pick<ComponentProps<typeof BottomSheetListInner>, 'ref' | 'title'> & {
  postId: string;
};

/** The groups that a post was written for. */
export const GroupsSheet = ({ postId, ...sheet }: TProps) => (
  <BottomSheetListInner
    {...sheet}
    data={useSelected(selectPost, postId)?.groups}
    keyExtractor={({ id }) => String(id)}
    renderListItem={({ item }) => <GroupRecordItem {...item} />}
    bounces={false}
  />
);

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
