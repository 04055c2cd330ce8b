import {
  createContext,
  type ReactNode,
  use,
  useCallback,
  useId,
  useLayoutEffect,
  useState,
} from 'react';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { EModals } from './modals/constants';
import type { TConfirmV2Params } from './modals/types';
import { useQuestion } from './modals/useQuestion';

const ReportContext = createContext<(formId: string, hasChanges: boolean) => void>(() => {});

/** Tells the `UnsavedChanges` around a form whether leaving would lose something. */
export function useUnsavedChanges(hasChanges: boolean) {
  const report = use(ReportContext);
  const formId = useId();
  // A layout effect: the next press may be the one that leaves.
  useLayoutEffect(() => {
    report(formId, hasChanges);
    return () => report(formId, false);
  }, [report, formId, hasChanges]);
}

/** For who is about to leave a screen on which something isn't saved. */
export const leavingQuestion = (leave: () => void): TConfirmV2Params => ({
  title: 'mobile.common.unsavedChanges.title',
  subtitle: 'mobile.common.unsavedChanges.subtitle',
  // The loud button is the one that loses nothing.
  confirmButtonText: 'mobile.common.unsavedChanges.stay',
  cancelButtonText: 'mobile.common.unsavedChanges.leave',
  onConfirm: (close) => close(),
  onCancel: leave,
});

/** Asks, once for all forms of a screen, before the user leaves it with something unsaved. */
export function UnsavedChanges({ children }: { children: ReactNode }) {
  const ask = useQuestion(EModals.CONFIRM);
  const [changedForms, setChangedForms] = useState<readonly string[]>([]);
  const report = useCallback((formId: string, hasChanges: boolean) => {
    setChangedForms((forms) => {
      if (forms.includes(formId) === hasChanges) return forms;
      return hasChanges ? [...forms, formId] : forms.filter((id) => id !== formId);
    });
  }, []);

  useLeaveGuard(changedForms.length > 0, (leave) => ask(leavingQuestion(leave)));

  return <ReportContext value={report}>{children}</ReportContext>;
}
