import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';

/** What a list shows when a search or a filter leaves nothing. */
export function NoDataComponent() {
  return (
    <View style={styles.container}>
      <BaseText style={styles.text}>{translate('mobile.common.noResults')}</BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 80, alignItems: 'center', justifyContent: 'center' },
  text: fonts.REGULAR_16_24,
});
