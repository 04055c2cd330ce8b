/** The four apps that are built from this code base. Expo's configuration reads this file too. */
export const flavours = {
  drovbot: {
    appName: 'DrovBot',
    scheme: 'drovbot',
    bundleId: 'com.velmora.drovbot',
    defaultProductBrand: 'DV',
  },
  qvr: {
    appName: 'QVR Connect',
    scheme: 'qvrconnect',
    bundleId: 'com.velmora.qvr',
    defaultProductBrand: 'QVR',
  },
  fyrbot: {
    appName: 'FyrHub',
    scheme: 'fyrhub',
    bundleId: 'com.velmora.fyrbot',
    defaultProductBrand: 'FRC',
  },
  vmxapp: {
    appName: 'Velmora',
    scheme: 'velmora',
    bundleId: 'com.velmora.vmxapp',
    defaultProductBrand: 'VMX',
  },
} as const;

export type FlavourName = keyof typeof flavours;

export const DEFAULT_FLAVOUR: FlavourName = 'drovbot';
