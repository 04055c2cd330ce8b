/*
 * Shows a list from the store as cards and fetches further pages through the given action family.
 * The first request asks for offset 0, later ones go on from where the list ends, and the cards
 * come from the list that the caller selects.
 */
import type { ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { usePaging } from '@/components/hooks/usePaging';
import { type TLoadFamily, useRequest } from '@/components/hooks/useRequest';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { BOTTOM_TAB_BAR_HEIGHT, FORM_COLUMN } from '@/theme/metrics';

type TList<Item> = { items: readonly Item[]; totalElements: number; nextOffset: number };

type TProps<Item, Meta> = {
  family: TLoadFamily<Meta & { offset: number }>;
  /** Whose. */
  about: Meta;
  /**
   * Undefined until there is something to show; an empty list shows the empty notice instead.
   */
  list: TList<Item> | undefined;
  /**
   * Must be unique in the list, as FlatList tells its rows apart by it.
   */
  keyOf: (item: Item) => number | string;
  renderCard: (item: Item) => ReactElement;
};

/**
 * Kept outside the component, since a new function on each render would make React mount all
 * separators anew.
 */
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
  // With nextOffset 20 and totalElements 21 the next request starts at 20; at 20 of 20 loadNext is
  // undefined and paging ends.
  const { request, listProps } = usePaging({
    ...useRequest(family, { ...about, offset: 0 }),
    loadNext:
      list && list.nextOffset < list.totalElements
        ? () => dispatch(family.request(undefined, { ...about, offset: list.nextOffset }))
        : undefined,
  });
  return (
    <Loaded {...request} data={list}>
      {({ items }) => (
        <FlatList
          {...listProps}
          data={items}
          keyExtractor={(item) => String(keyOf(item))}
          renderItem={({ item }) => renderCard(item)}
          ItemSeparatorComponent={Gap}
          ListEmptyComponent={<EmptyScreenList title={translate('mobile.badges.none')} />}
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
