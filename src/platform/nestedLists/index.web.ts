import { VirtualizedList } from 'react-native';

/**
 * The browser's lists listen to the wheel by themselves, for those that begin at the bottom. The app has
 * none, and a list within another one would look for what to listen to every 50 ms, also when it has gone.
 */
Object.assign(VirtualizedList.prototype, { setupWebWheelHandler() {} });
