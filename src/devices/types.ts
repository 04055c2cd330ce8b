export type TCaptureParams = {
  /** Told what was measured: °C or per cent; not a number when the thermometer has no value. */
  onValue: (value: number) => void;
  isOilChecking?: boolean;
};

export type TLabelParams = {
  /** As the web page gives them. */
  labelData?: unknown;
  /** Base name of a request: while it runs, the search button shows a spinner. */
  loadingActionName?: string;
  /** The modal closes, whoever wants it. */
  onCancel?: () => unknown;
  cancelButtonText?: string;
};

declare module '@/components/modals/types' {
  interface IModalParams {
    CAPTURE_TEMP: TCaptureParams;
    MAPP_MRD: TLabelParams;
  }
}
