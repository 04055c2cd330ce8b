import { StyleSheet } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = { isLoading: boolean; onPress: () => void };

/**
 * Ends a list that isn't complete, and asks for its next page: a short one on a tall screen may not do so
 * by itself. A list that always does has a `PageFooter`.
 */
export const NextPage = ({ isLoading, onPress }: TProps) => (
  <UnderlinedButton
    text={translate('mobile.common.loadFailed.retry')}
    isLoading={isLoading}
    onPress={onPress}
    containerStyle={styles.button}
  />
);

const styles = StyleSheet.create({
  button: { alignItems: 'center', padding: GRID_OFFSET_HORIZONTAL },
});
