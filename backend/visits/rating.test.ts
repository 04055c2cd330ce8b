/*
 * Tests rate with small forms in which each standard is named after the answers chosen for it,
 * such as "Y W". rateThese builds the form and reads the choices back from those names. The rules
 * passed along select the way of rating: audit rows, quality rows, or neither for a share of green
 * standards.
 */
import { buildForm } from './build.ts';
import { operationsMatrix, qualityMatrix, standardsMatrix } from './matrices.ts';
import { rate } from './rating.ts';
import type { Picklist, Rating, Standard } from './schemas.ts';
import {
  type Choice,
  good,
  grave,
  minor,
  notApplicable,
  noted,
  type Question,
} from './standards/words.ts';

const choices: Record<string, Choice> = {
  G: good('Good', { score: 3 }),
  Y: minor('Not quite', { score: 1 }),
  R: grave('Bad', { score: 0 }),
  W: noted('Noted'),
  NA: notApplicable,
};

type Answered = Partial<Question> & { answers: string };

/** Rates standards of which each has the answers that its letters name. */
function rateThese(standards: readonly Answered[], rules: Parameters<typeof rate>[2] = {}): Rating {
  // The rest is spread last, so a test can replace the summary, level or any other default.
  const questions = standards.map(
    ({ answers, ...rest }): Question => ({
      name: answers,
      summary: 'Food Safety',
      level: 1,
      choices: Object.values(choices),
      ...rest,
    }),
  );
  const form = buildForm([{ name: 'All', parts: [{ name: 'All', questions }] }], 7000);
  // Filtering keeps the order in which the form offers the answers, so "W Y" would choose the same
  // as "Y W". A dash chooses nothing.
  const chosenOf = ({ name, standards: offered }: Standard): Picklist[] =>
    name === '-' ? [] : offered.filter(({ scoring }) => name.split(' ').includes(scoring));
  return rate(form, chosenOf, rules);
}

const auditRows = standardsMatrix;

// Family 7 has three deviations and becomes one of level 3. Family 9 has two and counts as its
// gravest, one point of level 2. Group 4 counts its standard with 2 points, which makes 3 for
// level 2. The single red one gives 1 for level 1; the green one and the one of level 0 add
// nothing.
it('counts linked standards once, and three of a family as one grave deviation', () => {
  const { summaryCategoryRatings, rating } = rateThese(
    [
      { answers: 'R', level: 1, group: 71, family: 7 },
      { answers: 'Y', level: 2, group: 72, family: 7 },
      { answers: 'R', level: 1, group: 73, family: 7 },
      { answers: 'R', level: 1, group: 91, family: 9 },
      { answers: 'R', level: 2, group: 92, family: 9 },
      { answers: 'R', level: 2, group: 4 },
      { answers: 'Y', level: 2, group: 4, points: 2 },
      { answers: 'R', level: 1 },
      { answers: 'G', level: 1 },
      { answers: 'R', level: 0 },
    ],
    { auditRows },
  );
  expect(summaryCategoryRatings).toMatchObject([
    { categoryName: 'Food Safety', rating: 'Underperforming', l1Count: 1, l2Count: 3, l3Count: 1 },
  ]);
  expect(rating).toBe('Underperforming');
});

// Each case has its title, the standards, the restaurant's rating and the ratings of its
// categories in order of appearance. In the last, one yellow answer of level 1 is too little for
// "Marginal" and too much for "Iconic".
it.each<[string, Answered[], string, string[]]>([
  [
    'is as good as its worst category',
    [{ answers: 'G' }, { answers: 'Y', level: 2, summary: 'Brand Standards' }],
    'Marginal',
    ['Iconic', 'Marginal'],
  ],
  [
    'doesn’t suffer from growth',
    [{ answers: 'G' }, { answers: 'R', level: 2, summary: 'Growth Optimization' }],
    'Iconic',
    ['Iconic', 'Lagging'],
  ],
  [
    'is judged by the first of several answers',
    [
      { answers: 'Y W', level: 1 },
      { answers: 'NA', level: 3 },
    ],
    'At Standard',
    ['At Standard'],
  ],
])('a restaurant %s', (_, standards, restaurant, categories) => {
  const { rating, summaryCategoryRatings } = rateThese(standards, { auditRows });
  expect(rating).toBe(restaurant);
  expect(summaryCategoryRatings.map((category) => category.rating)).toEqual(categories);
});

// Food Safety is "Iconic" here, which is not among the restaurant ratings searched for the worst,
// so Operations decides.
it('rates operations on a scale of their own', () => {
  const operations = (answers: string): Answered => ({ answers, summary: 'Operations' });
  const rated = (answers: string) =>
    rateThese([{ answers: 'G' }, operations(answers)], { auditRows: operationsMatrix }).rating;
  expect([rated('G'), rated('Y')]).toEqual(['Perfect Ops', 'Pass']);
});

// Three greens and a red average 9 / 4 = 2.25, shown as 2.3, but the single 0 already decides the
// rating. Without scores the average is NaN, which reaches no limit, and 0 is shown.
it.each([
  ['G G G G G G G G G Y', 'Brand Standard', 2.8],
  ['G G G G G', 'Iconic', 3],
  ['G G Y Y NA', 'At Standard', 2],
  ['G G G R', 'Underperforming', 2.3],
  ['G G G R R', 'Fail', 1.8],
  ['NA -', 'Brand Standard', 0],
])('rates a product with %s as %s', (answers, rating, averageScore) => {
  const standards = answers.split(' ').map((answer) => ({ answers: answer }));
  expect(rateThese(standards, { qualityRows: qualityMatrix })).toMatchObject({
    rating,
    averageScore,
  });
});

// Of six standards, "NA" doesn't apply and "W R" counts as data. One green among the other four
// gives 25; the unanswered one is among them.
it('gives any other visit the share of its green standards, without those that don’t count', () => {
  const standards = ['G', 'Y', 'Y R', 'W R', 'NA', '-'].map((answers) => ({ answers }));
  expect(rateThese(standards)).toMatchObject({
    rating: '25',
    greenCount: 1,
    yellowCount: 1,
    redCount: 1,
  });
  // Nothing is left to divide by here, and 0 / 0 must come out as 0.
  expect(rateThese([{ answers: 'NA' }]).rating).toBe('0');
});
