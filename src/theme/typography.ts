/*
 * Builds named text styles from font presets, some with a colour, letter spacing or capitals
 * added. The preset is spread first, so that what follows wins over it.
 */
import type { TextStyle } from 'react-native';
import { colors } from './colors';
import { fonts } from './fonts';

/** Texts of the visit types, the visits' home and the badges. */
export const DROVBOT_SMALL_LABEL: TextStyle = {
  ...fonts.MEDIUM_10_24,
  color: colors.gray500,
  textTransform: 'uppercase',
};
export const DROVBOT_SUBTITLE: TextStyle = { ...fonts.MEDIUM_16_24, letterSpacing: 0.5 };
/**
 * Without a spread this is the preset's own object: changing it would change the preset too.
 */
export const DROVBOT_BODY_TITLE: TextStyle = fonts.REGULAR_14_24;
export const DROVBOT_BODY_SUBTITLE: TextStyle = { ...fonts.REGULAR_12_18, color: colors.gray500 };
export const DROVBOT_EXTRA_SMALL_TEXT: TextStyle = fonts.REGULAR_12_24;
export const DROVBOT_SEMI_BOLD_VISIT_TYPE: TextStyle = {
  ...fonts.SEMIBOLD_12_12,
  color: colors.gray100,
  letterSpacing: 0.5,
};
export const DROVBOT_SEMI_BOLD_TITLE: TextStyle = { ...fonts.SEMIBOLD_20_24, letterSpacing: 0.5 };
