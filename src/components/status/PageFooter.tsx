import { ActivityIndicator, StyleSheet } from 'react-native';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { RefreshFailed } from './RefreshFailed';

type TProps = {
  /** The next page is on its way. */
  isLoading: boolean;
  /** It couldn't be loaded. */
  hasFailed: boolean;
  onRetry: () => void;
};

/** The end of a long list that comes in pages. */
export function PageFooter({ isLoading, hasFailed, onRetry }: TProps) {
  if (isLoading) return <ActivityIndicator color={colors.primary500} style={styles.loading} />;
  return (
    hasFailed && (
      <RefreshFailed text={translate('mobile.common.loadFailed.title')} onRetry={onRetry} />
    )
  );
}

const styles = StyleSheet.create({ loading: { padding: 16 } });
