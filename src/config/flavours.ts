/** The four apps that are built from this code base. Expo's configuration reads this file too. */
export const flavours = {
  drovbot: {
    appName: 'DrovBot',
    scheme: 'drovbot',
    bundleId: 'com.velmora.drovbot',
    defaultProductBrand: 'DV',
    iconGround: '#E32A33',
    splashGround: '#E32A33',
  },
  qvr: {
    appName: 'QVR Connect',
    scheme: 'qvrconnect',
    bundleId: 'com.velmora.qvr',
    defaultProductBrand: 'QVR',
    iconGround: '#B00A13',
    splashGround: '#E32A33',
  },
  fyrbot: {
    appName: 'FyrHub',
    scheme: 'fyrhub',
    bundleId: 'com.velmora.fyrbot',
    defaultProductBrand: 'FRC',
    iconGround: '#7700EF',
    splashGround: '#7700EF',
  },
  vmxapp: {
    appName: 'Velmora',
    scheme: 'velmora',
    bundleId: 'com.velmora.vmxapp',
    defaultProductBrand: 'VMX',
    iconGround: '#FFFFFF',
    splashGround: '#E32A33',
  },
} as const;

/**
 * The keys of the object above, such as 'qvr', not the names that users see. A flavour added there
 * belongs to this type at once.
 */
export type FlavourName = keyof typeof flavours;

/**
 * Used when EXPO_PUBLIC_FLAVOUR isn't set: the build is then 'drovbot' with the brand 'DV'. The
 * type makes sure that it is one of the keys.
 */
export const DEFAULT_FLAVOUR: FlavourName = 'drovbot';
