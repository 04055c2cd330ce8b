/*
 * Covers the screen with a request to fill in the store's profile and offers two ways on: the back
 * button leaves the store, the main button opens the profile. Both actions come from
 * useNoShiftModal, so what is left here is layout. The header stands outside the scroll view and
 * stays in reach however far the text is scrolled.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { BackButton } from '@/components/headers/BackButton';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { NotificationModal } from '@/components/modals/frames/NotificationModal';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ACTUAL_HEADER_HEIGHT } from '@/theme/metrics';
import { useNoShiftModal } from '../hooks';

/** The store has no profile yet: the user is asked to make it. */
export const NotSetupStoreModal = memo(function NotSetupStoreModal() {
  const { top } = useSafeAreaInsets();
  // The back button gets leaveStore rather than a plain step back, because going back here means
  // giving up the chosen store.
  const { leaveStore, openProfile } = useNoShiftModal();
  // The frame's own scrolling is off since the page brings its own ScrollView; two vertical ones
  // nested in each other would compete for the same gesture.
  return (
    <NotificationModal scrollEnabled={false}>
      <View style={[styles.header, { marginTop: top }]}>
        <BackButton goBack={leaveStore} routeFrom={translate('mobile.storeSelection.title')} />
      </View>
      <ScrollView
        style={styles.page}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
      >
        <ModalTitle style={styles.title}>
          {translate('mobile.shiftSelection.firstTime.title')}
        </ModalTitle>
        <BaseText style={styles.subtitle}>
          {translate('mobile.shiftSelection.firstTime.subtitle')}
        </BaseText>
        <View style={styles.space} />
        <PrimaryButton
          text={translate('mobile.shiftSelection.firstTime.buttonText')}
          onPress={openProfile}
        />
        <ListItemSeparator hasPaddingHorizontal={false} containerStyle={styles.separator} />
        <BaseText style={styles.contact}>
          {translate('mobile.shiftSelection.firstTime.bottomText')}
        </BaseText>
      </ScrollView>
    </NotificationModal>
  );
});

/**
 * flexGrow lets the content fill a tall screen, and the flexible space then pushes the button and
 * the contact text to the bottom. On a short screen that space falls to its minimum of 24 and the
 * page scrolls. The width stops at 560, which leaves 480 for the text after 40 of padding on
 * either side.
 */
const styles = StyleSheet.create({
  header: {
    justifyContent: 'center',
    minHeight: ACTUAL_HEADER_HEIGHT,
    backgroundColor: colors.white,
  },
  page: { flex: 1, backgroundColor: colors.white },
  content: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingTop: 40,
    paddingBottom: 24,
    paddingHorizontal: 40,
  },
  title: { ...fonts.BOLD_20_30, textAlign: 'center' },
  subtitle: { ...fonts.REGULAR_16_28, marginTop: 16, textAlign: 'center' },
  space: { flex: 1, minHeight: 24 },
  separator: { width: '100%', marginVertical: 24 },
  contact: { ...fonts.REGULAR_12_20, textAlign: 'center' },
});
