import { ELinkingPath } from '@/auth/session/constants';
import { APP_LINKING_SCHEME_NAME } from '@/config/build';
import { openURL } from '@/platform/urlOpener';
import type { TRecord } from '@/utils/records';

/** Opens what a notification is about, by the link to it that anybody could open. */
export const handleViewNotification = (data: TRecord) =>
  openURL(
    `${APP_LINKING_SCHEME_NAME}://${ELinkingPath.VIEW_NOTIFICATION_DETAIL}?data=${encodeURIComponent(JSON.stringify(data))}`,
  );
