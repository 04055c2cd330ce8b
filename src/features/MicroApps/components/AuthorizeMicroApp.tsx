/*
 * Asks the user for consent in a bottom sheet and reports the outcome through callbacks from the
 * modal's params. Agreeing calls onConfirm with two functions: one records the consent and closes
 * the sheet, the other shows a failure and leaves it open for another try. Any other way out just
 * unmounts the sheet, and the cleanup of the effect then reports the denial. The loading state of
 * the buttons comes from the confirmation request, not from the callbacks.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL, SHEET_MAX_WIDTH } from '@/theme/metrics';
import { microAppConfirmation } from '../actions';
import type { TMicroApp } from '../types';
import { MicroAppIcon } from './MicroAppIcon';

/**
 * The caller decides how a confirmation ends: it calls `close` or `onFail`. If it calls neither,
 * the sheet stays open without a message.
 */
export type TAuthorizationParams = {
  microApp: TMicroApp;
  /** The sheet stays until this calls `close`. */
  onConfirm: (close: () => void, onFail: () => void) => void;
  /** The sheet has gone without a yes. */
  onDeny: () => void;
};

/**
 * Adds this modal's params to the shared interface by declaration merging. It concerns types alone
 * and does nothing at run time.
 */
declare module '@/components/modals/types' {
  interface IModalParams {
    AUTHORIZE_MAPP: TAuthorizationParams;
  }
}

/**
 * Each key is a prefix: the rows append `.title` and `.sub_title`, so both texts must exist for a
 * new entry.
 */
const subjects = [
  { icon: AppIcons.Person, key: 'mobile.mapp.modal.personal' },
  { icon: AppIcons.InactiveNotificationIcon, key: 'mobile.mapp.modal.notification' },
];

/** Asks whether a micro-app may know who the user is. */
export function AuthorizeMicroApp() {
  const { microApp, onConfirm, onDeny } = useSelector(selectModalParams<TAuthorizationParams>);
  // Disables both buttons while the confirmation is under way, so that neither a second yes nor a
  // no can be pressed in between.
  const isLoading = useIsLoading(microAppConfirmation);
  const close = useCloseModal();
  const { bottom } = useSafeAreaInsets();
  // A ref and not state, because the cleanup below must see the latest value; a state variable
  // would still be the false that its closure has captured.
  const isGranted = useRef(false);
  const [hasFailed, setHasFailed] = useState(false);
  // Whichever way it goes: by a button, the back key, or for the next question.
  useEffect(
    () => () => {
      // Runs on unmount, but also when `onDeny` is replaced by another function, so the params
      // must keep the same one while the sheet is open. The Deny button needs no call of its own:
      // it closes, and that ends here.
      if (!isGranted.current) onDeny?.();
    },
    [onDeny],
  );
  // Stands after the hooks, which must run in the same order on every render.
  if (!microApp) return null;

  const confirm = () => {
    // Takes away the message of an earlier try before the next one starts.
    setHasFailed(false);
    onConfirm?.(
      () => {
        // Must come before `close()`: once the sheet unmounts, the cleanup reads this flag and
        // would report a denial after a yes.
        isGranted.current = true;
        close();
      },
      () => setHasFailed(true),
    );
  };

  const title = `${translate('mobile.mapp.modal.authorize')} ${translate(microApp.nameTranslationKey)}`;

  return (
    <View style={styles.place}>
      <View style={[styles.sheet, { paddingBottom: bottom }]}>
        <View style={styles.header}>
          <MicroAppIcon imageUrl={microApp.imageUrl} size={40} />
          <ModalTitle style={styles.title}>{title}</ModalTitle>
        </View>
        <ScrollView style={styles.body}>
          {subjects.map(({ icon, key }) => (
            <View key={key} style={styles.row}>
              <SvgIcon name={icon} width={20} height={20} color={colors.black} />
              <View style={styles.texts}>
                <BaseText style={fonts.BOLD_16_24}>{translate(`${key}.title`)}</BaseText>
                <BaseText style={styles.subtitle}>{translate(`${key}.sub_title`)}</BaseText>
              </View>
            </View>
          ))}
        </ScrollView>
        {hasFailed && (
          <BaseText role="alert" style={styles.failed}>
            {translate('mobile.mapp.errors.unableToConfirmAuthorizeMapp')}
          </BaseText>
        )}
        <View style={styles.buttons}>
          <View style={styles.button}>
            <SecondaryButton
              text={translate('mobile.mapp.modal.deny')}
              isDisabled={isLoading}
              onPress={close}
            />
          </View>
          <View style={styles.button}>
            <PrimaryButton
              text={translate('mobile.mapp.modal.authorize')}
              isDisabled={isLoading}
              isLoading={isLoading}
              onPress={confirm}
            />
          </View>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, width: '100%', alignItems: 'center', justifyContent: 'flex-end' },
  sheet: {
    flexShrink: 1,
    width: '100%',
    maxWidth: SHEET_MAX_WIDTH,
    backgroundColor: colors.white,
  },
  header: {
    alignItems: 'center',
    gap: 8,
    padding: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
  },
  title: { ...fonts.BOLD_20_30, textAlign: 'center' },
  body: { flexGrow: 0, flexShrink: 1 },
  row: { flexDirection: 'row', gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  texts: { flex: 1 },
  subtitle: { ...fonts.REGULAR_14_20, color: colors.gray500 },
  failed: { ...fonts.REGULAR_14_20, textAlign: 'center', color: colors.primary500 },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: GRID_OFFSET_HORIZONTAL,
  },
  button: { width: '48%' },
});
