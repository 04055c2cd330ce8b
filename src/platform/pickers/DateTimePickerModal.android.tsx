/*
 * Draws nothing itself and opens the system's dialog from an effect each time `isVisible` turns
 * true.
 */
import { useEffect, useRef } from 'react';
import { now } from '@/utils/clock';
import { openDialog } from './androidDialog';
import type { TDateTimePickerModalProps } from './types';

/** The system's dialog: it has its own title and buttons. */
export function DateTimePickerModal(props: TDateTimePickerModalProps) {
  const latest = useRef(props);
  // Stands before the opening effect because effects run in order: the dialog then gets this
  // render's props, and its answers reach the newest callbacks.
  useEffect(() => {
    latest.current = props;
  });
  useEffect(() => {
    if (!props.isVisible) return;
    const { date, mode, minimumDate, maximumDate, locale } = latest.current;
    openDialog({
      value: date ?? new Date(now()),
      mode,
      minimumDate,
      maximumDate,
      locale,
      onChange: (value) => latest.current.onConfirm(value),
      onDismiss: () => latest.current.onCancel(),
    });
  }, [props.isVisible]);
  return null;
}
