/*
 * Registers the modals shown after a submission, done or offline, so that they can be opened by
 * key.
 */
import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { OfflineSubmitModal, SuccessSubmitModal } from './submissions/components/SubmitModals';

export function registerRoutineModals() {
  modalManager.registerModal(EModals.SUCCESS_SUBMIT_CHECKLIST, SuccessSubmitModal);
  modalManager.registerModal(EModals.OFFLINE_SUBMIT_CHECKLIST, OfflineSubmitModal);
}
