/*
 * Fetches one page of postings from the hiring platform's search and reduces each hit to the five
 * texts of TPosting. The answer is taken as unknown data and read step by step, so a missing or
 * odd field becomes an empty text instead of an error. An answer without a list of hits is
 * refused.
 */
import { CAREERS_SEARCH_URL, CAREERS_SITE_URL, fillAddress } from '@/config/apiConfig/environments';
import { createHttpClient } from '@/network/httpClient';
import { pathOf } from '@/network/path';
import { unexpectedAnswer } from '@/network/toResponseError';
import { isRecord } from '@/utils/records';
import { MIN_IN_MS } from '@/utils/time';

export const CAREERS_PAGE_SIZE = 10;

export type TPosting = {
  /** The page that tells more. */
  url: string;
  positionType: string;
  locationName: string;
  /** HTML. */
  description: string;
  internalOrExternal: string;
};

/** A part of an answer in the search service's own format. */
const read = (record: unknown, name: string) => (isRecord(record) ? record[name] : undefined);

/**
 * Numbers are accepted too, as ids may come that way: 7 becomes '7'.
 */
const readText = (record: unknown, name: string) => {
  const value = read(record, name);
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
};

/**
 * pathOf encodes the ids, so one with a slash stays a single segment: '../x' becomes '..%2Fx'.
 */
function readPosting(hit: unknown): TPosting {
  const source = read(hit, '_source');
  const [clientId, jobId] = [readText(source, 'clientId'), readText(source, 'jobId')];
  return {
    url: fillAddress(CAREERS_SITE_URL) + pathOf`/clients/${clientId}/posting/${jobId}/en`,
    positionType: readText(source, 'positionType'),
    locationName: readText(read(source, 'location'), 'name'),
    description: readText(source, 'description'),
    internalOrExternal: readText(source, 'internalOrExternal'),
  };
}

/**
 * One page of brand B's openings, from the first page 0 on. The hiring platform is no server of
 * ours: it is told nothing about the user.
 */
export async function getQVRCareers(page = 0): Promise<TPosting[]> {
  const hiringPlatform = createHttpClient({
    baseURL: fillAddress(CAREERS_SEARCH_URL),
    headers: {},
    timeout: MIN_IN_MS,
  });
  // The field from counts hits, not pages: page 2 starts from 20.
  const answer = await hiringPlatform.send('POST', 'apply/proxy-es/search-en-us/posting/_search', {
    data: {
      from: page * CAREERS_PAGE_SIZE,
      size: CAREERS_PAGE_SIZE,
      _source: [
        'positionType',
        'description',
        'location',
        'internalOrExternal',
        'clientId',
        'jobId',
      ],
      query: { bool: { filter: [{ terms: { 'brand.raw': ['QVR'] } }] } },
      sort: [{ 'address.postalCode.raw': 'asc' }],
    },
  });
  const hits = read(read(answer, 'hits'), 'hits');
  // An empty list is a valid page; no list at all must fail, or the caller would take it for the
  // last page.
  if (!Array.isArray(hits)) throw unexpectedAnswer();
  return hits.filter((hit) => isRecord(read(hit, '_source'))).map(readPosting);
}
