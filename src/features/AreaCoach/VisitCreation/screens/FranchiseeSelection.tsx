/*
 * Searches the franchisees of the chosen country and puts the result, or none, into the params of
 * the visit form. PagedSearch drives the search and selectFranchisees gives it the pages. Both a
 * press on a row and the skip button end in choose, which either goes on to a new visit or returns
 * to the form that is already open.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { FlatListSelectItem } from '@/components/FlatListSelectItem';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EVisitCreationRoutes } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { PagedSearch } from '../../components/PagedSearch';
import { goOnWithNewVisit } from '../../navigation';
import type { TPaging } from '../../restaurants';
import {
  clearFetchFranchiseesParams,
  fetchFranchiseesByCountryIsoCode,
  franchiseesByCountryFetch,
} from '../actions';
import type { TVisitCreationParams } from '../navigation';
import { doesContainCharNumSpaceOnly } from '../placeSearch';
import { selectFranchisees } from '../selectors';
import type { TFranchisee } from '../types';

/** Who runs the restaurants that a visit is about; a visit of the whole country does without. */
export function FranchiseeSelection() {
  const dispatch = useDispatch();
  const { navigate } =
    useNavigation<StackNavigationProp<TVisitCreationParams, 'FranchiseeSelection'>>();
  const { params } = useRoute<RouteProp<TVisitCreationParams, 'FranchiseeSelection'>>();
  const { visitTypeId, country, isPreCreation } = params;
  // The search depends on this string and not on the country object, so an equal country in
  // another object doesn't make a new search.
  const countryIsoCode = country?.countryIsoCode;
  const search = useCallback(
    (text: string, paging: TPaging) => {
      // Without a country the filter is an empty list, not a list with undefined in it. For Greece
      // it would be ['GRC'].
      const countryIsoCodes = countryIsoCode ? [countryIsoCode] : [];
      dispatch(fetchFranchiseesByCountryIsoCode({ text, countryIsoCodes }, paging));
    },
    [dispatch, countryIsoCode],
  );
  useClearedAfter(clearFetchFranchiseesParams);

  // Called without an argument it means that the franchisee was skipped.
  const choose = (franchisee?: TFranchisee) => {
    // Spreading undefined adds nothing, so after a skip the place has no franchisee key at all,
    // just the visit type and the country.
    const place = { visitTypeId, country, ...(franchisee && { franchisee }) };
    // On the way to a new visit there is no form to go back to, so the visit goes on from here.
    // When the form is already open, pop returns to it and the screens above it are left.
    if (isPreCreation) goOnWithNewVisit(EVisitCreationRoutes.CountryVisitCreation, place);
    else navigate('CountryVisitCreation', place, { pop: true });
  };

  return (
    <PagedSearch
      pages={useSelector(selectFranchisees)}
      search={search}
      family={franchiseesByCountryFetch}
      isSearchable={doesContainCharNumSpaceOnly}
      placeholder={translate('mobile.coach.franchisee.search.placeholder')}
      failedTitle={translate('mobile.coach.home.errors.unableToFetchFranchisees')}
      keyOf={({ aisOrganizationId }) => aisOrganizationId}
      renderItem={(franchisee) => (
        <FlatListSelectItem
          itemCode={String(franchisee.aisOrganizationId)}
          title={franchisee.organizationName}
          onPress={() => choose(franchisee)}
        />
      )}
      footer={isPreCreation ? <Skip onPress={() => choose()} /> : undefined}
    />
  );
}

/**
 * Offered only before the form exists. Someone who came from the form to change the franchisee
 * gets no skip button.
 */
function Skip({ onPress }: { onPress: () => void }) {
  // The bottom padding takes the place of the general one from the style: an inset of 34 gives 50,
  // so the button stays clear of the edge of the screen.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: 16 + bottom }]}>
      <View style={[FORM_COLUMN, styles.skip]}>
        <BaseText style={styles.hint}>
          {translate('mobile.coach.visit.creation.form.skip.franchisee.description')}
        </BaseText>
        <SecondaryButton text={translate('mobile.common.skip')} onPress={onPress} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  skip: { gap: 12 },
  hint: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
