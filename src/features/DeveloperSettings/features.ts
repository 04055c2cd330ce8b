import { DEV_PREFIX, EFeatureToggleNames } from '@/config/featureToggles/constants';

/** "dev_AppForceUpdate" reads "App force update". */
export function titleOf(name: string) {
  const words = name
    .replace(DEV_PREFIX, '')
    .replace(/[A-Z]/g, (letter) => ` ${letter}`)
    .replace(/_/g, ' ')
    .trim()
    .toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

/** The toggles as the settings list them. */
export const features = Object.values(EFeatureToggleNames).map((id) => ({
  id,
  isDev: id.includes(DEV_PREFIX),
  title: titleOf(id),
}));
