const HOST = String.raw`(?:(?:www\.)?youtube\.com|youtu\.be)`;
const VIDEO_SITE = new RegExp(`^(?:https?://)?${HOST}/.`);

/** The id follows the short host, a folder of the long one, or "v=" in its query. */
const VIDEO_ID =
  /(?:youtu\.be\/|youtube\.com\/(?:(?:v|e|embed)\/|[^/\s]+\/\S+\/|\S*?[?&]v=))([\w-]{11})/;

export const isYouTubeUrl = (url: string) => VIDEO_SITE.test(url);
export const extractYouTubeVideoId = (url: string) => VIDEO_ID.exec(url)?.[1];
