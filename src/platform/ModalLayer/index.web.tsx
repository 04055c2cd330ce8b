import { Modal } from 'react-native';
import { useBackKey } from '../backKey';
import { useReducedMotion } from '../reducedMotion';
import type { ModalLayer as native } from './index';

/** The toolkit's own Escape key acts on every open layer, and only once one has faded in. */
export const ModalLayer: typeof native = ({ isVisible, onBack, titleId, children }) => {
  const isMotionReduced = useReducedMotion();
  useBackKey(() => {
    onBack();
    return true;
  }, isVisible);
  return (
    <Modal
      visible={isVisible}
      transparent
      animationType={isMotionReduced ? 'none' : 'fade'}
      aria-labelledby={titleId}
    >
      {children}
    </Modal>
  );
};
