/*
 * Draws the foot of a form and decides whether its button may save. Both `disabled` and a `reason`
 * block the button, but only the reason is also shown, above the button and announced when it
 * changes. The press handler goes through `useOnceDrawn` before it reaches the button.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

type TProps = {
  /** Nothing shows to those who can't save. */
  isReadOnly?: boolean;
  children?: ReactNode;
  onPress: () => void;
  /**
   * Blocks without a word; give a `reason` instead where the user should learn what is still
   * needed.
   */
  disabled?: boolean;
  /** Why it can't be pressed yet. */
  reason?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  hideSeparator?: boolean;
  title?: string;
};

/** The end of a form: what still belongs to the save, and the button. */
export function BottomSaveButton({
  isReadOnly,
  children,
  onPress,
  disabled = false,
  reason,
  style,
  testID,
  hideSeparator = false,
  title = translate('mobile.common.save'),
}: TProps) {
  // While saving is blocked there is no handler to call at all, besides the button being disabled
  // below.
  const save = useOnceDrawn(disabled || reason ? undefined : onPress);
  // Comes after the hook, which has to run in every render, also when nothing is drawn. It hides
  // the children as well as the button.
  if (isReadOnly) return null;
  return (
    <View style={style}>
      {!hideSeparator && <View style={styles.separator} />}
      <View style={styles.content}>
        {children}
        {reason && (
          <BaseText aria-live="polite" style={styles.reason}>
            {reason}
          </BaseText>
        )}
        <PrimaryButton
          text={title}
          onPress={save}
          isDisabled={disabled || Boolean(reason)}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          nativeComponentTestProps={{ testID }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  separator: { height: 1, backgroundColor: colors.gray200 },
  content: { gap: 24, padding: GRID_OFFSET_HORIZONTAL },
  reason: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
