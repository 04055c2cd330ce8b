/*
 * Searches colleagues by name and ticks those to be thanked, up to a limit. The ticks are kept in
 * the screen's own state, which starts from the draft, and go back to the draft when "Done" is
 * pressed. Until a search has results to show, the list holds those chosen so far, so they can be
 * looked over and unticked.
 */
import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useLatestState } from '@/components/hooks/useLatestState';
import { ListSearchBar } from '@/components/inputs/ListSearchBar';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { showSnackbar } from '@/components/snackbar/actions';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL, INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { getFullName } from '@/utils/texts';
import { CheckRow } from '../../audience/components/CheckRow';
import { EActivityFeedNavigatorRoutes, RECOGNITION_RECIPIENT_PEOPLE_LIMIT } from '../../constants';
import { updateRecognitionRecipients } from '../../draft/actions';
import { selectRecipientsPeople } from '../../draft/selectors';
import { UserRecordItem } from '../../people/UserRecordItem';
import { usePeopleSearch } from '../../people/usePeopleSearch';
import type { TFeedUser } from '../../types';

/** Finds colleagues by name, to thank them. The draft has them once the user is done. */
export function RecognitionPeople() {
  const dispatch = useDispatch();
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>();
  const { bottom } = useSafeAreaInsets();
  // A working copy: whoever leaves without "Done" keeps the recipients the draft had before.
  const [chosen, setChosen, getChosen] = useLatestState(
    useSelector(selectRecipientsPeople),
    'people',
  );
  // Nobody is asked for before something is typed.
  const [searchText, setSearchText] = useState<string>();
  // The default stands in only where users is undefined. A search that finds nobody gives an empty
  // list, which stays empty and doesn't fall back to the chosen people.
  const { users = chosen, isLoading, hasFailed, retry } = usePeopleSearch(searchText);

  // Compares ids, not objects, because a person found by a search is another object than the same
  // person in the draft.
  const isAmong = (people: readonly TFeedUser[], { velmoraId }: TFeedUser) =>
    people.some((person) => person.velmoraId === velmoraId);
  const toggle = (person: TFeedUser) => {
    // Takes the latest list, not the rendered one. Two presses before the next render would
    // otherwise both start from the same 15 people, and the second would bring back whom the first
    // took out.
    const before = getChosen();
    if (isAmong(before, person)) {
      // Comes before the check of the limit, so that somebody can be unticked when the list is
      // full.
      setChosen(before.filter(({ velmoraId }) => velmoraId !== person.velmoraId));
    } else if (before.length < RECOGNITION_RECIPIENT_PEOPLE_LIMIT) {
      // Adds at the end, so whoever was chosen first stays first and is the one named in the
      // composer's row.
      setChosen([...before, person]);
    } else {
      // With the list full nothing changes: the box stays unticked, and the message tells why.
      dispatch(showSnackbar({ text: translate('mobile.feed.recognition.recipient.limit.text') }));
    }
  };

  // The list redraws its rows only when its own props change, which is why the chosen people are
  // passed as extraData. Without it a tick on an unchanged search result wouldn't show.
  return (
    <View style={styles.screen}>
      <ListSearchBar
        value={searchText}
        onChangeText={setSearchText}
        placeholder={translate('mobile.feed.tabs.recognition.people.search.placeholder')}
      />
      <FlatList
        data={users}
        extraData={chosen}
        keyExtractor={({ velmoraId }) => velmoraId}
        renderItem={({ item }) => (
          <CheckRow
            name={getFullName(item)}
            isChecked={isAmong(chosen, item)}
            onPress={() => toggle(item)}
            style={styles.person}
          >
            <UserRecordItem {...item} />
          </CheckRow>
        )}
        ListHeaderComponent={
          <>
            {isLoading && <ActivityIndicator size={INDICATOR_SIZE_SMALL} style={styles.loading} />}
            {hasFailed && (
              <RefreshFailed text={translate('mobile.common.loadFailed.title')} onRetry={retry} />
            )}
          </>
        }
        ListEmptyComponent={
          searchText && !isLoading && !hasFailed ? <NoDataComponent /> : undefined
        }
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={FORM_COLUMN}
        style={styles.list}
      />
      <BottomBar style={[FORM_COLUMN, styles.buttons, { paddingBottom: bottom + 16 }]}>
        <PrimaryButton
          text={translate('mobile.common.done')}
          debounceTime={DONE_WAIT}
          onPress={() => {
            // Reads the latest ticks too, so that one made just before "Done" isn't left behind.
            dispatch(updateRecognitionRecipients(getChosen()));
            // With pop the stack goes back to the composer that is already open. Otherwise a
            // second one could be put on top of it.
            navigate(EActivityFeedNavigatorRoutes.CREATE_RECOGNITION, undefined, { pop: true });
          }}
        />
      </BottomBar>
    </View>
  );
}

/** As long as the screen takes to go. */
const DONE_WAIT = 750;

/**
 * The bar's bottom padding isn't set here, as it depends on the device: the component adds 16 to
 * the inset, so 34 becomes 50.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  list: { borderTopWidth: 1, borderColor: colors.gray200 },
  person: { paddingVertical: 0, paddingLeft: 0 },
  loading: { padding: 16 },
  buttons: { paddingTop: 16, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
