/*
 * Defines the shapes that visits have on the wire, and derives from them the types that the rest
 * of the code works with. The centre is a tree of five layers: category, sub-category, standard,
 * picklist and sub-picklist. Blank strips from that tree what a visitor enters, which gives the
 * types of an empty form. Around it stand the rows by which a visit is rated, the rating itself,
 * and the visit as a whole, as a list entry and as a type to choose. Strict objects refuse unknown
 * keys, while plain ones drop them.
 */
import { z } from 'zod';
import { idText } from '../http.ts';

export const visitParams = z.strictObject({ visitId: idText });

/**
 * A picklist answered with Y or R makes its standard a deviation in the report; the other three
 * don't.
 */
export const scoringSchema = z.enum(['G', 'Y', 'R', 'NA', 'W']);
export type Scoring = z.output<typeof scoringSchema>;

/**
 * Shared by standards and audit rows, so a row can't name a category that no standard could have.
 * In a finished rating the category is a free string.
 */
export const summaryCategorySchema = z.enum([
  'Food Safety',
  'Brand Standards',
  'Local Standards',
  'Growth Optimization',
  'Operations',
  'Perfect Ops',
  'FRC Standards',
]);
export type SummaryCategory = z.output<typeof summaryCategorySchema>;

/**
 * Says which measurement or remark an answer asks for. The value itself goes into the matching
 * field of the comment, so a new kind needs a new field there too.
 */
const commentKindSchema = z.enum([
  'TIME',
  'TEMPERATURE',
  'HUMIDITY',
  'NOTE',
  'NUMBER',
  'PERCENTAGE',
  'DATE',
]);
export type CommentKind = z.output<typeof commentKindSchema>;

/** What was typed with an item. A belt time is in milliseconds. */
export const commentSchema = z.strictObject({
  text: z.string().max(1000).optional(),
  note: z.string().max(1000).optional(),
  beltTime: z.number().positive().optional(),
  temperatureByCelsius: z.number().optional(),
  humidity: z.number().optional(),
  number: z.number().optional(),
  percentage: z.number().optional(),
  date: z.iso.date().optional(),
});
export type Comment = z.output<typeof commentSchema>;

/**
 * Differs from the photo in the records: who took it and when, and its hash, are not sent, and an
 * address to load it from is added.
 */
export const photoSchema = z.object({
  id: z.int(),
  fileName: z.string(),
  photoLabel: z.string(),
  presignedUrl: z.url(),
});

// A visit's tree. The children of each node are in `standards`, whatever they are.

const nodeSchema = z.object({
  id: z.int(),
  itemCode: z.string(),
  name: z.string(),
  description: z.string().optional(),
  auditorNote: z.string().optional(),
  wikiLink: z.url().optional(),
});
/**
 * A bare set of fields, not a schema, so that it can be spread into standards as well as answers.
 * Photos are always a list, empty if there are none; the comment may be missing.
 */
const filledSchema = {
  maxPhotoCount: z.int().optional(),
  photos: z.array(photoSchema),
  comment: commentSchema.optional(),
};
/**
 * What picklists and sub-picklists have in common. Whether one is chosen is told by
 * picklistAndSelected at the node itself, whereas the record keeps lists of chosen ids by
 * standard.
 */
const answerSchema = nodeSchema.extend({
  ...filledSchema,
  photoCommentType: commentKindSchema.optional(),
  /** Two bounds around "…". */
  photoCommentRange: z.string().optional(),
  picklistPhotoRequired: z.boolean(),
  picklistAndSelected: z.boolean(),
});

/**
 * The lowest layer: it has no `standards`, and that is where Blank stops descending.
 */
const subPicklistSchema = answerSchema.extend({ dataType: z.literal('SubPicklist') });
/**
 * Scoring is required, the value in points is not. The values 0, 1 and 3 are the ones counted by
 * score0Count, score1Count and score3Count below.
 */
const picklistSchema = answerSchema.extend({
  dataType: z.literal('Picklist'),
  scoring: scoringSchema,
  scoringValue: z.union([z.literal(0), z.literal(1), z.literal(3)]).optional(),
  keyName: z.string().optional(),
  bizType: z.string().optional(),
  standards: z.array(subPicklistSchema),
});
/**
 * The layer that gets answered: a visit's answers are kept by the id of a standard. The level runs
 * from 0 to 3, and the report looks up its title prefix by that number, so a wider range would
 * need a longer list of prefixes there.
 */
const standardSchema = nodeSchema.extend({
  ...filledSchema,
  dataType: z.literal('Standard'),
  summaryCat: summaryCategorySchema,
  safetyCode: z.string().optional(),
  bizLevel: z.int().min(0).max(3),
  points: z.int().optional(),
  singlePicklistDriven: z.boolean(),
  closureDecision: z.boolean(),
  closureType: z.enum(['IHH', 'EC']).optional(),
  scoringGroupId: z.int().optional(),
  scoringParentGroupId: z.int().optional(),
  dataOnly: z.boolean(),
  numberOfDeviatedRepetitions: z.int().optional(),
  deviatedInPreviousVisit: z.boolean(),
  standards: z.array(picklistSchema),
});
/**
 * Has no photos or comment of its own, like the category above it: these begin at the standard.
 */
