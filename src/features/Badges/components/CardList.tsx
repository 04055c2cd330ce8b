import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { type TLoadFamily, useRequest } from '@/components/hooks/useRequest';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { PageFooter } from '@/components/status/PageFooter';
import { translate } from '@/i18n/translate';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { BOTTOM_TAB_BAR_HEIGHT, FORM_COLUMN } from '@/theme/metrics';

type TList<Item> = { items: readonly Item[]; totalElements: number; nextOffset: number };

type TProps<Item, Meta> = {
  family: TLoadFamily<Meta & { offset: number }>;
  /** Whose. */
  about: Meta;
  list: TList<Item> | undefined;
  keyOf: (item: Item) => number | string;
  renderCard: (item: Item) => ReactElement;
};

const Gap = () => <View style={styles.gap} />;

/** Cards below each other, page by page. */
export function CardList<Item, Meta extends object>({
  family,
  about,
  list,
  keyOf,
  renderCard,
}: TProps<Item, Meta>) {
  const dispatch = useDispatch();
  const { load, isLoading, hasFailed } = useRequest(family, { ...about, offset: 0 });
  /** Of the last request: the first page has nothing to do with the list's end. */
  const [isPaging, setIsPaging] = useState(false);
  const refresh = () => {
    setIsPaging(false);
    load();
  };
  const loadMore = () => {
    if (!list || isLoading || list.nextOffset >= list.totalElements) return;
    setIsPaging(true);
    dispatch(family.request(undefined, { ...about, offset: list.nextOffset }));
  };
  const scrollProps = useScrollProps({ onRefresh: refresh, isRefreshing: isLoading && !isPaging });
  return (
    <Loaded data={list} isLoading={isLoading} hasFailed={hasFailed && !isPaging} load={load}>
      {({ items }) => (
        <FlatList
          {...scrollProps}
          data={items}
          keyExtractor={(item) => String(keyOf(item))}
          renderItem={({ item }) => renderCard(item)}
          ItemSeparatorComponent={Gap}
          // A page that couldn't be loaded isn't asked for again and again.
          onEndReached={() => !hasFailed && loadMore()}
          onEndReachedThreshold={0.5}
          ListEmptyComponent={<EmptyScreenList title={translate('mobile.badges.none')} />}
          ListFooterComponent={
            <PageFooter
              isLoading={isPaging && isLoading}
              hasFailed={isPaging && hasFailed}
              onRetry={loadMore}
            />
          }
          style={styles.list}
          contentContainerStyle={[FORM_COLUMN, styles.content]}
        />
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  content: { paddingVertical: 8, paddingBottom: BOTTOM_TAB_BAR_HEIGHT },
  gap: { height: 8 },
});
