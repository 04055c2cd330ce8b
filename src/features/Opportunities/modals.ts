import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { ObservationNoteModal } from './components/ObservationNoteModal';

export const registerOpportunityModals = () =>
  modalManager.registerModal(EModals.OPPORTUNITIES_V2, ObservationNoteModal);
