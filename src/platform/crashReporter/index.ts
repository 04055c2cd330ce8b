import * as Sentry from '@sentry/react-native';
import { SENTRY_DNS_TOKEN } from '@/config/build';
import { maskRequest, maskSecrets, maskText } from './masking';
import { createStoreWatch } from './store';

export type TBreadcrumb = {
  category?: string;
  message?: string;
  data?: Record<string, unknown>;
  level?: 'debug' | 'info' | 'warning' | 'error';
};

const navigation = Sentry.reactNavigationIntegration();
const { storeEnhancer, readState } = createStoreWatch((breadcrumb) =>
  Sentry.addBreadcrumb(breadcrumb),
);

let ownAddress = '';

/**
 * Tells the team of faults on users' devices. Says nothing to anybody until it is registered, and
 * masks tokens, codes and passwords in all that it says.
 */
export const crashReporter = {
  /** Starts reporting; without the service's address in the build, nothing is ever sent. */
  register(): void {
    if (!SENTRY_DNS_TOKEN) return;
    Sentry.init({
      dsn: SENTRY_DNS_TOKEN,
      sendDefaultPii: false,
      integrations: [navigation],
      beforeBreadcrumb: (breadcrumb) =>
        maskSecrets(maskRequest(breadcrumb, ownAddress)) as typeof breadcrumb,
      beforeSend: (event) => {
        // On iPhones the system's own notes of requests join only now.
        event.breadcrumbs = event.breadcrumbs?.map((note) => maskRequest(note, ownAddress));
        if (event.message) event.message = maskText(event.message);
        for (const exception of event.exception?.values ?? []) {
          if (exception.value) exception.value = maskText(exception.value);
        }
        return event;
      },
    });
  },

  /** Where the back end is: of requests to others, reports say less. */
  setOwnAddress(address: string): void {
    ownAddress = address;
  },

  addBreadcrumb(breadcrumb: TBreadcrumb): void {
    Sentry.addBreadcrumb(breadcrumb);
  },

  captureException(error: unknown, context?: Record<string, unknown>): void {
    Sentry.captureException(error, {
      extra: { ...(maskSecrets(context) as typeof context), state: readState() },
    });
  },

  setUser(id: string | null): void {
    Sentry.setUser(id === null ? null : { id });
  },

  setTag(name: string, value: string): void {
    Sentry.setTag(name, value);
  },

  /** Added to the store when it is made. */
  storeEnhancer,

  /** Told of the navigation container once that is ready, it records the way between screens. */
  routingInstrumentation: {
    registerNavigationContainer(container: unknown): void {
      navigation.registerNavigationContainer(container);
    },
  },
};
