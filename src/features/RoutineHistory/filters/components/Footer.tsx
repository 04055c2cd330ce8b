/*
 * Lays out a clear and a done button at opposite ends of a row and passes each press straight to
 * its handler. It holds no state, so the owner of the handlers decides what is cleared or
 * accepted.
 */
import { StyleSheet, View } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/**
 * Either handler may be left out. Its button is still drawn, but with no onPress.
 */
type TProps = { handleClearFilterTab?: () => void; handleDone?: () => void };

/** Ends the choice of filters, or takes it back. */
export const Footer = ({ handleClearFilterTab, handleDone }: TProps) => (
  <View style={styles.row}>
    <UnderlinedButton
      text={translate('mobile.filter.footer.clear')}
      textColor={colors.gray600}
      onPress={handleClearFilterTab}
    />
    <UnderlinedButton text={translate('mobile.filter.footer.done')} onPress={handleDone} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
});
