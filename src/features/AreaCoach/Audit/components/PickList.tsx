/*
 * Draws the answers of one standard as rows and holds the two pieces of state that span rows:
 * which answer is open, and which ones a search has just led to. The answers come from the store,
 * the searched ids from the route's parameters. Both states reach a row as plain booleans, so that
 * a change in either alters these props only in the rows it concerns.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { Fragment, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { colors } from '@/theme/colors';
import { PICKLIST_HIGHLIGHT_DURATION } from '../constants';
import type { TSubCategoryParams } from '../navigation';
import { selectStandardPickLists } from '../selectors';
import type { TStandard } from '../types';
import { PickListItem } from './PickListItem';

/** The answers that a search has led to; they stand out for a moment. */
function useFoundPicklists() {
  const { params } = useRoute<RouteProp<{ SCREEN: Partial<TSubCategoryParams> | undefined }>>();
  const ids = params?.activePicklistIds;
  const [shown, setShown] = useState<typeof ids>();
  useEffect(() => {
    // Without ids no timer starts. When a new array arrives, the cleanup runs first, so an earlier
    // timer can't cut the newer highlight short.
    if (!ids?.length) return;
    setShown(ids);
    const timer = setTimeout(() => setShown(undefined), PICKLIST_HIGHLIGHT_DURATION);
    return () => clearTimeout(timer);
  }, [ids]);
  return shown;
}

/** All answers of an open standard, of which one at most shows its second choices. */
export function PickList({ visitId, standard }: { visitId: number; standard: TStandard }) {
  const { id, name, categoryId } = standard;
  const picklists = useSelected(selectStandardPickLists, { visitId, categoryId, standardId: id });
  const found = useFoundPicklists();
  const [expandedId, setExpandedId] = useState<number>();
  // Reading the current id through the updater lets the callback keep its identity for the
  // memoised rows. With 7 open, a press on 7 gives undefined, and one on 9 gives 9, which closes
  // 7.
  const toggle = useCallback(
    (picklistId: number) => setExpandedId((now) => (now === picklistId ? undefined : picklistId)),
    [],
  );
  return (
    <View role="group" aria-label={name} style={styles.list}>
      {picklists.map((picklist, index) => (
        <Fragment key={picklist.id}>
          {index > 0 && <ListItemSeparator hasPaddingHorizontal={false} />}
          <PickListItem
            visitId={visitId}
            picklist={picklist}
            isExpanded={picklist.id === expandedId}
            onExpandIconPress={toggle}
            isFound={found?.includes(picklist.id) ?? false}
          />
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { borderTopWidth: 1, borderColor: colors.gray200, backgroundColor: colors.white },
});
