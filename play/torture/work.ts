import type { WorldClient } from '../../backend/testing/client.ts';
import type { TDiary } from './diary';
import type { TPhone } from './phone';
import type { TRandom } from './random';
import type { TNetwork } from './storm/network';
import type { TStorage } from './storm/storage';

/**
 * What somebody does with the app while the storm rages, and what has to be true of it. The storm
 * knows nothing of either, so that each kind of work meets the same one.
 */
export type TWork = {
  /** Does one thing, as far as the app lets one. */
  act(): Promise<void>;
  /** What the screens say now and isn't so. */
  findLies(): Promise<string[]>;
  /** Goes on in good weather until nothing should be left to do, and tells what is wrong then. */
  finish(): Promise<string[]>;
};

/** The place of the work: a phone in its storm, and the back end's own record. */
export type TScene = {
  phone: TPhone;
  network: TNetwork;
  storage: TStorage;
  world: WorldClient;
  random: TRandom;
  /** The back end's clock, which the phone's may differ from. */
  serverNow: () => number;
  diary: TDiary;
};

export type TCreateWork = (scene: TScene) => Promise<TWork>;
