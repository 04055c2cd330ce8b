/*
 * Shows the modal that the update saga opens, with the store link and version from the modal's
 * parameters. Both buttons go through one function, which stores the version as answered, closes
 * the modal and logs the click. The saga reads the stored version at its next check.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { closeModal } from '@/components/modals/actions';
import { LogoModal } from '@/components/modals/frames/LogoModal';
import { selectModalParams } from '@/components/modals/selectors';
import { translate } from '@/i18n/translate';
import { canOpenURL, openURL } from '@/platform/urlOpener';
import { Analytics } from '@/utils/analytics';
import { EAppActivityLogger } from '../constants';
import type { TUpdateModalParams } from '../modal';
import { setNotRemindingAppStoreVersion } from '../reducer';

/**
 * Does nothing, and says nothing, when the device can't open the address.
 */
async function openIfPossible(url: string) {
  if (await canOpenURL(url)) await openURL(url);
}

/** Offers a newer version. Either answer ends the reminders of that version. */
export function AppStoreOptionalUpdateModal() {
  const dispatch = useDispatch();
  const { storeLink = '', newVersion = '' } = useSelector(selectModalParams<TUpdateModalParams>);

  // The version was read at render, so closing the modal can't change what is stored. After 3.4.0
  // is stored, the saga stays quiet about 3.4.0 but offers 3.5.0.
  const answer = (where: string) => {
    dispatch(setNotRemindingAppStoreVersion(newVersion));
    dispatch(closeModal());
    void Analytics.logClick({ where });
  };
  const updateNow = () => {
    // Not awaited, so the modal closes without waiting for the store. The catch keeps a failure
    // from becoming an unhandled rejection.
    openIfPossible(storeLink).catch(() => undefined);
    answer(EAppActivityLogger.UPDATE_VERSION_UPDATE_NOW);
  };

  return (
    <LogoModal
      iconName={AppIcons.Rocket}
      title={translate('mobile.update.modal.title')}
      subtitle={translate('mobile.update.modal.subtitle')}
      ButtonComponent={
        <View style={styles.buttons}>
          <PrimaryButton text={translate('mobile.common.updateNow')} onPress={updateNow} />
          <SecondaryButton
            text={translate('mobile.common.remindMeLater')}
            onPress={() => answer(EAppActivityLogger.UPDATE_VERSION_REMIND_ME_LATER)}
          />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ buttons: { alignSelf: 'stretch', gap: 12 } });
