/*
 * Greets the user by the first name in the profile and sets the translated request to choose a
 * restaurant below it. The name comes through a selector, so a change in the Redux state redraws
 * the greeting.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { greet } from '@/auth/profile/greeting';
import { selectProfileFirstName } from '@/auth/profile/selectors';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/** "Hi Ann!", and what Ann is to do. */
export function Greeting() {
  // Passed on to greet as it is, even when it is empty.
  const firstName = useSelector(selectProfileFirstName);
  return (
    <View style={styles.container}>
      <BaseText style={styles.title}>{greet(firstName)}</BaseText>
      <BaseText style={styles.subtitle}>
        {translate('mobile.storeSelection.chooseRestaurantTodayShift')}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { paddingTop: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  title: fonts.BOLD_20_30,
  subtitle: fonts.REGULAR_16_28,
});
