/*
 * Draws one message as a strip and runs the clock that ends it. It holds no state: the parent
 * decides through `visible` whether the strip shows, and `onDismiss` only asks the parent to hide
 * it, when the time is over or at a touch on the text. The strip then leaves the tree with an
 * animation of its own, so this component has to stay mounted while that runs.
 */
import { useEffect } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import Animated, { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { shadow } from '@/theme/shadow';
import type { TSnackbarOptions } from './actions';
import { DEFAULT_SNACKBAR_ANIMATION_DELAY } from './sagas';

type TProps = Pick<TSnackbarOptions, 'text' | 'action' | 'duration'> & {
  visible?: boolean;
  /** So much stays free below it. */
  bottomRoom?: number;
  /** The strip has shown for its duration. */
  onDismiss?: () => void;
};

/** The strip at the bottom of the screen, above the keyboard. */
export function MaterialSnackbar({
  visible = false,
  text,
  action,
  duration = 5000,
  bottomRoom = 0,
  onDismiss,
}: TProps) {
  const { bottom } = useSafeAreaInsets();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text starts the time anew
  useEffect(() => {
    // A message that is to stay comes without `onDismiss`: no timer starts then, whatever
    // `duration` says.
    if (!visible || !onDismiss) return;
    const timer = setTimeout(onDismiss, duration);
    // If another text comes after 3000 of 5000 ms, the old timer is cleared here and can't hide
    // the new text, which gets its full 5000.
    return () => clearTimeout(timer);
  }, [visible, text, duration, onDismiss]);

  // `box-none` on both outer views lets touches through to the screen they cover. With a
  // `bottomRoom` of 60 and an inset of 34, the padding below the strip is 60 + 34 + 8 = 102.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.layer} pointerEvents="box-none">
      <View
        aria-live="polite"
        pointerEvents="box-none"
        style={[styles.place, { paddingBottom: bottomRoom + bottom + 8 }]}
      >
        {visible && (
          <Animated.View
            entering={FadeInDown.duration(200)}
            exiting={FadeOutDown.duration(DEFAULT_SNACKBAR_ANIMATION_DELAY)}
            style={styles.strip}
            testID="Snackbar"
          >
            {/* Whoever has read it can get at what is below. */}
            <PressableOpacity
              activeOpacity={1}
              accessible={false}
              tabIndex={-1}
              onPress={onDismiss}
              style={styles.message}
            >
              <BaseText style={styles.text}>{text}</BaseText>
            </PressableOpacity>
            {action && (
              <UnderlinedButton
                text={action.label}
                onPress={action.onPress}
                textColor={colors.primary100}
                underline={false}
              />
            )}
          </Animated.View>
        )}
      </View>
    </KeyboardAvoidingView>
  );
}

/**
 * On a screen 800 wide the paddings leave 784, and the strip stops at 600 in the middle of them.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  place: { alignItems: 'center', paddingHorizontal: 8 },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    width: '100%',
    maxWidth: 600,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: 4,
    backgroundColor: colors.black,
    ...shadow({ opacity: 0.3, radius: 6, offset: { height: 2 } }),
  },
  message: { flex: 1 },
  text: { ...fonts.REGULAR_14_20, color: colors.white },
});
