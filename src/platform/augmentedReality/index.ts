/** The device's viewer for things that stand in the room. No device has one that the app can open yet. */
export const AR = {
  isSupported: false,
  /** Shows what a page asks for; ends when the user has closed the view. */
  open: async (_payload: unknown): Promise<void> => {
    throw new Error('Augmented reality is not supported');
  },
};
