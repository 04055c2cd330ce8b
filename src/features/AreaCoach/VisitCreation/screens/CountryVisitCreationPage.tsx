import { CountryVisitCreationContainer } from '../forms/CountryVisitCreationContainer';

/** The details of a new visit to a country or franchisee. */
export const CountryVisitCreationPage = () => <CountryVisitCreationContainer />;
