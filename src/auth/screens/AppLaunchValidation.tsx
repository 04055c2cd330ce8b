/*
 * Shows a spinner on the login background and sets the launch going by dispatching
 * appLaunchValidation.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { appLaunchValidation } from '@/auth/launch/actions';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { colors } from '@/theme/colors';
import { INDICATOR_SIZE_LARGE } from '@/theme/metrics';
import { LoginBackground } from './LoginBackground';

/** What the user sees while the app finds out where they belong. */
export function AppLaunchValidation() {
  const dispatch = useDispatch();
  // A plain dispatch in the component's body would be repeated with every render, and each one
  // would ask for the validation again.
  useCallOnce(() => dispatch(appLaunchValidation()));

  return (
    <LoginBackground style={styles.screen}>
      <ActivityIndicator size={INDICATOR_SIZE_LARGE} color={colors.white} />
    </LoginBackground>
  );
}

const styles = StyleSheet.create({ screen: { justifyContent: 'center' } });
