import { StyleSheet, View } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = { onRetry: () => void; text?: string };

/** Stands beside something that couldn't be asked for again, and is known from before. */
export const RefreshFailed = ({
  onRetry,
  text = translate('mobile.common.refreshFailed'),
}: TProps) => (
  <View style={styles.row} aria-live="polite">
    <BaseText style={styles.text}>{text}</BaseText>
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
