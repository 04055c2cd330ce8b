import { parsePage } from './parsePage';
import type { TLinkPreview } from './types';

export type { TLinkPreview } from './types';

const PATIENCE = 10_000;
/** What a page says of itself stands at its top. */
const LENGTH_OF_TOP = 500_000;

/** Asks a page what it is about. Nothing, when it doesn't say; fails when there is no page. */
export async function readLinkPreview(url: string): Promise<TLinkPreview | undefined> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), PATIENCE);
  try {
    const answer = await fetch(url, { credentials: 'omit', signal: request.signal });
    if (!answer.ok) throw new Error(`The page answers ${answer.status}`);
    if (!answer.headers.get('Content-Type')?.includes('html')) return undefined;
    return parsePage((await answer.text()).slice(0, LENGTH_OF_TOP), answer.url || url);
  } finally {
    clearTimeout(timer);
  }
}
