/*
 * Lists the feature toggles as checkboxes, with a badge on those meant for development. Names and
 * titles come ready from `features`, the states from the store, and a press dispatches the changed
 * set, which then comes back through the hook.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { CheckBox } from '@/components/choices/CheckBox';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Badge } from '@/components/text/Badge';
import { toggleFeatures } from '@/config/featureToggles/actions';
import type { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { useFeatureToggles } from '@/config/featureToggles/hooks';
import { isFeatureEnabled } from '@/config/featureToggles/selectors';
import { colors } from '@/theme/colors';
import { features } from '../features';

/** Every feature toggle, to be flipped by hand. */
export function FeatureList() {
  const dispatch = useDispatch();
  const toggles = useFeatureToggles();
  const flip = (name: EFeatureToggleNames) => {
    // Asks the same function that the checkbox draws from, so a press turns round what is seen.
    const isEnabled = !isFeatureEnabled(name, toggles);
    // The action gets the whole set, so the others have to be copied along.
    dispatch(toggleFeatures({ ...toggles, [name]: { name, isEnabled } }));
  };

  // The separator belongs to the item below it, which leaves none above the first.
  return features.map(({ id, isDev, title }, index) => (
    <View key={id} style={styles.item}>
      {index > 0 && <ListItemSeparator hasPaddingHorizontal={false} />}
      <View style={styles.row}>
        <CheckBox
          isSquare
          width={20}
          height={20}
          label={title}
          isActive={isFeatureEnabled(id, toggles)}
          onPress={() => flip(id)}
          style={styles.box}
        />
        {isDev && <Badge title="DEV ONLY" color={colors.white} background={colors.dvRed} />}
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({
  item: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { flex: 1 },
});
