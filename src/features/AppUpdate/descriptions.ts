import { EAppDescriptionRender } from './constants';
import type { TDescriptionBlock } from './types';

export type TDescriptionEntry = { type: EAppDescriptionRender; text: string };

/** People write these by hand, and where a list belongs there may be a text. */
const listOf = <Item>(value?: readonly Item[] | null) => Array.from(value ?? []);

const toEntries = (
  type: EAppDescriptionRender,
  runs: readonly ({ text?: string } | null | undefined)[],
): TDescriptionEntry[] => runs.flatMap((run) => (run?.text ? [{ type, text: run.text }] : []));

/** Each text of a rich-text description, as a paragraph or a bullet point. */
export const parseAppUpdateDescriptions = (
  blocks?: readonly TDescriptionBlock[] | null,
): TDescriptionEntry[] =>
  listOf(blocks).flatMap((block) => {
    const children = listOf(block?.children);
    if (block?.type !== 'ul') return toEntries(EAppDescriptionRender.Text, children);
    const points = children.flatMap((item) => listOf(item?.children));
    // Where an item is broken, the one at the top may be the text itself.
    const isBroken = [...children, ...points].some((part) => !part);
    return [
      ...toEntries(EAppDescriptionRender.Li, points),
      ...toEntries(EAppDescriptionRender.Text, isBroken ? children.slice(0, 1) : []),
    ];
  });
