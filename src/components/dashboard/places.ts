import { AppIcons } from '@/components/icons/AssetsManager';

/** The cup of a place, for the first three. */
export function getIconForWinners(place?: number): string | undefined {
  switch (place) {
    case 1:
      return AppIcons.CupFirst;
    case 2:
      return AppIcons.CupSecond;
    case 3:
      return AppIcons.CupThird;
    default:
      return undefined;
  }
}
