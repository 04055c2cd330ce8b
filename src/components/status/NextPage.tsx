import { StyleSheet } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = { isLoading: boolean; onPress: () => void };

/** Ends a list that isn't complete: in sight only when its next page is late, or hasn't come. */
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
