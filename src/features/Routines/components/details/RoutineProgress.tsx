/*
 * Counts a routine's completed questions against all of them and shows both as text, with a bar
 * unless `hasBar` is false.
 */
import { useSelected } from '@/components/hooks/useSelected';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { translate } from '@/i18n/translate';
import {
  selectCompletedChecklistItemsNumberV2,
  selectTotalChecklistItemsNumber,
} from '../../lists/selectors';

/** How many of the routine's questions are done. */
export function RoutineProgress({ id, hasBar = true }: { id: number; hasBar?: boolean }) {
  const completed = useSelected(selectCompletedChecklistItemsNumberV2, id);
  const total = useSelected(selectTotalChecklistItemsNumber, id);
  // The bar takes a fraction: 3 of 4 gives 0.75. Without any questions it stays at 0 instead of
  // dividing by zero.
  return (
    <ProgressBar.Container completedItems={completed} totalItems={total}>
      <ProgressBar.Header showTextProgress>
        {translate('mobile.checklists.itemsComplete')}
      </ProgressBar.Header>
      {hasBar && <ProgressBar progress={total ? completed / total : 0} colorized />}
    </ProgressBar.Container>
  );
}
