import { translate } from '@/i18n/translate';

/** "Hi Ann!", and "Hi!" to a user whose name isn't known. */
export const greet = (name?: string) =>
  `${[translate('mobile.storeSelection.greeting'), name].filter(Boolean).join(' ')}!`;
