/*
 * Shows one of two short lists in a single bottom sheet, chosen by activeSheetType. A press on an
 * option hands its onSelect to closeThen, and onClose tells the owner that the sheet is gone.
 */
import { useEffect } from 'react';
import { BottomSheetListInner } from '@/components/bottomSheet/BottomSheetListInner';
import { useAppBottomSheet } from '@/components/bottomSheet/useAppBottomSheet';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { translate } from '@/i18n/translate';
import { EVisitFormSelectType } from '../visitForm/constants';
import { ListOption } from './ListOption';
import type { TOption } from './options';

type TChoice = {
  options: readonly TOption[];
  value?: string;
  onSelect: (value: string) => void;
};

type TProps = {
  /** Which list is open, if any. */
  activeSheetType: EVisitFormSelectType | null;
  type: TChoice;
  dayPart?: TChoice;
  onClose: () => void;
};

/**
 * Stands in for a form without parts of the day; being a constant, it stays the same object
 * between renders.
 */
const none: TChoice = { options: [], onSelect: () => {} };

/** The short lists of a visit's form: its nature, and the part of the day. */
export function VisitFormSheet({ activeSheetType, type, dayPart = none, onClose }: TProps) {
  const { ref, handleOpen, closeThen } = useAppBottomSheet();
  // This only opens the sheet. The owner has to reset the type to null in onClose, or the same
  // list couldn't be opened twice in a row.
  useEffect(() => {
    if (activeSheetType) handleOpen();
  }, [activeSheetType, handleOpen]);
  // With null the nature's list is used, so the sheet has a title and data even while closed.
  const isType = activeSheetType !== EVisitFormSelectType.DAYPART;
  const { options, value, onSelect } = isType ? type : dayPart;
  return (
    <BottomSheetListInner
      ref={ref}
      title={translate(`mobile.coach.visit.creation.form.${isType ? 'visitSubType' : 'daypart'}`)}
      data={options}
      keyExtractor={(option) => option.value}
      renderListItem={({ item }) => (
        <ListOption
          label={item.label}
          selected={item.value === value}
          onPress={() => closeThen(() => onSelect(item.value))}
        />
      )}
      ItemSeparatorComponent={ListItemSeparator}
      onClose={onClose}
    />
  );
}
