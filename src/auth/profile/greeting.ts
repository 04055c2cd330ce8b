import { translate } from '@/i18n/translate';

/** "Hi Ann!", and "Hi!" to a user whose name isn't known. */
export const greet = (name?: string) =>
  `${[translate('mobile.storeSelection.greeting'), name].filter(Boolean).join(' ')}!`;

/** The same over a choice that is asked for. */
export const greetForChoice = (name?: string) =>
  name ? translate('mobile.vendorTools.selector.greeting', { name }) : greet();
