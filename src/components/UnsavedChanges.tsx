import { createContext, type ReactNode, use, useCallback, useEffect, useId, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { openModal } from './modals/actions';
import { EModals } from './modals/constants';
import type { TConfirmV2Params } from './modals/types';

const ReportContext = createContext<(formId: string, hasChanges: boolean) => void>(() => {});

/** Tells the `UnsavedChanges` around a form whether leaving would lose something. */
export function useUnsavedChanges(hasChanges: boolean) {
  const report = use(ReportContext);
  const formId = useId();
  useEffect(() => {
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
  const dispatch = useDispatch();
  const [changedForms, setChangedForms] = useState<readonly string[]>([]);
  const report = useCallback((formId: string, hasChanges: boolean) => {
    setChangedForms((forms) => {
      if (forms.includes(formId) === hasChanges) return forms;
      return hasChanges ? [...forms, formId] : forms.filter((id) => id !== formId);
    });
  }, []);

  useLeaveGuard(changedForms.length > 0, (leave) =>
    dispatch(openModal({ name: EModals.CONFIRM, params: leavingQuestion(leave) })),
  );

  return <ReportContext value={report}>{children}</ReportContext>;
}
