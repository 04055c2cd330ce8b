/*
 * Keeps crash data in `records` within the page. Redux actions come in through `storeEnhancer` and
 * route changes through the navigation container, and both join the breadcrumbs added by hand. An
 * exception is stored together with an outline of the store's state at that moment.
 */
import { record, records } from '@/platform/records';
import type { crashReporter as native } from './index';
import { maskSecrets, maskText } from './masking';
import { createStoreWatch } from './store';

type TContainer = {
  getCurrentRoute(): { name: string } | undefined;
  addListener(event: 'state', listener: () => void): unknown;
};

const { storeEnhancer, readState } = createStoreWatch((breadcrumb) =>
  record(records.breadcrumbs, breadcrumb),
);

/** Keeps in the page what phones would report. */
export const crashReporter: typeof native = {
  register() {},

  // The page notes no requests.
  setOwnAddress() {},

  addBreadcrumb(breadcrumb) {
    record(records.breadcrumbs, maskSecrets(breadcrumb) as typeof breadcrumb);
  },

  captureException(error, context) {
    // Anything can be thrown: `throw 'x'` gives the message "x" and no stack, and the entry then
    // has none either.
    const { message, stack } = error instanceof Error ? error : { message: String(error) };
    const entry = {
      message: maskText(message),
      stack: stack && maskText(stack),
      context: maskSecrets(context),
      state: readState(),
    };
    record(records.exceptions, entry);
    if (process.env.NODE_ENV === 'development') console.error(entry.stack ?? entry.message, entry);
  },

  setUser(id) {
    // Without an id the tag is emptied, so later entries don't carry the last user's.
    records.tags.user = id ?? '';
  },

  setTag(name, value) {
    records.tags[name] = value;
  },

  storeEnhancer,

  routingInstrumentation: {
    registerNavigationContainer(container) {
      const navigation = container as TContainer;
      navigation.addListener('state', () => {
        const message = navigation.getCurrentRoute()?.name;
        record(records.breadcrumbs, { category: 'navigation', message });
      });
    },
  },
};
