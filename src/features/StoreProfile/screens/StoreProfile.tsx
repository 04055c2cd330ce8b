/*
 * Fills the screen with the restaurant's tabs below a thin separator. The storeId comes from the
 * route's params, so whoever navigates here has to supply it; the navigator gets it as a prop.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme/colors';
import { StoreProfileTabNavigator } from '../navigator';

/** The profile of a restaurant, from its dashboard. */
export function StoreProfile() {
  const { params } = useRoute<RouteProp<{ STORE_PROFILE: { storeId: number } }>>();
  return (
    <View style={styles.screen}>
      <View style={styles.separator} />
      <StoreProfileTabNavigator storeId={params.storeId} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  separator: { height: 4, backgroundColor: colors.gray100 },
});
