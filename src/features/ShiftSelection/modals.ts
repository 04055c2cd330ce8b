import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { goBack } from '@/navigation/service';
import { NotSetupStoreModal } from './components/NotSetupStoreModal';
import { ShiftErrorModal } from './components/ShiftErrorModal';

/** The back key leaves the choice of shift along with the modal over it. */
export function registerShiftModals() {
  modalManager.registerModal(EModals.NO_SHIFT_ERROR, ShiftErrorModal, goBack);
  modalManager.registerModal(EModals.NOT_SETUP_STORE, NotSetupStoreModal, goBack);
}
