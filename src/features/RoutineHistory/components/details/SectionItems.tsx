/*
 * Lists a section's single questions first and its groups after them, in one virtualised list.
 * Each row is told apart by its shape, and goes either to the matrix or to the single question's
 * component. The section's own description, if there is one, scrolls along as the header.
 */
import { FlatList, StyleSheet } from 'react-native';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { useSelected } from '@/components/hooks/useSelected';
import type { TSectionScreenProps } from '@/components/tabs/SectionsTabNavigator';
import type { TChecklistGroup, TChecklistItem } from '@/features/Routines/questions/types';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { selectSectionById } from '../../selectors';
import { ChecklistHistoryMatrixV2 } from './ChecklistHistoryMatrixV2';
import { HistorySectionItemV2 } from './HistorySectionItemV2';

/**
 * The presence of the key decides, not its content, so a group with an empty `items` list is still
 * a group.
 */
const isGroup = (row: TChecklistItem | TChecklistGroup): row is TChecklistGroup => 'items' in row;

/** All questions of one section of a past routine. */
export function SectionItems({ storeId, checklistId, sectionId }: TSectionScreenProps) {
  const section = useSelected(selectSectionById, { storeId, checklistId, sectionId });
  // Missing `items` become an empty list here, and missing or null `groups` do below.
  const { name, description, details, items = [], groups } = section;
  // An item and a group may share an id: the prefix turns 7 into 'item7' and 'group7', and so
  // keeps the row keys distinct.
  return (
    <FlatList
      data={[...items, ...(groups ?? [])]}
      keyExtractor={(row) => `${isGroup(row) ? 'group' : 'item'}${row.id}`}
      renderItem={({ item: row }) =>
        isGroup(row) ? (
          <ChecklistHistoryMatrixV2 group={row} />
        ) : (
          <HistorySectionItemV2 item={row} />
        )
      }
      ListHeaderComponent={
        description || details ? (
          <DescriptionWithDetails
            description={description ?? undefined}
            detailsTitle={name}
            detailsText={details ?? undefined}
          />
        ) : undefined
      }
      ListHeaderComponentStyle={styles.header}
      style={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  header: { paddingBottom: 12 },
  content: { ...FORM_COLUMN, padding: GRID_OFFSET_HORIZONTAL },
});
