/** Below this, fingers move what follows them: rows, pages and sheets. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
