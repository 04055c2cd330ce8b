import { createContext, use } from 'react';

type TOpen = (postId: string) => void;

export type TPostSheets = {
  /** Who likes it. */
  openReactions: TOpen;
  /** Who has seen it. */
  openViews: TOpen;
  /** Who can see it. */
  openGroups: TOpen;
  /** What can be done with it. */
  openManagement: TOpen;
  /** What a guest is. */
  openGuest: () => void;
};

const ignore = () => {};

export const PostSheetsContext = createContext<TPostSheets>({
  openReactions: ignore,
  openViews: ignore,
  openGroups: ignore,
  openManagement: ignore,
  openGuest: ignore,
});

/** What can be looked up about a post, or done with it, in a sheet over the screen. */
export const usePostSheets = () => use(PostSheetsContext);
