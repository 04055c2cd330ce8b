/*
 * Shows the custom groups that match a search, as rows of which one at most is ticked. The groups
 * come from the store, where a request with the same query puts them, and the choice itself
 * belongs to the parent. Further pages are loaded by a button below the rows, not by scrolling.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { customAuthorsFetch } from '../../actions';
import { selectCustomAuthors } from '../../selectors';
import type { TFeedCustomGroup } from '../../types';
import { CheckRow } from './CheckRow';

type TProps = {
  /**
   * Used for the request, for reading the store and for each further page, so all three have to
   * stay in step.
   */
  query: string;
  chosen?: TFeedCustomGroup;
  /**
   * Called without a group when the ticked one is tapped again.
   */
  onChoose: (group?: TFeedCustomGroup) => void;
};

/** The groups that people have put together, of which one can be chosen. */
export function CustomGroups({ query, chosen, onChoose }: TProps) {
  const dispatch = useDispatch();
  const request = useRequest(customAuthorsFetch, { offset: 0, query });
  return (
    <Loaded {...request} data={useSelected(selectCustomAuthors, query)}>
      {({ items, nextOffset, totalElements }) => (
        <View>
          {items.length === 0 && <NoDataComponent />}
          {items.map((group) => {
            // Compared by id, because after another request the same group may be a different
            // object.
            const isChosen = group.id === chosen?.id;
            // The button shows while groups remain: with nextOffset 20 of 45 it asks for those
            // from 20 on, and at 45 it is gone. It is disabled during a request, so a second tap
            // can't ask for the same page again.
            return (
              <CheckRow
                key={group.id}
                name={group.name}
                isChecked={isChosen}
                onPress={() => onChoose(isChosen ? undefined : group)}
              />
            );
          })}
          {nextOffset < totalElements && (
            <View style={styles.more}>
              <UnderlinedButton
                text={translate('mobile.shiftNote.viewMore')}
                isDisabled={request.isLoading}
                onPress={() =>
                  dispatch(customAuthorsFetch.request(undefined, { offset: nextOffset, query }))
                }
              />
            </View>
          )}
        </View>
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({ more: { alignItems: 'center', padding: 16 } });
