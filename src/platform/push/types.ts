/** What a message carries; from a push service all values are texts. */
export type TPushData = Record<string, unknown>;

/** A notification that the app shows itself. */
export type TNotice = {
  id: string;
  title?: string;
  body?: string;
  subtitle?: string;
  /** The address of a picture. */
  image?: string;
  isUrgent?: boolean;
  /** Of Android; the default goes by the urgency. */
  channelId?: string;
  color?: string;
  /** Comes back when the notification is tapped. */
  data: TPushData;
};

export type TPushListener = {
  /** A notification was tapped, also the one that has opened the app. */
  onTap: (data: TPushData) => void;
  /** A message has come while the app is in use; nothing of it is shown yet. */
  onMessage: (data: TPushData) => void;
};
