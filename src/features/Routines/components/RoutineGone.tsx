/*
 * Fills the screen with a message and a way back, and closes the bottom sheet once it is mounted.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { translate } from '@/i18n/translate';
import { goBack } from '@/navigation/service';
import { colors } from '@/theme/colors';

/** Stands where a routine was that can't be worked on any more. */
export function RoutineGone() {
  // What a sheet still asks for can't be saved either.
  const { handleClose } = useBottomSheet();
  // Runs after the first render, and again if the provider hands out another `handleClose`. React
  // takes what it returns as the effect's cleanup, so it has to return nothing or a function.
  useEffect(handleClose, [handleClose]);
  return (
    <View style={styles.screen} aria-live="polite">
      <EmptyScreenList
        icon={AppIcons.EmptyHistoryChecklists}
        title={translate('mobile.checklists.gone.title')}
        subtitle={translate('mobile.checklists.gone.subtitle')}
        containerStyle={styles.message}
      />
      <UnderlinedButton text={translate('mobile.common.back')} onPress={goBack} />
    </View>
  );
}

/**
 * Without growing, the message keeps the height of its content, so the button follows right below
 * it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', backgroundColor: colors.gray100 },
  message: { flexGrow: 0, flexBasis: 'auto', paddingBottom: 24 },
});
