/*
 * One line in the list of conversations: pressing the name makes the conversation active and goes
 * to the chat, and the dots open a bottom sheet with what else can be done. useConversationActions
 * builds those entries from the conversation's current state, and the sheet draws them and runs
 * the chosen one. Renaming and deleting first pass through the confirm modal, which makes the
 * request itself; pinning is asked for directly unless the limit is reached.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import {
  conversationDeletion,
  conversationPinning,
  conversationRenaming,
  setActiveConversation,
} from '../actions';
import { selectIsPinLimitReached } from '../selectors';
import type { TConversation } from '../types';

/**
 * Adds the common prefix, so text('edit.title') looks up mobile.feed.dud.bot.edit.title. A search
 * for the full key won't find its use here.
 */
const text = (key: string) => translate(`mobile.feed.dud.bot.${key}`);

/** What can be done with a conversation, besides opening it. */
function useConversationActions({ conversationId, name, pin }: TConversation) {
  const dispatch = useDispatch();
  // The store is read when the pin entry is pressed, not subscribed to. Rows needn't render again
  // whenever the number of pins changes, and the check still sees the state of that moment.
  const { getState } = useStore<Parameters<typeof selectIsPinLimitReached>[0]>();

  const rename = () =>
    dispatch(
      openModal({
        name: EModals.DUD_CONFIRM_MODAL,
        params: {
          title: text('edit.title'),
          field: { value: name },
          confirmText: text('edit.confirm'),
          family: conversationRenaming,
          // The modal calls this with the text as it is when confirmed. The id comes from the row,
          // so the name can change but not the conversation it belongs to.
          makeRequest: (newName) =>
            conversationRenaming.request(undefined, { conversationId, name: newName }),
        },
      }),
    );
  const remove = () =>
    dispatch(
      openModal({
        name: EModals.DUD_CONFIRM_MODAL,
        params: {
          title: name,
          subtitle: text('delete.sub.title'),
          confirmText: text('delete.confirm'),
          family: conversationDeletion,
          // There is no field in this modal, so the text it passes is left out.
          makeRequest: () => conversationDeletion.request(undefined, { conversationId }),
        },
      }),
    );
  // The limit matters just for adding a pin; unpinning goes through even when it is reached. At
  // the limit the modal gets no confirmText and no makeRequest, which leaves a notice with its one
  // closing button.
  const togglePin = () =>
    dispatch(
      !pin && selectIsPinLimitReached(getState())
        ? openModal({
            name: EModals.DUD_CONFIRM_MODAL,
            params: {
              title: text('pin.warning.limit.title'),
              subtitle: text('pin.warning.limit.subTitle'),
              cancelText: text('pin.warning.limit.ok'),
            },
          })
        : conversationPinning.request(undefined, { conversationId, pin: !pin }),
    );

  // The key is also part of the label's translation key: 'un.pin' becomes
  // conversation.un.pin.action. Renaming a key here changes which text is looked up. Both pin
  // entries share togglePin, which takes its direction from the conversation's own pin.
  return [
    { key: 'rename', icon: AppIcons.Edit, color: colors.black, act: rename },
    pin
      ? { key: 'un.pin', icon: AppIcons.UnPin, color: colors.black, act: togglePin }
      : { key: 'pin', icon: AppIcons.Pin, color: colors.black, act: togglePin },
    { key: 'delete', icon: AppIcons.Delete, color: colors.primary500, act: remove },
  ];
}

type TProps = { conversation: TConversation };

/**
 * With memo, a row is skipped when its list renders again with the same conversation object. A
 * changed name or pin must therefore arrive as a new object, or the row keeps showing the old one.
 */
export const ConversationRow = memo(function ConversationRow({ conversation }: TProps) {
  const dispatch = useDispatch();
  const { handleOpen, closeThen, setBottomSheetOptions } = useBottomSheet();
  const actions = useConversationActions(conversation);
  // Just for display, in the row and as the sheet's title. Renaming starts from the real name,
  // even an empty one.
  const name = conversation.name || DEFAULT_BLANK;

  const open = () => {
    // Set before navigating, so that the chat screen finds the right conversation in the store
    // when it opens.
    dispatch(setActiveConversation(conversation));
    navigateWithinAppNavigator(EAppNavigatorRoutes.MY_AI_COACH);
  };
  const openActions = () => {
    // The options go in before the sheet is opened. They hold the actions of this render, so each
    // entry acts on the conversation as it was when the dots were pressed.
    setBottomSheetOptions({
      title: name,
      sheetData: actions,
      bottomSheetProps: {
        isTitleVerbatim: true,
        keyExtractor: ({ key }) => key,
        // The action is handed to closeThen and not called here, as it may open a modal while the
        // sheet is still up.
        renderListItem: ({ item: { key, icon, color, act } }) => (
          <BottomSheetItemComponent
            title={text(`conversation.${key}.action`)}
            iconName={icon}
            iconColor={color}
            onPress={() => closeThen(act)}
          />
        ),
      },
    });
    handleOpen();
  };
  return (
    <View style={styles.row}>
      <PressableOpacity onPress={open} style={styles.name}>
        {conversation.pin && (
          <SvgIcon
            name={AppIcons.Pin}
            width={24}
            height={24}
            accessible
            role="img"
            aria-label={text('pinned')}
          />
        )}
        <BaseText numberOfLines={1} style={styles.text}>
          {name}
        </BaseText>
      </PressableOpacity>
      <IconButton
        accessibilityLabel={`${translate('mobile.coach.visit.header.more.bottomSheet.title')}: ${name}`}
        iconName={AppIcons.VerticalThreeDots}
        hitSlop={DEFAULT_HIT_SLOP}
        onPress={openActions}
        style={styles.more}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  name: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingStart: GRID_OFFSET_HORIZONTAL,
  },
  text: { ...fonts.REGULAR_14_24, flexShrink: 1 },
  more: { marginHorizontal: GRID_OFFSET_HORIZONTAL },
});
