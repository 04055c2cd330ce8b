/*
 * Checks the labels that a web page hands over in the modal's params, then either lets the user
 * pick a printer for them or refuses them all together. A list that passes goes to the printing
 * view, and anything else to a component that renders nothing and opens the error modal instead.
 * The printing view gets the printers, the chosen one and the progress from `useLabelPrinting`,
 * and hands the user's presses back to it. Both views get the same `close`, which calls `onCancel`
 * before the modal goes.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import {
  BleModalActionHeader,
  BleModalConnectHeader,
  DeviceIcon,
} from '../components/BleModalHeaders';
import { BluetoothItem } from '../components/BluetoothItem';
import { IoTModal } from '../components/IoTModal';
import type { TLabelParams } from '../types';
import { readLabel, type TLabel } from './label';
import { kindOf, useLabelPrinting } from './useLabelPrinting';

/**
 * The labels that a web page asks for, without those that it wants none of; nothing when one of them
 * can't be printed.
 */
function readLabels(labelData: unknown) {
  // What is no list counts as one unreadable label, and so is refused. An empty list passes.
  const labels = Array.isArray(labelData) ? labelData.map(readLabel) : [undefined];
  // The check comes before the filter, so one bad label refuses the whole list instead of
  // shortening it. Zero copies are valid, and such a label is just dropped.
  return labels.every((label) => label !== undefined)
    ? labels.filter(({ copies }) => copies > 0)
    : undefined;
}

/** Prints the labels that a web page asks for. */
export function MAppMRDModal() {
  const { labelData, onCancel } = useSelector(selectModalParams<TLabelParams>);
  // Read once on mount: later renders keep the same array, even if the params change.
  const [labels] = useState(() => readLabels(labelData));
  const closeModal = useCloseModal();
  const close = () => {
    onCancel?.();
    closeModal();
  };
  // An empty array is truthy, so a list with nothing left to print still goes to `Printing`.
  return labels ? <Printing labels={labels} close={close} /> : <Refusal close={close} />;
}

function Refusal({ close }: { close: () => void }) {
  const dispatch = useDispatch();
  const refuse = useEffectEvent(() => {
    dispatch(openModal({ name: EModals.HANDLE_ERROR }));
    close();
  });
  // Runs on mount, and not again for the new `close` that each render of the parent makes; the
  // effect event calls the latest one.
  useEffect(() => refuse(), []);
  return null;
}

/**
 * `printed` drives the view: undefined before a connection, then a number for the progress, or
 * 'tooLarge', which brings back the first header and adds a note but still shows the printer as
 * connected.
 */
function Printing({ labels, close }: { labels: readonly TLabel[]; close: () => void }) {
  const { loadingActionName = '', cancelButtonText = translate('mobile.common.cancel') } =
    useSelector(selectModalParams<TLabelParams>);
  const isLoading = useIsLoading({ actionBaseName: loadingActionName });
  const { printers, printer, printed, isScanning, choose, drop, search } = useLabelPrinting(
    labels,
    close,
  );
  // Once a printer is chosen, it stands alone with a way to drop it; the others come back when it
  // is dropped.
  const listed = printer ? [] : printers;

  return (
    <IoTModal
      HeaderComponent={
        typeof printed === 'number' ? (
          <BleModalActionHeader
            title={translate('mobile.mrd.modal.action.title')}
            completedItems={printed}
            totalItems={labels.length}
          />
        ) : (
          <BleModalConnectHeader
            Icon={<DeviceIcon name={AppIcons.LabelPrinter} />}
            title={translate('mobile.mrd.modal.title')}
            subtitle={translate('mobile.mrd.modal.subtitle')}
          />
        )
      }
      cancelButtonText={cancelButtonText}
      onCancelPress={close}
      ButtonComponent={
        !printer && (
          <PrimaryButton
            text={translate(`mobile.mrd.modal.button.scan${isScanning ? '' : '.active'}`)}
            isDisabled={isScanning}
            isLoading={isLoading}
            onPress={search}
          />
        )
      }
    >
      {printer && (
        <BluetoothItem item={printer} isConnected={printed !== undefined} onConnect={drop} />
      )}
      {printed === 'tooLarge' && (
        <BaseText role="alert" style={styles.note}>
          {translate('mobile.mrd.modal.tooLarge')}
        </BaseText>
      )}
      {listed.map((found, index) => (
        <BluetoothItem
          key={`${kindOf(found)} ${found.id}`}
          item={found}
          onConnect={choose}
          isLast={index === listed.length - 1}
        />
      ))}
      {!printer && !isScanning && printers.length === 0 && (
        <BaseText style={styles.note}>{translate('mobile.iot.results.empty')}</BaseText>
      )}
    </IoTModal>
  );
}

const styles = StyleSheet.create({ note: { textAlign: 'center' } });
