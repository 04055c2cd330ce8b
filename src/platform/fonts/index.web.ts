import regular from '@fontsource/roboto/files/roboto-latin-400-normal.woff2';
import medium from '@fontsource/roboto/files/roboto-latin-500-normal.woff2';
import bold from '@fontsource/roboto/files/roboto-latin-700-normal.woff2';
import black from '@fontsource/roboto/files/roboto-latin-900-normal.woff2';
import { FontDisplay, useFonts } from 'expo-font';
import type * as native from './index';

const files = Object.fromEntries(
  Object.entries({
    'Roboto-Regular': regular,
    'Roboto-Medium': medium,
    'Roboto-Bold': bold,
    'Roboto-Black': black,
  }).map(([name, uri]) => [name, { uri, display: FontDisplay.SWAP }]),
);

/** The system's font serves until the file is there, and for scripts that it lacks. */
export const familyOf: typeof native.familyOf = (name) => `${name}, system-ui, sans-serif`;

export const useFontsReady: typeof native.useFontsReady = () => {
  useFonts(files);
  return true;
};
