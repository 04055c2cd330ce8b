import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { LogoModal, shrunkCard } from '../frames/LogoModal';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TBaseModalParams } from '../types';

/** A notice with one button. */
export function BaseModal() {
  const close = useCloseModal();
  const {
    title = '',
    subtitle = '',
    pressedText = 'mobile.common.gotIt',
    onPress,
  } = useSelector(selectModalParams<TBaseModalParams>);
  return (
    <LogoModal
      containerStyle={shrunkCard}
      title={translate(title)}
      subtitle={translate(subtitle)}
      subtitleStyle={fonts.REGULAR_14_24}
      ButtonComponent={
        <View style={styles.button}>
          <SecondaryButton
            text={translate(pressedText)}
            onPress={() => {
              onPress?.();
              close();
            }}
          />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'stretch' } });
