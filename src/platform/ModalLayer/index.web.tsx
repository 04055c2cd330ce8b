import { Modal } from 'react-native';
import { useLayer } from '@/utils/taps';
import { useBackKey } from '../backKey';
import { useReducedMotion } from '../reducedMotion';
import type { ModalLayer as native } from './index';

/**
 * The toolkit's own Escape key acts on every open layer, and only once one has faded in. A layer goes
 * at once: one that fades out keeps the focus, and what is typed meanwhile in the page below is lost.
 */
export const ModalLayer: typeof native = ({ isVisible, onBack, titleId, children }) => {
  const isMotionReduced = useReducedMotion();
  useLayer(isVisible);
  useBackKey(() => {
    onBack();
    return true;
  }, isVisible);
  return (
    <Modal
      visible={isVisible}
      transparent
      animationType={isVisible && !isMotionReduced ? 'fade' : 'none'}
      aria-labelledby={titleId}
    >
      {children}
    </Modal>
  );
};
