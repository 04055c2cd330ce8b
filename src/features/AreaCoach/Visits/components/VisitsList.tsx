/*
 * Shows visits in a FlatList with lines between them, and a text in their place when there are
 * none. It neither holds the visits nor deletes them: rows get the caller's onDelete as it is, and
 * share one callback that keeps track of the open row.
 */
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { useOneOpenRow } from '../../components/swipedRows';
import type { TVisit } from '../types';
import { VisitsListItem } from './VisitsListItem';

export const visitsTestIds = createParentTestIDObject('VisitsList', ['VisitItem', 'VisitsList']);

/**
 * The list sets data and renderItem itself. Other FlatList props are spread last, so they win over
 * the defaults; a contentContainerStyle from the caller would replace the column and the bottom
 * inset.
 */
type TProps = Omit<FlatListProps<TVisit>, 'data' | 'renderItem'> & {
  visits: readonly TVisit[];
  onDelete: (visit: TVisit) => void;
  /** Says that there are none; nothing as long as that isn't known. */
  emptyText?: string;
};

/** Visits to open or delete. At most one row is swiped open, and none when the screen is left. */
export function VisitsList({ visits, onDelete, emptyText, ...list }: TProps) {
  const { bottom } = useSafeAreaInsets();
  // Goes to the rows as onOpen; a row that opens hands over the function that closes it.
  const followOpening = useOneOpenRow();

  return (
    <FlatList
      {...visitsTestIds.VisitsList}
      data={visits}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <VisitsListItem
          {...visitsTestIds.VisitItem}
          visit={item}
          onDelete={onDelete}
          onOpen={followOpening}
        />
      )}
      ItemSeparatorComponent={Line}
      ListEmptyComponent={
        emptyText ? <BaseText style={styles.empty}>{emptyText}</BaseText> : undefined
      }
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
      {...list}
    />
  );
}

/**
 * Stands outside the component to remain the same type between renders; a new one each time would
 * mount all separators anew.
 */
const Line = () => <ListItemSeparator hasPaddingHorizontal={false} />;

const styles = StyleSheet.create({
  empty: { ...fonts.REGULAR_14_20, padding: 24, textAlign: 'center' },
});
