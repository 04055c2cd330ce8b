import {
  type BottomSheetBackgroundProps,
  BottomSheetModal,
  type BottomSheetModalProps,
  BottomSheetScrollView,
} from '@gorhom/bottom-sheet';
import { type ReactNode, type Ref, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { Easing } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackKey } from '@/platform/backKey';
import { FocusScope } from '@/platform/FocusScope';
import { colors } from '@/theme/colors';
import { DefaultBottomSheetBackdrop } from './DefaultBottomSheetBackdrop';
import { HeaderHandle, SHEET_TITLE_ID } from './HeaderHandle';
import { type TSheet, useSheet } from './useSheet';

export type TBottomSheetProps = Omit<BottomSheetModalProps, 'children'> & {
  ref?: Ref<TSheet>;
  /** A text or an element for the handle. Without one there is no handle. */
  headerTitle?: ReactNode;
  /** Uses `snapPoints`; by itself a sheet is as high as its content. */
  forceSnapPoints?: boolean;
  /** False for content that scrolls by itself: one of the sheet kit's lists. */
  scrolls?: boolean;
  children?: ReactNode;
};

/** A panel that slides up over the lower part of the screen. */
export function BottomSheet({
  ref,
  headerTitle,
  handleComponent,
  handleStyle,
  forceSnapPoints = false,
  snapPoints,
  index: _index,
  scrolls = true,
  onAnimate,
  onChange,
  onDismiss,
  children,
  ...rest
}: TBottomSheetProps) {
  const { top, bottom } = useSafeAreaInsets();
  const { sheet, isOpen, dismiss, followAnimation, followChange, followDismissal } = useSheet(ref);

  useBackKey(() => {
    dismiss();
    return true;
  }, isOpen);

  const renderHandle = useCallback(
    () => <HeaderHandle style={handleStyle}>{headerTitle}</HeaderHandle>,
    [headerTitle, handleStyle],
  );

  return (
    <BottomSheetModal
      topInset={top}
      android_keyboardInputMode="adjustResize"
      backdropComponent={DefaultBottomSheetBackdrop}
      backgroundComponent={Background}
      containerComponent={SheetLayer}
      stackBehavior="push"
      animationConfigs={slide}
      // By itself a sheet is one adjustable control, which hides what is in it.
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      {...rest}
      ref={sheet}
      handleComponent={handleComponent ?? renderHandle}
      snapPoints={forceSnapPoints ? snapPoints : undefined}
      enableDynamicSizing={!forceSnapPoints}
      enablePanDownToClose
      onAnimate={(...change) => {
        followAnimation(change[1]);
        onAnimate?.(...change);
      }}
      onChange={(...change) => {
        followChange(change[0]);
        onChange?.(...change);
      }}
      onDismiss={() => followDismissal(onDismiss)}
    >
      {scrolls ? (
        <BottomSheetScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{ paddingBottom: bottom }}
        >
          {children}
        </BottomSheetScrollView>
      ) : (
        children
      )}
    </BottomSheetModal>
  );
}

const slide = { duration: 250, easing: Easing.out(Easing.cubic) };

/** The kit's own calls itself an adjustable control. */
const Background = ({ style }: BottomSheetBackgroundProps) => (
  <View style={[style, styles.background]} />
);

const SheetLayer = ({ children }: { children?: ReactNode }) => (
  <FocusScope titleId={SHEET_TITLE_ID}>{children}</FocusScope>
);

const styles = StyleSheet.create({
  background: {
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
});
