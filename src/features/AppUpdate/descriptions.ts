import { isRecord } from '@/utils/records';
import { EAppDescriptionRender } from './constants';

export type TDescriptionEntry = { type: EAppDescriptionRender; text: string };

const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);
const childrenOf = (part: unknown) => (isRecord(part) ? listOf(part.children) : []);

const toEntries = (type: EAppDescriptionRender, runs: readonly unknown[]): TDescriptionEntry[] =>
  runs.flatMap((run) =>
    isRecord(run) && typeof run.text === 'string' && run.text ? [{ type, text: run.text }] : [],
  );

/** Each text of a rich-text description, as a paragraph or a bullet point. */
export const parseAppUpdateDescriptions = (blocks: unknown): TDescriptionEntry[] =>
  listOf(blocks).flatMap((block) => {
    const children = childrenOf(block);
    if (!isRecord(block) || block.type !== 'ul') {
      return toEntries(EAppDescriptionRender.Text, children);
    }
    const points = children.flatMap(childrenOf);
    // Where an item is broken, the one at the top may be the text itself.
    const isBroken = [...children, ...points].some((part) => !part);
    return [
      ...toEntries(EAppDescriptionRender.Li, points),
      ...toEntries(EAppDescriptionRender.Text, isBroken ? children.slice(0, 1) : []),
    ];
  });
