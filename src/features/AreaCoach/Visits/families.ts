import { groupBy } from '@/utils/lists';
import {
  EOtherVisitTypes,
  EOXAAndKDSPVisitTypes,
  EQAVisitTypes,
  THIRD_PARTY_LABEL,
} from './constants';
import type { TVisitType, TVisitTypeTile } from './types';

/** Which family a visit type belongs to: by its name, or by its parent. */

export const getEnumValueForString = <Value extends string>(
  values: Readonly<Record<string, Value>>,
  text?: string,
) => Object.values(values).find((value) => value.toUpperCase() === text?.toUpperCase());

export const isQAVisitType = (name?: string) =>
  getEnumValueForString(EQAVisitTypes, name) !== undefined;

export const getIsOXAOrKDSPVisitType = (name?: string) =>
  getEnumValueForString(EOXAAndKDSPVisitTypes, name) !== undefined;

export const isEquipmentVisitType = (name?: string) => name === EOtherVisitTypes.EquipmentProfile;

/** The name alone, without the mark that stands beside it. */
export const removeThirdPartyLabel = (name = '') => name.replace(THIRD_PARTY_LABEL, '').trim();

/** One entry for each parent, in the place of its first child, and one for each type without. */
export const groupVisitTypeByParent = (types: readonly TVisitType[] = []): TVisitTypeTile[] =>
  [...groupBy(types, ({ id, parent }) => parent?.id ?? id).values()].flatMap((members) => {
    const parent = members.find((type) => type.parent)?.parent;
    if (!parent) return members;
    return { ...parent, children: members.map(({ parent: _, ...type }) => type) };
  });
