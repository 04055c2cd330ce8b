import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type {
  TBookmarkMeta,
  TCategoryMeta,
  TFeaturedMeta,
  TRatingMeta,
  TTip,
  TTipBookmark,
  TTipCategory,
  TTipDetails,
  TTipMeta,
} from './types';

const DOMAIN = EReducerBasename.Tips.toUpperCase();

/** Those that are put before everybody of a brand at present. */
export const featuredTipsFetch = makeApiActions<undefined, TTip[], unknown, TFeaturedMeta>(
  'FETCH_FEATURED_TIPS',
  DOMAIN,
);
export const categoryTipsFetch = makeApiActions<undefined, TTip[], unknown, TCategoryMeta>(
  'FETCH_CATEGORY_TIPS',
  DOMAIN,
);
export const tipCategoriesFetch = makeApiActions<undefined, TTipCategory[]>(
  'FETCH_TIP_CATEGORIES',
  DOMAIN,
);
/** A whole tip, with its steps. */
export const tipFetch = makeApiActions<undefined, TTipDetails, unknown, TTipMeta>(
  'FETCH_TIP_INFO',
  DOMAIN,
);

/** Those that the user has saved. */
export const bookmarksFetch = makeApiActions<undefined, TTipBookmark[]>(
  'FETCH_TIPS_BOOKMARKS',
  DOMAIN,
);
export const bookmarkCreation = makeApiActions<undefined, string, unknown, TTipMeta>(
  'CREATE_BOOKMARK',
  DOMAIN,
);
export const bookmarkRemoval = makeApiActions<undefined, unknown, unknown, TBookmarkMeta>(
  'REMOVE_TIP_BOOKMARK',
  DOMAIN,
);

/** The stars that the user gives a tip. */
export const tipRating = makeApiActions<undefined, unknown, unknown, TRatingMeta>(
  'POST_TIP_RATING',
  DOMAIN,
);
/** The user has opened a tip. */
export const tipCompletion = makeApiActions<undefined, unknown, unknown, TTipMeta>(
  'POST_TIP_COMPLETED_STATUS',
  DOMAIN,
);
