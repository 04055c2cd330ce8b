import { EVisitLevel } from './constants';

/** Where a visit takes place: in a restaurant, or in a country or at one of its franchisees. */

type TLocation = { countryIsoCode?: string; aisOrganizationId?: number | string };

export const isCountryVisit = (visitLevel?: string) => visitLevel === EVisitLevel.COUNTRY_LEVEL;

/** The country's code, and which franchisee it is about. */
export function getCountryVisitTitle(location?: TLocation) {
  if (!location?.countryIsoCode) return undefined;
  const { countryIsoCode, aisOrganizationId } = location;
  return aisOrganizationId ? `${countryIsoCode}, ${aisOrganizationId}` : countryIsoCode;
}

export function getSubTitleForVisit(
  visit: TLocation & { visitLevel?: string; corvelNumber?: string },
) {
  if (isCountryVisit(visit.visitLevel)) return getCountryVisitTitle(visit);
  return visit.visitLevel === EVisitLevel.STORE_LEVEL ? visit.corvelNumber : '';
}

export const transformCountryToOption = ({
  countryIsoCode,
  countryName,
}: {
  countryIsoCode: string;
  countryName: string;
}) => ({ label: `${countryIsoCode}, ${countryName}`, value: countryIsoCode });

export const transformFranchiseeToOption = <Id extends number | string>({
  aisOrganizationId,
  organizationName,
}: {
  aisOrganizationId: Id;
  organizationName: string;
}) => ({
  label: `${aisOrganizationId}, ${organizationName}`,
  value: aisOrganizationId,
  organizationName,
});
