import { Roboto_400Regular } from '@expo-google-fonts/roboto/400Regular';
import { Roboto_500Medium } from '@expo-google-fonts/roboto/500Medium';
import { Roboto_700Bold } from '@expo-google-fonts/roboto/700Bold';
import { Roboto_900Black } from '@expo-google-fonts/roboto/900Black';
import { useFonts } from 'expo-font';
import { IS_IOS } from '@/platform/facts';

/** One typeface serves every phone, under the names that its text styles ask for. */
const files: Record<string, number> = IS_IOS
  ? {
      'SFProText-Regular': Roboto_400Regular,
      'SFProText-Medium': Roboto_500Medium,
      'SFProText-Semibold': Roboto_500Medium,
      'SFProText-Bold': Roboto_700Bold,
      'SFProText-Heavy': Roboto_900Black,
    }
  : {
      'Roboto-Regular': Roboto_400Regular,
      'Roboto-Medium': Roboto_500Medium,
      'Roboto-Bold': Roboto_700Bold,
      'Roboto-Black': Roboto_900Black,
    };

/** How a text style names a font. */
export const familyOf = (name: string) => name;

/** True once the fonts are there, or can't be had: texts then show in the system's. */
export function useFontsReady(): boolean {
  const [isLoaded, error] = useFonts(files);
  return isLoaded || error !== null;
}
