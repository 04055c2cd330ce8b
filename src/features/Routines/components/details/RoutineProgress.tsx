import { useSelector } from 'react-redux';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { translate } from '@/i18n/translate';
import {
  selectCompletedChecklistItemsNumberV2,
  selectTotalChecklistItemsNumber,
} from '../../lists/selectors';

type TState = Parameters<typeof selectTotalChecklistItemsNumber>[0];

/** How many of the routine's questions are done. */
export function RoutineProgress({ id, hasBar = true }: { id: number; hasBar?: boolean }) {
  const completed = useSelector((state: TState) =>
    selectCompletedChecklistItemsNumberV2(state, id),
  );
  const total = useSelector((state: TState) => selectTotalChecklistItemsNumber(state, id));
  return (
    <ProgressBar.Container completedItems={completed} totalItems={total}>
      <ProgressBar.Header showTextProgress>
        {translate('mobile.checklists.itemsComplete')}
      </ProgressBar.Header>
      {hasBar && <ProgressBar progress={total ? completed / total : 0} colorized />}
    </ProgressBar.Container>
  );
}
