/*
 * Draws a row of tabs, either scrolling sideways or sharing the width. Which tab is focused is not
 * kept here: it comes in as `focusedName`, and a press only reports the name through `onPressTab`.
 * Each tab notes its left edge when it is laid out, and the effect reads that note to scroll when
 * the focus moves.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { TOP_TAB_NAVIGATOR_HEIGHT } from '@/theme/metrics';

/** What a label has to know of its tab. Handed on as it is to `CollapsedTabBarLabel`. */
export type TTabLabelProps = { isFocused: boolean };

/**
 * The name is the React key, the key of the noted place and what is compared with `focusedName`,
 * so it must be unique within a bar.
 */
export type TTab = { name: string; renderLabel: (tabLabelProps: TTabLabelProps) => ReactNode };

type TProps = {
  tabs: readonly TTab[];
  focusedName?: string;
  onPressTab: (name: string) => void;
  /** Scrolls sideways, each tab as wide as its label. Otherwise the tabs share the width. */
  scrollEnable?: boolean;
};

export function TabBar({ tabs, focusedName, onPressTab, scrollEnable = false }: TProps) {
  // Stays null when the tabs share the width, which is why the effect calls it with `?.`.
  const scroll = useRef<React.ComponentRef<typeof ScrollView>>(null);
  // A ref and not state, so noting a place during layout causes no further render.
  const places = useRef(new Map<string, number>());

  useEffect(() => {
    const place = places.current.get(focusedName ?? '');
    // Compared with undefined because 0 is a real place, that of the first tab. A tab at 200
    // scrolls the bar to 152, which leaves 48 of what comes before it visible. A name not yet laid
    // out scrolls nothing.
    if (place !== undefined) scroll.current?.scrollTo({ x: place - NEIGHBOUR_IN_SIGHT });
  }, [focusedName]);

  const items = tabs.map(({ name, renderLabel }) => {
    const isFocused = name === focusedName;
    return (
      <PressableOpacity
        key={name}
        role="tab"
        aria-selected={isFocused}
        android_ripple={RIPPLE}
        onLayout={({ nativeEvent }) => places.current.set(name, nativeEvent.layout.x)}
        onPress={() => onPressTab(name)}
        style={[styles.tab, !scrollEnable && styles.shared]}
      >
        {renderLabel({ isFocused })}
        {isFocused && <View style={styles.indicator} />}
      </PressableOpacity>
    );
  });

  return scrollEnable ? (
    <ScrollView
      ref={scroll}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.bar}
      contentContainerStyle={styles.scrolled}
    >
      {items}
    </ScrollView>
  ) : (
    <View role="tablist" style={styles.bar}>
      {items}
    </View>
  );
}

export const CollapsedTabBarLabel = ({
  label,
  tabLabelProps,
}: {
  label: string;
  tabLabelProps: TTabLabelProps;
}) => (
  <BaseText style={[styles.label, tabLabelProps.isFocused && styles.focusedLabel]}>
    {label}
  </BaseText>
);

/** Beside the label of a tab that is as wide as that. */
export const TAB_PADDING = 12;

const RIPPLE = { color: colors.gray200 };
/** How much of the tab before the focused one stays in sight. */
const NEIGHBOUR_IN_SIGHT = 48;

/**
 * The order in a tab's style list matters: `shared` comes after `tab`, so its zero padding wins.
 * The indicator is positioned absolutely, so a label doesn't move when its tab gains the focus.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexGrow: 0,
    height: TOP_TAB_NAVIGATOR_HEIGHT,
    backgroundColor: colors.white,
  },
  scrolled: { minWidth: '100%' },
  tab: {
    height: TOP_TAB_NAVIGATOR_HEIGHT,
    paddingHorizontal: TAB_PADDING,
    alignItems: 'center',
    justifyContent: 'center',
  },
  shared: { flex: 1, paddingHorizontal: 0 },
  indicator: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 2,
    backgroundColor: colors.primary500,
  },
  label: { ...fonts.BOLD_14_16, color: colors.gray500, textTransform: 'uppercase' },
  focusedLabel: { color: colors.primary500 },
});
