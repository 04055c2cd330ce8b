import { BottomSheetFlatList } from '@gorhom/bottom-sheet';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Loaded } from '@/components/status/Loaded';
import { colors } from '@/theme/colors';
import { reactionsFetch, viewsFetch } from '../actions';
import { UserRecordItem } from '../people/UserRecordItem';
import { selectReactions, selectViews } from '../selectors';
import type { TFeedPerson, TPaged } from '../types';

const Separator = () => <ListItemSeparator hasPaddingHorizontal={false} />;

type TPeopleProps = {
  postId: string;
  family: typeof reactionsFetch | typeof viewsFetch;
  people: TPaged<{ key: string; person?: TFeedPerson }> | undefined;
};

/** Fills a sheet with people, page by page. */
function People({ postId, family, people }: TPeopleProps) {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const request = useRequest(family, { postId, offset: 0 });
  return (
    <Loaded {...request} data={people}>
      {({ items, nextOffset, totalElements }) => (
        <BottomSheetFlatList
          data={items}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => <UserRecordItem {...item.person} />}
          ItemSeparatorComponent={Separator}
          ListEmptyComponent={NoDataComponent}
          ListFooterComponent={
            request.isLoading && items.length > 0 ? (
              <ActivityIndicator color={colors.primary500} style={styles.loading} />
            ) : undefined
          }
          onEndReached={() => {
            if (nextOffset >= totalElements || request.isLoading) return;
            dispatch(family.request(undefined, { postId, offset: nextOffset }));
          }}
          onEndReachedThreshold={0.5}
          bounces={false}
          contentContainerStyle={{ paddingBottom: bottom }}
        />
      )}
    </Loaded>
  );
}

/** Who likes a post. */
export function Likers({ postId }: { postId: string }) {
  const reactions = useSelected(selectReactions, postId);
  const people = reactions && {
    ...reactions,
    items: reactions.items.map(({ id, createdBy }) => ({ key: id, person: createdBy })),
  };
  return <People postId={postId} family={reactionsFetch} people={people} />;
}

/** Who has seen it. */
export function Viewers({ postId }: { postId: string }) {
  const views = useSelected(selectViews, postId);
  const people = views && {
    ...views,
    items: views.items.map((person) => ({ key: person.velmoraId, person })),
  };
  return <People postId={postId} family={viewsFetch} people={people} />;
}

const styles = StyleSheet.create({ loading: { padding: 16 } });
