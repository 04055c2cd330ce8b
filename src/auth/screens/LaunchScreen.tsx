import { ActivityIndicator, StyleSheet } from 'react-native';
import { colors } from '@/theme/colors';
import { INDICATOR_SIZE_LARGE } from '@/theme/metrics';
import { LoginBackground } from './LoginBackground';

/** What the user sees while the app finds out where they belong. */
export const LaunchScreen = () => (
  <LoginBackground style={styles.screen}>
    <ActivityIndicator size={INDICATOR_SIZE_LARGE} color={colors.white} />
  </LoginBackground>
);

const styles = StyleSheet.create({ screen: { justifyContent: 'center' } });
