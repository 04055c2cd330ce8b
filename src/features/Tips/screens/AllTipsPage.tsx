/*
 * Shows the featured tips of the user's brand, then the categories that lead to the other tips.
 * Each section has its own request, and its data comes from the store, where the reducer has put
 * the answer. The bookmarks are loaded alongside, since the rows have a bookmark button. One pull
 * refreshes all three.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { SectionHeader } from '@/components/status/SectionHeader';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { featuredTipsFetch, tipCategoriesFetch } from '../actions';
import { BookmarksFailed } from '../components/BookmarksFailed';
import { CategoryTipCard } from '../components/CategoryTipCard';
import { TipRow } from '../components/TipRow';
import { ETipEventLogger } from '../constants';
import { useBookmarks } from '../hooks';
import { selectFeaturedTips, selectTipCategories } from '../selectors';
import type { TTip } from '../types';

/** As many as show until the user asks for all. */
const FEW = 2;

/**
 * The parent owns isExpanded, because its refresh has to fold the list again.
 */
type TFeaturedProps = { tips: readonly TTip[]; isExpanded: boolean; onExpand: () => void };

function FeaturedTips({ tips, isExpanded, onExpand }: TFeaturedProps) {
  if (tips.length === 0) {
    return <BaseText style={styles.none}>{translate('mobile.tips.featured.noTips')}</BaseText>;
  }
  // With five tips the first two show and the button below them; a press shows all five and
  // removes the button. With one or two tips there is nothing more to show, so the button is left
  // out.
  return (
    <View style={styles.featured}>
      {(isExpanded ? tips : tips.slice(0, FEW)).map((tip) => (
        <TipRow
          key={tip.id}
          tip={tip}
          where={ETipEventLogger.TipAccessATipFromFeatured}
          pictureWidth={32}
        />
      ))}
      {tips.length > FEW && !isExpanded && (
        <UnderlinedButton
          text={translate('mobile.tips.featured.showAll')}
          onPress={onExpand}
          containerStyle={styles.showAll}
        />
      )}
    </View>
  );
}

/** What is put before everybody at present, and the ways to all other tips. */
export function AllTipsPage() {
  const { bottom } = useSafeAreaInsets();
  // The reducer files featured ids under the brand of the request. The request and the selector
  // below must therefore get the same value, or the loaded tips wouldn't be found.
  const brand = useSelector(selectPrimaryBrand) ?? '';
  const [isExpanded, setIsExpanded] = useState(false);
  const featured = useRequest(featuredTipsFetch, { brand });
  const categories = useRequest(tipCategoriesFetch);
  // Gives back just the load function; it has its own effect for the first load and repeats a
  // failed one when the network returns.
  const loadBookmarks = useBookmarks();
  // Folds the list first, so new featured tips start again with the first few. The three loads are
  // independent of each other and none waits for another.
  const refresh = () => {
    setIsExpanded(false);
    featured.load();
    categories.load();
    loadBookmarks();
  };
  // The refresh sign follows the two sections and leaves out the bookmarks, which load beside
  // them. Each Loaded gets the state of its own request, so the sections don't have to wait for
  // one another.
  return (
    <RefreshableScroll
      onRefresh={refresh}
      isRefreshing={featured.isLoading || categories.isLoading}
      showsVerticalScrollIndicator={false}
      style={styles.page}
      contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
    >
      <BookmarksFailed />
      <SectionHeader
        title={translate('mobile.tips.featured.headerTitle')}
        textStyle={styles.heading}
      />
      <Loaded isPart {...featured} data={useSelected(selectFeaturedTips, { brand })}>
        {(tips) => (
          <FeaturedTips tips={tips} isExpanded={isExpanded} onExpand={() => setIsExpanded(true)} />
        )}
      </Loaded>
      <SectionHeader title={translate('mobile.tips.category.title')} textStyle={styles.heading} />
      <Loaded isPart {...categories} data={useSelected(selectTipCategories)}>
        {(all) => all.map((category) => <CategoryTipCard key={category.id} category={category} />)}
      </Loaded>
    </RefreshableScroll>
  );
}

/**
 * The gap of 1 lets the page's background through between the white rows, which separates them
 * without a line of their own.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  heading: { ...fonts.MEDIUM_16_24, textTransform: 'none' },
  featured: { gap: 1 },
  none: { ...fonts.REGULAR_16_28, padding: 16, textAlign: 'center' },
  showAll: { alignItems: 'center', paddingTop: 8 },
});
