import { EModals } from '@/components/modals/constants';
import { registerCommonModals } from '@/components/modals/register';
import { modalManager } from '@/components/modals/registry';
import { registerDeviceModals } from '@/devices/modals';
import { AppStoreOptionalUpdateModal } from '@/features/AppUpdate/components/AppStoreOptionalUpdateModal';
import { registerChatBotModals } from '@/features/ChatBot/modals';
import { registerMicroAppModals } from '@/features/MicroApps/modals';
import { registerOpportunityModals } from '@/features/Opportunities/modals';
import { registerRoutineModals } from '@/features/Routines/modals';
import { registerShiftNotesModals } from '@/features/ShiftNotes/modals';
import { registerShiftModals } from '@/features/ShiftSelection/modals';

export { ModalHost } from '@/components/modals/ModalHost';

/**
 * Says what draws each modal: one line for each feature that has some. Runs before the host draws
 * the first one, since a modal without a body closes at once.
 */
export function registerModals() {
  registerCommonModals();
  modalManager.registerModal(EModals.APP_STORE_UPDATE_MODAL, AppStoreOptionalUpdateModal);
  registerDeviceModals();
  registerShiftModals();
  registerRoutineModals();
  registerShiftNotesModals();
  registerOpportunityModals();
  registerMicroAppModals();
  registerChatBotModals();
}
