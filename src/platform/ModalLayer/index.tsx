import type { ReactNode } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { useLayer } from '@/utils/taps';
import { useReducedMotion } from '../reducedMotion';

type TProps = {
  isVisible: boolean;
  /** The back key was pressed. */
  onBack: () => void;
  /** The id of the element that names the layer for assistive technology. */
  titleId?: string;
  children?: ReactNode;
};

/** A see-through layer over the whole screen, system bars included, that fades in. */
export function ModalLayer({ isVisible, onBack, titleId, children }: TProps) {
  const isMotionReduced = useReducedMotion();
  useLayer(isVisible);
  return (
    <Modal
      visible={isVisible}
      transparent
      aria-labelledby={titleId}
      statusBarTranslucent
      navigationBarTranslucent
      // It goes at once: iOS drops a picker or another layer that opens while this one is going.
      animationType={isVisible && !isMotionReduced ? 'fade' : 'none'}
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onBack}
    >
      <GestureHandlerRootView style={styles.fill} testID="Modal">
        {children}
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
