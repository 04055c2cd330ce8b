/** What a web page says of itself. */
export type TLinkPreview = {
  title: string;
  description?: string;
  /** The size is that which the page names, if it does. */
  image?: { url: string; width?: number; height?: number };
};
