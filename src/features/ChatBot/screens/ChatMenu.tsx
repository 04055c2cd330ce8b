/*
 * Lists the conversations with the bot, in the order in which the store holds them, and loads
 * further pages on the way down. The first page and the paging share one request action and differ
 * in the offset. Until the list is loaded there are no items; an empty list, by contrast, is drawn
 * and shows the picture with its texts.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { conversationsFetch } from '../actions';
import { ConversationRow } from '../components/ConversationRow';
import { selectConversations } from '../selectors';
import type { TConversation } from '../types';

const keyOf = ({ conversationId }: TConversation) => conversationId;

/**
 * The three texts are found by keys that are put together here, so each name in the array needs
 * its entry among the texts.
 */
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
  // The inset is padding inside the list, so rows can pass beneath the bottom edge while the last
  // one can still be scrolled clear of it.
  const { bottom } = useSafeAreaInsets();
  const conversations = useSelector(selectConversations);
  // Without a list both are 0, and 0 < 0 gives no next page.
  const { nextOffset = 0, totalElements = 0 } = conversations ?? {};
  // With 20 of 45 loaded, the next page is asked for from offset 20; at 45 of 45 loadNext is
  // undefined and the paging ends. The reducer moves both numbers when a conversation comes or
  // goes, so they fit the list as it is.
  const { request, listProps } = usePaging({
    ...useRequest(conversationsFetch, { offset: 0 }),
    loadNext:
      nextOffset < totalElements
        ? () => dispatch(conversationsFetch.request(undefined, { offset: nextOffset }))
        : undefined,
  });
  return (
    <View style={styles.screen}>
      <GeneralHeader
        variant={EAreaCoachHeaderVariant.CROSS}
        title={translate('mobile.feed.dud.bot.menu.title')}
      />
      <Loaded {...request} data={conversations?.items} onlyMissing>
        {(items) => (
          <FlatList
            {...listProps}
            data={items}
            keyExtractor={keyOf}
            renderItem={({ item }) => <ConversationRow conversation={item} />}
            showsVerticalScrollIndicator={false}
            ListEmptyComponent={NoConversations}
            style={styles.screen}
            contentContainerStyle={[styles.list, { paddingBottom: bottom }]}
          />
        )}
      </Loaded>
    </View>
  );
}

/**
 * flexGrow lets the content fill the screen even when there are no rows. The empty view needs that
 * height to stand in the middle.
 */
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
