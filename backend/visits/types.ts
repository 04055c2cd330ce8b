/*
 * Defines the catalogue of visit types and turns an entry into the answer sent to clients.
 * Question chapters are first combined into forms, some under another heading, then joined with
 * rating rows into presets, from which `audit` and `productVisit` build the entries. `typeNamed`
 * finds an entry by its name, and `toTypeAnswer` reduces it to its look, level, matrix and
 * countries, with the family as parent. All entries are built once at load and share forms, so
 * they should be treated as read-only.
 */
import type { z } from 'zod';
import type { Brand } from '../brands.ts';
import { type Icon, iconUrl } from './icons.ts';
import { operationsMatrix, qualityMatrix, riskMatrix, standardsMatrix } from './matrices.ts';
import type { AuditRow, QualityRow, scoreMatrixSchema, visitTypeSchema } from './schemas.ts';
import { equipmentProfile, everyStandard, marketReview, productTest } from './standards/others.ts';
import {
  cleanliness,
  foodSafety,
  operations,
  opportunities,
  quality,
} from './standards/restaurant.ts';
import { type Chapter, countedAs } from './standards/words.ts';

/** What is common to a kind of visit; families stand as one tile before their types. */
type Look = { id: number; name: string; icon: Icon; colour: string };

type VisitType = Look & {
  brands: readonly Brand[];
  level: 'STORE' | 'COUNTRY';
  matrix?: z.output<typeof scoreMatrixSchema>;
  auditRows?: readonly AuditRow[];
  qualityRows?: readonly QualityRow[];
  /** A Smart Visit's questions come from its focus areas. */
  form?: readonly Chapter[];
  /**
   * Kept whole beside the type's own look, because the answer shows the family as a tile with its
   * own id and name.
   */
  family?: Look;
  countries?: readonly string[];
  exceptIn?: readonly string[];
  /** Its past visits can be seen, but there are no new ones. */
  isRetired?: boolean;
};

/**
 * Families have ids from 901 on, apart from those of the types, since both end up in the same `id`
 * field of an answer.
 */
const oxa: Look = { id: 901, name: 'OXA', icon: 'badge', colour: '#B3261E' };
const kdsp: Look = { id: 902, name: 'KDSP', icon: 'thermometer', colour: '#1D5FA8' };
const plek: Look = { id: 903, name: 'PLEK', icon: 'clipboard', colour: '#7A3E9D' };
const perfectOps: Look = { id: 904, name: 'Perfect Ops', icon: 'badge', colour: '#0B6E4F' };
const product: Look = { id: 905, name: 'Product Quality', icon: 'plate', colour: '#B85C00' };

const restaurant = [foodSafety, cleanliness, quality, opportunities];
const safety = [foodSafety, cleanliness];
/**
 * `countedAs` copies what it changes, so the shared chapters keep their own headings in other
 * forms.
 */
const frcStandards = [foodSafety, ...countedAs('FRC Standards', [cleanliness, quality])];
/** Where food safety is rated without the country's own rules. */
const foodAlone = countedAs('Food Safety', [foodSafety]);

/**
 * Forces each audit to name its brands, form and rows; everything else may be left to the defaults
 * in `audit`.
 */
type Audit = Pick<VisitType, 'brands' | 'form' | 'auditRows'> & Partial<VisitType>;
/**
 * The order of the spreads matters. The family comes first to lend its icon and colour, then `id`
 * and `name` replace its own: number 11 becomes "OXA 3rd-P" with the badge of 901. `rest` comes
 * last and can override the level or the matrix.
 */
const audit = (id: number, name: string, family: Look, rest: Audit): VisitType => ({
  ...family,
  id,
  name,
  family,
  level: 'STORE',
  matrix: 'Audit',
  ...rest,
});
const productVisit = (id: number, name: string): VisitType => ({
  ...product,
  id,
  name,
  family: product,
  brands: ['DV', 'QVR'],
  level: 'STORE',
  matrix: 'QA',
  qualityRows: qualityMatrix,
  form: productTest(name),
});

const oxaAudit: Audit = { brands: ['DV'], form: restaurant, auditRows: standardsMatrix };
const plekAudit: Audit = { brands: ['QVR'], form: restaurant, auditRows: standardsMatrix };
/**
 * Has no brands and so isn't a full `Audit`; each entry that spreads it adds them.
 */
const riskAudit = { form: safety, auditRows: riskMatrix };
/**
 * Through `foodAlone` the allergen question moves from "Local Standards" to "Food Safety", while
 * cleanliness and operations both count as "Perfect Ops".
 */
