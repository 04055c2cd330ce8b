import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { translate } from '@/i18n/translate';
import { crashReporter } from '@/platform/crashReporter';
import { colors } from '@/theme/colors';

type TProps = {
  /** The way out, where there is one. */
  goBack?: () => void;
  children: ReactNode;
};

/** Keeps a fault in one screen from blanking the app: there is a way back, and another try. */
export class ScreenBoundary extends Component<TProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    crashReporter.captureException(error, { task: 'screen' });
  }

  override render() {
    const { goBack, children } = this.props;
    if (!this.state.hasFailed) return children;
    return (
      <View style={styles.screen} role="alert">
        <EmptyScreenList
          title={translate('mobile.common.screenFailed.title')}
          containerStyle={styles.message}
        />
        <PrimaryButton
          text={translate('mobile.common.loadFailed.retry')}
          onPress={() => this.setState({ hasFailed: false })}
        />
        {goBack && (
          <UnderlinedButton text={translate('mobile.common.screenFailed.back')} onPress={goBack} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', gap: 16, backgroundColor: colors.gray100 },
  message: { flexGrow: 0, flexBasis: 'auto' },
});
