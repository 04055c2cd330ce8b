import {
  createContext,
  type ReactElement,
  type ReactNode,
  use,
  useCallback,
  useEffect,
  useMemo,
  useState,
} from 'react';
import { BottomSheet, type TBottomSheetProps } from './BottomSheet';
import { BottomSheetListInner, type TBottomSheetListProps } from './BottomSheetListInner';
import { useAppBottomSheet } from './useAppBottomSheet';

/** What the shared sheet shows: a body, or a list of `sheetData`. */
export type TSheetOptions<Item = never> = { title?: TBottomSheetProps['headerTitle'] } & (
  | { body: ReactElement; bottomSheetProps?: TBottomSheetProps }
  | { sheetData: readonly Item[]; bottomSheetProps?: TBottomSheetListProps<Item> }
);

type TSharedSheet = {
  handleOpen: () => void;
  handleClose: () => void;
  /** Closes the sheet, and does what was chosen in it once it is gone. */
  closeThen: (next: () => void) => void;
  setBottomSheetOptions: <Item>(options: TSheetOptions<Item>) => void;
};

const SharedSheetContext = createContext<TSharedSheet>({
  handleOpen: () => {},
  handleClose: () => {},
  closeThen: (next) => next(),
  setBottomSheetOptions: () => {},
});

/** One sheet for all screens below, each with content of its own. */
export function BottomSheetProvider({ children }: { children?: ReactNode }) {
  const { ref, resetRef, handleOpen, handleClose, closeThen } = useAppBottomSheet();
  const [sheet, setSheet] = useState<ReactElement>();

  const setBottomSheetOptions = useCallback(
    <Item,>(options: TSheetOptions<Item>) => {
      resetRef();
      setSheet(
        'body' in options ? (
          <BottomSheet headerTitle={options.title} {...options.bottomSheetProps} ref={ref}>
            {options.body}
          </BottomSheet>
        ) : (
          <BottomSheetListInner
            title={options.title}
            data={options.sheetData}
            {...options.bottomSheetProps}
            ref={ref}
          />
        ),
      );
    },
    [ref, resetRef],
  );

  const shared = useMemo(
    () => ({ handleOpen, handleClose, closeThen, setBottomSheetOptions }),
    [handleOpen, handleClose, closeThen, setBottomSheetOptions],
  );
  return (
    <SharedSheetContext value={shared}>
      {children}
      {sheet}
    </SharedSheetContext>
  );
}

/** The nearest shared sheet. Options given here must keep their identity while they are the same. */
export function useBottomSheet<Item>(options?: TSheetOptions<Item>) {
  const shared = use(SharedSheetContext);
  useEffect(() => {
    if (options) shared.setBottomSheetOptions(options);
  }, [options, shared]);
  return shared;
}
