type TValues<Names> = Names[keyof Names];

/** The nature of a visit to a restaurant: the visit's `type`. */
export const EVisitSubType = {
  Announced: 'Announced',
  Unannounced: 'Unannounced',
  Reassessment: 'Reassessment',
  Remote: 'Remote',
  Training: 'Training',
} as const;
export type EVisitSubType = TValues<typeof EVisitSubType>;

/** What a visit of country level is about: the country itself, or one who runs restaurants there. */
export const ECountryVisitType = { Country: 'Country', Franchisee: 'Franchisee' } as const;
export type ECountryVisitType = TValues<typeof ECountryVisitType>;

export const EDaypart = { Morning: 'Morning', Midday: 'Midday', Evening: 'Evening' } as const;
export type EDaypart = TValues<typeof EDaypart>;

/** Why no manager on duty is named. */
export const EVisitFormMod = {
  OTHER: 'OTHER',
  NO_MANAGER_ON_SHIFT: 'NO_MANAGER_ON_SHIFT',
} as const;
export type EVisitFormMod = TValues<typeof EVisitFormMod>;

/** Which of a form's two short lists is open. */
export const EVisitFormSelectType = { VISIT_TYPE: 'visitType', DAYPART: 'dayPart' } as const;
export type EVisitFormSelectType = TValues<typeof EVisitFormSelectType>;

export const FRANCHISEE_PAGE_SIZE = 20;

/** The visit natures in the order in which forms offer them; the titles are keys of texts. */
export const VISIT_SUBTYPE_LIST = [
  { value: EVisitSubType.Announced, title: 'mobile.coach.visit.nature.type.announced' },
  { value: EVisitSubType.Unannounced, title: 'mobile.coach.visit.nature.type.unannounced' },
  { value: EVisitSubType.Reassessment, title: 'mobile.coach.visit.nature.type.reassessment' },
  { value: EVisitSubType.Remote, title: 'mobile.coach.visit.nature.type.remote' },
  { value: EVisitSubType.Training, title: 'mobile.coach.visit.nature.type.training' },
] as const;

/** The back end has no list of its own. */
export const VISIT_DAY_PARTS = [
  { value: EDaypart.Morning, title: 'Morning', key: 'mobile.daypart.morning' },
  { value: EDaypart.Midday, title: 'Midday', key: 'mobile.daypart.midday' },
  { value: EDaypart.Evening, title: 'Evening', key: 'mobile.daypart.evening' },
] as const;
export type TDayPart = (typeof VISIT_DAY_PARTS)[number];
