import { StyleSheet, View } from 'react-native';
import { useReducedMotion } from '@/platform/reducedMotion';
import type * as native from './index';

/** The browser moves it by itself: a busy page would draw each frame anew. */
export const PulsingView: typeof native.PulsingView = ({ style, ...props }) => (
  <View {...props} style={[style, !useReducedMotion() && styles.pulse]} />
);

const animation: object = {
  animationKeyframes: { '0%, 100%': { opacity: 1 }, '50%': { opacity: 0.4 } },
  animationDuration: '1200ms',
  animationIterationCount: 'infinite',
};

const styles = StyleSheet.create({ pulse: { ...animation } });
