/*
 * Shows who likes a post or who has seen it, as the content of a bottom sheet. Likers and Viewers
 * each read their own paged answer from the store and bring it into one shape, a key with a
 * person. People then requests the first page, draws the rows and asks for further pages as the
 * end of the list is reached.
 */
import { BottomSheetFlatList } from '@gorhom/bottom-sheet';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Loaded } from '@/components/status/Loaded';
import { reactionsFetch, viewsFetch } from '../actions';
import { UserRecordItem } from '../people/UserRecordItem';
import { selectReactions, selectViews } from '../selectors';
import type { TPaged } from '../stateTypes';
import type { TFeedPerson } from '../types';

const Separator = () => <ListItemSeparator hasPaddingHorizontal={false} />;

type TPeopleProps = {
  postId: string;
  /**
   * It has to be the family whose answers fill `people`: the first page and the later ones are
   * both requested through it.
   */
  family: typeof reactionsFetch | typeof viewsFetch;
  /**
   * Undefined until the first page is there, which is not the same as a page without items.
   */
  people: TPaged<{ key: string; person?: TFeedPerson }> | undefined;
};

/** Fills a sheet with people, page by page. */
function People({ postId, family, people }: TPeopleProps) {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  // Without an answer both are 0, and 0 < 0 is false, so no second page is asked for before the
  // first has come.
  const { nextOffset = 0, totalElements = 0 } = people ?? {};
  // With 45 people and nextOffset 20, loadNext requests offset 20. Once nextOffset is 45 it is
  // undefined, and paging ends.
  const { request, listProps } = usePaging({
    ...useRequest(family, { postId, offset: 0 }),
    loadNext:
      nextOffset < totalElements
        ? () => dispatch(family.request(undefined, { postId, offset: nextOffset }))
        : undefined,
  });
  // Pulling a sheet down closes it.
  const { onEndReached, onEndReachedThreshold, ListFooterComponent } = listProps;
  return (
    <Loaded {...request} data={people}>
      {({ items }) => (
        <BottomSheetFlatList
          data={items}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => <UserRecordItem {...item.person} />}
          ItemSeparatorComponent={Separator}
          ListEmptyComponent={NoDataComponent}
          ListFooterComponent={ListFooterComponent}
          onEndReached={onEndReached}
          onEndReachedThreshold={onEndReachedThreshold}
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
  // The key is the like's own id, not the person's. The order is the selector's, which puts the
  // user's own like first.
  const people = reactions && {
    ...reactions,
    items: reactions.items.map(({ id, createdBy }) => ({ key: id, person: createdBy })),
  };
  return <People postId={postId} family={reactionsFetch} people={people} />;
}

/** Who has seen it. */
export function Viewers({ postId }: { postId: string }) {
  const views = useSelected(selectViews, postId);
  // A view is kept as the person alone, so velmoraId has to serve as the key.
  const people = views && {
    ...views,
    items: views.items.map((person) => ({ key: person.velmoraId, person })),
  };
  return <People postId={postId} family={viewsFetch} people={people} />;
}
