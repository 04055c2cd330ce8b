import { translate } from '@/i18n/translate';
import { getFullName } from '@/utils/texts';
import type { TVisitType } from '../../Visits/types';
import {
  EVisitFormMod,
  EVisitSubType,
  VISIT_DAY_PARTS,
  VISIT_SUBTYPE_LIST,
} from '../visitForm/constants';
import type { TFranchiseeUser } from '../visitForm/types';

/** What can be picked in a form. */
export type TOption<Value = string> = { value: Value; label: string };

/** The natures that a visit of this type can have. */
export const getVisitSubTypeOptions = (
  visitType: Pick<TVisitType, 'isThirdParty'> | null | undefined,
  isTestVisit: boolean,
): TOption<EVisitSubType>[] =>
  VISIT_SUBTYPE_LIST.filter(
    ({ value }) =>
      (value !== EVisitSubType.Reassessment || visitType?.isThirdParty) &&
      (value !== EVisitSubType.Training || isTestVisit),
  ).map(({ value, title }) => ({ value, label: translate(title) }));

/** A visit's nature changes with the mark of a test: tests are trainings, and only they are. */
export function toNature(nature: string | undefined, isTestVisit: boolean) {
  if (isTestVisit) return EVisitSubType.Training;
  return nature === EVisitSubType.Training ? undefined : nature;
}

export const dayPartOf = (value?: string) => VISIT_DAY_PARTS.find((part) => part.value === value);

// Who is on duty

export type TManagerOption = TOption<TFranchiseeUser['id']>;

const REASON_TEXTS = {
  [EVisitFormMod.OTHER]: 'mobile.coach.visit.creation.mod.other',
  [EVisitFormMod.NO_MANAGER_ON_SHIFT]: 'mobile.coach.visit.creation.mod.noManagerOnShift',
} as const;

const isReason = (value: unknown): value is EVisitFormMod =>
  value === EVisitFormMod.OTHER || value === EVisitFormMod.NO_MANAGER_ON_SHIFT;

/** Instead of a person. */
export const getReasonOptions = (): TManagerOption[] =>
  Object.values(EVisitFormMod).map((value) => ({ value, label: translate(REASON_TEXTS[value]) }));

export const toManagerOption = (person: TFranchiseeUser): TManagerOption => ({
  value: person.id,
  label: getFullName(person),
});

/** What a visit says of its manager on duty: a person, or why nobody is named. */
export type TManagerOnDuty = { mod?: TFranchiseeUser; modMissedReason?: EVisitFormMod };

export function toDutyOption(visit?: {
  mod?: TFranchiseeUser;
  modMissedReason?: string;
}): TManagerOption | null {
  if (visit?.mod) return toManagerOption(visit.mod);
  return getReasonOptions().find(({ value }) => value === visit?.modMissedReason) ?? null;
}

/** The same as it is sent; nothing for somebody who isn't among those that are known. */
export function findManagerOnDuty(
  chosen: TManagerOption | null,
  people: readonly (TFranchiseeUser | null | undefined)[],
): TManagerOnDuty | undefined {
  if (isReason(chosen?.value)) return { modMissedReason: chosen.value };
  const mod = people.find((person) => person && person.id === chosen?.value);
  return mod ? { mod } : undefined;
}
