import {
  createContext,
  type ReactElement,
  type ReactNode,
  use,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import '@/platform/nestedLists';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, TOP_TAB_NAVIGATOR_HEIGHT } from '@/theme/metrics';
import { TabBar, type TTab } from './TabBar';

type TProps = {
  /** A content can open another tab by its name. */
  tabs: readonly (TTab & { renderContent: (openTab: (name: string) => void) => ReactNode })[];
  renderHeader?: () => ReactNode;
  /** The tab bar scrolls sideways. */
  scrollEnable?: boolean;
  /** Builds a tab's content when it is first shown. */
  isLazy?: boolean;
  onRefresh?: () => void;
  isRefreshing?: boolean;
};

/** Known only once all is drawn: nothing but the room for the contents is drawn again with it. */
const ViewHeightContext = createContext(0);

/** High enough for the header to stay away over a short content. */
const ContentRoom = ({ children }: { children: ReactNode }) => (
  <View style={{ minHeight: use(ViewHeightContext) - TOP_TAB_NAVIGATOR_HEIGHT }}>{children}</View>
);

/**
 * Tabs under a header that scrolls away; the tab bar then stays at the top. All of it is one scroll
 * view, so a finger on the header scrolls too. That view is a list, for the sake of the lists in the
 * contents: they then build only the rows near the screen.
 */
export function CollapsibleTabs({
  tabs,
  renderHeader,
  scrollEnable,
  isLazy = true,
  onRefresh,
  isRefreshing,
}: TProps) {
  const [chosen, setChosen] = useState<string>();
  const [visited, setVisited] = useState<readonly string[]>([]);
  const [viewHeight, setViewHeight] = useState(0);
  const focusedName = tabs.some(({ name }) => name === chosen) ? chosen : tabs[0]?.name;

  const scroll = useRef<FlatList<ReactElement>>(null);
  const headerHeight = useRef(0);
  const offset = useRef(0);
  const offsets = useRef(new Map<string, number>());

  // A tab is found again where it was left. The header stays as far open as it is.
  useLayoutEffect(() => {
    if (!chosen || offset.current < headerHeight.current) return;
    const left = offsets.current.get(chosen) ?? 0;
    scroll.current?.scrollToOffset({
      offset: Math.max(left, headerHeight.current),
      animated: false,
    });
  }, [chosen]);

  const scrollProps = useScrollProps({
    onRefresh,
    isRefreshing,
    onScroll: ({ nativeEvent }) => {
      offset.current = nativeEvent.contentOffset.y;
    },
  });

  const parts = useMemo(() => {
    const open = (name: string) => {
      if (!focusedName || name === focusedName) return;
      // A phone leaves the focus in a field that doesn't show any more, and its text unsaved.
      Keyboard.dismiss();
      offsets.current.set(focusedName, offset.current);
      setVisited([...visited, focusedName]);
      setChosen(name);
    };
    return [
      <View
        key="header"
        onLayout={({ nativeEvent }) => {
          headerHeight.current = nativeEvent.layout.height;
        }}
      >
        {renderHeader?.()}
      </View>,
      <View key="tabs" style={styles.bar}>
        <View style={FORM_COLUMN}>
          <TabBar
            tabs={tabs}
            focusedName={focusedName}
            onPressTab={open}
            scrollEnable={scrollEnable}
          />
        </View>
      </View>,
      <ContentRoom key="contents">
        {tabs.map(({ name, renderContent }) => {
          const isFocused = name === focusedName;
          if (isLazy && !isFocused && !visited.includes(name)) return null;
          return (
            <View key={name} role="tabpanel" style={!isFocused && styles.hidden}>
              {renderContent(open)}
            </View>
          );
        })}
      </ContentRoom>,
    ];
  }, [tabs, renderHeader, focusedName, visited, scrollEnable, isLazy]);

  return (
    <ViewHeightContext value={viewHeight}>
      <FlatList
        {...scrollProps}
        ref={scroll}
        data={parts}
        renderItem={({ item }) => item}
        keyExtractor={({ key }) => String(key)}
        stickyHeaderIndices={STICKY}
        // The first items of a list are never taken down.
        initialNumToRender={parts.length}
        keyboardShouldPersistTaps="handled"
        renderScrollComponent={renderKeyboardScroll}
        onLayout={({ nativeEvent }) => setViewHeight(nativeEvent.layout.height)}
        style={styles.view}
      />
    </ViewHeightContext>
  );
}

const STICKY = [1];

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: colors.white },
  bar: { backgroundColor: colors.white },
  hidden: { display: 'none' },
});