const subCategorySchema = nodeSchema.extend({
  dataType: z.literal('SubCategory'),
  standards: z.array(standardSchema),
});
const categorySchema = nodeSchema.extend({
  dataType: z.literal('Category'),
  standards: z.array(subCategorySchema),
});

/** A form as it was printed: nothing is filled in yet. */
type Blank<Node> = Node extends { standards: (infer Child)[] }
  ? Omit<Node, 'photos' | 'comment' | 'picklistAndSelected' | 'standards'> & {
      /**
       * Goes down layer by layer, so that a blank category holds blank sub-categories and so on to
       * the sub-picklists. Omitting a key that a node never had does no harm, which lets one list
       * of keys serve all layers.
       */
      standards: Blank<Child>[];
    }
  : Omit<Node, 'photos' | 'comment' | 'picklistAndSelected'>;
/**
 * With entries cut out of the type, one form can't be mistaken for one visit's answers. These lie
 * in the visit's record, by node id, and are joined to the form when a visit is shown or reported.
 */
export type Category = Blank<z.output<typeof categorySchema>>;
export type Standard = Blank<z.output<typeof standardSchema>>;
export type Picklist = Blank<z.output<typeof picklistSchema>>;
export type SubPicklist = Blank<z.output<typeof subPicklistSchema>>;

// How it is rated

const operatorSchema = z.enum(['LESS', 'MORE', 'LESS_OR_EQUAL', 'MORE_OR_EQUAL', 'EQUAL']);
export type Operator = z.output<typeof operatorSchema>;

/**
 * A limit is a count with its operator, for instance level3Count 0 with EQUAL. Both are optional
 * and the schema doesn't tie them together, so whoever reads a row must cope with one lacking the
 * other.
 */
const auditRowSchema = z.object({
  category: summaryCategorySchema,
  rating: z.string(),
  level1Count: z.int().optional(),
  level1Operator: operatorSchema.optional(),
  level2Count: z.int().optional(),
  level2Operator: operatorSchema.optional(),
  level3Count: z.int().optional(),
  level3Operator: operatorSchema.optional(),
});
export type AuditRow = z.output<typeof auditRowSchema>;

/**
 * Same pattern as the audit row, but by points instead of levels and without a category. The
 * average is the one limit that need not be a whole number.
 */
const qualityRowSchema = z.object({
  rating: z.string(),
  score0Count: z.int().optional(),
  score0Operator: operatorSchema.optional(),
  score1Count: z.int().optional(),
  score1Operator: operatorSchema.optional(),
  score3Count: z.int().optional(),
  score3Operator: operatorSchema.optional(),
  averageScore: z.number().optional(),
  averageScoreOperator: operatorSchema.optional(),
});
export type QualityRow = z.output<typeof qualityRowSchema>;

/**
 * The counts by colour are always there, those by points and the average may be missing. The
 * overall rating is required, yet a single category may go without one and still have its counts.
 */
export const ratingSchema = z.object({
  rating: z.string(),
  greenCount: z.int(),
  yellowCount: z.int(),
  redCount: z.int(),
  score0Count: z.int().optional(),
  score1Count: z.int().optional(),
  score3Count: z.int().optional(),
  averageScore: z.number().optional(),
  summaryCategoryRatings: z.array(
    z.object({
      categoryName: z.string(),
      rating: z.string().optional(),
      l1Count: z.int().optional(),
      l2Count: z.int().optional(),
      l3Count: z.int().optional(),
      greenCount: z.int(),
      yellowCount: z.int(),
      redCount: z.int(),
    }),
  ),
});
export type Rating = z.output<typeof ratingSchema>;

// The visit

export const levelSchema = z.enum(['STORE', 'COUNTRY']);
/**
 * The seeds give NEW to a visit without answers and IN_PROGRESS to one with some, unless they name
 * a status. COMPLETED and FAILED are the two ends a past visit can have.
 */
export const statusSchema = z.enum(['NEW', 'IN_PROGRESS', 'COMPLETED', 'FAILED', 'DRAFT']);
export const scoreMatrixSchema = z.enum(['Audit', 'QA', 'Non-scoring']);
export const natureSchema = z.enum([
  'Announced',
  'Unannounced',
  'Reassessment',
  'Remote',
  'Training',
]);
export const daypartSchema = z.enum(['Morning', 'Midday', 'Evening']);
/**
 * Stands beside the manager, not in place of one: nothing in the schema forbids sending both or
 * neither.
 */
export const missedManagerSchema = z.enum(['OTHER', 'NO_MANAGER_ON_SHIFT']);

/** The manager on duty, as the search for the restaurant's people gave the record. */
export const managerSchema = z.looseObject({
  id: z.union([z.int(), z.string()]),
  firstName: z.string().optional(),
  lastName: z.string().optional(),
});

