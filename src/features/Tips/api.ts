/*
 * Talks to the wiki's endpoints about tips: reads campaigns, tips, categories and bookmarks, and
 * writes bookmarks, ratings and statuses. Each function hands its pending request to `answerOf`
 * together with the schema for the answer, and the list readers then unwrap `docs`. The readers
 * send the current locale along; the writers don't.
 */
import { extractLanguageCode } from '@/i18n/locales';
import { translationManager } from '@/i18n/translationManager';
import { answerOf, done, foundOr } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { COMPLETED, TIPS_LIMIT } from './constants';
import {
  activeCampaigns,
  bookmarks,
  categories,
  createdBookmark,
  type TCategoryMeta,
  tipDetails,
  tips,
} from './types';

const CONTENT = '/v1/wiki/content';
/**
 * Readers that spread this ask for one page only, so what lies beyond `TIPS_LIMIT` is not fetched.
 */
const FIRST_PAGE = { page: 1, limit: TIPS_LIMIT };

/**
 * Worked out on each call, so a change of language counts from the next request on.
 */
const getLocale = () => extractLanguageCode(translationManager.getCurrentLocale());

// `depth` says how far other records stand in the answer in place of their ids.

export async function getFeaturedTips(brand: string) {
  const query = { ...FIRST_PAGE, depth: 2, locale: getLocale(), brand };
  const { activeCampaigns: campaigns } = await answerOf(
    activeCampaigns,
    networkManager.get(`${CONTENT}/tipCampaign/active`, query),
  );
  // Flattens in the order of the campaigns: tips [a, b] and [c] become [a, b, c]. No campaigns
  // give an empty list, and a tip that stands in two campaigns comes twice.
  return campaigns.docs.flatMap((campaign) => campaign.tips);
}

export async function getCategoryTips({ brand, category }: TCategoryMeta) {
  // The brackets belong to the keys as written. `in` takes a list, hence the single brand in an
  // array, while `equals` takes the bare value.
  const where = { 'where[category]': { equals: category }, 'where[brands]': { in: [brand] } };
  const query = { ...FIRST_PAGE, ...where, sort: 'priority', depth: 1, locale: getLocale() };
  return (await answerOf(tips, networkManager.get(`${CONTENT}/tip`, query))).docs;
}

export async function getTipCategories() {
  const query = { sort: 'priority', depth: 2, locale: getLocale() };
  return (await answerOf(categories, networkManager.get(`${CONTENT}/tipCategory`, query))).docs;
}

export const getTipInfo = (tipId: string) =>
  answerOf(
    tipDetails,
    networkManager.get(pathOf`/v1/wiki/content/tip/${tipId}`, { locale: getLocale(), depth: 2 }),
  );

export async function getBookmarksTips(velmoraId: string) {
  // The dotted path reaches into the same `tipId_velmoraId` group that `createBookmark` posts.
  const owner = { 'where[tipId_velmoraId.velmoraId]': { equals: velmoraId } };
  const query = { ...owner, ...FIRST_PAGE, depth: 2, locale: getLocale() };
  return (await answerOf(bookmarks, networkManager.get(`${CONTENT}/tipBookmark`, query))).docs;
}

/** For whoever is signed in; so it is with the status. Gives the bookmark's id. */
export async function createBookmark(tipId: string) {
  const body = { tipId_velmoraId: { tip: tipId } };
  // Not awaited here, so that `answerOf` gets the promise itself and a failed request passes
  // through it as well. The depth stands in the path because the second argument of `post` is the
  // body.
  const answer = networkManager.post(`${CONTENT}/tipBookmark?depth=2`, body);
  return (await answerOf(createdBookmark, answer)).doc.id;
}

/** One that is gone already is what was wanted. */
export const deleteBookmark = (bookmarkId: string) =>
  foundOr(
    undefined,
    answerOf(
      done,
      networkManager.delete(pathOf`/v1/wiki/content/tipBookmark/${bookmarkId}`, { depth: 0 }),
    ),
  );

/**
 * Unlike a bookmark or a status, a rating names its user in the body.
 */
export const postTipRating = (tipId: string, velmoraId: string, value: number) =>
  answerOf(
    done,
    networkManager.post(`${CONTENT}/tipRating?depth=0`, {
      tipId_velmoraId: { tip: tipId, velmoraId },
      value,
    }),
  );

/**
 * Here `value` wraps the tip and its status; in a rating it is the bare number.
 */
export const postTipCompleted = (tipId: string) =>
  answerOf(
    done,
    networkManager.post(`${CONTENT}/tipStatus?depth=0`, {
      value: { tip: tipId, status: COMPLETED },
    }),
  );
