import Constants from 'expo-constants';

/** The name of the computer that serves the app while it is developed. */
export const getHostName = (): string =>
  Constants.expoConfig?.hostUri?.split(':')[0] || 'localhost';
