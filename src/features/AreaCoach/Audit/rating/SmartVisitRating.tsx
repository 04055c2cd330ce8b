import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { VisitRatingStepper } from './VisitRatingStepper';

/** The content of the sheet that asks about a finished Smart Visit. */
export function SmartVisitRating({ onClose }: { onClose: () => void }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.container, { paddingBottom: bottom }]}>
      <VisitRatingStepper onClose={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
