/** Whether the user has asked the system for less movement. */
export { useReducedMotion } from 'react-native-reanimated';
