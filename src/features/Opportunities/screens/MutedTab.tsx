/*
 * Lists the store's muted opportunities, each with its progress where that is known, and lets the
 * user open or reactivate one. The exported component first makes sure of a store and a
 * connection. The rows come from a selector over the Redux state, which the fetch fills, while
 * presses go up to the list component. Reactivating takes two steps: the button only opens a
 * confirmation, and confirming there dispatches the change.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useIsOnline } from '@/components/hooks/useIsOnline';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { muteChange, opportunitiesFetch } from '../actions';
import { OpportunityTitle } from '../components/OpportunityTitle';
import { selectMutedOpportunities } from '../selectors';
import type { TOpportunity, TOpportunityDetailsParams } from '../types';

/**
 * Endings of translation keys for the counts with a wording of their own. `Partial` makes the
 * lookup possibly undefined, which forces the fallback to "other".
 */
const COUNT_TEXTS: Partial<Record<number, string>> = { 0: 'zero', 1: 'one' };

type TRowProps = { opportunity: TOpportunity; onPress: () => void; onActivate: () => void };

const MutedRow = ({ opportunity, onPress, onActivate }: TRowProps) => {
  const { title, category, tasksCompleted, tasksOverall } = opportunity;
  const activate = translate('mobile.opportunities.confirmationScreen.activateButtonText');
  // Compares with undefined because 0 is a real count: 0 of 4 tasks must still show its bar, which
  // a truthiness test would hide. It also lets both values be used as numbers below.
  const isCounted = tasksCompleted !== undefined && tasksOverall !== undefined;
  // With counts, 0 gives "zero", 1 gives "one", and 3 isn't in the table and gives "other".
  // Without counts it is "other" as well, but then the text isn't rendered.
  const count = (isCounted && COUNT_TEXTS[tasksCompleted]) || 'other';
  // The button stands beside the pressable body and not inside it, so activating doesn't also open
  // the details. Its label includes the title, which tells the otherwise equal buttons of several
  // rows apart.
  return (
    <View style={styles.row}>
      <PressableOpacity onPress={onPress} style={styles.body}>
        <View style={styles.title}>
          <OpportunityTitle category={category} title={title} />
        </View>
        {isCounted && (
          <ProgressBar.Container completedItems={tasksCompleted} totalItems={tasksOverall}>
            <ProgressBar.Header showTextProgress>
              {translate(`mobile.opportunities.tasksCompleted.${count}`).toUpperCase()}
            </ProgressBar.Header>
            <ProgressBar thin />
          </ProgressBar.Container>
        )}
      </PressableOpacity>
      <IconButton
        iconName={AppIcons.Unmute}
        iconWidth={18}
        iconHeight={18}
        accessibilityLabel={`${activate}: ${title}`}
        onPress={onActivate}
      />
    </View>
  );
};

/**
 * Kept at module level so that its type stays the same between renders of the list.
 */
const Empty = () => (
  <EmptyScreenList
    title={translate('mobile.opportunities.mutedTab.emptyScreenTitle')}
    subtitle={translate('mobile.opportunities.mutedTab.emptyScreenSubtitle')}
  />
);

/**
 * Needs a valid store id, which the exported component below guarantees.
 */
function MutedOpportunities({ storeId }: { storeId: number }) {
  const dispatch = useDispatch();
  const muted = useSelected(selectMutedOpportunities, storeId);
  // Asks for the same opportunities as the active tab does; it is the selector above that narrows
  // them to the muted ones.
  const request = useRequest(opportunitiesFetch, { storeId });
  const scrollProps = useScrollProps({ onRefresh: request.load, isRefreshing: request.isLoading });

  // Passes neither `showSelection` nor `isHistoryMode`, so the details screen opens without either
  // mode being asked for.
  const open = (id: number) => {
    const params: TOpportunityDetailsParams = { id, storeId };
    navigateWithinAppNavigator(EAppNavigatorRoutes.OPPORTUNITY_DETAILS, params);
  };
  // Takes the whole opportunity because the dialog shows the title while the change needs the id.
  // Dismissing the dialog changes nothing, as only `onConfirm` dispatches the change.
  const askToActivate = ({ id, title }: TOpportunity) =>
    dispatch(
      openModal({
        name: EModals.CONFIRM,
        params: {
          title,
          subtitle: translate('mobile.opportunities.confirmationScreen.activateText'),
          confirmButtonText: translate(
            'mobile.opportunities.confirmationScreen.activateButtonText',
          ),
          // Closes the dialog before the request starts. The other way round, `close` could hit a
          // notice that the request has opened in the meantime.
          onConfirm(close) {
            close();
            dispatch(muteChange.request({ active: true }, { storeId, id }));
          },
        },
      }),
    );
  // `data` follows the spread so that the muted list wins over any `data` in the request.
  return (
    <Loaded {...request} data={muted}>
      {(opportunities) => (
        <FlatList
          {...scrollProps}
          data={opportunities}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <MutedRow
              opportunity={item}
              onPress={() => open(item.id)}
              onActivate={() => askToActivate(item)}
            />
          )}
          ItemSeparatorComponent={ListItemSeparator}
          ListEmptyComponent={Empty}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
  );
}

/** What the restaurant doesn't want to be told of. */
export function MutedTab() {
  // The missing store is dealt with first, offline or not, and an id of 0 is treated as missing.
  // Going offline replaces the list, so it mounts anew when the connection is back.
  const storeId = useSelector(selectAssignedStoreId);
  const isOnline = useIsOnline();
  if (!storeId) return <NoDataComponent />;
  return isOnline ? <MutedOpportunities storeId={storeId} /> : <OfflineScreen />;
}

/**
 * `flex: 1` gives the body the width that the icon button leaves over.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  body: { flex: 1, gap: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
