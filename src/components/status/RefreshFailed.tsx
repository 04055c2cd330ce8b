import { StyleSheet, View } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/** Stands above something known from before that couldn't be asked for again. */
export const RefreshFailed = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.row} aria-live="polite">
    <BaseText style={styles.text}>{translate('mobile.common.refreshFailed')}</BaseText>
    <UnderlinedButton text={translate('mobile.common.loadFailed.retry')} onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.gray100,
  },
  text: { ...fonts.REGULAR_14_20, flex: 1 },
});
