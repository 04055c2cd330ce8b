/*
 * Turns one set of shadow options into the style for the running platform: an elevation on
 * Android, a CSS box shadow in a browser, the shadow properties elsewhere.
 */
import type { ViewStyle } from 'react-native';
import { IS_ANDROID, IS_WEB } from '@/platform/facts';
import { colorWithOpacity } from '@/utils/colors';
import { colors } from './colors';

type TShadowOptions = {
  color?: string;
  opacity?: number;
  radius?: number;
  offset?: { width?: number; height?: number };
  /** What Android goes by, and nothing else. */
  elevation?: number;
};

/** A shadow as the platform draws it. */
export function shadow({
  color = colors.black,
  opacity = 0.8,
  radius = 2,
  offset: { width = 0, height = 0 } = {},
  elevation = 3,
}: TShadowOptions = {}): ViewStyle {
  if (IS_ANDROID) return { elevation };
  if (IS_WEB) {
    // CSS has no separate opacity here, so it goes into the colour's alpha digits; a colour that
    // isn't hex gives the primary one.
    return { boxShadow: `${width}px ${height}px ${radius}px ${colorWithOpacity(color, opacity)}` };
  }
  return {
    shadowColor: color,
    shadowOpacity: opacity,
    shadowRadius: radius,
    shadowOffset: { width, height },
  };
}
