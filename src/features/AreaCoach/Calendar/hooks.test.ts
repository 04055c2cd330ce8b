/*
 * Checks which actions `getOffers` gives for a visit, by its status and by how it repeats. For
 * every row a visit is built, and the flags that are true are turned into words and compared as
 * one text.
 */
import { getOffers } from './hooks';

/**
 * The order of these keys is the order of the words in the expected texts.
 */
const told = {
  canJoin: 'join',
  canStart: 'start',
  canEdit: 'edit',
  canEditOne: 'edit one',
  canRemove: 'remove',
  canRemoveOne: 'remove one',
};

it.each([
  [undefined, 'doesNotRepeat', 'start, edit, edit one, remove, remove one'],
  ['IN_PROGRESS', 'doesNotRepeat', 'join, remove, remove one'],
  ['DRAFT', 'doesNotRepeat', 'join'],
  ['COMPLETED', 'doesNotRepeat', ''],
  [undefined, 'weekly', 'start, edit, edit one, remove, remove one'],
  ['IN_PROGRESS', 'weekly', 'join, edit, remove, remove one'],
  ['DRAFT', 'weekly', 'join, edit, remove'],
  ['FAILED', 'weekly', 'edit, remove'],
] as const)(
  'offers for a visit that is %s and comes %s: %s',
  (status, recurrentPatternType, offered) => {
    // Without a status there is no `visitId` either: such a visit hasn't been started.
    const visit = {
      id: 1,
      parentId: 1,
      location: { corvelNumber: '011101' },
      createdAt: '2025-03-05T00:00:00Z',
      seriesCreatedAt: '2025-03-05T00:00:00Z',
      isCustom: false,
      recurrentPatternType,
      status,
      visitId: status && 70,
    };
    const offers = Object.entries(getOffers(visit, true)).filter(([, isOffered]) => isOffered);
    const names = Object.entries(told).filter(([name]) => offers.some(([key]) => key === name));
    expect(names.map(([, text]) => text).join(', ')).toBe(offered);
    // On any other day no row may offer a start.
    expect(getOffers(visit, false).canStart).toBe(false);
  },
);
