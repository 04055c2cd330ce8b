import {
  BottomSheetBackdrop,
  type BottomSheetBackdropProps,
  useBottomSheet,
} from '@gorhom/bottom-sheet';
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { translate } from '@/i18n/translate';

type TProps = BottomSheetBackdropProps & { onPress?: () => void };

/** Dims what lies behind an open sheet; a press on it closes the sheet. */
export function DefaultBottomSheetBackdrop({ onPress, ...props }: TProps) {
  const { close } = useBottomSheet();
  return (
    <BottomSheetBackdrop
      {...props}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
      pressBehavior="none"
      // Its own name and hint are English, and only the button inside closes the sheet.
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
    >
      <PressableOpacity
        activeOpacity={1}
        accessibilityLabel={translate('common.close')}
        // The Escape key does the same, and the sheet hides that this has the focus.
        tabIndex={-1}
        onPress={() => {
          onPress?.();
          close();
        }}
        style={StyleSheet.absoluteFill}
      />
    </BottomSheetBackdrop>
  );
}
