/** The newest version whose reminder the user has answered; empty before the first. */
export type TUpdateReminderState = { notRemindingVersion: string };

type TTextRun = { text?: string };
type TListItem = { children?: readonly TTextRun[] };

/** Rich text as the back end writes it: paragraphs, and lists ("ul") whose items hold the texts. */
export type TDescriptionBlock = { type?: string; children?: readonly (TTextRun & TListItem)[] };

/** The oldest version that may still be used on this system, and what the update brings. */
export type TUpgradeRequirement = {
  minimalVersionNumber: string;
  title?: string;
  description?: readonly TDescriptionBlock[];
};
