import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import type { TRoutinesParams } from '@/features/Routines/types';
import { translate } from '@/i18n/translate';
import { ChecklistHistoryStatus } from './ChecklistHistoryStatus';

type TProps = Pick<TRoutinesParams['CHECKLIST_HISTORY_DETAILS'], 'title' | 'status'>;

/** Above a dynamic routine stand its own name and how it ended; other routines tell that below. */
export function PastRoutineHeader({ title, status }: TProps) {
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  if (!isDynamic) {
    return (
      <GeneralHeader
        title={translate('mobile.checklists.currentTab.checklistHistoryDetailTitle')}
      />
    );
  }
  return (
    <GeneralHeader
      title={title}
      rightElement={status ? <ChecklistHistoryStatus status={status} /> : undefined}
    />
  );
}
