import { colors } from '@/theme/colors';

const HEX_COLOR = /^#(?:[0-9a-f]{3}|[0-9a-f]{6})$/i;

export const isHexColor = (value?: string | null): value is string =>
  value != null && HEX_COLOR.test(value);

/** Six digits, without "#": the short form says each digit once. */
function sixDigits(color: string) {
  const digits = color.replace('#', '');
  return digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
}

/** The alpha digits of a percentage: 50 gives "80". */
export function percentToHex(percent: number) {
  const share = Math.min(Math.max(percent, 0), 100) / 100;
  return Math.round(share * 255)
    .toString(16)
    .padStart(2, '0')
    .toUpperCase();
}

/** A hex colour with an opacity from 0 to 1. Other notations give the primary colour. */
export function colorWithOpacity(color: string = colors.primary500, opacity = 1) {
  if (!isHexColor(color)) return colors.primary500;
  return `#${sixDigits(color)}${percentToHex(opacity * 100)}`;
}

export function hexToRGB(color: string, alpha?: number) {
  const digits = sixDigits(color);
  const channels = [0, 2, 4].map((start) => Number.parseInt(digits.slice(start, start + 2), 16));
  return alpha ? `rgba(${[...channels, alpha].join(', ')})` : `rgb(${channels.join(', ')})`;
}
