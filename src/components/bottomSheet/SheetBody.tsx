import { BottomSheetScrollView } from '@gorhom/bottom-sheet';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScrollToAddition } from '@/components/hooks/useScrollToAddition';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  /** The buttons that end the sheet. They share a row. */
  buttons: ReactNode;
  /** For a text with things below it: what is added there comes into sight. */
  showsAdditions?: boolean;
  children?: ReactNode;
};

/**
 * What a sheet of a fixed height holds when it can be long: it scrolls, and the buttons stay in sight.
 * The sheet gets `scrolls` false.
 */
export function SheetBody({ buttons, showsAdditions = false, children }: TProps) {
  const { bottom } = useSafeAreaInsets();
  const { setScroll, follow } = useScrollToAddition();
  return (
    <>
      <BottomSheetScrollView
        ref={setScroll}
        onContentSizeChange={showsAdditions ? (_width, height) => follow(height) : undefined}
        keyboardShouldPersistTaps="handled"
      >
        {children}
      </BottomSheetScrollView>
      <View style={[styles.buttons, { marginBottom: bottom }]}>{buttons}</View>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 16, padding: GRID_OFFSET_HORIZONTAL },
});
