/*
 * Builds the form for a visit at country level and sends it through useNewVisit. The country and
 * the franchisee live in the route's params, where the selection screens put them, while the
 * switches and the chosen subtype live in kept state. Each render joins both: as `entered`, which
 * is compared with the first entries to tell whether leaving needs a confirmation, and as `visit`,
 * which is what gets created. Before the form is drawn, the back end is asked whether such a visit
 * took place, and that decides whether the copy switch appears.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { RadioButton } from '@/components/choices/RadioButton';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { SelectItem } from '@/components/forms/SelectItem';
import { useIsInitialLoaded } from '@/components/hooks/useIsInitialLoaded';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { isSame } from '@/utils/records';
import { EVisitLevel } from '../../Visits/constants';
import { transformCountryToOption, transformFranchiseeToOption } from '../../Visits/places';
import { selectVisitTypeById } from '../../Visits/selectors';
import { checkVisitTypeConducted, visitTypeConductedCheck } from '../actions';
import type { TVisitCreationParams } from '../navigation';
import { selectIsVisitTypeConducted } from '../selectors';
import type { TCountryVisitCreationParams } from '../types';
import { ECountryVisitType } from '../visitForm/constants';
import { CopyNASwitch, TestVisitSwitch, VisitNews } from './rows';
import { useConfirmModalCreationFrom } from './useConfirmModalCreationFrom';
import { useNewVisit } from './useNewVisit';

const TEXTS = 'mobile.coach.visit.creation.form';

/** Whether there has been such a visit at the place, which the back end is asked. */
function useIsConducted(
  visitTypeName?: string,
  countryIsoCode?: string,
  franchiseeId?: number | string,
) {
  const dispatch = useDispatch();
  useEffect(() => {
    // Without a type name or a country there is nothing to ask about, so no request goes out. The
    // effect runs again when one of its values changes, for example when a franchisee is picked
    // within the same country.
    if (!visitTypeName || !countryIsoCode) return;
    const place = { countryIsoCode, aisOrganizationId: franchiseeId };
    dispatch(checkVisitTypeConducted({ visitTypeName, ...place }));
  }, [dispatch, visitTypeName, countryIsoCode, franchiseeId]);
  return {
    isChecked: useIsInitialLoaded(useIsLoading(visitTypeConductedCheck)),
    isConducted: useSelector(selectIsVisitTypeConducted),
  };
}

