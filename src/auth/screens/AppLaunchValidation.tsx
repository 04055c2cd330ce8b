import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { appLaunchValidation } from '@/auth/launch/actions';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { colors } from '@/theme/colors';
import { INDICATOR_SIZE_LARGE } from '@/theme/metrics';

/** What the user sees while the app finds out where they belong. */
export function AppLaunchValidation() {
  const dispatch = useDispatch();
  useCallOnce(() => dispatch(appLaunchValidation()));

  return (
    <View style={styles.screen}>
      <ActivityIndicator size={INDICATOR_SIZE_LARGE} color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', backgroundColor: colors.primary500 },
});
