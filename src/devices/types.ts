export type TCaptureParams = {
  /** Told what was measured: °C or per cent; not a number when the thermometer has no value. */
  onValue: (value: number) => void;
  isOilChecking?: boolean;
};

declare module '@/components/modals/types' {
  interface IModalParams {
    CAPTURE_TEMP: TCaptureParams;
  }
}
