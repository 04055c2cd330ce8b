import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { LogoModal, shrunkCard } from '../frames/LogoModal';
import type { TConfirmV2Params } from '../types';
import { useConfirmation } from './useConfirmation';

/** A question, with room for content of the caller, and its answers side by side. */
export function ConfirmModalV2() {
  const { params, isLoading, confirm, cancel } = useConfirmation<TConfirmV2Params>();
  const {
    title = '',
    subtitle = '',
    children,
    confirmButtonText = 'mobile.common.confirm',
    cancelButtonText = 'mobile.common.cancel',
    showCancelButton = true,
    showConfirmButton = true,
  } = params;
  return (
    <LogoModal
      containerStyle={shrunkCard}
      title={translate(title)}
      titleStyle={styles.title}
      subtitle={translate(subtitle)}
      subtitleStyle={styles.subtitle}
      ButtonComponent={
        <View style={styles.buttons}>
          {showCancelButton && (
            <View style={styles.button}>
              <SecondaryButton text={translate(cancelButtonText)} onPress={cancel} />
            </View>
          )}
          {showConfirmButton && (
            <View style={styles.button}>
              <PrimaryButton
                text={translate(confirmButtonText)}
                onPress={confirm}
                isLoading={isLoading}
                isDisabled={isLoading}
              />
            </View>
          )}
        </View>
      }
    >
      {typeof children === 'function' ? children({}) : children}
    </LogoModal>
  );
}

const styles = StyleSheet.create({
  title: { ...fonts.BOLD_16_24, letterSpacing: 0.5 },
  subtitle: fonts.REGULAR_14_24,
  // Long answers stand one below the other, the loud one first.
  buttons: { flexDirection: 'row', flexWrap: 'wrap-reverse', alignSelf: 'stretch', gap: 16 },
  button: { flexGrow: 1, minWidth: '45%' },
});
