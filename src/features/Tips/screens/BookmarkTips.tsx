/*
 * Shows the tips that the user has saved, or a hint when there are none. The request fills the
 * store and the selector reads from there, so a tip that is removed from the bookmarks leaves the
 * list without a new load.
 */
import { StyleSheet } from 'react-native';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { bookmarksFetch } from '../actions';
import { TipList } from '../components/TipList';
import { selectSavedTips } from '../selectors';

const EmptyBookmark = () => (
  <EmptyScreenList
    icon={AppIcons.EmptyTips}
    title={translate('mobile.tips.bookmarks.empty.primary.message')}
    subtitle={translate('mobile.tips.bookmarks.empty.secondary.message')}
    titleStyle={fonts.SEMIBOLD_20_24}
    subtitleStyle={styles.subtitle}
  />
);

/** What the user has saved. */
export function BookmarkTips() {
  // Uses the request directly and not useBookmarks, which gives back no more than load: here the
  // bookmarks are the page itself, so Loaded needs the request's full state.
  const request = useRequest(bookmarksFetch);
  return (
    <Loaded {...request} data={useSelected(selectSavedTips)}>
      {(tips) => (
        <TipList
          tips={tips}
          isSaved
          onRefresh={request.load}
          isRefreshing={request.isLoading}
          empty={<EmptyBookmark />}
        />
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({ subtitle: { marginTop: 24 } });
