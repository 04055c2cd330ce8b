import { useEffect, useReducer, useState } from 'react';
import { readLinkPreview, type TLinkPreview } from '@/platform/linkPreviews';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

/**
 * What pages have said of themselves; undefined for nothing. It stays outside the cards: one that comes
 * back into sight is as high as it was, and no page is asked twice.
 */
const known = new Map<string, TLinkPreview | undefined>();
const MOST_KNOWN = 200;

async function learn(link: string) {
  try {
    known.set(link, await readLinkPreview(link));
    const [oldest] = known.keys();
    if (known.size > MOST_KNOWN && oldest) known.delete(oldest);
  } catch {
    // The next card with this link asks again.
  }
}

/** The previews that have come so far. Pages are asked one after the other, once the links stand still. */
export function useLinkPreviews(links: readonly string[]) {
  const [, draw] = useReducer((drawn: number) => drawn + 1, 0);
  const [isLoading, setIsLoading] = useState(false);
  const lines = links.join('\n');

  useEffect(() => {
    const unknown = lines.split('\n').filter((link) => link && !known.has(link));
    if (unknown.length === 0) return;
    let isWanted = true;
    const load = async () => {
      setIsLoading(true);
      for (const link of unknown) {
        await learn(link);
        if (!isWanted) return;
        draw();
      }
      setIsLoading(false);
    };
    const timer = setTimeout(() => void load(), DEFAULT_DEBOUNCE_WAIT);
    return () => {
      isWanted = false;
      clearTimeout(timer);
      setIsLoading(false);
    };
  }, [lines]);

  return { previewOf: (link: string) => known.get(link), isLoading };
}
