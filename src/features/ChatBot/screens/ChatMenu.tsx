import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { useRequest } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Loaded } from '@/components/status/Loaded';
import { PageFooter } from '@/components/status/PageFooter';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { conversationsFetch } from '../actions';
import { ConversationRow } from '../components/ConversationRow';
import { selectConversations } from '../selectors';
import type { TConversation } from '../types';

const keyOf = ({ conversationId }: TConversation) => conversationId;

const NoConversations = () => (
  <View style={styles.empty}>
    <SvgIcon name={AppIcons.AIBot} width={140} height={106} containerStyle={styles.picture} />
    {['title', 'title1', 'title2'].map((key) => (
      <BaseText key={key} style={styles.emptyText}>
        {translate(`mobile.feed.dud.bot.menu.empty.${key}`)}
      </BaseText>
    ))}
  </View>
);

/** All conversations with the bot. */
export function ChatMenu() {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const conversations = useSelector(selectConversations);
  const { load, isLoading, hasFailed } = useRequest(conversationsFetch, { offset: 0 });
  /** Of the last page that was asked for: 0 after a refresh. */
  const [askedOffset, setAskedOffset] = useState(0);
  const isPaging = askedOffset > 0;
  const refresh = () => {
    setAskedOffset(0);
    load();
  };
  const loadMore = (offset: number) => {
    setAskedOffset(offset);
    dispatch(conversationsFetch.request(undefined, { offset }));
  };
  const scrollProps = useScrollProps({ onRefresh: refresh, isRefreshing: isLoading && !isPaging });
  return (
    <View style={styles.screen}>
      <GeneralHeader
        variant={EAreaCoachHeaderVariant.CROSS}
        title={translate('mobile.feed.dud.bot.menu.title')}
      />
      <Loaded
        data={conversations}
        isLoading={isLoading}
        hasFailed={hasFailed && !isPaging}
        load={load}
        onlyMissing
      >
        {({ items, nextOffset, totalElements }) => (
          <FlatList
            {...scrollProps}
            data={items}
            keyExtractor={keyOf}
            renderItem={({ item }) => <ConversationRow conversation={item} />}
            onEndReached={() => {
              if (nextOffset < totalElements && !isLoading && !hasFailed) loadMore(nextOffset);
            }}
            onEndReachedThreshold={0.5}
            showsVerticalScrollIndicator={false}
            ListEmptyComponent={NoConversations}
            ListFooterComponent={
              <PageFooter
                isLoading={isLoading && isPaging}
                hasFailed={hasFailed && isPaging}
                onRetry={() => loadMore(nextOffset)}
              />
            }
            style={styles.screen}
            contentContainerStyle={[styles.list, { paddingBottom: bottom }]}
          />
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  list: { ...FORM_COLUMN, flexGrow: 1 },
  empty: {
    flex: 1,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    width: '80%',
  },
  picture: { marginBottom: 24 },
  emptyText: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
