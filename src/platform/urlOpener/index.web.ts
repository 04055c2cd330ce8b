import { deepLinks } from '@/platform/deepLinks';
import { isAppLink } from '@/platform/deepLinks/appLink';

const OPENABLE = /^(https?|mailto|tel|sms):/i;

export const canOpenURL = async (url: string): Promise<boolean> =>
  isAppLink(url) || OPENABLE.test(url);

/** The app's own links go straight back to it; the browser opens the others in a new tab. */
export async function openURL(url: string): Promise<void> {
  if (isAppLink(url)) return deepLinks.receive(url);
  if (!OPENABLE.test(url)) throw new Error(`Nothing can open ${url}`);
  window.open(url, '_blank', 'noopener');
}

/** A page can't open the browser's settings. */
export async function openAppSettings(): Promise<void> {}
