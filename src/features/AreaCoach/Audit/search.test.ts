/*
 * Checks the audit's text search together with the small rules for how a standard is shown: its
 * tags, its colour and the title of its photo header. The search runs on lists that
 * `extractVisitData` makes from a nested visit, so the tree's nesting decides what counts as
 * standard, answer or second choice.
 */
import { ESummaryCategory } from '../Visits/ratings';
import { EScoring, EStandardTextColors } from '../Visits/standards';
import { getPhotoHeaderTitle } from './photoTitle';
import { auditSearch } from './search';
import { getStandardColor, getStandardTagConfigByType, getStandardTags } from './tags';
import { extractVisitData } from './tree';
import '@/app/texts';

describe('the search', () => {
  const { standards, pickLists, subPicklists } = extractVisitData({
    id: 1,
    standards: [
      {
        id: 1,
        standards: [
          {
            id: 2,
            standards: [
              {
                id: 10,
                name: 'Oil',
                safetyCode: 'FS-Fry',
                standards: [
                  { id: 11, name: 'Old' },
                  {
                    id: 12,
                    name: 'Smoking',
                    standards: [
                      { id: 13, name: 'In fryer 1' },
                      { id: 14, name: 'In fryer 2' },
                    ],
                  },
                  { id: 15, name: 'Fryer clean', standards: [{ id: 16, name: 'All fryers' }] },
                ],
              },
              { id: 20, name: 'Walls', safetyCode: 'FS-FRY', standards: [{ id: 21 }] },
              { id: 30, name: 'Floor' },
            ],
          },
        ],
      },
    ],
  });
  // Flattens the extracted groups into the three plain lists that `auditSearch` takes, and cuts
  // its results down to ids so that order and nesting can be compared.
  const search = (text: string) =>
    auditSearch(
      Object.values(standards).flat(),
      Object.values(pickLists).flat(),
      Object.values(subPicklists).flat(),
      text,
    ).map(({ id, picklists, picklistIds }) => ({
      id,
      picklistIds,
      below: picklists?.map(({ subpicklists }) => subpicklists?.map((item) => item.id)),
    }));

  it('finds standards by themselves and by their answers', () => {
    // Answer 15 matches by its own name and enters first; 12 follows through its second choices 13
    // and 14. Each new second choice goes to the front, which gives [14, 13]. When 16 matches, 15
    // is replaced but keeps its place. Standard 20 matches by safety code alone and so has no
    // answer lists.
    expect(search('Fry')).toEqual([
      { id: 10, picklistIds: [15, 12], below: [[16], [14, 13]] },
      { id: 20 },
    ]);
    expect(search('FLOOR')).toEqual([{ id: 30 }]);
    // The text isn't trimmed: the space has to occur after "fry" as well.
    expect(search('fry ')).toEqual([]);
  });
});

it('tags a standard as its visit type asks for', () => {
  const standard = {
    bizLevel: 0,
    dataOnly: true,
    summaryCategory: ESummaryCategory.FoodSafety,
    closureDecision: true,
    closureType: 'IHH',
  } as const;
  const all = ['nonScoring', 'dataOnly', 'foodSafety', 'imminentHealthHazard'];
  // A tag has to pass twice: the standard must earn it, and the visit type must have a
  // configuration for it. The second step drops "nonScoring" for "Self OXA".
  const shownFor = (type: string) =>
    getStandardTags(standard, type).filter((tag) => getStandardTagConfigByType(tag, type));

  expect(shownFor('OXA 3rd-P')).toEqual(all);
  expect(shownFor('Self OXA')).toEqual(all.slice(1));
  expect(shownFor('USA Self PLEK')).toEqual(['nonScoring', 'dataOnly']);
  expect(shownFor('Training')).toEqual(['dataOnly']);
});

it.each([
  [[], 'DeviatedLowLevel'],
  [[EScoring.G, EScoring.R], 'NotDeviated'],
  [[EScoring.Y, EScoring.W], 'DataOnly'],
  [[EScoring.R, EScoring.Y], 'DeviatedRiskLevel'],
] as const)('colours a standard with the answers %p as %s', (scorings, color) => {
  // `entries()` makes the positions the map's keys: [G, R] becomes 0 → G and 1 → R.
  expect(getStandardColor(new Map(scorings.entries()))).toBe(EStandardTextColors[color]);
});

it('asks for the typed value first', () => {
  expect(['TIME', 'DATE', undefined].map(getPhotoHeaderTitle)).toEqual([
    'Add Belt Time',
    'Add Date',
    'Add Photo',
  ]);
});
