import { translate } from '@/i18n/translate';
import { EShiftType } from './constants';

const SHIFT_TEXTS: Readonly<Partial<Record<string, string>>> = {
  [EShiftType.DAY]: 'mobile.shifts.day',
  [EShiftType.EVENING]: 'mobile.shifts.evening',
  [EShiftType.OVERNIGHT]: 'mobile.shifts.overnight',
};

/** What the restaurant's brand calls a shift. */
export const shiftToTranslateMapping = (shiftType?: string) =>
  translate(SHIFT_TEXTS[shiftType ?? ''] ?? 'mobile.shifts.unknown');
