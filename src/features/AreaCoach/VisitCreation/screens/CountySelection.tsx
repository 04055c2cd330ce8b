/*
 * Searches countries page by page and passes the chosen one on in the route's params. PagedSearch
 * calls search with a text and a paging, and the pages come back through selectCountries. Before
 * there is a form, a choice leads on to the franchisee; otherwise it leads back to the form, with
 * a question first if a franchisee would be lost.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { FlatListSelectItem } from '@/components/FlatListSelectItem';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { PagedSearch } from '../../components/PagedSearch';
import type { TPaging } from '../../restaurants';
import { clearFetchCountriesParams, countriesFetch, fetchCountries } from '../actions';
import type { TVisitCreationParams } from '../navigation';
import { doesContainCharNumSpaceOnly } from '../placeSearch';
import { selectCountries } from '../selectors';
import type { TCountry } from '../types';

/** The country that a visit is about: on the way to its form, or from there to choose another. */
export function CountySelection() {
  const dispatch = useDispatch();
  const { navigate } =
    useNavigation<StackNavigationProp<TVisitCreationParams, 'CountryListSelection'>>();
  const { params } = useRoute<RouteProp<TVisitCreationParams, 'CountryListSelection'>>();
  const { visitTypeId, country: before, franchisee, isPreCreation } = params;
  // Stays the same function from render to render, so a mere render doesn't look like a new
  // search.
  const search = useCallback(
    (text: string, paging: TPaging) => dispatch(fetchCountries({ text }, paging)),
    [dispatch],
  );
  useClearedAfter(clearFetchCountriesParams);

  const choose = (country: TCountry) => {
    if (isPreCreation) {
      navigate('FranchiseeSelection', { visitTypeId, country, isPreCreation });
      return;
    }
    // With pop, the navigator goes back to the form that is already in the stack instead of
    // putting a second one on top.
    const backToForm = (place: Partial<typeof params>) =>
      navigate('CountryVisitCreation', { visitTypeId, country, ...place }, { pop: true });
    // A franchisee is kept only with its country. With GBR and a franchisee before, GBR again
    // returns at once with both, while GRC asks first.
    if (!franchisee || country.countryIsoCode === before?.countryIsoCode) {
      backToForm({ franchisee });
      return;
    }
    const question = {
      subtitle: 'mobile.coach.visit.creation.form.country.select.confirm',
      confirmButtonText: 'mobile.common.ok',
      showCancelButton: false,
      // Nothing is changed until this runs. The empty place then sends the new country without the
      // franchisee that was chosen with the old one.
      onConfirm: (close: () => void) => {
        close();
        backToForm({});
      },
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params: question }));
  };

  return (
    <PagedSearch
      pages={useSelector(selectCountries)}
      search={search}
      family={countriesFetch}
      isSearchable={doesContainCharNumSpaceOnly}
      placeholder={translate('mobile.coach.country.search.placeholder')}
      failedTitle={translate('mobile.coach.home.errors.unableToFetchCountries')}
      keyOf={({ countryIsoCode }) => countryIsoCode}
      renderItem={(country) => (
        <FlatListSelectItem
          itemCode={country.countryIsoCode}
          title={country.countryName}
          onPress={() => choose(country)}
        />
      )}
    />
  );
}
