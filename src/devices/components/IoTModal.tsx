/*
 * Lays out a card at the bottom of the screen and, built on it, the frame for modals that look for
 * a device. The modal puts a header, a body that scrolls and one or two buttons into the card. The
 * card grows with its content up to the height there is; then the body shrinks and scrolls, while
 * the header and the buttons stay in view. The caller supplies the main button and handles the
 * presses.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';

/**
 * Shared by the style of the card and the sum for its lower edge, which must start from the same
 * value.
 */
const PADDING = 24;

/** A white card at the bottom of the screen. */
export function BottomCard({
  children,
  containerStyle,
}: {
  children?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
}) {
  // Keeps the content clear of the system's area at the bottom: an inset of 34 gives a padding of
  // 24 + 34 = 58. `containerStyle` comes after it, so a `paddingBottom` there replaces the whole
  // sum.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.frame}>
      <View style={[styles.card, { paddingBottom: PADDING + bottom }, containerStyle]}>
        {children}
      </View>
    </View>
  );
}

type TProps = {
  HeaderComponent?: ReactNode;
  children?: ReactNode;
  /**
   * The default is translated while rendering, not when the module loads, so it follows the
   * language set by then.
   */
  cancelButtonText?: string;
  onCancelPress?: () => void;
  /** The main button. */
  ButtonComponent?: ReactNode;
  /** Puts the main button above the other one, not beside it. */
  isButtonFullWidth?: boolean;
  /** Of the card. */
  containerStyle?: StyleProp<ViewStyle>;
};

/** What all modals that look for a device have in common. */
export function IoTModal({
  HeaderComponent,
  children,
  cancelButtonText = translate('mobile.common.gotIt'),
  onCancelPress,
  ButtonComponent,
  isButtonFullWidth = false,
  containerStyle,
}: TProps) {
  // Side by side, the buttons get equal widths, and a lone one fills the row. In a column the
  // share is left out, as it would act on the height there.
  const button = [styles.button, !isButtonFullWidth && styles.share];
  return (
    <BottomCard containerStyle={containerStyle}>
      {HeaderComponent}
      <ScrollView style={styles.body}>{children}</ScrollView>
      <View style={isButtonFullWidth ? styles.column : styles.row}>
        <View style={button}>
          <SecondaryButton text={cancelButtonText} onPress={onCancelPress} />
        </View>
        {ButtonComponent && <View style={button}>{ButtonComponent}</View>}
      </View>
    </BottomCard>
  );
}

/**
 * `column-reverse` draws the main button on top although it comes second in the tree. The body has
 * no `flexGrow`, so a short text doesn't stretch the card.
 */
const styles = StyleSheet.create({
  frame: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'flex-end' },
  card: {
    flexShrink: 1,
    gap: 24,
    width: '100%',
    maxWidth: 600,
    padding: PADDING,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white,
  },
  body: { flexGrow: 0, flexShrink: 1 },
  row: { flexDirection: 'row', gap: 16 },
  column: { flexDirection: 'column-reverse', gap: 16 },
  button: { alignItems: 'stretch' },
  share: { flex: 1 },
});
