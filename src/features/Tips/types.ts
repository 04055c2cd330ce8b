import * as v from 'valibot';
import { detail, detailOr, listOf } from '@/network/answers';

/** Its address; the record around it says nothing else. */
const image = detail(
  v.pipe(
    v.object({ preSignedUrl: v.string() }),
    v.transform(({ preSignedUrl }) => preSignedUrl),
  ),
);
const text = detailOr(v.string(), '');
const number = detailOr(v.number(), 0);

const category = v.object({ id: v.string(), title: text, icon: image });
export type TTipCategory = v.InferOutput<typeof category>;
export const categories = v.object({ docs: listOf(category) });

const fields = {
  id: v.string(),
  title: v.string(),
  description: text,
  image,
  averageRating: number,
  numberOfRating: number,
  /** Stars from one to five, and 0 as long as the user has given none. */
  myRating: number,
  /** What the user has done with it. */
  statuses: detailOr(listOf(v.string()), []),
};

/** An article about the app, as the lists show it. */
const tip = v.object(fields);
export type TTip = v.InferOutput<typeof tip>;
export const tips = v.object({ docs: listOf(tip) });

const step = v.object({ title: text, description: text, image, bgImage: image });
export type TTipStep = v.InferOutput<typeof step>;

/** The whole article. */
export const tipDetails = v.object({
  ...fields,
  category: detail(category),
  steps: detailOr(listOf(step), []),
});
export type TTipDetails = v.InferOutput<typeof tipDetails>;

const campaign = v.object({ tips: detailOr(listOf(tip), []) });
export const activeCampaigns = v.object({
  activeCampaigns: detailOr(v.object({ docs: listOf(campaign) }), { docs: [] }),
});

const bookmark = v.object({ id: v.string(), tip });
export type TTipBookmark = v.InferOutput<typeof bookmark>;
export const bookmarks = v.object({ docs: listOf(bookmark) });
/** Its tip is known: that is what was saved. */
export const createdBookmark = v.object({ doc: v.object({ id: v.string() }) });

export type TFeaturedMeta = { brand: string };
export type TCategoryMeta = { brand: string; category: string };
export type TTipMeta = { tipId: string };
export type TBookmarkMeta = TTipMeta & { bookmarkId: string };
export type TRatingMeta = TTipMeta & { value: number };

type TById<Value> = Readonly<Record<string, Value | undefined>>;

export type TTipsState = {
  /** Each once, however many lists it is in. The steps are there once it has been opened. */
  tips: TById<TTip & { steps?: readonly TTipStep[] }>;
  /** The ids of those put before everybody, by brand. */
  featured: TById<readonly string[]>;
  /** The ids of a category's, by brand and category. */
  ofCategories: TById<TById<readonly string[]>>;
  categories?: readonly TTipCategory[];
  bookmarks?: readonly { id: string; tipId: string }[];
  /** Tips that are being saved, or taken from the saved ones. */
  changing: TById<true>;
};

export type TTipsParams = {
  ALL_TIPS_PAGE: undefined;
  CATEGORY_TIPS: { categoryType: string };
  SAVED_TIPS: undefined;
  TIP_STEPPER: { id: string };
};
