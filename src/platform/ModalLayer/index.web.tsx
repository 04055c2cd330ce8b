import { Modal } from 'react-native';
import { useBackKey } from '../backKey';
import type { ModalLayer as native } from './index';

const REDUCED_MOTION = window.matchMedia('(prefers-reduced-motion: reduce)');

/** The toolkit's own Escape key acts on every open layer, and only once one has faded in. */
export const ModalLayer: typeof native = ({ isVisible, onBack, titleId, children }) => {
  useBackKey(() => {
    onBack();
    return true;
  }, isVisible);
  return (
    <Modal
      visible={isVisible}
      transparent
      animationType={REDUCED_MOTION.matches ? 'none' : 'fade'}
      aria-labelledby={titleId}
    >
      {children}
    </Modal>
  );
};
