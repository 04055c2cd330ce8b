import { EAppDescriptionRender } from './constants';
import type { TDescriptionBlock } from './types';

export type TDescriptionEntry = { type: EAppDescriptionRender; text: string };

/** Each text of a rich-text description, as a paragraph or a bullet point. */
export const parseAppUpdateDescriptions = (
  blocks?: readonly TDescriptionBlock[] | null,
): TDescriptionEntry[] =>
  (blocks ?? []).flatMap((block) => {
    const isList = block?.type === 'ul';
    const children = block?.children ?? [];
    const runs = isList ? children.flatMap((item) => item?.children ?? []) : children;
    return runs.flatMap((run) =>
      run?.text
        ? [{ type: isList ? EAppDescriptionRender.Li : EAppDescriptionRender.Text, text: run.text }]
        : [],
    );
  });
