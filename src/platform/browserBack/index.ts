/** Phones tell the screens of their back key by themselves. */
export const useBrowserBack: (goBack: () => boolean) => void = () => {};
