/*
 * Ties the shared modal names to the components that draw them, in the one registry of the app.
 * This has to run before such a modal is looked up, since an unregistered name gives undefined. A
 * second run only sets the same bodies again.
 */
import { lazyScreen } from '@/navigation/lazyScreen';
import { BaseModal } from './bodies/BaseModal';
import { ConfirmModal } from './bodies/ConfirmModal';
import { ConfirmModalV2 } from './bodies/ConfirmModalV2';
import { ConfirmModalV3 } from './bodies/ConfirmModalV3';
import { DetailsModal } from './bodies/DetailsModal';
import { FullScreenModal } from './bodies/FullScreenModal';
import { HandleErrorModal } from './bodies/HandleErrorModal';
import { HandleOfflineModal } from './bodies/HandleOfflineModal';
import { ImagePreviewerModal } from './bodies/ImagePreviewerModal';
import { EModals } from './constants';
import { modalManager } from './registry';

/**
 * Registering doesn't load this body, as its import waits inside the function. The component is
 * made once, outside `registerCommonModals`: a new type on each call would make React mount it
 * anew.
 */
const SelectDateModal = lazyScreen(
  async () => (await import('./bodies/SelectDateModal')).SelectDateModal,
);

/** The modals that every feature uses. */
export function registerCommonModals() {
  modalManager.registerModal(EModals.CONFIRM, ConfirmModal);
  modalManager.registerModal(EModals.CONFIRM_V2, ConfirmModalV2);
  modalManager.registerModal(EModals.CONFIRM_V3, ConfirmModalV3);
  modalManager.registerModal(EModals.BASE_MODAL, BaseModal);
  modalManager.registerModal(EModals.FULLSCREEN, FullScreenModal);
  modalManager.registerModal(EModals.SELECT_DATE, SelectDateModal);
  modalManager.registerModal(EModals.DESCRIPTION_DETAILS, DetailsModal);
  modalManager.registerModal(EModals.IMAGE_PREVIEW, ImagePreviewerModal);
  modalManager.registerModal(EModals.HANDLE_ERROR, HandleErrorModal);
  modalManager.registerModal(EModals.OFFLINE, HandleOfflineModal);
}
