import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/theme/colors';
import { CollapsedTabBarLabel, TAB_PADDING, TabBar } from './TabBar';

type TProps<Name extends string> = {
  /** Their labels by their names. */
  tabs: Readonly<Record<Name, string>>;
  /** Shown at first; without it the first one is. */
  initialTab?: Name;
  children: (shown: Name) => ReactNode;
  /** Of the row of tabs. Their labels begin where the card's content does. */
  style?: StyleProp<ViewStyle>;
};

/** Tabs within a card or a page, which is as high as what they show. */
export function CardTabs<Name extends string>({ tabs, initialTab, children, style }: TProps<Name>) {
  const names = Object.keys(tabs) as Name[];
  const [chosen, setChosen] = useState(initialTab ?? names[0]);
  return (
    <>
      <View style={[styles.bar, style]}>
        <TabBar
          scrollEnable
          focusedName={chosen}
          onPressTab={(pressed) => setChosen(names.find((name) => name === pressed))}
          tabs={names.map((name) => ({
            name,
            renderLabel: (tabLabelProps) => (
              <CollapsedTabBarLabel label={tabs[name]} tabLabelProps={tabLabelProps} />
            ),
          }))}
        />
      </View>
      {chosen && children(chosen)}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { marginHorizontal: -TAB_PADDING, borderBottomWidth: 1, borderColor: colors.gray200 },
});
