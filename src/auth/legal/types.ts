/** One acknowledgement holds for the device, whoever uses it later. */
export type TLegalState = { hasAgreed: boolean };
