import type { Fault } from './controls/faults.ts';
import type { CallLog } from './controls/log.ts';
import { createCallLog } from './controls/log.ts';

/** Gives the present as milliseconds since 1970. */
export type Clock = () => number;

/** One set of seeded restaurants and people, with a clock of its own. */
export type World = {
  readonly name: string;
  /** Seeds build on this moment, so that shifts and routines lie around it. */
  readonly bornAt: number;
  now(): number;
  moveClock(milliseconds: number): void;
  readonly calls: CallLog;
  readonly faults: Fault[];
};

function createWorld(name: string, clock: Clock): World {
  let moved = 0;
  return {
    name,
    bornAt: clock(),
    now: () => clock() + moved,
    moveClock: (milliseconds) => {
      moved += milliseconds;
    },
    calls: createCallLog(),
    faults: [],
  };
}

/** What a feature holds in a world: seeded at its first use, gone when the world is reset. */
export function heldInWorld<T extends object>(seed: (world: World) => T): (world: World) => T {
  const held = new WeakMap<World, T>();
  return (world) => {
    const known = held.get(world);
    if (known) return known;
    const seeded = seed(world);
    held.set(world, seeded);
    return seeded;
  };
}

/** "w1.localhost" is the world "w1"; a plain host name or an address is the world "default". */
export const worldNameOf = (hostname: string) =>
  /^([^.]+)\..*localhost$/.exec(hostname)?.[1] ?? 'default';

export function createWorlds(clock: Clock) {
  const worlds = new Map<string, World>();
  return {
    get(name: string): World {
      const known = worlds.get(name);
      if (known) return known;
      const world = createWorld(name, clock);
      worlds.set(name, world);
      return world;
    },
    reset(name: string) {
      worlds.delete(name);
    },
  };
}
