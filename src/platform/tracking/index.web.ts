/** Nothing is collected in a browser. */
export const requestTrackingConsent = async (): Promise<boolean> => false;
