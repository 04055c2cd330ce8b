import type {
  AuditRow,
  Category,
  Operator,
  Picklist,
  QualityRow,
  Rating,
  Standard,
} from './schemas.ts';

/**
 * How a visit is rated.
 *
 * An audit:
 * 1. A standard deviates when it has a level and the first of its chosen answers is yellow or red.
 * 2. Linked standards count once, as the gravest of them. Where three or more of a family deviate,
 *    that is one deviation of level 3.
 * 3. The points of a summary category's deviations are added up for each level. The category gets
 *    the worst rating of which one level reaches the limit; if none does, it is "At Standard".
 * 4. The restaurant is rated as its worst category. Growth doesn't count for that.
 *
 * A product's quality: the chosen answers' scores are counted, and the first row of which one limit
 * is reached gives the rating; if none is, it is "Brand Standard".
 *
 * Any other visit: the share of green standards among those that apply and are judged.
 */

/** A standard with the answers that were chosen for it, in the form's order. */
type Judged = { standard: Standard; chosen: readonly Picklist[] };

const isReached = (value: number, operator?: Operator, limit?: number) => {
  if (operator === undefined || limit === undefined) return false;
  const difference = value - limit;
  return {
    LESS: difference < 0,
    LESS_OR_EQUAL: difference <= 0,
    EQUAL: difference === 0,
    MORE_OR_EQUAL: difference >= 0,
    MORE: difference > 0,
  }[operator];
};

const isFault = ({ scoring }: Picklist) => scoring === 'Y' || scoring === 'R';

// Audits

type Deviation = { level: number; points: number };

const pointsOf = ({ points = 1 }: Standard) => points;
const toDeviation = (standard: Standard): Deviation => ({
  level: standard.bizLevel,
  points: pointsOf(standard),
});

/** Of several as grave a family counts the last, a group the one with most points or the first. */
const ofFamily = (standards: readonly Standard[]): Deviation | undefined => {
  const last = standards.at(-1);
  if (last && standards.length >= 3) return { level: 3, points: pointsOf(last) };
  const [gravest] = [...standards].reverse().sort((one, two) => two.bizLevel - one.bizLevel);
  return gravest && toDeviation(gravest);
};
const ofGroup = (standards: readonly Standard[]): Deviation | undefined => {
  const [gravest] = [...standards].sort(
    (one, two) => two.bizLevel - one.bizLevel || pointsOf(two) - pointsOf(one),
  );
  return gravest && toDeviation(gravest);
};

function deviationsOf(judged: readonly Judged[]): Deviation[] {
  const deviating = judged.flatMap(({ standard, chosen: [first] }) =>
    standard.bizLevel > 0 && first && isFault(first) ? [standard] : [],
  );
  const linked = deviating.filter(({ scoringGroupId }) => scoringGroupId !== undefined);
  const inFamily = linked.filter((standard) => standard.scoringParentGroupId !== undefined);
  const inGroup = linked.filter((standard) => standard.scoringParentGroupId === undefined);
  const alone = deviating.filter(({ scoringGroupId }) => scoringGroupId === undefined);
  const families = Map.groupBy(inFamily, (standard) => standard.scoringParentGroupId);
  const groups = Map.groupBy(inGroup, (standard) => standard.scoringGroupId);
  return [
    ...alone.map(toDeviation),
    ...[...families.values()].flatMap((standards) => ofFamily(standards) ?? []),
    ...[...groups.values()].flatMap((standards) => ofGroup(standards) ?? []),
  ];
}

const categoryRatings = [
  'Underperforming',
  'Lagging',
  'Marginal',
  'Missing Opportunities',
  'Perfect Ops',
  'Pass',
  'Perfect Food Safety',
  'Not At Standard',
  'Iconic',
  'High Risk',
  'Medium Risk',
  'Low Risk',
];
const restaurantRatings = [
  'Underperforming',
  'High Risk',
  'Not At Standard',
  'Marginal',
  'Medium Risk',
  'Low Risk',
  'At Standard',
  'Pass',
  'Perfect Ops',
];

