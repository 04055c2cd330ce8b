import { heldInWorld, type World } from '../worlds.ts';

/** The photos' begin far above those that seeded photos and routines have. */
const last = heldInWorld(() => ({ visit: 7100, photo: 1_000_000_000, action: 0 }));

/** An id is never given twice, also when its first owner was deleted. */
export function nextId(world: World, kind: 'visit' | 'photo' | 'action') {
  const ids = last(world);
  ids[kind] += 1;
  return ids[kind];
}
