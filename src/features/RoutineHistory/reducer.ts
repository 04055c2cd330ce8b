/*
 * Adds the cases for past routines to the builder of the checklists slice. Lists are held per
 * store, with one shared key for searches without a store, while the opened routine is held apart
 * from them. That is why closing the lists leaves the routine readable.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import type { TChecklistsState } from '@/features/Routines/types';
import {
  clearHistoryFilters,
  fetchChecklistHistoryDetailsSuccess,
  fetchHistoryChecklistsSuccess,
} from './actions';
import { MULTIPLE_STORES_KEY } from './constants';
import { toHistoryEntities } from './entities';
import { acceptSelectedFilters } from './filters/actions';
import { selectHistoryChecklistsItemById } from './selectors';
import type { THistoryChecklist } from './types';

/** The details can hold less than the list does: what they leave out is no news. */
const whatIsSaidIn = (details: THistoryChecklist): Partial<THistoryChecklist> =>
  Object.fromEntries(Object.entries(details).filter(([, value]) => value != null && value !== ''));

export const addPastRoutineCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(acceptSelectedFilters, (state, { meta: { storeId } }) => {
      const list = state.history[storeId || MULTIPLE_STORES_KEY];
      if (list) list.isOutdated = true;
    })
    .addCase(fetchHistoryChecklistsSuccess, (state, { payload, meta: { storeId = 0 } }) => {
      // A first page replaces the list and a further page is added to what is held. The entry is
      // written anew either way, which also drops its isOutdated mark.
      const { items = [], totalElements, nextOffset, isPaginationPreload } = payload;
      const key = storeId || MULTIPLE_STORES_KEY;
      const held = isPaginationPreload ? (state.history[key]?.items ?? []) : [];
      state.history[key] = {
        storeId,
        items: [...held, ...items],
        isLoaded: true,
        totalElements,
        nextOffset,
      };
    })
    .addCase(fetchChecklistHistoryDetailsSuccess, (state, { payload, meta: { id, storeId } }) => {
      // The selector expects the whole state, so the slice is wrapped under its key. It has to run
      // before detailHistoryRoutines is replaced, as it may read from there.
      const known = selectHistoryChecklistsItemById(
        { checklists: state },
        { storeId, checklistId: id },
      );
      // Later spreads win. If the list has lead "Mia" and the details have null, "Mia" stays; a
      // status in the details replaces the listed one.
      state.detailHistoryRoutines = toHistoryEntities({
        ...payload,
        ...known,
        ...whatIsSaidIn(payload),
      });
    })
    .addCase(clearHistoryFilters, (state) => {
      state.history = {};
    });
