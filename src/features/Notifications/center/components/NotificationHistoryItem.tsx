/*
 * Draws one row of the notification list from its item alone: the unread dot, the icon, the
 * sender, the title with its time, and the message. A press just dispatches the whole item with
 * `openNotification`; what follows happens elsewhere. The row is memoized and drawn again only for
 * another item object, which is why the reducer keeps the list it has when a page brings no news.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { TIME_FORMAT } from '@/utils/time';
import { openNotification } from '../../actions';
import { ENotificationStatus } from '../../constants';
import { getIsActivityFeedNotification } from '../../kinds';
import type { TNotificationHistoryItem } from '../../types';
import { splitTitle } from '../titles';
import { NotificationIcon } from './NotificationIcon';

type TProps = { item: TNotificationHistoryItem };

/** A notification. Pressed, it leads to what it is about. */
export const NotificationHistoryItem = memo(function NotificationHistoryItem({ item }: TProps) {
  const dispatch = useDispatch();
  const { status, iconUrl, senderName, message, sentAtTimestamp } = item;
  // The title comes in up to three pieces, so that the name can stand out: 'Well done, {{name}}!
  // Thanks' gives 'Well done, ', 'Bo' and '! Thanks'. Nested in one text, they still wrap as one
  // sentence.
  const { before, name, after } = splitTitle(item);
  // The reducer sets `SEEN` as soon as the reading is requested, so the dot goes before the back
  // end answers, and comes back if that fails.
  const isUnread = status === ENotificationStatus.SENT;
  // `!!` turns an empty string into `false`: React Native takes no bare string outside a text. The
  // message is left out for the activity feed. Only the time is shown, as the day stands in a
  // heading above the rows.
  return (
    <PressableOpacity
      testID="NotificationHistoryItem"
      onPress={() => dispatch(openNotification(item))}
      style={styles.row}
    >
      <View style={styles.mark}>
        {isUnread && (
          <View
            role="img"
            aria-label={translate('mobile.notification.unread')}
            style={styles.dot}
          />
        )}
      </View>
      <NotificationIcon iconUrl={iconUrl} />
      <View style={styles.texts}>
        {!!senderName && <BaseText style={styles.sender}>{senderName}</BaseText>}
        <View style={styles.line}>
          <BaseText style={styles.title}>
            {before}
            {!!name && <BaseText style={styles.name}>{name}</BaseText>}
            {after}
          </BaseText>
          <BaseText style={styles.time}>{date(sentAtTimestamp).format(TIME_FORMAT)}</BaseText>
        </View>
        {!!message && !getIsActivityFeedNotification(item) && (
          <BaseText style={styles.message}>{message}</BaseText>
        )}
      </View>
    </PressableOpacity>
  );
});

/**
 * Half of it as the radius makes the dot round. The column around it is 6 + 6 = 12 wide, and its
 * height of 40 is that of the icon, so the dot sits level with the icon's middle.
 */
const DOT = 6;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  // As wide without the dot, so that all icons stand in line.
  mark: { width: DOT + 6, height: 40, justifyContent: 'center' },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, backgroundColor: colors.primary500 },
  texts: { flex: 1, marginStart: 12, gap: 2 },
  line: { flexDirection: 'row', gap: 8 },
  sender: { ...fonts.REGULAR_12_16, color: colors.gray600 },
  title: { ...fonts.REGULAR_14_20, flex: 1, color: colors.black },
  name: { ...fonts.MEDIUM_14_20, color: colors.black },
  time: { ...fonts.REGULAR_12_20, color: colors.gray600 },
  message: { ...fonts.REGULAR_14_20 },
});
