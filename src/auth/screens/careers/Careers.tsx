import { useCallback, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { WebPage } from '@/components/WebPage';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { CAREERS_PAGE_SIZE, getQVRCareers, type TPosting } from './api';
import { CareerItem } from './CareerItem';

/** The openings, page after page. A page that can't be had is asked for again at the next scroll. */
function useCareers() {
  const [postings, setPostings] = useState<readonly TPosting[]>([]);
  const [isLoading, setIsLoading] = useState(true);
  const next = useRef({ page: 0, isRunning: false, isLast: false });

  const loadMore = useCallback(async () => {
    const { page, isRunning, isLast } = next.current;
    if (isRunning || isLast) return;
    next.current.isRunning = true;
    try {
      const found = await getQVRCareers(page);
      setPostings((known) => [...known, ...found]);
      next.current.page = page + 1;
      next.current.isLast = found.length < CAREERS_PAGE_SIZE;
    } catch {
      // What is shown stays.
    } finally {
      next.current.isRunning = false;
      setIsLoading(false);
    }
  }, []);

  useCallOnce(loadMore);
  return { postings, isLoading, loadMore };
}

/** Brand B's job openings. */
export function Careers() {
  const { postings, isLoading, loadMore } = useCareers();
  const [openedUrl, setOpenedUrl] = useState('');
  const { width } = useWindowDimensions();

  if (openedUrl) return <WebPage url={openedUrl} style={styles.page} />;
  return (
    <FlatList
      data={postings}
      keyExtractor={(_, index) => String(index)}
      renderItem={({ item }) => <CareerItem posting={item} onOpen={setOpenedUrl} />}
      onEndReached={loadMore}
      onEndReachedThreshold={0.5}
      ListEmptyComponent={
        <View style={styles.empty}>
          <SvgIcon name={AppIcons.ComingSoon} width={width} height={200} />
          <BaseText style={styles.emptyText}>
            {translate(isLoading ? 'common.loading' : 'mobile.login.careers.noResults')}
          </BaseText>
        </View>
      }
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  empty: { alignItems: 'center', gap: 16, paddingVertical: 40 },
  emptyText: fonts.REGULAR_16_24,
});
