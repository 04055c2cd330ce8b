import { createEntityAdapter } from '@reduxjs/toolkit';
import type { TStandard } from './types';

/** The standards of all visits on the device, by id: one is found without a look at its visit. */
export const standardsAdapter = createEntityAdapter<TStandard>();
