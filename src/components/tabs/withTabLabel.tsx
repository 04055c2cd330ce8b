import { translate } from '@/i18n/translate';
import { TabBarLabel } from './TabBarLabel';

/** A top tab's options with the text of this key as its label, also for assistive technology. */
export const withTabLabel = (key: string) => ({
  tabBarAccessibilityLabel: translate(key),
  tabBarLabel: ({ focused }: { focused: boolean }) => (
    <TabBarLabel label={translate(key)} focused={focused} />
  ),
});
