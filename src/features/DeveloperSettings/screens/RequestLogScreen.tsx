/*
 * Shows the logged network requests as a list, and the details of one in its place when a row is
 * pressed. Both are views of a single screen, told apart by the opened request's id, so the
 * header's back button and the back key are redirected to close the details first. The log lives
 * outside React and is followed through a subscription.
 */
import {
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { memo, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { headerLeftBack } from '@/components/headers/options';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { requestLog, type TLoggedRequest } from '@/network/requestLog';
import { useBackKey } from '@/platform/backKey';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { SettingsValue } from '../components/SettingsSection';

const REQUEST_LOG_TITLE = 'Network Logger UI';

/** How a request ended, or that it hasn't. */
function describeAnswer({ answer }: TLoggedRequest) {
  if (!answer) return '…';
  // A status of 0 reads as "no answer, 3000 ms", while an ordinary one reads as "200, 120 ms".
  return `${answer.status || 'no answer'}, ${answer.duration} ms`;
}

/**
 * A request that is still waiting hasn't failed. One that ended with status 0 has, and so has
 * anything outside 200 to 299, a 304 included.
 */
const hasFailed = ({ answer }: TLoggedRequest) =>
  answer !== undefined && (answer.status < 200 || answer.status > 299);

type TRowProps = { request: TLoggedRequest; onOpen: (id: number) => void };

/**
 * `onOpen` is a state setter and stays the same function, so a row is drawn again only when its
 * request is another object.
 */
const Row = memo(function Row({ request, onOpen }: TRowProps) {
  // Scheme and host are cut off to leave the two lines to the path; the details show the whole
  // address.
  return (
    <PressableOpacity onPress={() => onOpen(request.id)} style={styles.row}>
      <BaseText numberOfLines={2} style={styles.url}>
        {request.method} {request.url.replace(/^https?:\/\/[^/]*/, '')}
      </BaseText>
      <BaseText style={[styles.answer, hasFailed(request) && styles.failed]}>
        {date(request.startedAt).format('HH:mm:ss')} {describeAnswer(request)}
      </BaseText>
    </PressableOpacity>
  );
});

const writeHeaders = (headers: Record<string, string>) =>
  Object.entries(headers)
    .map(([name, value]) => `${name}: ${value}`)
    .join('\n');

function Details({ request }: { request: TLoggedRequest }) {
  const { answer } = request;
  // Parts with an empty text are dropped below. Without an answer, its headers and body come out
  // empty and so don't appear, whereas "Answer" still shows "…".
  const parts = [
    ['Address', `${request.method} ${request.url}`],
    ['Answer', describeAnswer(request)],
    ['Request headers', writeHeaders(request.requestHeaders)],
    ['Request body', request.requestBody],
    ['Answer headers', writeHeaders(answer?.headers ?? {})],
    ['Answer body', answer?.body ?? ''],
  ] as const;
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.details}>
      {parts
        .filter(([, value]) => value !== '')
        .map(([label, value]) => (
          <SettingsValue key={label} label={label} value={value} />
        ))}
    </ScrollView>
  );
}

/** The requests of this run, newest first, and what is known of one of them. */
export function RequestLogScreen() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const route = useRoute();
  // `getRequests` has to return the same array until the log changes, as React compares the
  // snapshots by reference and would otherwise keep drawing.
  const requests = useSyncExternalStore(requestLog.subscribe, requestLog.getRequests);
  const [openedId, setOpenedId] = useState<number>();
  // Looked up by id on each drawing, so details follow a request whose answer comes in later. When
  // the log is cleared, nothing is found and the list returns.
  const opened = requests.find(({ id }) => id === openedId);
  const hasOpened = opened !== undefined;

  // Runs before the screen is painted, so header and content change together. It depends on
  // `hasOpened` rather than on the request, which spares the header an update for each logged
  // change.
  useLayoutEffect(() => {
    const close = hasOpened ? () => setOpenedId(undefined) : undefined;
    navigation.setOptions(headerLeftBack(REQUEST_LOG_TITLE, close)({ navigation, route }));
  }, [navigation, route, hasOpened]);
  // Active only while details are open. Returning true marks the key as handled, so it doesn't
  // leave the screen as well.
  useBackKey(() => {
    setOpenedId(undefined);
    return true;
  }, hasOpened);

  // Stands after the hooks, which have to run in the same order on each drawing.
  if (opened) return <Details request={opened} />;
  return (
    <FlatList
      data={requests}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <Row request={item} onOpen={setOpenedId} />}
      ListHeaderComponent={
        <View style={styles.header}>
          <UnderlinedButton text="Clear" onPress={requestLog.clear} />
        </View>
      }
      ListEmptyComponent={
        <BaseText style={styles.empty}>{translate('mobile.common.noResults')}</BaseText>
      }
      style={styles.screen}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  header: { alignItems: 'flex-end', padding: GRID_OFFSET_HORIZONTAL },
  row: {
    gap: 4,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
  },
  url: { ...fonts.REGULAR_14_20, color: colors.black },
  answer: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  failed: { color: colors.dvRed },
  details: { gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  empty: { ...fonts.REGULAR_16_24, textAlign: 'center' },
});