const perfectOpsAudit: Audit = {
  brands: ['DV-US'],
  form: [...foodAlone, ...countedAs('Perfect Ops', [cleanliness, operations])],
  auditRows: riskMatrix,
};
const allBrands: readonly Brand[] = ['DV', 'DV-US', 'QVR', 'FRC', 'TRK'];

export const SMART_VISIT = 'Smart Visit';

/**
 * Names must be unique, because `typeNamed` returns the first match and would never reach a
 * second. The Smart Visit is the one entry without a form.
 */
export const visitTypes: readonly VisitType[] = [
  {
    id: 1,
    name: SMART_VISIT,
    icon: 'sparkle',
    colour: '#C8102E',
    brands: allBrands,
    level: 'STORE',
  },
  audit(11, 'OXA 3rd-P', oxa, oxaAudit),
  audit(12, 'Self OXA', oxa, oxaAudit),
  audit(13, 'DV KDSP 3rd-P', kdsp, {
    brands: ['DV'],
    form: everyStandard,
    auditRows: riskMatrix,
  }),
  audit(14, 'DV Self KDSP', kdsp, { brands: ['DV'], ...riskAudit }),
  audit(21, 'PLEK 3rd-P', plek, plekAudit),
  audit(22, 'Self PLEK', plek, plekAudit),
  audit(23, 'USA PLEK 3rd-P', plek, { ...plekAudit, countries: ['USA'] }),
  audit(24, 'QVR KDSP 3rd-P', kdsp, { brands: ['QVR'], exceptIn: ['USA'], ...riskAudit }),
  audit(25, 'QVR Self KDSP', kdsp, { brands: ['QVR'], isRetired: true, ...riskAudit }),
  audit(26, 'FRC Standards 3rd-P', plek, {
    brands: ['QVR', 'FRC'],
    form: frcStandards,
    auditRows: standardsMatrix,
  }),
  audit(31, 'Perfect Ops 3rd-P', perfectOps, perfectOpsAudit),
  audit(32, 'Self Perfect Ops', perfectOps, perfectOpsAudit),
  {
    id: 41,
    name: 'Perfect Food',
    icon: 'thermometer',
    colour: '#0B6E4F',
    brands: ['FRC'],
    level: 'STORE',
    matrix: 'Audit',
    form: [...foodAlone, ...countedAs('Operations', [cleanliness, operations])],
    auditRows: operationsMatrix,
  },
  productVisit(51, 'Classic Crust'),
  productVisit(52, 'Thin Crust'),
  productVisit(53, 'Garlic Bread'),
  productVisit(54, 'Wings'),
  {
    id: 61,
    name: 'Safety',
    icon: 'thermometer',
    colour: '#1D5FA8',
    brands: allBrands,
    level: 'STORE',
    form: safety,
  },
  {
    id: 62,
    name: 'Equipment Profile',
    icon: 'oven',
    colour: '#4A5568',
    brands: allBrands,
    level: 'STORE',
    matrix: 'Non-scoring',
    form: equipmentProfile,
  },
  {
    id: 71,
    name: 'Market Review',
    icon: 'globe',
    colour: '#1D5FA8',
    brands: ['DV', 'QVR'],
    level: 'COUNTRY',
    form: marketReview,
  },
  {
    id: 72,
    name: 'Franchise Review',
    icon: 'people',
    colour: '#7A3E9D',
    brands: ['DV', 'QVR'],
    level: 'COUNTRY',
    form: marketReview,
  },
];

/**
 * Compares names exactly, including case, and finds retired types too, so callers have to check
 * `isRetired` themselves. An unknown name throws instead of returning undefined.
 */
export function typeNamed(name: string): VisitType {
  const found = visitTypes.find((type) => type.name === name);
  if (!found) throw new Error(`There is no visit type "${name}".`);
  return found;
}

export function toTypeAnswer(type: VisitType, origin: string): z.output<typeof visitTypeSchema> {
  // Taken from the type and not from the look, so the parent tile repeats its child's level,
  // matrix and countries: "USA PLEK 3rd-P" and its parent PLEK both include USA. The lists are
  // copied, and a missing one becomes empty.
  const common = {
    visitLevel: type.level,
    scoreMatrix: type.matrix,
    includeCountries: [...(type.countries ?? [])],
    excludeCountries: [...(type.exceptIn ?? [])],
  };
  const drawn = ({ id, name, icon, colour }: Look) => ({
    id,
    name,
    homepageIconUrl: iconUrl(origin, icon),
    miniIconUrl: iconUrl(origin, icon),
    backgroundColor: colour,
    ...common,
  });
  // A type without a family gets undefined as its parent.
  return { ...drawn(type), parent: type.family && drawn(type.family) };
}
