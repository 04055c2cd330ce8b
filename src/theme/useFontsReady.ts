import { Roboto_400Regular } from '@expo-google-fonts/roboto/400Regular';
import { Roboto_500Medium } from '@expo-google-fonts/roboto/500Medium';
import { Roboto_700Bold } from '@expo-google-fonts/roboto/700Bold';
import { Roboto_900Black } from '@expo-google-fonts/roboto/900Black';
import { useFonts } from 'expo-font';
import { weightToFamily } from './fonts';

/** One typeface serves every platform, under the names that the platform's presets ask for. */
const files = {
  [weightToFamily.FONT_WEIGHT_HEAVY]: Roboto_900Black,
  [weightToFamily.FONT_WEIGHT_BOLD]: Roboto_700Bold,
  [weightToFamily.FONT_WEIGHT_SEMIBOLD]: Roboto_500Medium,
  [weightToFamily.FONT_WEIGHT_MEDIUM]: Roboto_500Medium,
  [weightToFamily.FONT_WEIGHT_REGULAR]: Roboto_400Regular,
};

/** Loads the fonts. True once they are there, or can't be had: texts then show in the system's. */
export function useFontsReady() {
  const [isLoaded, error] = useFonts(files);
  return isLoaded || error !== null;
}
