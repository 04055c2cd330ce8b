/*
 * Shows one status for a question, chosen in a fixed order: a spinner while loading, else a
 * warning, else a check mark, else nothing.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { INDICATOR_SIZE_SMALL } from '@/theme/metrics';

type TProps = {
  isLoading?: boolean;
  hasWarning?: boolean;
  isItemCompleted?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** How a question stands: being saved, in need of a look, or done. */
export function StatusIcon({
  isLoading,
  hasWarning = false,
  isItemCompleted,
  containerStyle,
}: TProps) {
  // Checked first, so a question that is loading hides its warning or check mark until that ends.
  if (isLoading) {
    return (
      <ActivityIndicator
        aria-label={translate('common.loading')}
        size={INDICATOR_SIZE_SMALL}
        color={colors.primary500}
        style={[styles.spinner, containerStyle]}
      />
    );
  }
  if (!hasWarning && !isItemCompleted) return null;
  // One of the two is set by now. With both set the warning wins, in the label, the icon and the
  // color alike.
  return (
    <SvgIcon
      role="img"
      aria-label={translate(
        `mobile.checklists.details.item.status.${hasWarning ? 'warning' : 'completed'}`,
      )}
      name={hasWarning ? AppIcons.Warning : AppIcons.CheckMarkYes}
      width={24}
      height={24}
      color={hasWarning ? colors.secondary200 : undefined}
      containerStyle={containerStyle}
    />
  );
}

/**
 * The same 24 by 24 as the icon, so switching between them doesn't move what stands beside them.
 */
const styles = StyleSheet.create({ spinner: { width: 24, height: 24 } });
