import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { LogoModal, shrunkCard } from '../frames/LogoModal';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TConfirmV3Params } from '../types';

/** A question with any number of answers. */
export function ConfirmModalV3() {
  const dispatch = useDispatch();
  const close = useCloseModal();
  const {
    title = '',
    subtitle = '',
    subtitleStyle,
    iconName,
    confirmButton = [],
    onCancel,
    cancelButtonText = 'mobile.common.cancel',
    showCancelButton = true,
  } = useSelector(selectModalParams<TConfirmV3Params>);
  return (
    <LogoModal
      containerStyle={shrunkCard}
      iconName={iconName}
      title={translate(title)}
      subtitle={translate(subtitle)}
      subtitleStyle={[styles.subtitle, !title && styles.subtitleAlone, subtitleStyle]}
      ButtonComponent={
        <View style={styles.buttons}>
          {confirmButton.map(({ title: text, event, isLoading }) => (
            <PrimaryButton
              key={text}
              text={translate(text)}
              onPress={() => event?.(close, dispatch)}
              isLoading={isLoading}
              isDisabled={isLoading}
            />
          ))}
          {showCancelButton && (
            <SecondaryButton
              text={translate(cancelButtonText)}
              onPress={() => {
                onCancel?.();
                close();
              }}
            />
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  subtitle: fonts.REGULAR_14_20,
  subtitleAlone: { marginTop: 16 },
  buttons: { alignSelf: 'stretch', gap: 16 },
});
