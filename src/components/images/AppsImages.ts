/*
 * Picks the picture names of the running brand: later spreads replace earlier ones, and a false
 * flag spreads nothing. With `isQvr`, `LoginBackground` becomes 'qvrLoginBackground' while
 * `ImagePlaceholder` keeps its first name.
 */
import { isFyrBot, isQvr, isVMX } from '@/config/brands';
import type { TImageName } from './images';

export const EDrovBotImages = {
  LoginBackground: 'loginBackground',
  ImagePlaceholder: 'imagePlaceholder',
} as const;
export const EQvrImages = { LoginBackground: 'qvrLoginBackground' } as const;
export const EFyrHubImages = { LoginBackground: 'fyrHubBackground' } as const;
export const ETRKImages = { LoginBackground: 'loginBackground' } as const;

/** The names of the running app's own pictures in `images`. */
export const AppsImages: Readonly<Record<keyof typeof EDrovBotImages, TImageName>> = {
  ...EDrovBotImages,
  ...(isQvr && EQvrImages),
  ...(isFyrBot && EFyrHubImages),
  ...(isVMX && ETRKImages),
};
