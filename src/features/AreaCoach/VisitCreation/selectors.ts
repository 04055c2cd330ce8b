import { emptyArray } from '@/state/slices';
import type { TVisitCreationState } from './types';

type TState = { visitCreation: TVisitCreationState };

export const selectVisitCreationState = ({ visitCreation }: TState) => visitCreation;

export const selectRestaurants = ({ visitCreation }: TState) => visitCreation.restaurants;
export const selectCountries = ({ visitCreation }: TState) => visitCreation.countries;
export const selectFranchisees = ({ visitCreation }: TState) => visitCreation.franchisees;
export const selectFetchRestaurantsParams = ({ visitCreation }: TState) =>
  visitCreation.fetchRestaurantsParams;
export const selectFetchCountriesParams = ({ visitCreation }: TState) =>
  visitCreation.fetchCountriesParams;
export const selectFetchFranchiseesParams = ({ visitCreation }: TState) =>
  visitCreation.fetchFranchiseesParams;

export const selectVisitCreationFormParams = ({ visitCreation }: TState) =>
  visitCreation.visitCreationFormParams;
export const selectIsVisitTypeConducted = ({ visitCreation }: TState) =>
  visitCreation.isVisitTypeConducted;
/** The visit that was created last. */
export const selectIdVisitConducted = ({ visitCreation }: TState) =>
  visitCreation.idVisitTypeConducted;

export const selectFocusAreas = ({ visitCreation }: TState) =>
  visitCreation.focusAreas ?? emptyArray;
const noFocusAreas: NonNullable<TVisitCreationState['focusAreasByRestaurant']> = {};
export const selectFocusAreasByRestaurant = ({ visitCreation }: TState) =>
  visitCreation.focusAreasByRestaurant ?? noFocusAreas;
export const selectIsFocusAreasFail = ({ visitCreation }: TState) => visitCreation.isFocusAreasFail;
