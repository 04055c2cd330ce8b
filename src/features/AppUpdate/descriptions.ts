import { EAppDescriptionRender } from './constants';
import type { TDescriptionBlock } from './types';

export type TDescriptionEntry = { type: EAppDescriptionRender; text: string };

/** People write these by hand, and where a list belongs there may be a text. */
const listOf = <Item>(value?: readonly Item[] | null) => Array.from(value ?? []);

/** Each text of a rich-text description, as a paragraph or a bullet point. */
export const parseAppUpdateDescriptions = (
  blocks?: readonly TDescriptionBlock[] | null,
): TDescriptionEntry[] =>
  listOf(blocks).flatMap((block) => {
    const isList = block?.type === 'ul';
    const children = listOf(block?.children);
    const runs = isList ? children.flatMap((item) => listOf(item?.children)) : children;
    return runs.flatMap((run) =>
      run?.text
        ? [{ type: isList ? EAppDescriptionRender.Li : EAppDescriptionRender.Text, text: run.text }]
        : [],
    );
  });
