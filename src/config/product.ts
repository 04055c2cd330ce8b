import { DEFAULT_FLAVOUR, type FlavourName, flavours } from './flavours';

const name = (process.env.EXPO_PUBLIC_FLAVOUR as FlavourName | undefined) ?? DEFAULT_FLAVOUR;

/** The flavour that this build is. */
export const product = {
  name,
  config: { defaultProductBrand: flavours[name].defaultProductBrand },
};
