import { Dimensions } from 'react-native';

/** From this width on, the shorter side of a browser window counts as a tablet's. */
const TABLET_MIN_WIDTH = 600;
const { width, height } = Dimensions.get('window');

export const IS_TABLET = Math.min(width, height) >= TABLET_MIN_WIDTH;
