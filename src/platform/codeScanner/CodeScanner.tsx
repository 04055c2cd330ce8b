import { CameraView, useCameraPermissions } from 'expo-camera';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

type TProps = {
  /** Whether the camera is on. While the system asks for it, the app isn't in front. */
  isActive: boolean;
  /** What a code in sight says; it may be told again and again. */
  onCode: (value: string) => void;
  /** There is no picture. */
  onTrouble: (what: 'refused' | 'noCamera') => void;
};

const settings = { barcodeTypes: ['qr' as const, 'ean13' as const] };

/** The picture of the back camera, in which codes are read for as long as it is on. */
export function CodeScanner({ isActive, onCode, onTrouble }: TProps) {
  const [permission, ask] = useCameraPermissions();
  const [hasAsked, setHasAsked] = useState(false);
  const isRefused = permission && !permission.granted;
  useEffect(() => {
    if (!isRefused) return;
    if (hasAsked) onTrouble('refused');
    else void ask().finally(() => setHasAsked(true));
  }, [isRefused, hasAsked, ask, onTrouble]);
  return (
    isActive &&
    permission?.granted && (
      <CameraView
        facing="back"
        barcodeScannerSettings={settings}
        onBarcodeScanned={({ data }) => onCode(data)}
        onMountError={() => onTrouble('noCamera')}
        style={StyleSheet.absoluteFill}
      />
    )
  );
}
