/*
 * Runs the camera as a scanner and hands the codes it reads to the caller, unfiltered. The camera
 * is active only while the screen has focus and the app is in front; losing either turns
 * `isActive` off without unmounting the scanner. When the scanner reports trouble, a message takes
 * the place of the picture.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { subscribeToAppState } from '@/platform/appState';
import { CodeScanner } from '@/platform/codeScanner';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ScannerFrame } from './ScannerFrame';

const TROUBLES = { refused: 'No camera permission', noCamera: 'No camera found' };

/** Reads the code that the camera sees, while somebody looks at it. */
export function CodeReader({ onCode }: { onCode: (code: string) => void }) {
  const isFocused = useIsFocused();
  // Counts as in front until the first report, so the camera needn't wait for one.
  const [isInFront, setIsInFront] = useState(true);
  useEffect(() => subscribeToAppState((state) => setIsInFront(state === 'active')), []);
  // Nothing here clears it, so after a trouble the camera is tried again only when this component
  // is mounted anew.
  const [trouble, setTrouble] = useState<keyof typeof TROUBLES>();
  if (trouble) {
    return (
      <View style={styles.trouble}>
        <BaseText role="alert" style={fonts.REGULAR_16_24}>
          {TROUBLES[trouble]}
        </BaseText>
      </View>
    );
  }
  return (
    <View style={styles.picture}>
      <CodeScanner isActive={isFocused && isInFront} onCode={onCode} onTrouble={setTrouble} />
      <ScannerFrame hint={translate('mobile.restaurantMicroApp.login.qrScan.description')} />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { flex: 1, overflow: 'hidden', backgroundColor: colors.black },
  trouble: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
