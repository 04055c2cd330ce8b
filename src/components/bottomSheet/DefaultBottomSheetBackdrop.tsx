import { BottomSheetBackdrop, type BottomSheetBackdropProps } from '@gorhom/bottom-sheet';
import type { ComponentProps } from 'react';
import { translate } from '@/i18n/translate';

type TProps = BottomSheetBackdropProps &
  Pick<ComponentProps<typeof BottomSheetBackdrop>, 'onPress'>;

/** Dims what lies behind an open sheet; a press on it closes the sheet. */
export function DefaultBottomSheetBackdrop(props: TProps) {
  return (
    <BottomSheetBackdrop
      {...props}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
      pressBehavior="close"
      accessibilityLabel={translate('common.close')}
      accessibilityHint={null}
    />
  );
}