function rateCategory(name: string, judged: readonly Judged[], rows: readonly AuditRow[]) {
  const deviations = deviationsOf(judged);
  const sumOf = (level: number) =>
    deviations
      .filter((deviation) => deviation.level === level)
      .reduce((sum, { points }) => sum + points, 0);
  const [one, two, three] = [sumOf(1), sumOf(2), sumOf(3)];
  const applies = (rating: string) =>
    rows.some(
      (row) =>
        row.category === name &&
        row.rating === rating &&
        (isReached(three, row.level3Operator, row.level3Count) ||
          isReached(two, row.level2Operator, row.level2Count) ||
          isReached(one, row.level1Operator, row.level1Count)),
    );
  /** A level that none of the category's standards has is left out, not 0. */
  const shown = (level: number, sum: number) =>
    sum > 0 || judged.some(({ standard }) => standard.bizLevel === level) ? sum : undefined;
  const best = name === 'Growth Optimization' ? 'Ready for Growth' : 'At Standard';
  return {
    categoryName: name,
    rating: categoryRatings.find(applies) ?? best,
    l1Count: shown(1, one),
    l2Count: shown(2, two),
    l3Count: shown(3, three),
    ...countColours(judged),
  };
}

// All visits

/** Green alone, or data; else yellow throughout, or red. Standards that don't apply have none. */
function colourOf({ chosen }: Judged): 'G' | 'W' | 'Y' | 'R' | undefined {
  const scorings = chosen.map(({ scoring }) => scoring);
  if (scorings.includes('W')) return 'W';
  if (scorings.length === 1 && scorings[0] === 'G') return 'G';
  if (scorings.includes('R')) return 'R';
  return scorings.length > 0 && scorings.every((scoring) => scoring === 'Y') ? 'Y' : undefined;
}

function countColours(judged: readonly Judged[]) {
  const colours = judged.map(colourOf);
  const count = (colour: string) => colours.filter((one) => one === colour).length;
  return { greenCount: count('G'), yellowCount: count('Y'), redCount: count('R') };
}

function rateQuality(judged: readonly Judged[], rows: readonly QualityRow[]) {
  const scores = judged.flatMap(({ chosen }) =>
    chosen.flatMap(({ scoringValue }) => scoringValue ?? []),
  );
  const count = (score: number) => scores.filter((one) => one === score).length;
  const [zero, one, three] = [count(0), count(1), count(3)];
  const average = scores.reduce<number>((sum, score) => sum + score, 0) / scores.length;
  const row = rows.find(
    (limits) =>
      isReached(zero, limits.score0Operator, limits.score0Count) ||
      isReached(one, limits.score1Operator, limits.score1Count) ||
      isReached(three, limits.score3Operator, limits.score3Count) ||
      isReached(average, limits.averageScoreOperator, limits.averageScore),
  );
  return {
    rating: row?.rating ?? 'Brand Standard',
    score0Count: zero,
    score1Count: one,
    score3Count: three,
    averageScore: scores.length > 0 ? Math.round(average * 10) / 10 : 0,
  };
}

type Rules = { auditRows?: readonly AuditRow[]; qualityRows?: readonly QualityRow[] };

export function rate(
  form: readonly Category[],
  chosenOf: (standard: Standard) => readonly Picklist[],
  { auditRows, qualityRows }: Rules,
): Rating {
  const judge = (standards: readonly Standard[]): Judged[] =>
    standards.map((standard) => ({ standard, chosen: chosenOf(standard) }));
  const byCategory = form.map((category) => ({
    name: category.name,
    judged: judge(category.standards.flatMap(({ standards }) => standards)),
  }));
  const all = byCategory.flatMap(({ judged }) => judged);
  const colours = countColours(all);

  if (auditRows) {
    const bySummary = Map.groupBy(all, ({ standard }) => standard.summaryCat);
    const categories = [...bySummary].map(([name, judged]) =>
      rateCategory(name, judged, auditRows),
    );
    const worst = restaurantRatings.find((rating) =>
      categories.some((category) => category.rating === rating),
    );
    return { rating: worst ?? 'Iconic', ...colours, summaryCategoryRatings: categories };
  }

  const summaryCategoryRatings = byCategory.map(({ name, judged }) => ({
    categoryName: name,
    ...countColours(judged),
  }));
  if (qualityRows) return { ...rateQuality(all, qualityRows), ...colours, summaryCategoryRatings };

  const applicable = all.filter(
    ({ chosen }) => !chosen.some(({ scoring }) => scoring === 'NA'),
  ).length;
  const data = all.filter((judged) => colourOf(judged) === 'W').length;
  const share = colours.greenCount / (applicable - data);
  return {
    rating: String(Number.isFinite(share) ? Math.round(share * 100) : 0),
    ...colours,
    summaryCategoryRatings,
  };
}
