import { ENotificationName } from '../constants';
import { getIsActivityFeedNotification } from '../kinds';
import type { TNotificationHistoryItem } from '../types';

/** Where the person's name belongs. */
const PLACE = /{{(?:name|mentioner)}}/;

type TPieces = { before?: string; name?: string; after: string };

/** A title in pieces: the person whom a notification of the feed is about stands out. */
export function splitTitle(item: TNotificationHistoryItem): TPieces {
  const { title = '', notificationName, body } = item;
  const isMention = notificationName === ENotificationName.USER_MENTION;
  const name = getIsActivityFeedNotification(item)
    ? isMention
      ? body?.mentioner
      : body?.name
    : undefined;
  if (notificationName === ENotificationName.USER_RECOGNIZED) {
    const [before, after = ''] = title.split(PLACE);
    return { before, name, after };
  }
  return { name, after: title.replace(PLACE, '') };
}
