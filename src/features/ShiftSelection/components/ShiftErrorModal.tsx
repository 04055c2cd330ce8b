/*
 * Tells the user that the chosen restaurant has no shift and offers the ways out. The restaurant's
 * id comes from the params of the open modal, and the same id decides what closes the text: a
 * supervisor reads whom to contact, anybody else gets a button to the restaurant's profile. The
 * navigation and the closing are both left to the handlers of useNoShiftModal.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { NotificationModal } from '@/components/modals/frames/NotificationModal';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { useIsShiftSupervisor, useNoShiftModal } from '../hooks';

const ICON_SIZE = 166;

/** No shift runs in the store now. */
export const ShiftErrorModal = memo(function ShiftErrorModal() {
  // Both handlers navigate first and close the modal after that, so the buttons need no closing of
  // their own.
  const { storeId, leaveStore, openProfile } = useNoShiftModal();
  // The role is asked for this one restaurant. Number() turns a missing id into NaN, which isn't
  // the same as leaving the argument out.
  const isSupervisor = useIsShiftSupervisor(Number(storeId));

  return (
    <NotificationModal>
      <View style={styles.content}>
        <SvgIcon name={AppIcons.ErrorTriangle} width={ICON_SIZE} height={ICON_SIZE} />
        <ModalTitle style={styles.title}>
          {translate('mobile.shiftSelection.noShiftErrorModal.title')}
        </ModalTitle>
        <BaseText style={styles.subtitle} numberOfLines={5}>
          {translate('mobile.shiftSelection.noShiftErrorModal.subtitle')}
        </BaseText>
        <View style={styles.space} />
        <PrimaryButton text={translate('mobile.common.gotIt')} onPress={leaveStore} />
        <BaseText style={styles.question}>
          {translate('mobile.shiftSelection.noShiftErrorModal.bottomText')}
        </BaseText>
        {isSupervisor ? (
          <BaseText style={styles.contact}>
            {translate('mobile.shiftSelection.noShiftErrorModal.contactRGM')}
          </BaseText>
        ) : (
          <UnderlinedButton
            text={translate('mobile.shiftSelection.noShiftErrorModal.updateHours')}
            onPress={openProfile}
          />
        )}
      </View>
    </NotificationModal>
  );
});

/**
 * The spacer takes the spare height and so pushes the buttons down, but keeps at least 24 on a low
 * screen. In a parent 800 wide the content stops at 560 and leaves 120 on either side.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingTop: 80,
    paddingBottom: 24,
    paddingHorizontal: 40,
  },
  title: { ...fonts.BOLD_20_30, marginTop: 40, textAlign: 'center' },
  subtitle: { ...fonts.REGULAR_16_28, marginTop: 16, textAlign: 'center' },
  space: { flex: 1, minHeight: 24 },
  question: { ...fonts.BOLD_14_20, marginTop: 24, marginBottom: 4, textAlign: 'center' },
  contact: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
