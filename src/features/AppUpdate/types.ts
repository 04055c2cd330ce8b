import * as v from 'valibot';
import { maybe } from '@/network/answers';

/** The newest version whose reminder the user has answered; empty before the first. */
export type TUpdateReminderState = { notRemindingVersion: string };

/** The oldest version that may still be used on this system, and what the update brings. */
export const upgradeRequirement = v.object({
  minimalVersionNumber: v.string(),
  title: maybe(v.string()),
  /**
   * Rich text: paragraphs, and lists ("ul") whose items hold the texts. People write it by hand, so
   * what can be read of it is read.
   */
  description: v.optional(v.unknown()),
});
export type TUpgradeRequirement = v.InferOutput<typeof upgradeRequirement>;
