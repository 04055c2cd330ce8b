import { translate } from '@/i18n/translate';
import { TabBarLabel } from './TabBarLabel';

/** A top tab's options with this text as its label, also for assistive technology. */
export const withTabText = (label: string) => ({
  tabBarAccessibilityLabel: label,
  tabBarLabel: ({ focused }: { focused: boolean }) => (
    <TabBarLabel label={label} focused={focused} />
  ),
});

/** The same with the text of this key. */
export const withTabLabel = (key: TTextKey) => withTabText(translate(key));
