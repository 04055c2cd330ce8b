import type { CommentKind, Scoring, SummaryCategory } from '../schemas.ts';

/** An answer that can be chosen, or a detail of one. */
export type Choice = {
  name: string;
  scoring: Scoring;
  /** How a product's quality counts. */
  score?: 0 | 1 | 3;
  /** What has to be typed with it, within which bounds. */
  value?: readonly [kind: CommentKind, range?: string];
  needsPhoto?: boolean;
  mostPhotos?: number;
  business?: string;
  key?: string;
  about?: string;
  note?: string;
  details?: readonly Detail[];
};
export type Detail = Omit<Choice, 'scoring' | 'score' | 'details' | 'key' | 'business'>;

export type Question = {
  name: string;
  summary: SummaryCategory;
  /** How grave a deviation is; 0 doesn't count. */
  level: 0 | 1 | 2 | 3;
  points?: number;
  code?: string;
  about?: string;
  note?: string;
  wiki?: string;
  /** Takes one answer only. */
  isSingle?: boolean;
  /** May close the restaurant: an imminent health hazard, or by referral. */
  closure?: 'IHH' | 'EC';
  /** Linked questions count once; three of one family make a grave deviation. */
  group?: number;
  family?: number;
  isDataOnly?: boolean;
  mostPhotos?: number;
  /** How often it has deviated in a row before this visit. */
  repeated?: number;
  choices: readonly Choice[];
};

export type Part = { name: string; questions: readonly Question[] };
export type Chapter = { name: string; parts: readonly Part[] };

type More = Omit<Choice, 'name' | 'scoring'>;
const choice =
  (scoring: Scoring) =>
  (name: string, more: More = {}): Choice => ({ name, scoring, ...more });

export const good = choice('G');
export const minor = choice('Y');
export const grave = choice('R');
/** Noted down, not judged. */
export const noted = choice('W');
export const notApplicable: Choice = { name: 'N/A', scoring: 'NA', key: 'N/A' };
export const other: Choice = { name: 'Other', scoring: 'Y', key: 'Other' };

export const wiki = (page: string) => `https://wiki.velmora.example/standards/${page}`;

/** The same questions under another heading of the summary. */
export const countedAs = (
  summary: SummaryCategory,
  chapters: readonly Chapter[],
): readonly Chapter[] =>
  chapters.map((chapter) => ({
    ...chapter,
    parts: chapter.parts.map((part) => ({
      ...part,
      questions: part.questions.map((question) => ({ ...question, summary })),
    })),
  }));
