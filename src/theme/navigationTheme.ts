import { DefaultTheme, type Theme } from '@react-navigation/native';
import { colors } from './colors';

/** The colours of every navigation container. */
export const theme: Theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, primary: colors.black, background: colors.white },
};
