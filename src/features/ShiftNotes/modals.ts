/*
 * Registers the two note modals with the shared modal manager, each under its own EModals key;
 * nothing happens until the function is called.
 */
import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import { LastShiftNotesModal } from './components/LastShiftNotesModal';
import { ShiftNoteModal } from './components/ShiftNoteModal';

export function registerShiftNotesModals() {
  modalManager.registerModal(EModals.SHIFT_NOTE_MODAL, ShiftNoteModal);
  modalManager.registerModal(EModals.LAST_SHIFT_NOTES, LastShiftNotesModal);
}
