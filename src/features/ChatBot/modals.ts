/*
 * Ties the chat's confirm dialog to its modal key; needed before that key is opened.
 */
import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { ConfirmModal } from './components/ConfirmModal';

export function registerChatBotModals() {
  modalManager.registerModal(EModals.DUD_CONFIRM_MODAL, ConfirmModal);
}
