/*
 * Puts a search bar and a paged list around `usePagedSearch`, which holds the text and asks for
 * pages. The pages belong to the caller: `search` returns nothing, and its answer comes back as a
 * new `pages` record. `Loaded` covers the time before the first answer and a failed request.
 * Pulling the list down asks for the first page again, while its end or the button there asks for
 * the next.
 */
import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ListSearchBar } from '@/components/inputs/ListSearchBar';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { NextPage } from '@/components/status/NextPage';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useScrollProps } from '@/platform/RefreshableScroll';
import type { TRequestFamily } from '@/state/loading';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import type { TTestId } from '@/utils/testIds';
import { type TPagedSearch, usePagedSearch } from './usePagedSearch';

/**
 * `pages` is compared by identity: an answer has to bring a new object even if it found the same
 * items, or the list stays hidden.
 */
type TProps<Item> = Pick<TPagedSearch<Item>, 'pages' | 'search' | 'isSearchable'> & {
  family: TRequestFamily;
  placeholder: string;
  failedTitle: string;
  /**
   * Has to be unique across all pages. Keys are turned into strings, so 7 and "7" would clash.
   */
  keyOf: (item: Item) => string | number;
  renderItem: (item: Item) => ReactElement;
  /** Stands below the list. */
  footer?: ReactElement;
  searchTestId?: TTestId;
};

/** Something to choose from many: found by its name, a page at a time. */
export function PagedSearch<Item>({
  pages,
  search,
  family,
  isSearchable,
  placeholder,
  failedTitle,
  keyOf,
  renderItem,
  footer,
  searchTestId,
}: TProps<Item>) {
  const { bottom } = useSafeAreaInsets();
  // What an earlier use of the list has found was perhaps for another kind of visit.
  const [earlier] = useState(pages);
  // Without `foundWith` the hook doesn't ask by itself when the text settles; it only gives a new
  // `load`, which is handed to `Loaded`.
  const { text, change, submit, isLoading, isPaging, hasFailed, load, loadMore } = usePagedSearch({
    pages,
    search,
    families: [family],
    isSearchable,
  });
  // The next page has its own sign of loading at the list's end, so only a reload of the first
  // shows here.
  const scrollProps = useScrollProps({ onRefresh: load, isRefreshing: isLoading && !isPaging });

  // Looks at the text as typed, not as settled: if `isSearchable` wants three letters, "ab" shows
  // the message at once. An empty text that is searchable but has no items gives an empty list
  // without the message.
  const hasNone = !isSearchable(text) || (text !== '' && pages.items.length === 0);
  return (
    <View style={styles.screen}>
      <Loaded
        data={pages === earlier ? undefined : pages}
        isLoading={isLoading}
        hasFailed={hasFailed}
        load={load}
        skeleton={<LoadingOverlay />}
        failedTitle={failedTitle}
      >
        {({ items, hasNext }) => (
          <>
            <ListSearchBar
              {...searchTestId}
              value={text}
              onChangeText={change}
              onSubmitEditing={submit}
              placeholder={placeholder}
            />
            {hasNone ? (
              <BaseText aria-live="polite" style={styles.none}>
                {translate('mobile.common.noResults')}
              </BaseText>
            ) : (
              <>
                <FlatList
                  {...scrollProps}
                  data={items}
                  keyExtractor={(item) => String(keyOf(item))}
                  renderItem={({ item }) => renderItem(item)}
                  onEndReached={loadMore}
                  keyboardShouldPersistTaps="handled"
                  contentContainerStyle={[FORM_COLUMN, !footer && { paddingBottom: bottom }]}
                  ListFooterComponent={
                    hasNext && items.length > 0 ? (
                      <NextPage isLoading={isLoading} onPress={loadMore} />
                    ) : undefined
                  }
                />
                {footer}
              </>
            )}
          </>
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  none: { ...fonts.REGULAR_16_24, flex: 1, marginTop: 200, textAlign: 'center' },
});
