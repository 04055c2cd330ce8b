/*
 * Runs the question rules on plain objects, with no store or network. Most cases lay a few fields
 * over one base question and read back a flag, a status or the out-of-range marks. One test first
 * sends its questions through the section schema, since the limits must hold after parsing too.
 */
import * as v from 'valibot';
import {
  isItemCompleted,
  isWithinLimits,
  updateStatusDependency,
  validateValueNumberDependency,
  verifyValueWithCA,
} from './rules';
import { section, type TChecklistItem } from './types';

/**
 * Has no value, limits or required extras, so the fields of a case decide alone. The merge is
 * shallow: a case that gives a type replaces it whole.
 */
const item = (fields: Partial<TChecklistItem>): TChecklistItem => ({
  id: 1,
  name: 'Is it cold?',
  type: { name: 'TEMPERATURE' },
  ...fields,
});
const chosen = { id: 9, actions: [{ actionId: 1, action: 'Move it', selected: true }] };
const needsComment = { name: 'TEXT', commentRequired: true };

// A failed upload still counts as done, while one under way doesn't. Out of range, the type's own
// photo and comment demands lapse and those of the corrective actions count instead.
it.each<[string, Partial<TChecklistItem>, boolean]>([
  ['a zero is an answer', { value: '0' }, true],
  ['blanks are none', { value: '   ' }, false],
  ['nothing said', { value: null }, false],
  ['not available', { value: null, notAvailable: true }, true],
  ['… with a comment missing', { type: needsComment, notAvailable: true }, false],
  ['… with a comment of blanks', { type: needsComment, notAvailable: true, comment: ' ' }, false],
  [
    '… out of range, where none is asked for',
    { type: needsComment, notAvailable: true, outOfRange: true },
    true,
  ],
  ['on its way', { value: '3', isUploading: true }, false],
  ['failed: it waits and goes out later', { value: '3', isUploadFailed: true }, true],
  ['a photo on its way', { value: '3', isUploadingPhoto: true }, false],
  ['a photo missing', { value: '3', type: { name: 'TEXT', imageRequired: true } }, false],
  ['out of range, nothing done about it', { value: '9', outOfRange: true }, false],
  [
    'out of range, action chosen',
    { value: '9', outOfRange: true, correctiveActions: chosen },
    true,
  ],
  [
    '… and failed: it waits and goes out later',
    { value: '9', outOfRange: true, correctiveActions: chosen, areActionsUnsaved: true },
    true,
  ],
  [
    '… but its photo missing',
    { value: '9', outOfRange: true, correctiveActions: { ...chosen, imageRequired: true } },
    false,
  ],
])('knows whether a question is done: %s', (_case, fields, expected) => {
  expect(isItemCompleted(item(fields))).toBe(expected);
});

it('holds answers against limits', () => {
  expect(isWithinLimits('8', { lt: 8 })).toBe(false);
  expect(isWithinLimits('8', { lte: 8, gte: 8, eq: 8 })).toBe(true);
  expect(isWithinLimits(-3, { gt: 0 })).toBe(false);
  // "warm" becomes NaN, and NaN >= 5 is false, so "lt" isn't broken; "eq" is, because NaN !== 5.
  expect(isWithinLimits('warm', { lt: 5 })).toBe(true);
  expect(isWithinLimits('warm', { eq: 5 })).toBe(false);
  // Null is turned down before the conversion, as Number(null) would pass for a 0.
  expect(isWithinLimits(null, {})).toBe(false);
  // What a follow-up hangs on is compared without bounds of 0.
  expect(validateValueNumberDependency(-3, { gt: 0, lt: 5 })).toBe(true);
});

it.each([5, '5'])('holds answers against a limit that comes as %p', (lte) => {
  const correctiveActions = { id: 1, value: { lte } };
  const type = { name: 'TEMPERATURE' };
  const { items } = v.parse(section, {
    id: 1,
    items: ['4.9', '50'].map((value, id) => ({ id, type, value, correctiveActions })),
  });
  // An answer in range keeps its item as it came, with the mark undefined, hence the fallback.
  const marks = verifyValueWithCA(items).map(({ outOfRange }) => outOfRange ?? false);
  expect(marks).toEqual([false, true]);
});

it('marks loaded answers that are out of range', () => {
  const yesNo = {
    type: { name: 'YESNO' },
    correctiveActions: { id: 1, value: { eq: ['Y', 'N/A'] } },
  };
  const cold = { correctiveActions: { id: 1, value: { lte: 5 } } };
  const oil = { type: { name: 'TEXT' }, inputTypes: ['MFT_OIL' as const], ...cold };
  // The yes/no mark is worked out anew, so "n/a" loses its old one. "24_DPS" is compared as 24 >
  // 5, while "Good_DPS" gives NaN, which no "lte" catches.
  const marks = verifyValueWithCA([
    item({ ...yesNo, value: 'no' }),
    item({ ...yesNo, value: 'n/a', outOfRange: true }),
    item({ ...cold, value: '5.1' }),
    item({ ...cold, value: '5.0' }),
    item({ ...cold, value: '' }),
    item({ ...oil, value: '24' }),
    item({ ...oil, value: '24_DPS' }),
    item({ ...oil, value: 'Good_DPS' }),
  ]).map(({ outOfRange }) => outOfRange ?? false);
  expect(marks).toEqual([true, false, true, false, false, true, true, false]);
});

// An empty answer is pending before its type counts, and a TEXT parent stays pending whatever it
// says. 70 is rejected because 70 >= 63 breaks "lt".
it.each([
  ['YESNO', 'yes', { eq: ['YES'] }, 'FULFILLED'],
  ['YESNO', 'no', { eq: ['YES'] }, 'REJECTED'],
  ['YESNO', '', { eq: ['YES'] }, 'PENDING'],
  ['TEMPERATURE', '70', { lt: 63 }, 'REJECTED'],
  ['TEXT', 'yes', { eq: ['YES'] }, 'PENDING'],
])('asks a follow-up after a %s answered "%s" or not', (type, value, expected, status) => {
  expect(updateStatusDependency(type, value, expected)).toBe(status);
});
