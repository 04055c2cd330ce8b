import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { EShiftType } from './constants';

const SHIFT_TEXTS: Readonly<Partial<Record<string, TTextKey>>> = {
  [EShiftType.DAY]: 'mobile.shifts.day',
  [EShiftType.EVENING]: 'mobile.shifts.evening',
  [EShiftType.OVERNIGHT]: 'mobile.shifts.overnight',
};

/** What the restaurant's brand calls a shift. */
export const shiftToTranslateMapping = (shiftType?: string) =>
  translate(SHIFT_TEXTS[shiftType ?? ''] ?? 'mobile.shifts.unknown');

/** Shifts are told apart by colour. One of an unknown type has none. */
export const TAG_COLOR_BY_SHIFT: Readonly<Partial<Record<string, { color: string; bg: string }>>> =
  {
    [EShiftType.DAY]: { color: colors.secondary500, bg: colors.secondary050 },
    [EShiftType.EVENING]: { color: colors.blue500, bg: colors.blue100 },
    [EShiftType.OVERNIGHT]: { color: colors.violet500, bg: colors.violet050 },
  };
