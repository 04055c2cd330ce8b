/*
 * Draws the white bar above a full-screen page: a back button if the caller passes a handler for
 * it, the title on one line, and a close button. It keeps no state, and presses go straight to the
 * caller's handlers. Both side boxes stay in the row even when the left one is empty, which keeps
 * the title centred.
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

type TProps = {
  title: string;
  /** Goes one page back; without it there is none. */
  onBack?: () => void;
  onClose: () => void;
};

/** Names what fills the screen, and closes it. */
export function TitleBar({ title, onBack, onClose }: TProps) {
  const { top } = useSafeAreaInsets();
  // Goes to the close button, which is there whether or not onBack is given.
  const screenFocus = useScreenFocus();
  const icon = { iconWidth: 16, iconHeight: 16, iconColor: colors.black, isRTL: IS_RTL };
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <View style={styles.side}>
        {onBack && (
          <IconButton
            {...icon}
            accessibilityLabel={translate('mobile.common.back')}
            iconName={AppIcons.ArrowBack}
            onPress={onBack}
            style={styles.button}
          />
        )}
      </View>
      <BaseText role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </BaseText>
      <View style={styles.side}>
        <IconButton
          {...icon}
          ref={screenFocus}
          accessibilityLabel={`${translate('common.close')}, ${title}`}
          iconName={AppIcons.Close}
          onPress={onClose}
          style={styles.button}
        />
      </View>
    </View>
  );
}

/**
 * The sides are equally wide and never narrower than a button: in a bar of 400, 10% is 40, raised
 * to 44, which leaves 312 to the title.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  side: { width: '10%', minWidth: 44, alignItems: 'center' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { ...fonts.BOLD_24_32, flex: 1, textAlign: 'center' },
});
