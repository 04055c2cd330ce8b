/*
 * Fills a `BottomSheet` with a list that scrolls by itself, and can put a search bar above the
 * items. Typed text is kept in state, and the items that fit it are worked out again on each
 * render, so new `data` is filtered at once. The list's own props are picked out by name; what
 * remains goes to the sheet.
 */
import { BottomSheetFlatList } from '@gorhom/bottom-sheet';
import { type ReactElement, useState } from 'react';
import { type FlatListProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { SearchBar } from '@/components/inputs/SearchBar';
import { translate } from '@/i18n/translate';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { SheetTextInput } from '@/platform/SheetTextInput';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TTestId } from '@/utils/testIds';
import { BottomSheet, type TBottomSheetProps } from './BottomSheet';

type TListProps<Item> = Pick<
  FlatListProps<Item>,
  | 'onEndReached'
  | 'onEndReachedThreshold'
  | 'ListFooterComponent'
  | 'ListEmptyComponent'
  | 'ItemSeparatorComponent'
  | 'bounces'
  | 'keyExtractor'
>;

export type TBottomSheetListProps<Item> = Omit<TBottomSheetProps, 'headerTitle' | 'children'> &
  TListProps<Item> & {
    title?: TBottomSheetProps['headerTitle'];
    /**
     * By default an item's key is `String(item)`, which suits distinct strings and numbers. Plain
     * objects would all get the key '[object Object]', so they need a `keyExtractor`.
     */
    data?: readonly Item[];
    renderListItem?: FlatListProps<Item>['renderItem'];
    /** The sheet has closed. */
    onClose?: () => void;
    onRefresh?: () => void;
    /**
     * Goes to the refresh control only; the items stay as they are while it is true.
     */
    isLoading?: boolean;
    /** Stands above the items. */
    headerContent?: ReactElement;
    /** With `filterFunction`: a search bar instead of `headerContent`. */
    useDefaultFilterComponent?: boolean;
    /** Whether an item fits the search text, which comes in lower case. */
    filterFunction?: (item: Item, searchText: string) => boolean;
    /** Of the list, without the sheet's header. */
    listTestId?: TTestId;
    /** The header stays while the items scroll. */
    isHeaderSticky?: boolean;
  };

/** A sheet with a list of things to choose from. */
export function BottomSheetListInner<Item>({
  title,
  data = [],
  renderListItem,
  keyExtractor = String,
  onClose,
  onRefresh,
  isLoading,
  onEndReached,
  onEndReachedThreshold,
  headerContent,
  useDefaultFilterComponent = false,
  filterFunction,
  listTestId,
  isHeaderSticky = false,
  ListFooterComponent,
  ListEmptyComponent = NoDataComponent,
  ItemSeparatorComponent,
  bounces,
  ...rest
}: TBottomSheetListProps<Item>) {
  // Becomes padding below the last item, so that it can be scrolled clear of the system's bar.
  const { bottom } = useSafeAreaInsets();
  const { refreshControl } = useScrollProps({ onRefresh, isRefreshing: isLoading });
  const [searchText, setSearchText] = useState('');

  const wanted = searchText.toLowerCase();
  // With 'ABB' typed, `filterFunction` gets 'abb'. Without text `data` itself is passed on and the
  // function isn't called. Spaces aren't trimmed, so a single space is a search as well.
  const items =
    filterFunction && wanted ? data.filter((item) => filterFunction(item, wanted)) : data;

  // Both props are needed for the search bar; with only one of them `headerContent` is shown. This
  // is an element, not a component made during render: such a component would be a new type each
  // time, and the input would be mounted anew at every letter.
  const header =
    useDefaultFilterComponent && filterFunction ? (
      <View style={styles.search}>
        <SearchBar
          TextInputComponent={SheetTextInput}
          placeholder={translate('mobile.common.searchPlaceholder')}
          value={searchText}
          onChangeText={setSearchText}
        />
      </View>
    ) : (
      headerContent
    );

  // The order of the props matters. `rest` can replace the title and `onDismiss`, and a caller's
  // own `onDismiss` then stands instead of the one here. `scrolls` comes after it and stays false,
  // as the list must not lie in a second scroll view. The header is the list's child 0, and
  // without one that index would make the first item stick.
  return (
    <BottomSheet
      headerTitle={title}
      enableDismissOnClose
      onDismiss={() => {
        onClose?.();
        // This component stays mounted while its sheet is closed, so the text would still filter
        // the list at the next opening.
        setSearchText('');
      }}
      {...rest}
      scrolls={false}
    >
      <BottomSheetFlatList
        {...listTestId}
        data={items}
        renderItem={renderListItem}
        keyExtractor={keyExtractor}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom }}
        refreshControl={refreshControl}
        onEndReached={onEndReached}
        onEndReachedThreshold={onEndReachedThreshold}
        ListHeaderComponent={header}
        stickyHeaderIndices={isHeaderSticky && header ? [0] : undefined}
        ListFooterComponent={ListFooterComponent}
        ListEmptyComponent={ListEmptyComponent}
        ItemSeparatorComponent={ItemSeparatorComponent}
        bounces={bounces}
      />
    </BottomSheet>
  );
}

/**
 * The search bar needs a background of its own: when it is sticky, the items pass beneath it.
 */
const styles = StyleSheet.create({
  search: {
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
});
