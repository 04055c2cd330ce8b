import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { translate } from '@/i18n/translate';
import { LogoModal, shrunkCard } from '../frames/LogoModal';
import type { TConfirmParams } from '../types';
import { useConfirmation } from './useConfirmation';

/** A question with its answers one below the other. */
export function ConfirmModal() {
  const { params, isLoading, confirm, cancel } = useConfirmation<TConfirmParams>();
  const {
    title = '',
    subtitle = '',
    debounceTime,
    confirmButtonText = 'mobile.common.confirm',
    cancelButtonText = 'mobile.common.cancel',
    showCancelButton = true,
  } = params;
  return (
    <LogoModal
      containerStyle={shrunkCard}
      title={translate(title)}
      subtitle={translate(subtitle)}
      ButtonComponent={
        <View style={styles.buttons}>
          <PrimaryButton
            text={translate(confirmButtonText)}
            onPress={confirm}
            debounceTime={debounceTime}
            isLoading={isLoading}
            isDisabled={isLoading}
          />
          {showCancelButton && (
            <SecondaryButton
              text={translate(cancelButtonText)}
              onPress={cancel}
              debounceTime={debounceTime}
            />
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ buttons: { alignSelf: 'stretch', gap: 16 } });
