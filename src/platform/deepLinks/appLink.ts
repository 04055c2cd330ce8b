import { APP_LINKING_SCHEME_NAME } from '@/config/build';
import { flavours } from '@/config/flavours';
import { product } from '@/config/product';

const scheme = APP_LINKING_SCHEME_NAME ?? flavours[product.name].scheme;

/** Whether an address is one of this app's own: {scheme}://… */
export const isAppLink = (url: string) => url.startsWith(`${scheme}://`);
