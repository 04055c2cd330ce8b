/*
 * Shows job openings in a list that grows as the user scrolls, and swaps it for a web page once a
 * posting is pressed. The hook useCareers owns the loaded postings, and its load asks for one page
 * at a time; Loaded gets the hook's result, and the list calls load again near its end.
 */
import { useCallback, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { WebPage } from '@/components/WebPage';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { CAREERS_PAGE_SIZE, getQVRCareers, type TPosting } from './api';
import { CareerItem } from './CareerItem';

/** The openings, page after page. A page that can't be had is asked for again at the next scroll. */
function useCareers() {
  // Undefined until the first page has come; an empty list means that there are no openings.
  const [postings, setPostings] = useState<readonly TPosting[]>();
  const [isLoading, setIsLoading] = useState(false);
  // A ref, not state: load sees changes at once, even in a second call before the next render, and
  // can stay the same function.
  const next = useRef({ page: 0, isRunning: false, isLast: false });

  const load = useCallback(async () => {
    const { page, isRunning, isLast } = next.current;
    if (isRunning || isLast) return;
    next.current.isRunning = true;
    setIsLoading(true);
    try {
      const found = await getQVRCareers(page);
      setPostings((known = []) => [...known, ...found]);
      // Reached only when the page has come, so after a failure the same number is asked for
      // again.
      next.current.page = page + 1;
      // A short page is the last: 7 of 10 ends the search, while 10 leads to one more request,
      // which may find nothing.
      next.current.isLast = found.length < CAREERS_PAGE_SIZE;
    } catch {
      // What is shown stays.
    } finally {
      next.current.isRunning = false;
      setIsLoading(false);
    }
  }, []);
  return { data: postings, isLoading, load };
}

function Notice({ text }: { text: TTextKey }) {
  const { width } = useWindowDimensions();
  return (
    <View style={styles.empty}>
      <SvgIcon name={AppIcons.ComingSoon} width={width} height={200} />
      <BaseText style={styles.emptyText}>{translate(text)}</BaseText>
    </View>
  );
}

/** Brand B's job openings. */
export function Careers() {
  const careers = useCareers();
  const [openedUrl, setOpenedUrl] = useState('');

  if (openedUrl) return <WebPage url={openedUrl} style={styles.page} />;
  return (
    <Loaded {...careers} onlyMissing skeleton={<Notice text="common.loading" />}>
      {(postings) => (
        <FlatList
          data={postings}
          keyExtractor={(_, index) => String(index)}
          renderItem={({ item }) => <CareerItem posting={item} onOpen={setOpenedUrl} />}
          onEndReached={careers.load}
          onEndReachedThreshold={0.5}
          ListEmptyComponent={<Notice text="mobile.login.careers.noResults" />}
          style={styles.page}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  empty: { alignItems: 'center', gap: 16, paddingVertical: 40 },
  emptyText: fonts.REGULAR_16_24,
});
