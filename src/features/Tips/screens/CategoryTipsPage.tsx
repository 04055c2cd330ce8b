/*
 * Shows the tips of the category named in the route, for the user's brand. The request puts them
 * into the store, the selector reads them, and the bookmarks are loaded beside them for the rows'
 * buttons.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { categoryTipsFetch } from '../actions';
import { BookmarksFailed } from '../components/BookmarksFailed';
import { TipList } from '../components/TipList';
import { useBookmarks } from '../hooks';
import { selectCategoryTips } from '../selectors';
import type { TTipsParams } from '../types';

/** All tips on one subject. */
export function CategoryTipsPage() {
  const { categoryType: category } = useRoute<RouteProp<TTipsParams, 'CATEGORY_TIPS'>>().params;
  // One object for both the request and the selector. The reducer files the ids by brand and then
  // by category, so the two must agree in both for the answer to be found.
  const about = { brand: useSelector(selectPrimaryBrand) ?? '', category };
  const request = useRequest(categoryTipsFetch, about);
  const loadBookmarks = useBookmarks();
  // Loads the bookmarks too, although the refresh sign below follows the tips alone.
  const refresh = () => {
    request.load();
    loadBookmarks();
  };
  // An empty category still goes through TipList, which shows the given element in place of rows
  // and keeps the refresh.
  return (
    <Loaded {...request} data={useSelected(selectCategoryTips, about)}>
      {(tips) => (
        <>
          <BookmarksFailed />
          <TipList
            tips={tips}
            onRefresh={refresh}
            isRefreshing={request.isLoading}
            empty={
              <EmptyScreenList
                icon={AppIcons.EmptyTips}
                title={translate('mobile.tips.category.none')}
              />
            }
          />
        </>
      )}
    </Loaded>
  );
}
