/*
 * Chooses between the form of a new country visit and that of an open one, depending on whether a
 * visit id is given. The open form reads the stored visit, keeps the switch as a local draft and
 * writes it back only on saving. Country and franchisee are shown read-only.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { selectAuditInformationByVisitId } from '../../Audit/selectors';
import { transformCountryToOption, transformFranchiseeToOption } from '../../Visits/places';
import { NewCountryVisit } from './NewCountryVisit';
import { ReadOnlyItem, TestVisitSwitch } from './rows';
import { useConfirmModalCreationFrom } from './useConfirmModalCreationFrom';
import { useInformationUpdate } from './useInformationUpdate';

const TEXTS = 'mobile.coach.visit.creation.form';

/** The details of an open visit to a country or franchisee: only its mark as a test can change. */
function OpenCountryVisit({ visitId }: { visitId: number }) {
  // A visit that isn't in the store, or has no mark, counts as no test visit.
  const { testVisit: stored = false, location } =
    useSelected(selectAuditInformationByVisitId, visitId) ?? {};
  // The stored value only seeds the draft on the first render. If the store changes later the
  // switch stays as it is, but the comparison below uses the new value.
  const [testVisit, setTestVisit] = useState(stored);
  const { save, isSaving, isSaved } = useInformationUpdate();
  // Dirty means different from the store, not touched: switching from false to true and back to
  // false leaves nothing to confirm.
  useConfirmModalCreationFrom({ dirty: testVisit !== stored, visitId, isSaved });
  // Without a location both codes are undefined: the country row gets no value and the franchisee
  // row is left out.
  const {
    countryIsoCode,
    countryName = '',
    aisOrganizationId,
    organizationName = '',
  } = location ?? {};
  // The button is blocked only while saving, so pressing it with an unchanged switch still calls
  // save.
  return (
    <View style={styles.page}>
      <ScrollView style={styles.rows} contentContainerStyle={[FORM_COLUMN, styles.content]}>
        <TestVisitSwitch value={testVisit} onChange={setTestVisit} />
        <ListItemSeparator hasPaddingHorizontal={false} />
        <ReadOnlyItem
          title={translate(`${TEXTS}.country`)}
          value={countryIsoCode && transformCountryToOption({ countryIsoCode, countryName }).label}
        />
        {aisOrganizationId && (
          <>
            <ListItemSeparator hasPaddingHorizontal={false} />
            <ReadOnlyItem
              title={translate(`${TEXTS}.franchisee`)}
              value={transformFranchiseeToOption({ aisOrganizationId, organizationName }).label}
            />
          </>
        )}
      </ScrollView>
      <BottomSaveButton
        style={FORM_COLUMN}
        disabled={isSaving}
        onPress={() => save(visitId, { testVisit })}
      />
    </View>
  );
}

/** The form of a visit to a country or franchisee: of an open one, or of a new one. */
export const CountryVisitCreationContainer = ({ visitId }: { visitId?: number }) =>
  visitId ? <OpenCountryVisit visitId={visitId} /> : <NewCountryVisit />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  rows: { flex: 1 },
  content: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 16 },
});
