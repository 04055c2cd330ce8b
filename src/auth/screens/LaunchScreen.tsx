/*
 * Shows the login background with a spinner, but only once LAUNCH_SCREEN_DELAY has passed, so a
 * shorter launch shows neither.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { LAUNCH_SCREEN_DELAY } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { INDICATOR_SIZE_LARGE } from '@/theme/metrics';
import { LoginBackground } from './LoginBackground';

/** What the user sees while the app finds out where they belong. */
export function LaunchScreen() {
  // With a delay of 0 the first render is already the full one, with no empty render before it.
  const [isShown, setIsShown] = useState(LAUNCH_SCREEN_DELAY === 0);
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(true), LAUNCH_SCREEN_DELAY);
    // Keeps the timer from firing after the screen has gone.
    return () => clearTimeout(timer);
  }, []);

  if (!isShown) return null;
  return (
    <LoginBackground style={styles.screen}>
      <ActivityIndicator size={INDICATOR_SIZE_LARGE} color={colors.white} />
    </LoginBackground>
  );
}

const styles = StyleSheet.create({ screen: { justifyContent: 'center' } });
