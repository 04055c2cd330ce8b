import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { GeneralHeaderLeft } from '@/components/headers/GeneralHeaderLeft';
import type { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { AreaCoachCustomHeaderTitle } from './AreaCoachCustomHeaderTitle';

export type TFlowHeaderProps = {
  title?: string;
  /** For the button at the left, and the title beside it. */
  onPress?: () => unknown;
  variant?: EAreaCoachHeaderVariant;
  /** Without it there is no button at the right. */
  onPressHeaderRight?: () => unknown;
  variantRight?: EAreaCoachHeaderVariant;
  containerStyle?: StyleProp<ViewStyle>;
  /** The screen can't be left here. */
  disableNavigation?: boolean;
};

type TProps = TFlowHeaderProps & {
  visitTypeId?: number;
  visitTypeName?: string;
  subtitle?: string;
  hideLabel?: boolean;
};

/** The header of the screens in which visits are created, planned and followed up. */
export function CustomNavigationHeader({
  title,
  onPress,
  variant,
  onPressHeaderRight,
  variantRight,
  containerStyle,
  disableNavigation = false,
  ...visit
}: TProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.row, { paddingTop: top + 6 }, containerStyle]}>
      {!disableNavigation && (
        <GeneralHeaderLeft spokenTitle={title} variant={variant} onPress={onPress} />
      )}
      <View style={styles.title}>
        <AreaCoachCustomHeaderTitle
          {...visit}
          title={title}
          onPress={disableNavigation ? undefined : onPress}
        />
      </View>
      {onPressHeaderRight && (
        <GeneralHeaderLeft
          variant={variantRight}
          onPress={onPressHeaderRight}
          style={styles.right}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: 6,
    backgroundColor: colors.white,
  },
  title: { flex: 1, marginLeft: 16 },
  right: { marginRight: 14 },
});
