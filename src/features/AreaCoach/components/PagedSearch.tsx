import { type ReactElement, useCallback, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDebouncedCallback } from 'use-debounce';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useProgress } from '@/components/hooks/useRequest';
import { SearchBar } from '@/components/inputs/SearchBar';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useScrollProps } from '@/platform/RefreshableScroll';
import type { TRequestFamily } from '@/state/loading';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TTestId } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { LIST_ITEM_PAGE_SIZE, type TPages, type TPaging } from '../restaurants';

type TProps<Item> = {
  /** What has been found; another record with each answer. */
  pages: TPages<Item>;
  /** Asks for a page. Another function asks anew. */
  search: (text: string, paging: TPaging) => void;
  family: TRequestFamily;
  /** Other texts find nothing, and aren't asked for. */
  isSearchable: (text: string) => boolean;
  placeholder: string;
  failedTitle: string;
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
  const [text, setText] = useState('');
  const [wanted, setWanted] = useState('');
  const settle = useDebouncedCallback(setWanted, DEFAULT_DEBOUNCE_WAIT);
  /** Whether the last request was for more of the same. */
  const [isPaging, setIsPaging] = useState(false);
  const { isLoading, hasFailed } = useProgress(family);

  const load = useCallback(() => {
    if (!isSearchable(wanted)) return;
    setIsPaging(false);
    search(wanted, { pageSize: LIST_ITEM_PAGE_SIZE, offset: 0 });
  }, [search, isSearchable, wanted]);
  const loadMore = () => {
    if (!pages.hasNext || isLoading || !isSearchable(wanted)) return;
    // What is there was perhaps found with another text: the next page would join the wrong ones.
    if (hasFailed && !isPaging) {
      load();
      return;
    }
    setIsPaging(true);
    search(wanted, { pageSize: LIST_ITEM_PAGE_SIZE, offset: pages.items.length });
  };
  const scrollProps = useScrollProps({ onRefresh: load, isRefreshing: isLoading && !isPaging });

  const change = (typed: string) => {
    setText(typed);
    settle(typed);
  };
  const hasNone = !isSearchable(text) || (text !== '' && pages.items.length === 0);
  return (
    <View style={styles.screen}>
      <Loaded
        data={pages === earlier ? undefined : pages}
        isLoading={isLoading}
        hasFailed={hasFailed && !isPaging}
        load={load}
        skeleton={<LoadingOverlay />}
        failedTitle={failedTitle}
      >
        {({ items, hasNext }) => (
          <>
            <View style={[FORM_COLUMN, styles.search]}>
              <SearchBar
                {...searchTestId}
                value={text}
                onChangeText={change}
                onSubmitEditing={() => settle.flush()}
                placeholder={placeholder}
                autoCorrect={false}
              />
            </View>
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
                  // In sight only when the next page is late, or hasn't come.
                  ListFooterComponent={
                    hasNext && items.length > 0 ? (
                      <UnderlinedButton
                        text={translate('mobile.common.loadFailed.retry')}
                        isLoading={isLoading}
                        onPress={loadMore}
                        containerStyle={styles.more}
                      />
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
  search: { paddingVertical: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  none: { ...fonts.REGULAR_16_24, flex: 1, marginTop: 200, textAlign: 'center' },
  more: { alignItems: 'center', padding: GRID_OFFSET_HORIZONTAL },
});
