/*
 * Draws the header of the chat from the store: the active conversation's name, a button to the
 * menu screen and a button that asks for a new conversation. While isLoading is set, a back button
 * and a skeleton stand on the left, and the new conversation button is disabled.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { GeneralHeaderLeft } from '@/components/headers/GeneralHeaderLeft';
import { AppIcons } from '@/components/icons/AssetsManager';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { goBack, navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { createHitSlop } from '@/utils/sizes';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { conversationCreation } from '../actions';
import {
  selectActiveConversationId,
  selectActiveConversationName,
  selectCanCreateConversation,
} from '../selectors';

/**
 * Shared by both icons. The 8 on either side of each adds up to the gap of 16 between them, so
 * their touch areas meet but don't overlap.
 */
const ICON = {
  iconWidth: 20,
  iconHeight: 20,
  iconColor: colors.black60,
  hitSlop: createHitSlop({ top: 12, bottom: 12, left: 8, right: 8 }),
};
const TITLE = [{ width: 160, height: 24 }];

/** The way back from the conversation, to the others, and to a new one. */
export function ChatHeader({ isLoading }: { isLoading: boolean }) {
  const dispatch = useDispatch();
  // Sent along with the creation request, so that its handling knows which conversation was active
  // when the button was pressed.
  const replacedId = useSelector(selectActiveConversationId);
  // An empty name counts as none: the header then shows the bot's general title.
  const title = useSelector(selectActiveConversationName);
  const canCreate = useSelector(selectCanCreateConversation);
  // When nothing is loading, leftElement is undefined and GeneralHeader is left to fill that side
  // itself.
  return (
    <GeneralHeader
      title={title || translate('mobile.feed.dud.bot.header.text')}
      leftElement={
        isLoading ? (
          <View style={styles.loading}>
            <GeneralHeaderLeft onPress={goBack} />
            <Skeleton isLoading layout={TITLE} />
          </View>
        ) : undefined
      }
      rightElement={
        <View style={styles.icons}>
          <IconButton
            {...ICON}
            accessibilityLabel={translate('mobile.feed.dud.bot.menu.title')}
            iconName={AppIcons.ListAlt}
            onPress={() => navigateWithinAppNavigator(EAppNavigatorRoutes.MY_AI_COACH_MENU)}
          />
          <IconButton
            {...ICON}
            accessibilityLabel={translate('mobile.feed.dud.bot.newChat')}
            iconName={AppIcons.NewChat}
            disabled={!canCreate || isLoading}
            debounceTime={DEFAULT_DEBOUNCE_WAIT}
            onPress={() => dispatch(conversationCreation.request(undefined, { replacedId }))}
          />
        </View>
      }
      rightContainerStyle={styles.right}
    />
  );
}

const styles = StyleSheet.create({
  loading: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  icons: { flexDirection: 'row', gap: 16 },
  right: { justifyContent: 'center' },
});
