export type TThermometerParams = {
  /** Base name of a request: while it runs, the search button shows a spinner. */
  loadingActionName?: string;
  /** The user closes the modal. */
  onCancel?: () => unknown;
};

export type TCaptureParams = {
  /** Told what was measured: °C or per cent; not a number when the thermometer has no value. */
  onValue: (value: number) => void;
  /** Told when the thermometer was lost before it had a value. */
  onError?: (error: Error) => unknown;
  /** The user has given up. */
  onCancel?: () => unknown;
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
    MFT: TThermometerParams;
    CAPTURE_TEMP: TCaptureParams;
    MAPP_MRD: TLabelParams;
  }
}
