import type { MaterialTopTabScreenProps } from '@react-navigation/material-top-tabs';
import { use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ExpandedGroup, ExpandedGroupContext } from '@/components/accordion/ExpandedGroup';
import { useSelected } from '@/components/hooks/useSelected';
import { generateAuditSubCategoryTabRoute } from '../keys';
import type { TSubCategoryParams } from '../navigation';
import { selectAuditInformationByVisitId, selectStandardsIds } from '../selectors';
import { useInitialNavigate } from './initialPlace';
import { StandardList } from './StandardList';

type TProps = MaterialTopTabScreenProps<Record<string, TSubCategoryParams>>;

/** The standards of one sub-category, from the one that comes next, or from the one that is led to. */
export function StandardsPage({ route }: TProps) {
  const { visitId, subCategoryId, overrideInitialStandardIndex, activeStandardId } = route.params;
  const standardIds = useSelected(selectStandardsIds, subCategoryId);
  const visitTypeName = useSelected(selectAuditInformationByVisitId, visitId)?.visitTypeName ?? '';
  const next = useInitialNavigate();
  const isNextPage =
    route.name ===
    generateAuditSubCategoryTabRoute(next.initialCategoryIndex, next.initialSubcategoryIndex);
  const index = overrideInitialStandardIndex
    ? Number(overrideInitialStandardIndex.split('_')[1])
    : isNextPage
      ? next.initialStandardIndex
      : 0;
  return (
    <ExpandedGroup>
      <FoundStandard key={overrideInitialStandardIndex} standardId={activeStandardId} />
      <StandardList
        // Who is led to another standard finds it as if the page had just opened.
        key={`list${overrideInitialStandardIndex}`}
        standardIds={standardIds}
        visitId={visitId}
        visitTypeName={visitTypeName}
        initialScrollToIndex={index || undefined}
        ListFooterComponent={<View style={styles.footer} />}
      />
    </ExpandedGroup>
  );
}

/** Opens the standard that a search or the summary has led to. */
function FoundStandard({ standardId }: { standardId?: number }) {
  const { onItemChange } = use(ExpandedGroupContext);
  useEffect(() => {
    if (standardId) onItemChange(standardId);
  }, [standardId, onItemChange]);
  return null;
}

const styles = StyleSheet.create({ footer: { height: 32 } });
