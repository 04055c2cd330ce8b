import {
  type BottomSheetBackgroundProps,
  BottomSheetModal,
  type BottomSheetModalProps,
  BottomSheetModalProvider,
  BottomSheetScrollView,
} from '@gorhom/bottom-sheet';
import { Portal } from '@gorhom/portal';
import { type ReactNode, type Ref, useCallback, useLayoutEffect, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Easing } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IsThereContext } from '@/components/buttons/usePress';
import { useBackKey } from '@/platform/backKey';
import { FocusScope } from '@/platform/FocusScope';
import { colors } from '@/theme/colors';
import { SHEET_MAX_WIDTH } from '@/theme/metrics';
import { DefaultBottomSheetBackdrop } from './DefaultBottomSheetBackdrop';
import { HeaderHandle, SHEET_TITLE_ID, SpokenTitle } from './HeaderHandle';
import { useClosing } from './openSheets';
import { Course, PartInSight } from './position';
import { SHEETS } from './SheetHost';
import { useDirectContent } from './useDirectContent';
import { type TSheet, useSheet } from './useSheet';

export type TBottomSheetProps = Omit<BottomSheetModalProps, 'children'> & {
  ref?: Ref<TSheet>;
  /** Stands in the handle. Without one there is no handle. */
  headerTitle?: string;
  /** The title is in a user's own words, and stays as it was written. */
  isTitleVerbatim?: boolean;
  /** Uses `snapPoints`; by itself a sheet is as high as its content. */
  forceSnapPoints?: boolean;
  /** False for content that scrolls by itself: one of the sheet kit's lists. */
  scrolls?: boolean;
  /** Something is typed in it that goes with it: only the user closes it. */
  isForm?: boolean;
  children?: ReactNode;
};

/**
 * A panel that slides up over the lower part of the screen. What draws and moves it is large: none of
 * that runs before the sheet is first opened.
 */
export function BottomSheet({
  ref,
  onDismiss,
  isForm = false,
  children,
  ...rest
}: TBottomSheetProps) {
  const { isNeeded, isOpen, drawing, ...course } = useSheet(ref);
  const content = useDirectContent(children);
  // What was chosen last may not have been drawn yet when the sheet goes.
  const latestOnDismiss = useRef(onDismiss);
  useLayoutEffect(() => {
    latestOnDismiss.current = onDismiss;
  });
  useClosing(isOpen && !isForm, () => course.dismiss());
  useBackKey(() => {
    course.dismiss();
    return true;
  }, isOpen);
  return (
    isNeeded && (
      <Portal key={drawing} hostName={SHEETS}>
        <BottomSheetModalProvider>
          <Panel
            {...rest}
            drawing={drawing}
            course={course}
            onDismiss={() => course.followDismissal(latestOnDismiss.current)}
          >
            {content}
          </Panel>
        </BottomSheetModalProvider>
      </Portal>
    )
  );
}

type TPanelProps = Omit<TBottomSheetProps, 'ref' | 'isForm'> & {
  drawing: number;
  course: Pick<ReturnType<typeof useSheet>, 'isThere' | 'attach' | 'followCourse' | 'followChange'>;
};

function Panel({
  drawing,
  course,
  headerTitle,
  isTitleVerbatim,
  handleComponent,
  handleStyle,
  forceSnapPoints = false,
  snapPoints,
  index: _index,
  scrolls = true,
  style,
  onChange,
  children,
  ...rest
}: TPanelProps) {
  const { top, bottom } = useSafeAreaInsets();
  const { width } = useWindowDimensions();

  const attach = useCallback(
    (drawn: BottomSheetModal | null) => course.attach(drawn, drawing),
    [course.attach, drawing],
  );
  const renderHandle = useCallback(
    () => (
      <HeaderHandle isVerbatim={isTitleVerbatim} style={handleStyle}>
        {headerTitle}
      </HeaderHandle>
    ),
    [headerTitle, isTitleVerbatim, handleStyle],
  );
  // The kit's own calls itself an adjustable control.
  const renderBackground = useCallback(
    ({ style }: BottomSheetBackgroundProps) => (
      <View style={[style, styles.background]}>
        <SpokenTitle>{headerTitle}</SpokenTitle>
      </View>
    ),
    [headerTitle],
  );

  const body = scrolls ? (
    <BottomSheetScrollView
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[
        { paddingBottom: bottom },
        // A sheet with a height of its own gives it to its body.
        forceSnapPoints && styles.filled,
      ]}
    >
      {children}
    </BottomSheetScrollView>
  ) : (
    children
  );

  return (
    <BottomSheetModal
      topInset={top}
      backdropComponent={DefaultBottomSheetBackdrop}
      backgroundComponent={renderBackground}
      containerComponent={SheetLayer}
      stackBehavior="push"
      animationConfigs={slide}
      // By itself a sheet is one adjustable control, which hides what is in it.
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      {...rest}
      ref={attach}
      // On a tablet a sheet is a column, as a form is.
      style={[{ marginHorizontal: Math.max(0, (width - SHEET_MAX_WIDTH) / 2) }, style]}
      handleComponent={handleComponent ?? renderHandle}
      snapPoints={forceSnapPoints ? snapPoints : undefined}
      enableDynamicSizing={!forceSnapPoints}
      enablePanDownToClose
      onChange={(...change) => {
        course.followChange(change[0]);
        onChange?.(...change);
      }}
    >
      <Course onChange={course.followCourse} />
      <IsThereContext value={course.isThere}>
        {forceSnapPoints ? <PartInSight>{body}</PartInSight> : body}
      </IsThereContext>
    </BottomSheetModal>
  );
}

const slide = { duration: 250, easing: Easing.out(Easing.cubic) };

const SheetLayer = ({ children }: { children?: ReactNode }) => (
  <FocusScope titleId={SHEET_TITLE_ID}>{children}</FocusScope>
);

const styles = StyleSheet.create({
  filled: { flexGrow: 1 },
  background: {
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
});
