import type { getHostName as native } from './index';

export const getHostName: typeof native = () => globalThis.location?.hostname || 'localhost';
