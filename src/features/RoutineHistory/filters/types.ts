import * as v from 'valibot';
import { detailOr, listOf } from '@/network/answers';
import type { EFilters } from './constants';

/** A routine type on offer: the key of its name's translation, and the name shown. */
const typeFilter = v.object({ key: v.string(), value: v.string() });
export type TTypeFilter = v.InferOutput<typeof typeFilter>;
export const typeFilters = v.object({ names: listOf(typeFilter) });

const filterStore = v.object({ id: v.number(), storeName: detailOr(v.string(), '') });
export type TFilterStore = v.InferOutput<typeof filterStore>;
export const filterStores = listOf(filterStore);

export type TFilterDate = string | Date | null;
export type TFilterDates = { from?: TFilterDate; to?: TFilterDate };

/** Shortest or longest first; empty for the usual order. */
export type TFilterDuration = '' | 'asc' | 'desc';

type TChoice<Available, Accepted> = {
  available: Available[];
  accepted: Accepted;
  isLoaded: boolean;
};

export type THistoryFilters = {
  [EFilters.date]: { accepted: TFilterDates };
  [EFilters.type]: TChoice<TTypeFilter, string[]>;
  [EFilters.status]: TChoice<never, string[]>;
  [EFilters.storeName]: TChoice<TFilterStore, number[]>;
  [EFilters.duration]: TChoice<never, TFilterDuration>;
};

/** What the user has accepted; a filter that is left out is taken back. */
export type TAcceptedFilters = Pick<THistoryFilters, typeof EFilters.date> & {
  [EFilters.type]: { accepted: string[] };
  [EFilters.status]?: { accepted?: string[] };
  [EFilters.storeName]?: { accepted?: number[] };
  [EFilters.duration]?: { accepted?: TFilterDuration };
};

/** Something to choose, and what it is called. */
export type TFilterOption<Value> = { value: Value; label: string };

/** All filters as they stand while the user chooses. */
export type TFilterSelection = {
  [Filter in keyof THistoryFilters]: Pick<THistoryFilters[Filter], 'accepted'>;
};
