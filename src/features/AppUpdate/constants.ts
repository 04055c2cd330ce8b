/**
 * Fixed strings for logging the optional update modal's buttons and for telling bullet points from
 * paragraphs.
 */
export const EAppActivityLogger = {
  UPDATE_VERSION_UPDATE_NOW: 'update_version_update_now',
  UPDATE_VERSION_REMIND_ME_LATER: 'update_version_remind_me_later',
} as const;

export const EAppDescriptionRender = { Text: 'text', Li: 'li' } as const;
export type EAppDescriptionRender =
  (typeof EAppDescriptionRender)[keyof typeof EAppDescriptionRender];