/**
 * Only the category is required. A rating, if given, is a whole number from 1 to 5, so "not rated"
 * is a missing field and never 0.
 */
export const feedbackSchema = z.strictObject({
  rating: z.int().min(1).max(5).optional(),
  comment: z.string().optional(),
  category: z.string(),
});

/**
 * The full description of an area. A visit's record keeps just the codes, such as COLD, and the
 * answer carries these objects instead.
 */
export const focusAreaSchema = z.object({
  id: z.int(),
  code: z.string(),
  name: z.string(),
  description: z.string(),
  status: z.string(),
  statusLabel: z.string(),
  priorityScore: z.number(),
});
/** One to choose, with what speaks for it. */
export const offeredAreaSchema = focusAreaSchema.extend({
  metrics: z.array(
    z.object({
      name: z.string(),
      level: z.int().min(0).max(3),
      status: z.enum(['DEVIATION', 'RECOGNITION']),
      priorityScore: z.number(),
    }),
  ),
});

/** As it is sent: what isn't known may be null. */
export const dutySchema = {
  mod: managerSchema.nullish().transform((mod) => mod ?? undefined),
  modMissedReason: missedManagerSchema.nullish().transform((reason) => reason ?? undefined),
};

/** What the form of a visit may change while it is open. */
export const formSchema = z.object({
  mod: managerSchema.optional(),
  modMissedReason: missedManagerSchema.optional(),
  type: natureSchema.optional(),
  daypart: daypartSchema.optional(),
  testVisit: z.boolean(),
});

/**
 * Builds on the form's fields, so what may be changed while a visit is open comes back under the
 * same names. Both store and location are optional, as a visit is of a restaurant or of a country,
 * and the schema itself doesn't check that one is there. The list at the end starts with the
 * categories.
 */
export const visitSchema = formSchema.extend({
  id: z.int(),
  visitTypeId: z.int(),
  visitTypeName: z.string(),
  visitLevel: levelSchema,
  status: statusSchema,
  scoreMatrix: scoreMatrixSchema.optional(),
  oxaScoreMatrix: z.array(auditRowSchema).optional(),
  qaScoreMatrix: z.array(qualityRowSchema).optional(),
  store: z
    .object({
      id: z.int(),
      corvelNumber: z.string(),
      storeName: z.string(),
      storeAddress: z.string(),
      corvelConcept: z.string(),
      countryIsoCode: z.string(),
      aisOrganizationId: z.int(),
      areaId: z.int(),
      internalStoreNumber: z.string(),
      marketId: z.int(),
    })
    .optional(),
  location: z
    .object({
      countryIsoCode: z.string(),
      countryName: z.string().optional(),
      aisOrganizationId: z.int().optional(),
      organizationName: z.string().optional(),
    })
    .optional(),
  visitor: z.object({ velmoraId: z.string(), firstName: z.string(), lastName: z.string() }),
  createdAt: z.string(),
  startedAt: z.string().optional(),
  finishedAt: z.string().optional(),
  completedAt: z.string().optional(),
  focusAreas: z.array(focusAreaSchema).optional(),
  recognitionMetrics: z
    .array(
      z.object({
        name: z.string(),
        value: z.number().optional(),
        description: z.string().optional(),
        priorityScore: z.number(),
      }),
    )
    .optional(),
  feedbacks: z.array(feedbackSchema).optional(),
  wikiLink: z.url().optional(),
  standards: z.array(categorySchema),
});

/** A visit as lists show it. */
export const visitEntrySchema = z.object({
  id: z.int(),
  name: z.string(),
  type: natureSchema.optional(),
  visitLevel: levelSchema,
  status: statusSchema,
  testVisit: z.boolean(),
  miniIconUrl: z.string(),
  backgroundColor: z.string(),
  storeCorvelNumber: z.string().optional(),
  storeName: z.string().optional(),
  storeAddress: z.string().optional(),
  storeCountryCode: z.string().optional(),
  countryName: z.string().optional(),
  countryIsoCode: z.string().optional(),
  aisOrganizationId: z.int().optional(),
  organizationName: z.string().optional(),
  visitorName: z.string(),
  visitorVelmoraId: z.string(),
  removable: z.boolean(),
  createdAt: z.string(),
  startedAt: z.string().optional(),
  finishedAt: z.string().optional(),
  completedAt: z.string().optional(),
  rating: z.string().optional(),
});

/**
 * Kept apart from the exported schema below, so that a parent can be described without having a
 * parent itself. The nesting is therefore one step deep at most.
 */
const typeSchema = z.object({
  id: z.int(),
  name: z.string(),
  visitLevel: levelSchema,
  scoreMatrix: scoreMatrixSchema.optional(),
  homepageIconUrl: z.string(),
  miniIconUrl: z.string(),
  backgroundColor: z.string(),
  includeCountries: z.array(z.string()),
  excludeCountries: z.array(z.string()),
});
export const visitTypeSchema = typeSchema.extend({ parent: typeSchema.optional() });
