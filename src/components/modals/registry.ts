import type { ComponentType } from 'react';
import type { EModals } from './constants';

/** Knows what draws each modal, and what its back key does before the modal closes. */
export class ModalManager {
  private static instance?: ModalManager;

  private readonly modals = new Map<EModals, ComponentType>();
  private readonly modalBackHandlers = new Map<EModals, () => void>();

  /** A later body replaces an earlier one; an earlier back handler stays unless one is given. */
  registerModal(name: EModals, Body: ComponentType, onBack?: () => void) {
    this.modals.set(name, Body);
    if (onBack) this.modalBackHandlers.set(name, onBack);
  }

  getModal(name?: EModals) {
    return name && this.modals.get(name);
  }

  getModalBackHandler(name?: EModals) {
    return name && this.modalBackHandlers.get(name);
  }

  static getInstance() {
    ModalManager.instance ??= new ModalManager();
    return ModalManager.instance;
  }
}

export const modalManager = ModalManager.getInstance();
