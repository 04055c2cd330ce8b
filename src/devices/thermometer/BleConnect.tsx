import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal, withdrawModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import type { TCaptureParams } from '../types';
import { useConnectedThermometer, useThermometerManager } from './useThermometer';

type TProps = Omit<TCaptureParams, 'onCancel'> & {
  /** What the value is for, for those who can't see the field. */
  nameOf?: (button: string) => string;
  style?: StyleProp<ViewStyle>;
};

/** Fills a field from the thermometer in use. */
export function BleConnect({
  onValue,
  onError,
  isOilChecking = false,
  nameOf = (button) => button,
  style,
}: TProps) {
  const dispatch = useDispatch();
  const device = useConnectedThermometer();
  const { read, getState } = useThermometerManager();
  const [isReading, setIsReading] = useState(false);

  // The field may have changed by the time the value comes.
  const latest = useRef({ onValue, onError });
  useEffect(() => {
    latest.current = { onValue, onError };
  });
  const [report] = useState(() => ({
    onValue: (value: number) => latest.current.onValue(value),
    onError: (error: Error) => latest.current.onError?.(error),
  }));

  useEffect(() => {
    if (!isReading) return;
    const wait = new AbortController();
    void read(isOilChecking, wait.signal).then(
      (value) => {
        if (wait.signal.aborted) return;
        setIsReading(false);
        if (value !== undefined) report.onValue(value);
      },
      // Where the button goes with its thermometer, that has ended the wait, too.
      (error) => {
        setIsReading(false);
        report.onError(error);
      },
    );
    return () => wait.abort();
  }, [isReading, isOilChecking, read, report]);

  // A reading for a field that has gone would be lost: nobody is asked for it any more. A button that
  // goes with its thermometer comes back.
  const asked = useRef<TCaptureParams>(undefined);
  useEffect(
    () => () => {
      if (asked.current && getState().link.phase === 'connected') {
        dispatch(withdrawModal(asked.current));
      }
    },
    [dispatch, getState],
  );

  const press = () => {
    if (device?.isHandle) {
      // With the same parameters, a second tap opens no second sheet.
      asked.current ??= { ...report, isOilChecking };
      dispatch(openModal({ name: EModals.CAPTURE_TEMP, params: asked.current }));
    } else setIsReading(true);
  };
  return (
    <IconButton
      iconName={AppIcons.Bluetooth}
      iconWidth={32}
      iconHeight={32}
      accessibilityLabel={nameOf(translate('mobile.checklists.modal.capture.temperature.title'))}
      disabled={isReading}
      onPress={press}
      style={[styles.button, style]}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    minWidth: 40,
    borderRadius: 4,
    backgroundColor: colors.primary500,
  },
});
