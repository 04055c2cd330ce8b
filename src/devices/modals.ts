/*
 * Tells the modal manager which component belongs to which device modal. This has to run before
 * one of them can be shown by its name. Each component is given as a function with an `import()`,
 * so this module has no static import of the thermometer's or printers' code.
 */
import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { lazyScreen } from '@/navigation/lazyScreen';

export function registerDeviceModals() {
  modalManager.registerModal(
    EModals.MFT,
    lazyScreen(async () => (await import('./thermometer/MFTModal')).MFTModal),
  );
  modalManager.registerModal(
    EModals.CAPTURE_TEMP,
    lazyScreen(async () => (await import('./thermometer/CaptureTempModal')).CaptureTempModal),
  );
  modalManager.registerModal(
    EModals.MAPP_MRD,
    lazyScreen(async () => (await import('./printers/MAppMRDModal')).MAppMRDModal),
  );
}
