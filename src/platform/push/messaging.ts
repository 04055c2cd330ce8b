import type * as elsewhere from './messaging.ios';

/** The system's own token is the service's. */
export const getServiceToken: typeof elsewhere.getServiceToken = async () => undefined;

/** The system tells these like all others. */
export const hearDataMessages: typeof elsewhere.hearDataMessages = () => () => {};
