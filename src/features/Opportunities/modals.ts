/*
 * Ties three modal keys to their components in the modal manager; the observation note goes under
 * OPPORTUNITIES_V2, so the key has to be looked up here.
 */
import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { CompleteOpportunityModal, CompleteTaskModal } from './components/CompletionModals';
import { ObservationNoteModal } from './components/ObservationNoteModal';

export function registerOpportunityModals() {
  modalManager.registerModal(EModals.OPPORTUNITIES_V2, ObservationNoteModal);
  modalManager.registerModal(EModals.COMPLETE_TASK, CompleteTaskModal);
  modalManager.registerModal(EModals.COMPLETE_OPPORTUNITY, CompleteOpportunityModal);
}
