export type Comment = {
  id: number;
  content: string;
  createdBy: string;
  /** The custom group in whose name it was written. */
  asGroup?: number;
};

export type Poll = {
  campaignId: number;
  endedAt: number;
  question: string;
  answers: { id: number; text: string; votes: number }[];
  /** Which answer each person chose, where that is known. */
  chosen: Record<string, number>;
};

export type Post = {
  id: number;
  type: 'Post' | 'Recognition';
  content: string;
  language: string | null;
  createdAt: number;
  createdBy: string;
  asGroup?: number;
  /** Who can see it: groups of the hierarchy, or custom ones. */
  groups: number[];
  customGroups: number[];
  /** Paths of this back end, as those of tips’ pictures. */
  photos: { id: number; path: string }[];
  documents: { id: number; fileName: string }[];
  tips: { tipId: string; title: string; category: string; image: string }[];
  badgeId?: number;
  taggedUsers: string[];
  taggedGroups: number[];
  poll?: Poll;
  /** The routine that holds the notes of a shift. */
  shiftNotes?: { storeId: number; id: number };
  /** How much was said and done before the world began. Who it was is made up when asked for. */
  before: { comments: number; reactions: number; views: number };
  comments?: Comment[];
  reactions?: { id: number; createdBy: string }[];
  views?: string[];
};
