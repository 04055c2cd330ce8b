import { registerCommonModals } from '@/components/modals/register';

/**
 * Says what draws each modal: one line for each feature that has some. Runs before the first
 * screen, since a modal without a body closes at once.
 */
export function registerModals() {
  registerCommonModals();
}
