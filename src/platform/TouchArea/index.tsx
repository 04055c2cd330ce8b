/** On phones a pressable's `hitSlop` widens its touch area by itself. */
export const TouchArea = () => null;
