/*
 * Sends the history's requests and checks the answers against their schemas. Both searches share
 * `searchHistory` and differ in the path and in naming one store or several.
 */
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf, queryOf } from '@/network/path';
import { historyAnswer, historyDetailsAnswer } from './types';

type TPaging = { offset?: number; pageSize?: number; sortBy?: string; sortDir?: string };
/**
 * A filter that is null or undefined is dropped from the body, but an empty list is sent.
 */
type TFilters = {
  dateFrom?: string | null;
  dateTo?: string | null;
  name?: string[] | null;
  status?: string[] | null;
};

/** Paging and sorting go into the address, the filters into the body. */
const searchHistory = (
  path: string,
  { offset, pageSize, sortBy, sortDir, ...filters }: TPaging & TFilters,
) =>
  answerOf(
    historyAnswer,
    networkManager.post(
      `${path}${queryOf({ offset, pageSize, sortBy, sortDir })}`,
      Object.fromEntries(Object.entries(filters).filter(([, value]) => value != null)),
    ),
  );

/**
 * The `storeId` isn't a paging field, so it goes into the body: `{ offset: 0, storeId: 7, name:
 * null }` posts `{ storeId: 7 }`.
 */
export const getHistoryChecklists = (filters: TPaging & TFilters & { storeId: number }) =>
  searchHistory('/checklists/history', filters);

export const getHistoryChecklistsByStores = (
  filters: TPaging & TFilters & { storeIds: number[] },
) => searchHistory('/checklists/search', filters);

/** A routine with all its questions and answers. */
export const getChecklistDetails = (id: number) =>
  answerOf(historyDetailsAnswer, networkManager.get(pathOf`checklists/${id}`));
