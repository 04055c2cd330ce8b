import { EOtherVisitTypes, EOXAAndKDSPVisitTypes, EQAVisitTypes } from './constants';

/** Which family a visit type belongs to, by its name. */

export const getEnumValueForString = <Value extends string>(
  values: Readonly<Record<string, Value>>,
  text?: string,
) => Object.values(values).find((value) => value.toUpperCase() === text?.toUpperCase());

export const isQAVisitType = (name?: string) =>
  getEnumValueForString(EQAVisitTypes, name) !== undefined;

export const getIsOXAOrKDSPVisitType = (name?: string) =>
  getEnumValueForString(EOXAAndKDSPVisitTypes, name) !== undefined;

export const isEquipmentVisitType = (name?: string) => name === EOtherVisitTypes.EquipmentProfile;
