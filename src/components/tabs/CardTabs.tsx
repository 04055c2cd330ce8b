import { type ReactNode, useState } from 'react';
import { CollapsedTabBarLabel, TabBar } from './TabBar';

type TProps<Name extends string> = {
  /** Their labels by their names; the first one is shown at first. */
  tabs: Readonly<Record<Name, string>>;
  children: (shown: Name) => ReactNode;
};

/** Tabs within a card or a page, which is as high as what they show. */
export function CardTabs<Name extends string>({ tabs, children }: TProps<Name>) {
  const names = Object.keys(tabs) as Name[];
  const [chosen, setChosen] = useState(names[0]);
  return (
    <>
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
      {chosen && children(chosen)}
    </>
  );
}
