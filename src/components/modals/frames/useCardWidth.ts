import { useWindowDimensions } from 'react-native';

const MAX_CARD_WIDTH = 400;

/** A card takes the given share of the window, up to what reads well on a tablet. */
export const useCardWidth = (share: number) =>
  Math.min(MAX_CARD_WIDTH, useWindowDimensions().width * share);
