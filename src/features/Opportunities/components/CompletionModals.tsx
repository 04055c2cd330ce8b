/*
 * Shows the praise after a finished task or a finished opportunity. Both exported modals render
 * the same component and differ in `what`, which picks the texts. The modal's params say whether
 * points may be shown, and the points themselves are read from the store.
 */
import { useSelector } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { NotificationModal } from '@/components/modals/frames/NotificationModal';
import { NotificationScreen } from '@/components/modals/frames/NotificationScreen';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { EPointReferenceNames } from '@/features/Points/constants';
import { selectPoints } from '@/features/Points/selectors';
import { translate } from '@/i18n/translate';
import type { TCompletionParams } from '../types';

const { OpportunityTaskCompletion, OpportunityCompletion } = EPointReferenceNames;

/** Praises, and names the points that it earned, as soon as they are known. */
function Completion({ what }: { what: 'completeTask' | 'completeOpportunity' }) {
  const { isShowPoint } = useSelector(selectModalParams<TCompletionParams>);
  const completedTaskPoint = useSelected(selectPoints, OpportunityTaskCompletion);
  const completedOpportunityPoint = useSelected(selectPoints, OpportunityCompletion);
  // The text for an opportunity needs both numbers, that for a task only its own. Zero points
  // count as known, since only undefined is ruled out.
  const isKnown =
    completedTaskPoint !== undefined &&
    (what === 'completeTask' || completedOpportunityPoint !== undefined);
  // When points may be shown and are known, a finished task reads its texts under
  // `mobile.opportunities.point.notificationScreens.completeTask`. The title is the same either
  // way, so points that arrive late change only the subtitle and the button.
  const texts = `mobile.opportunities.${isShowPoint && isKnown ? 'point.' : ''}notificationScreens.${what}`;
  return (
    <NotificationModal>
      <NotificationScreen
        icon={AppIcons.Star}
        title={translate(`mobile.opportunities.notificationScreens.${what}.title`)}
        subtitle={translate(`${texts}.subtitle`, { completedTaskPoint, completedOpportunityPoint })}
        buttonText={translate(`${texts}.buttonText`)}
        buttonHandler={useCloseModal()}
      />
    </NotificationModal>
  );
}

/** A task is done, and others are left. */
export const CompleteTaskModal = () => <Completion what="completeTask" />;
/** It was the last one. */
export const CompleteOpportunityModal = () => <Completion what="completeOpportunity" />;
