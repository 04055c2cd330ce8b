import * as v from 'valibot';
import { fillAddress } from '@/config/apiConfig/environments';
import type { readLinkPreview as native } from './index';

export type { TLinkPreview } from './types';

const detail = <Schema extends v.GenericSchema>(schema: Schema) =>
  v.fallback(v.optional(schema), undefined);

const preview = v.object({
  title: v.string(),
  description: detail(v.string()),
  image: detail(
    v.object({ url: v.string(), width: detail(v.number()), height: detail(v.number()) }),
  ),
});

/** A browser lets no page read another: the local back end reads it for this one. */
export const readLinkPreview: typeof native = async (url) => {
  const reader = fillAddress('http://{hostname}:{port}/link-preview');
  const answer = await fetch(`${reader}?url=${encodeURIComponent(url)}`);
  return answer.ok ? v.parse(preview, await answer.json()) : undefined;
};
