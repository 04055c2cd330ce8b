import type { TCalendarVisit } from '../Calendar/types';
import type { TRestaurant } from '../restaurants';
import type { EVisitLevel } from '../Visits/constants';
import type {
  TCountry,
  TCountryVisitCreationParams,
  TFranchisee,
  TStoreVisitCreationParams,
} from './types';

/** A country, and who runs restaurants there. */
type TPlaceParams = {
  visitTypeId: number;
  country?: TCountry;
  franchisee?: TFranchisee;
};

/** On the way from the type to the form, and not from the form to another place. */
type TPreCreation = { isPreCreation?: boolean };

/** What the screens are given in which a visit is created. */
export type TVisitCreationParams = {
  AreaCoachVisitCreation: {
    visitTypeId?: number;
    visitTypeName?: string;
    /** Country codes: where the type is offered, and where it isn't. */
    includeCountries?: readonly string[];
    excludeCountries?: readonly string[];
  };
  AreaCoachVisitCreationPage: {
    visitTypeId: number;
    visitTypeName?: string;
    restaurant: TRestaurant;
    /** The planned visit that is started. */
    dataFromCalendar?: TCalendarVisit;
  };
  CountryListSelection: TPlaceParams & TPreCreation;
  FranchiseeSelection: TPlaceParams & TPreCreation;
  CountryVisitCreation: TPlaceParams;
  AreaCoachVisitCreationLoading: {
    visit: TStoreVisitCreationParams | TCountryVisitCreationParams;
    /** The key of the form's screen. */
    form?: string;
    /** The visit was asked for, by this screen before the system made it anew. */
    isAsked?: boolean;
  };
  SmartVisitCreation: {
    visitId: number;
    visitTypeName?: string;
    corvelNumber: string;
    storeId?: number;
    visitLevel?: EVisitLevel;
    countryIsoCode?: string;
  };
  AllVisitType: undefined;
};
