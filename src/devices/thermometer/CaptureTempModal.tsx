import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { SCREEN_HEIGHT } from '@/theme/metrics';
import { BottomCard } from '../components/IoTModal';
import { WaitingBar } from '../components/WaitingBar';
import type { TCaptureParams } from '../types';
import { useMFTBluetooth, useThermometerManager } from './useThermometer';

/** Waits until the user presses the button on the thermometer. However it closes, that ends the wait. */
export function CaptureTempModal() {
  const { read } = useThermometerManager();
  const { link } = useMFTBluetooth();
  const {
    onValue,
    onError,
    onCancel,
    isOilChecking = false,
  } = useSelector(selectModalParams<TCaptureParams>);
  const close = useCloseModal();

  const capture = useEffectEvent(async (signal: AbortSignal) => {
    // One that is lost is waited for.
    const value = await read(isOilChecking, signal).catch(() => undefined);
    if (value === undefined || signal.aborted) return;
    close();
    onValue?.(value);
  });
  const giveUp = useEffectEvent(() => {
    close();
    onError?.(new Error('Failed to get data from device'));
  });
  const cancel = () => {
    onCancel?.();
    close();
  };
  useEffect(() => {
    const wait = new AbortController();
    // One that was lost for a moment is read as soon as it is back.
    if (link.phase === 'connected') void capture(wait.signal);
    else if (link.phase === 'none') giveUp();
    return () => wait.abort();
  }, [link]);

  return (
    <BottomCard>
      <ModalTitle style={styles.title}>
        {translate('mobile.checklists.modal.capture.temperature.title')}
      </ModalTitle>
      <View style={styles.picture}>
        <SvgIcon name={AppIcons.Testo} width={123} height={SCREEN_HEIGHT / 3} />
      </View>
      <BaseText aria-live="polite" style={styles.text}>
        {translate(
          `mobile.checklists.modal.capture.temperature.${link.phase === 'connected' ? 'description' : 'isLost'}`,
        )}
      </BaseText>
      <WaitingBar />
      <SecondaryButton text={translate('mobile.common.cancel')} onPress={cancel} />
    </BottomCard>
  );
}

const styles = StyleSheet.create({
  title: { ...fonts.BOLD_18_26, textAlign: 'center' },
  picture: { alignItems: 'center' },
  text: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
