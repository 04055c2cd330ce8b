import { authTexts } from '@/auth/texts';
import { componentTexts } from '@/components/texts';
import { commonTexts } from '@/i18n/commonTexts';
import { addBuiltInTexts } from '@/i18n/translate';
import { connectivityTexts } from '@/network/connectivity/texts';

/** What can be said before anybody has signed in. */
export const signInTexts = [commonTexts, authTexts, componentTexts, connectivityTexts];

addBuiltInTexts(...signInTexts);
