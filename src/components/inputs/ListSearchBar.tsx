import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TBaseTextInputProps } from './BaseTextInput';
import { SearchBar } from './SearchBar';

/** Stands over a list as wide as the screen, and looks through it. */
export const ListSearchBar = (props: TBaseTextInputProps) => (
  <View style={styles.strip}>
    <View style={[FORM_COLUMN, styles.search]}>
      <SearchBar autoCorrect={false} {...props} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  strip: { backgroundColor: colors.white },
  search: { paddingVertical: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
