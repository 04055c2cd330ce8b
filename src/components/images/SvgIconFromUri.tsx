import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { useIconLoaded } from '@/components/hooks/useIconLoaded';
import { Skeleton } from '@/components/skeleton/Skeleton';

const DEFAULT_ICON_SIZE = 32;
const PLACEHOLDER_RADIUS = 32;

type TProps = {
  /** The address of an SVG file, or SVG text. */
  iconUrl?: string | null;
  iconSize?: number;
  iconWidth?: number;
  color?: ColorValue;
  /** With null nothing is wrapped around the icon. */
  containerStyle?: StyleProp<ViewStyle> | null;
};

/**
 * An icon that the server sends. Its text goes through a parser that knows shapes only, so a script
 * in it never runs.
 */
export function SvgIconFromUri({
  iconUrl,
  iconSize = DEFAULT_ICON_SIZE,
  iconWidth,
  color,
  containerStyle,
}: TProps) {
  const { xml, imageLoaded } = useIconLoaded(iconUrl);
  const place = { width: iconSize, height: iconSize, borderRadius: PLACEHOLDER_RADIUS };

  const icon = xml ? (
    <SvgXml xml={xml} width={iconWidth || iconSize} height={iconSize} color={color} />
  ) : (
    <Skeleton isLoading={!imageLoaded} containerStyle={place} layout={[place]} />
  );
  return containerStyle === null ? icon : <View style={containerStyle}>{icon}</View>;
}
