/*
 * Gives a function that puts the photo limit warning into the bottom sheet and opens it. The sheet
 * belongs to its provider, so the body, height and handle are set anew at each call, and the
 * warning's button closes it through the provider's `handleClose`.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { PhotoLimitWarning } from './PhotoLimitWarning';

/**
 * Without the inset at the bottom of the screen, which is added on opening: an inset of 34 makes
 * 304.
 */
const SHEET_HEIGHT = 270;

/**
 * Stands outside the hook so that it stays the same component from call to call and isn't mounted
 * anew.
 */
const WarningHandle = () => (
  <View style={styles.handle}>
    <SvgIcon name={AppIcons.WarningStatus} width={80} height={80} color={colors.gray500} />
  </View>
);

/** Gives what tells the user that a question has no room for another photo. */
export function usePhotoLimitSheet() {
  const { bottom } = useSafeAreaInsets();
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  return () => {
    // Set before opening, so that the sheet comes up with this body.
    setBottomSheetOptions({
      body: (
        <PhotoLimitWarning
          title={translate('mobile.photo.limit.warning.header')}
          description={translate('mobile.photo.limit.warning.description')}
          handleClose={handleClose}
        />
      ),
      bottomSheetProps: {
        forceSnapPoints: true,
        snapPoints: [SHEET_HEIGHT + bottom],
        handleComponent: WarningHandle,
      },
    });
    handleOpen();
  };
}

const styles = StyleSheet.create({ handle: { alignItems: 'center', paddingTop: 8 } });
