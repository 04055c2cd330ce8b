import { useQuestion } from '@/components/modals/useQuestion';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';

/** Asks before a form is left with changes that would be lost. */
export function useLeaveQuestion(hasChanges: boolean, subtitle: string) {
  const ask = useQuestion();
  useLeaveGuard(hasChanges, (leave) =>
    ask({
      title: 'mobile.coach.audit.visitInformation.leaveTitle',
      subtitle,
      cancelButtonText: 'mobile.common.back',
      onCancel: leave,
      // The loud button is the one that loses nothing.
      confirmButtonText: 'mobile.common.continue',
      onConfirm: (close) => close(),
    }),
  );
}
