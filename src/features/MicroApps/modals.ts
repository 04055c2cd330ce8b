/*
 * Registers the two micro-app dialogs under the names by which sagas and screens open them. Their
 * components come by dynamic import, so this module doesn't pull them in itself.
 */
import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { lazyScreen } from '@/navigation/lazyScreen';

export function registerMicroAppModals() {
  modalManager.registerModal(
    EModals.AUTHORIZE_MAPP,
    lazyScreen(async () => (await import('./components/AuthorizeMicroApp')).AuthorizeMicroApp),
  );
  modalManager.registerModal(
    EModals.MAPP_PRONOUNCED_NOTIFICATION,
    lazyScreen(
      async () => (await import('./components/PronouncedNotification')).PronouncedNotification,
    ),
  );
}
