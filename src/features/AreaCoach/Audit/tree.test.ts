/*
 * Pins down how the nested tree of a visit becomes flat maps, and what the progress helpers read
 * from them. Small builders nest nodes at the right depth, `extractVisitData` flattens them, and
 * the expectations look at keys, colours, done standards and the next one to answer. The last two
 * tables test their helpers directly, without a tree.
 */
import { EScoring, EStandardTextColors } from '../Visits/standards';
import { getIsMultipleAllowed } from './answers';
import { calculateNextStandardToAnswerKey, calculatePercentage } from './progress';
import { extractVisitData } from './tree';
import type { TServerNode } from './types';

const chosen = { picklistAndSelected: true };
const photo = { id: 9, fileName: 'fryer.jpg', presignedUrl: 'https://photos/9' };

/**
 * Depth decides what a node is: category 7 holds sub-category 70, so whatever is passed here is
 * read as standards, their children as answers and the children of those as second choices.
 */
const inCategory = (...standards: TServerNode[]): TServerNode => ({
  id: 7,
  standards: [{ id: 70, standards }],
});
const read = (...categories: TServerNode[]) => extractVisitData({ id: 5, standards: categories });

it('files a visit by its parts, with what applies and what is done', () => {
  const { standards, ...data } = extractVisitData({
    id: 5,
    visitTypeName: 'Safety',
    startedAt: '2026-03-01T09:00:00Z',
    standards: [
      inCategory(
        {
          id: 701,
          name: 'Fryer',
          standards: [
            {
              id: 702,
              ...chosen,
              scoring: EScoring.G,
              picklistPhotoRequired: true,
              photos: [photo],
            },
            { id: 704, scoring: EScoring.NA },
          ],
        },
        { id: 705, standards: [{ id: 706, ...chosen, scoring: EScoring.NA }] },
      ),
    ],
  });

  expect(data.info).toEqual({
    id: 5,
    visitTypeName: 'Safety',
    startedAt: '2026-03-01T09:00:00Z',
  });
  expect(data.categories).toMatchObject({ 7: { order: 0, subCategories: [{ id: 70 }] } });
  const { NotDeviated, NotAvailableStandard } = EStandardTextColors;
  // The key is made of positions, not ids: 705 is the second standard of the first sub-category in
  // the first category, hence 0_0_1. It has no name, so its search field is empty.
  expect(standards).toMatchObject({
    70: [
      { id: 701, clientStandardKey: '0_0_0', activeColor: NotDeviated, searchField: 'fryer' },
      { id: 705, clientStandardKey: '0_0_1', activeColor: NotAvailableStandard, searchField: '' },
    ],
  });
  expect(data.pickLists).toMatchObject({
    'c:7_s:701': [{ id: 702 }, { id: 704 }],
    'c:7_s:705': [{ id: 706 }],
  });
  expect(data.picklistsPhotos).toEqual({
    's:701_p:702': [
      {
        ...photo,
        photoLabel: '',
        visitId: 5,
        standardId: 701,
        picklistId: 702,
        localId: '9',
        localUrl: '',
        status: 'uploaded',
      },
    ],
  });
  // Only 701 counts: its chosen answer 702 needs a photo and has one. The chosen answer of 705 is
  // scored NA, which takes that standard out of the total.
  expect(data.progress).toEqual({
    7: { totalApplicable: 1, doneStandardsIds: [701] },
    startedAt: '2026-03-01T09:00:00Z',
  });
  // A kept visit lists ids where the extracted data has whole standards, hence the swap. The one
  // applicable standard is done, so no key is left.
  expect(calculateNextStandardToAnswerKey({ ...data, standards: { 70: [701, 705] } })).toBe('');
});

// No photo or comment map may appear here, not even an empty one. The undefined times in
// `progress` don't matter, as `toEqual` ignores undefined properties.
it.each([undefined, []])('takes a visit without standards (%p)', (standards) => {
  expect(extractVisitData({ id: 5, standards })).toEqual({
    info: { id: 5 },
    categories: {},
    standards: {},
    pickLists: {},
    subPicklists: {},
    progress: {},
  });
});

