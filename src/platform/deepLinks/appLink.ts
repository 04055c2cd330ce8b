import { APP_LINKING_SCHEME_NAME } from '@/config/build';

/** Whether an address is one of this app's own: {scheme}://… */
export const isAppLink = (url: string) => url.startsWith(`${APP_LINKING_SCHEME_NAME}://`);
