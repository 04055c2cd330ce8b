import regular from '@fontsource/roboto/files/roboto-latin-400-normal.woff2';
import medium from '@fontsource/roboto/files/roboto-latin-500-normal.woff2';
import bold from '@fontsource/roboto/files/roboto-latin-700-normal.woff2';
import black from '@fontsource/roboto/files/roboto-latin-900-normal.woff2';
import { loadCodeAhead } from '@/platform/codeLoading';
import type * as native from './index';

const files = {
  'Roboto-Regular': regular,
  'Roboto-Medium': medium,
  'Roboto-Bold': bold,
  'Roboto-Black': black,
};
// Each is fetched with the first text that asks for it, or when the start is over.
for (const [name, address] of Object.entries(files)) {
  const face = new FontFace(name, `url(${address})`, { display: 'swap' });
  document.fonts.add(face);
  loadCodeAhead(() => face.load());
}

/** The system's font serves until the file is there, and for scripts that it lacks. */
export const familyOf: typeof native.familyOf = (name) => `${name}, system-ui, sans-serif`;

export const useFontsReady: typeof native.useFontsReady = () => true;