describe('a standard is done', () => {
  const photos = [photo];
  const note = { photoCommentType: 'NOTE' };
  const sub = (extra: Partial<TServerNode> = {}) => ({ id: 3, ...extra });

  // Each row gives the fields of the standard's single answer. `comment: {}` isn't filed and so
  // counts as none, while `{ text: '' }` has a field and counts.
  it.each<[string, boolean, Omit<TServerNode, 'id'>]>([
    ['with an answer that asks for nothing', true, chosen],
    ['not without an answer', false, {}],
    ['not without the photo', false, { ...chosen, picklistPhotoRequired: true, photos: [] }],
    ['with the photo', true, { ...chosen, picklistPhotoRequired: true, photos }],
    ['not with an empty comment', false, { ...chosen, ...note, comment: {} }],
    ['with a comment in which nothing stands', true, { ...chosen, ...note, comment: { text: '' } }],
    ['whatever an unknown kind of comment is', true, { ...chosen, photoCommentType: 'SMELL' }],
    ['not without the second choice', false, { ...chosen, standards: [sub()] }],
    ['with the second choice', true, { ...chosen, standards: [sub(chosen)] }],
    [
      'not without the photo of the second choice',
      false,
      { ...chosen, standards: [sub({ ...chosen, picklistPhotoRequired: true })] },
    ],
    [
      'not without the comment of the second choice',
      false,
      { ...chosen, standards: [sub({ ...chosen, ...note })] },
    ],
  ])('%s', (_, isDone, answer) => {
    const { progress } = read(inCategory({ id: 1, standards: [{ id: 2, ...answer }] }));
    expect(progress[7]).toEqual({ totalApplicable: 1, doneStandardsIds: isDone ? [1] : [] });
  });
});

describe('the next standard', () => {
  const open = { id: 1 };
  const done = { id: 2, standards: [{ id: 20, ...chosen }] };
  const notApplicable = { id: 3, standards: [{ id: 30, ...chosen, scoring: EScoring.NA }] };
  const nextOf = (categories: TServerNode[], finishedAt?: string) => {
    const { standards, ...data } = extractVisitData({ id: 5, finishedAt, standards: categories });
    const ids = Object.entries(standards).map(([id, list]) => [id, list.map((item) => item.id)]);
    return calculateNextStandardToAnswerKey({ ...data, standards: Object.fromEntries(ids) });
  };
  const category = (id: number, ...subCategories: TServerNode[][]) => ({
    id,
    standards: subCategories.map((standards, index) => ({ id: id * 10 + index, standards })),
  });

  // Category 9 is first in the list, but an object walks integer-like keys in ascending order and
  // would reach 4 before it, so the stored `order` has to decide. In the second row 1_1_0 means
  // second category, second sub-category, first standard.
  it.each([
    [
      'is in the first category by order, not by id',
      '0_0_1',
      [category(9, [done, open]), category(4, [open])],
    ],
    [
      'is behind what is complete',
      '1_1_0',
      [category(4, [done, notApplicable]), category(9, [done], [open])],
    ],
    ['is none when all is done', '', [category(4, [done], [notApplicable])]],
  ])('%s', (_, key, categories) => {
    expect(nextOf(categories)).toBe(key);
    expect(nextOf(categories, '2026-03-01T11:00:00Z')).toBe('');
  });
});

// Percentages are rounded down, and nothing to do counts as complete. 29 of 100 gives 28 because
// 0.29 * 100 is 28.999999999999996 in floating point.
it.each([
  [1, 3, 33],
  [2, 3, 66],
  [0, 0, 100],
  [3, 3, 100],
  [29, 100, 28],
])('%p of %p are %p percent', (part, total, percentage) => {
  expect(calculatePercentage(part, total)).toBe(percentage);
});

it.each([
  [EScoring.R, [EScoring.Y], true],
  [EScoring.R, [EScoring.G], false],
  [EScoring.W, [EScoring.NA], false],
  [EScoring.NA, [], false],
  [EScoring.Y, [], true],
  [undefined, [], false],
])('lets %p join %p: %p', (scoring, others, isAllowed) => {
  // `entries()` pairs each scoring with its index, so `[EScoring.Y]` becomes a map from 0 to Y.
  expect(getIsMultipleAllowed(scoring, new Map(others.entries()))).toBe(isAllowed);
});
