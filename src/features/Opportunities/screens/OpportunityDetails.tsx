/*
 * Shows one opportunity in full, with its title, metrics, tasks and the people who observed
 * something. The route names the opportunity and the store; both go to the request and to the
 * selector, so what is shown is read from the state. One flag of the route adds the bar for
 * choosing and shows the tasks as a preview, the other adds the status and marks the tasks as
 * history.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { detailsFetch, selectFocusOpportunity } from '../actions';
import { Metrics } from '../components/Metrics';
import { OpportunityStatus } from '../components/OpportunityStatus';
import { OpportunityTitle } from '../components/OpportunityTitle';
import { Tasks } from '../components/Tasks';
import { selectChosenOpportunities, selectOpportunityDetails } from '../selectors';
import type { TOpportunitiesParams, TOpportunityDetails } from '../types';

/** Everybody who has observed something, each once. */
const getObservers = ({ tasks }: TOpportunityDetails) => [
  ...new Set(
    tasks
      .flatMap(({ taskObservations }) => taskObservations)
      .flatMap(({ userCompletedBy: person }) =>
        person ? [`${person.firstName} ${person.lastName}`] : [],
      ),
  ),
];

function SelectBar({ storeId, id }: { storeId: number; id: number }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // Before anything is chosen the selector falls back to an empty list, so `includes` also works
  // for a store without an entry, and the button then offers to select.
  const isChosen = useSelected(selectChosenOpportunities, storeId).includes(id);
  return (
    <BottomBar style={styles.bar}>
      <PrimaryButton
        text={translate(`mobile.opportunities.details.${isChosen ? 'unselectBtn' : 'selectBtn'}`)}
        debounceTime={DEFAULT_DEBOUNCE_WAIT}
        onPress={() => {
          // Both labels dispatch the same action with the same arguments; whether this selects or
          // unselects isn't passed along.
          dispatch(selectFocusOpportunity(id, { storeId }));
          goBack();
        }}
      />
    </BottomBar>
  );
}

/** Why there is an opportunity, and what to do about it; of a past one, what was done. */
export function OpportunityDetails() {
  const { params } = useRoute<RouteProp<TOpportunitiesParams, 'OPPORTUNITY_DETAILS'>>();
  // A route without the flags opens plain details: no bar, no status, and tasks that are neither
  // preview nor history.
  const { id, storeId, storeName, showSelection = false, isHistoryMode = false } = params;
  const details = useSelected(selectOpportunityDetails, storeId, id);
  // The request hook stands in the props, so it runs on every render. Inside the function below it
  // would depend on whether that is called, which hooks don't allow.
  return (
    <Loaded data={details} {...useRequest(detailsFetch, { storeId, id })}>
      {(opportunity) => {
        // Names are compared as whole strings: observations by Ann Lee, Bo Ray, nobody and Ann Lee
        // again give "Ann Lee, Bo Ray". Two people of the same name therefore count as one, and
        // without observers the whole line is left out.
        const observers = getObservers(opportunity);
        // The bar is a sibling of the scrolled content, so it stays in place while the tasks
        // scroll.
        return (
          <View style={styles.screen}>
            {renderKeyboardScroll({
              keyboardShouldPersistTaps: 'handled',
              contentContainerStyle: styles.content,
              children: (
                <>
                  <View style={styles.banner}>
                    <OpportunityTitle isBold {...opportunity} />
                    {isHistoryMode && <OpportunityStatus status={opportunity.status} />}
                  </View>
                  {storeName && <BaseText style={styles.fact}>{storeName}</BaseText>}
                  {observers.length > 0 && (
                    <BaseText style={styles.fact}>
                      {`${translate('mobile.opportunities.historyTab.submittedBy')} ${observers.join(', ')}`}
                    </BaseText>
                  )}
                  <Metrics metrics={opportunity.metrics} />
                  <Tasks
                    storeId={storeId}
                    opportunityId={id}
                    tasks={opportunity.tasks}
                    isPreview={showSelection}
                    isHistory={isHistoryMode}
                  />
                </>
              ),
            })}
            {showSelection && <SelectBar storeId={storeId} id={id} />}
          </View>
        );
      }}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  content: { ...FORM_COLUMN, paddingBottom: 24 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  fact: {
    ...fonts.REGULAR_14_20,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    paddingBottom: 12,
    backgroundColor: colors.white,
  },
  bar: { ...FORM_COLUMN, padding: 18 },
});
