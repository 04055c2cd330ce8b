/**
 * Connection flag of the `network` slice, which `selectIsNetworkConnected` reads as a boolean.
 */
export type TNetworkState = { isConnected: boolean };
