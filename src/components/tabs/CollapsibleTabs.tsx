import { type ComponentRef, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { TOP_TAB_NAVIGATOR_HEIGHT } from '@/theme/metrics';
import { TabBar, type TTab } from './TabBar';

type TProps = {
  tabs: readonly (TTab & { renderContent: () => ReactNode })[];
  renderHeader?: () => ReactNode;
  /** The tab bar scrolls sideways. */
  scrollEnable?: boolean;
  /** Builds a tab's content when it is first shown. */
  isLazy?: boolean;
  onRefresh?: () => void;
  isRefreshing?: boolean;
};

/**
 * Tabs under a header that scrolls away; the tab bar then stays at the top. All of it is one scroll
 * view, so the contents bring none of their own, and a finger on the header scrolls too.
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

  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const headerHeight = useRef(0);
  const offset = useRef(0);
  const offsets = useRef(new Map<string, number>());

  const open = (name: string) => {
    if (!focusedName || name === focusedName) return;
    offsets.current.set(focusedName, offset.current);
    setVisited([...visited, focusedName]);
    setChosen(name);
  };

  // A tab is found again where it was left. The header stays as far open as it is.
  useLayoutEffect(() => {
    if (!chosen || offset.current < headerHeight.current) return;
    const left = offsets.current.get(chosen) ?? 0;
    scroll.current?.scrollTo({ y: Math.max(left, headerHeight.current), animated: false });
  }, [chosen]);

  return (
    <RefreshableScroll
      ref={scroll}
      stickyHeaderIndices={[1]}
      keyboardShouldPersistTaps="handled"
      onRefresh={onRefresh}
      isRefreshing={isRefreshing}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
      onLayout={({ nativeEvent }) => setViewHeight(nativeEvent.layout.height)}
      style={styles.view}
    >
      <View
        onLayout={({ nativeEvent }) => {
          headerHeight.current = nativeEvent.layout.height;
        }}
      >
        {renderHeader?.()}
      </View>
      <TabBar tabs={tabs} focusedName={focusedName} onPressTab={open} scrollEnable={scrollEnable} />
      {/* High enough for the header to stay away over a short content. */}
      <View style={{ minHeight: viewHeight - TOP_TAB_NAVIGATOR_HEIGHT }}>
        {tabs.map(({ name, renderContent }) => {
          const isFocused = name === focusedName;
          if (isLazy && !isFocused && !visited.includes(name)) return null;
          return (
            <View key={name} role="tabpanel" style={!isFocused && styles.hidden}>
              {renderContent()}
            </View>
          );
        })}
      </View>
    </RefreshableScroll>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: colors.white },
  hidden: { display: 'none' },
});
