/*
 * Makes up answers to checklist questions by their type, from the seeded chances, and has the
 * app's own rules judge them. Careful answers keep within the limits; others may be missing, n/a
 * or beyond them.
 */
import { judgeAnswer, type TAnswer } from '@/features/RoutineInputs/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import type { TRandom } from '../random';

function valueFor(item: TChecklistItem, random: TRandom, isCareful: boolean) {
  const { type, inputTypes, correctiveActions } = item;
  if (type.name === 'YESNO') return isCareful ? 'yes' : random.pick(['yes', 'no', 'n/a']);
  if (!isCareful && random.chance(0.1)) return null;
  if (type.name === 'TEMPERATURE' || inputTypes?.includes('MFT_OIL')) {
    // A missing limit is put five away from the other: gte 60 alone gives 60 to 65, lte 5 alone 0
    // to 5, and neither 0 to 5.
    const { gte, lte = (gte ?? 0) + 5 } = correctiveActions?.value ?? {};
    const from = gte ?? lte - 5;
    // One in two leads to follow-ups, where there are any.
    if (!isCareful && item.dependents?.length) {
      return (random.within((from - 5) * 10, (from + 5) * 10) / 10).toFixed(4);
    }
    // Drawn in tenths: limits of 0 and 5 give 0.0 to 5.0 when careful, otherwise -4.0 to 9.0.
    const beyond = isCareful ? 0 : 4;
    return (random.within((from - beyond) * 10, (lte + beyond) * 10) / 10).toFixed(4);
  }
  if (type.name === 'INTEGER') return random.within(0, 999);
  if (type.name === 'CURRENCY') return random.within(0, 900).toFixed(2);
  if (inputTypes?.includes('DATE')) return `2026-03-${random.within(10, 28)}`;
  return `Seen at ${random.within(1, 999)}`;
}

/** An answer as the question's input gives it. A careful one is within the limits. */
export function answerFor(item: TChecklistItem, random: TRandom, isCareful: boolean): TAnswer {
  const value = valueFor(item, random, isCareful) ?? null;
  const devices = item.inputTypes?.filter((source) => source === 'MFT' || source === 'IOT') ?? [];
  // A null value or the number 0 is falsy, so its source is USER without a draw.
  return {
    value,
    notAvailable: value === null || value === 'n/a',
    inputSource: (value && random.pick(['USER', ...devices])) || 'USER',
    ...judgeAnswer(item, value),
  };
}