/** The details of a new visit to a country, or to one of those who run restaurants there. */
export function NewCountryVisit() {
  const navigation =
    useNavigation<StackNavigationProp<TVisitCreationParams, 'CountryVisitCreation'>>();
  // The lists of countries and franchisees change them.
  const { params } = useRoute<RouteProp<TVisitCreationParams, 'CountryVisitCreation'>>();
  const { visitTypeId, country, franchisee } = params;
  // Undefined as long as the type isn't in the store; the check above then waits, and the visit
  // below carries an empty name.
  const visitTypeName = useSelected(selectVisitTypeById, visitTypeId)?.name;
  const { Country, Franchisee } = ECountryVisitType;

  // The params only give the subtype its starting value: opened with a franchisee the form begins
  // at Franchisee, otherwise at Country. After that only chooseSubType changes it.
  const [values, setValues] = useKeptState('values', {
    testVisit: false,
    copyNA: true,
    visitSubType: franchisee ? Franchisee : Country,
  });
  // Merges into the latest state rather than that of the render, so two changes made in a row
  // don't undo each other.
  const set = (changes: Partial<typeof values>) => setValues((last) => ({ ...last, ...changes }));
  const { testVisit, copyNA, visitSubType } = values;
  const entered = { ...values, country, franchisee };
  // Its setter isn't taken, so this stays what the form began with. The country and franchisee are
  // part of it, so a choice made on another screen counts as a change too.
  const [first] = useKeptState('first', entered);
  // Undefined until a country is chosen, and the submit button is disabled for as long. The two
  // organization fields are present only with a franchisee, whose numeric or text id is sent as
  // text: 42 becomes "42".
  const visit: TCountryVisitCreationParams | undefined = country && {
    visitTypeId,
    visitTypeName: visitTypeName ?? '',
    visitLevel: EVisitLevel.COUNTRY_LEVEL,
    countryIsoCode: country.countryIsoCode,
    copyNA,
    testVisit,
    ...(franchisee && {
      aisOrganizationId: String(franchisee.aisOrganizationId),
      organizationName: franchisee.organizationName,
    }),
  };
  const { create, isCreating, isSent, news } = useNewVisit(visit);
  useConfirmModalCreationFrom({ dirty: !isSame(entered, first), isSent });

  const { isChecked, isConducted } = useIsConducted(
    visitTypeName,
    country?.countryIsoCode,
    franchisee?.aisOrganizationId,
  );
  // Has to stay below the hooks, since React needs the same hooks in the same order at each
  // render.
  if (!isChecked) return <LoadingOverlay />;

  // Going back to Country also drops the franchisee from the params. Otherwise `visit` would still
  // carry its organization, although the row that shows it is hidden.
  const chooseSubType = (chosen: ECountryVisitType) => {
    set({ visitSubType: chosen });
    if (chosen === Country) navigation.setParams({ franchisee: undefined });
  };
  // Happens after a switch to Franchisee with nobody chosen yet. `visit` would then be a valid
  // visit to the whole country, so the button is blocked and given a reason.
  const isMissing = visitSubType === Franchisee && !franchisee;

  return (
    <View style={styles.page}>
      <ScrollView style={styles.rows} contentContainerStyle={[FORM_COLUMN, styles.content]}>
        <TestVisitSwitch value={testVisit} onChange={(isTest) => set({ testVisit: isTest })} />
        <ListItemSeparator hasPaddingHorizontal={false} />
        <View role="radiogroup" style={styles.subTypes}>
          <RadioButton.Group value={visitSubType}>
            <RadioButton
              value={Country}
              name={translate(`${TEXTS}.country.select`)}
              onPress={chooseSubType}
              isFirstElement
            />
            <RadioButton
              value={Franchisee}
              name={translate(`${TEXTS}.franchisee.select`)}
              onPress={chooseSubType}
            />
          </RadioButton.Group>
        </View>
        <ListItemSeparator hasPaddingHorizontal={false} />
        <SelectItem
          title={translate(`${TEXTS}.country`)}
          value={country && transformCountryToOption(country)}
          onSelectPress={() =>
            navigation.navigate('CountryListSelection', { visitTypeId, country, franchisee })
          }
        />
        {visitSubType === Franchisee && (
          <>
            <ListItemSeparator hasPaddingHorizontal={false} />
            <SelectItem
              title={translate(`${TEXTS}.franchisee`)}
              value={franchisee && transformFranchiseeToOption(franchisee)}
              onSelectPress={() =>
                navigation.navigate('FranchiseeSelection', { visitTypeId, country })
              }
            />
          </>
        )}
        {isConducted && (
          <>
            <ListItemSeparator hasPaddingHorizontal={false} />
            <CopyNASwitch value={copyNA} onChange={(isCopied) => set({ copyNA: isCopied })} />
          </>
        )}
      </ScrollView>
      <BottomSaveButton
        style={FORM_COLUMN}
        title={translate(`${TEXTS}.submit`)}
        onPress={create}
        disabled={!country || isMissing || isCreating}
        reason={
          isMissing
            ? `${translate(`${TEXTS}.franchisee`)}: ${translate('mobile.common.pleaseChoose')}`
            : undefined
        }
      >
        <VisitNews text={news} />
      </BottomSaveButton>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  rows: { flex: 1 },
  content: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 16 },
  subTypes: { paddingVertical: 12 },
});
