/*
 * Draws a bar with a picture, the host of an address and a close button. hostOf cuts the host out
 * of the full address: the scheme, all up to the last @ before the path, and the path itself are
 * dropped, while a port stays. An address that doesn't begin with http or https is cut at its
 * first colon instead, so "about:blank" shows as "about".
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/buttons/IconButton';
import { useScreenFocus } from '@/components/headers/useScreenFocus';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { MicroAppIcon } from './MicroAppIcon';

/** What may stand before the host, to look like another one, doesn't say whose page it is. */
const hostOf = (address: string) =>
  /^https?:\/\/(?:[^/?#\\]*@)?([^/?#\\]+)/i.exec(address)?.[1] ?? address.split(':')[0];

/**
 * `address` is the full address, as the bar shortens it by itself. Without `imageUrl` the icon
 * shows its grey place.
 */
type TProps = { address: string; imageUrl?: string; onClose: () => void };

/** Says whose page it is that fills the screen, and closes it. */
export function AddressBar({ address, imageUrl, onClose }: TProps) {
  // The bar makes its own room below the status bar: an inset of 47 gives a top padding of 52. A
  // parent that adds the inset too would double it.
  const { top } = useSafeAreaInsets();
  const screenFocus = useScreenFocus();
  return (
    <View style={[styles.bar, { paddingTop: top + 5 }]}>
      <View style={styles.box}>
        <MicroAppIcon imageUrl={imageUrl} size={18} style={styles.icon} />
        <BaseText style={styles.address}>{hostOf(address)}</BaseText>
      </View>
      <IconButton
        ref={screenFocus}
        accessibilityLabel={translate('common.close')}
        iconName={AppIcons.Close}
        iconWidth={9}
        iconHeight={9}
        iconColor={colors.black}
        isRTL={IS_RTL}
        onPress={onClose}
        style={styles.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    paddingBottom: 5,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 35,
    paddingHorizontal: 8,
    gap: 8,
    borderWidth: 1,
    borderColor: colors.gray200,
  },
  icon: { borderRadius: 4, overflow: 'hidden' },
  address: { ...fonts.REGULAR_14_20, flex: 1 },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
