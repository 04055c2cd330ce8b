import { memo } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { DEFAULT_ICONS_COLORS } from './AssetsManager';
import { useDrawing } from './drawings/useDrawing';

const DEFAULT_ICON_WIDTH = 50;
const DEFAULT_ICON_HEIGHT = 50;

type TSvgIconProps = Omit<ViewProps, 'style' | 'children'> & {
  /** A drawing, as a rule read from `AppIcons`. Without one of that name nothing is drawn. */
  name?: string;
  width?: number;
  height?: number;
  color?: ColorValue;
  /** Mirrors the icon: callers pass whether the layout runs from right to left. */
  isRTL?: boolean;
  /** Takes the parent's width, with the height that the drawing's proportions ask for. */
  responsiveWidth?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

export const SvgIcon = memo(function SvgIcon({
  name = '',
  width = DEFAULT_ICON_WIDTH,
  height = DEFAULT_ICON_HEIGHT,
  color,
  isRTL = false,
  responsiveWidth = false,
  containerStyle,
  ...rest
}: TSvgIconProps) {
  const use = useDrawing(name);
  if (!use) {
    return null;
  }
  const { Drawing, proportions } = use;
  const size = responsiveWidth ? undefined : { width, height };
  return (
    <View
      {...rest}
      style={[
        styles.icon,
        containerStyle,
        { width, height },
        isRTL && styles.mirror,
        responsiveWidth && [styles.responsive, !Drawing && { aspectRatio: proportions }],
      ]}
    >
      {Drawing && <Drawing {...size} color={color || DEFAULT_ICONS_COLORS[name]} />}
    </View>
  );
});

const styles = StyleSheet.create({
  // A press is the button's: one that began on a drawing is lost when that changes before the finger is lifted.
  icon: { pointerEvents: 'none' },
  mirror: { transform: [{ rotateY: '180deg' }] },
  responsive: { width: '100%', height: 'auto' },
});
