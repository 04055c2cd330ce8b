import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import { EmptyScreenList } from './EmptyScreenList';
import { OfflineScreen } from './OfflineScreen';

type TProps = {
  onRetry: () => void;
  /** What couldn't be loaded, in a sentence. */
  title?: string;
};

/** Stands where something would be that couldn't be loaded: nobody may take it for "none". */
export function LoadFailed({ onRetry, title }: TProps) {
  const isOnline = useSelector(selectIsNetworkConnected);
  if (!isOnline) return <OfflineScreen />;
  return (
    <View style={styles.screen} aria-live="polite">
      <EmptyScreenList
        icon={AppIcons.ErrorTriangle}
        iconWidth={80}
        iconHeight={80}
        title={title ?? translate('mobile.common.loadFailed.title')}
        containerStyle={styles.message}
      />
      <UnderlinedButton text={translate('mobile.common.loadFailed.retry')} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', backgroundColor: colors.gray100 },
  // As high as it is: in a browser `flex: 0` would make it nothing.
  message: { flexGrow: 0, flexBasis: 'auto', paddingBottom: 24 },
});
