/*
 * Draws a past routine as tabs, one per section, below a header with the routine's facts.
 * PastRoutine is given the ids and calls back with the routine, so nothing here handles a routine
 * that isn't there. The tab navigator gets the header as a render function and the tab and screen
 * as components, along with the routine's and the store's id. The sections' names are put in
 * capitals for the tabs.
 */
import { StyleSheet, View } from 'react-native';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { SectionsTabNavigator } from '@/components/tabs/SectionsTabNavigator';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ChecklistHistoryItem } from '../components/ChecklistHistoryItem';
import { HistorySectionTab } from '../components/details/HistorySectionTab';
import { PastRoutine } from '../components/details/PastRoutine';
import { SectionItems } from '../components/details/SectionItems';
import type { THistoryChecklist, THistoryKey } from '../types';

/**
 * The store's id comes from THistoryKey. The country code is passed down as it is, to the card in
 * the header.
 */
type TProps = THistoryKey & { checklistId: number; countryIsoCode?: string };

/** A past routine to read: a tab for each of its sections. */
export const ChecklistHistoryDetails = ({ checklistId, storeId, countryIsoCode }: TProps) => (
  <PastRoutine id={checklistId} storeId={storeId}>
    {(routine) => (
      <View style={styles.screen}>
        <SectionsTabNavigator
          sectionsNavigationConfig={routine.sections?.map(({ id, name }) => ({
            sectionId: id,
            name: name.toUpperCase(),
          }))}
          checklistId={checklistId}
          storeId={storeId}
          renderHeader={() => (
            <ChecklistHistoryDetailsHeader routine={routine} countryIsoCode={countryIsoCode} />
          )}
          TabComponent={HistorySectionTab}
          ScreenComponent={SectionItems}
        />
      </View>
    )}
  </PastRoutine>
);

type THeaderProps = { routine: THistoryChecklist; countryIsoCode?: string };

/**
 * Shows the routine's card, then its description, then a grey band that sets the header off from
 * what follows.
 */
function ChecklistHistoryDetailsHeader({ routine, countryIsoCode }: THeaderProps) {
  // Either text may be missing: the block appears when at least one is there, and a null becomes
  // undefined on its way to DescriptionWithDetails. The routine's name serves as the title of the
  // details.
  const { name, description, details } = routine;
  return (
    <>
      <ChecklistHistoryItem
        category={routine.category}
        qualifier={routine.qualifier}
        name={name}
        lead={routine.lead}
        submittedBy={routine.submittedBy}
        status={routine.status}
        dueDate={routine.dueDate}
        submitTimestamp={routine.submitTimestamp}
        successRoutine={routine.successRoutine}
        countryIsoCode={countryIsoCode}
        containerStyle={styles.card}
      />
      {(description || details) && (
        <View style={styles.description}>
          <DescriptionWithDetails
            description={description ?? undefined}
            detailsTitle={name}
            detailsText={details ?? undefined}
          />
        </View>
      )}
      <View style={styles.gap} />
    </>
  );
}

/**
 * Card and description both spread FORM_COLUMN, which keeps them in the same column. It comes
 * first, so that the values after it win.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  card: { ...FORM_COLUMN, borderTopWidth: 0, borderBottomWidth: 0 },
  description: { ...FORM_COLUMN, paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 16 },
  gap: {
    height: 18,
    borderTopWidth: 1,
    borderTopColor: colors.gray200,
    backgroundColor: colors.gray100,
  },
});
