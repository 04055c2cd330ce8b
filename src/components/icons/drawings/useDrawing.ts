import { GROUP_NAMES, GROUPS, PROPORTIONS, type TGroup } from './catalogue';
import { everyday } from './everyday';
import type { TDrawing, TDrawings } from './kit';
import { useGroup } from './useGroup';

/** These run when the first of them is shown. */
const atHand = (name: string): TDrawing | undefined => (everyday as TDrawings)[name];

const groupOf: ReadonlyMap<string, TGroup> = new Map(
  GROUP_NAMES.flatMap((group) => GROUPS[group].map((name): [string, TGroup] => [name, group])),
);

type TUse = {
  /** Missing while its group is on the way. */
  Drawing?: TDrawing;
  /** Width to height, to keep its place free until then. */
  proportions: number;
};

/** The drawing of that name, or nothing when there is none. */
export const useDrawing = (name: string): TUse | undefined => {
  const group = groupOf.get(name);
  const drawings = useGroup(group);
  const Drawing = group ? drawings?.[name] : atHand(name);
  if (!group && !Drawing) {
    return undefined;
  }
  return { Drawing, proportions: PROPORTIONS[name] ?? 1 };
};
