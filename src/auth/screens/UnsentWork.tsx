/*
 * Shows, per user, how much work is still waiting on this device, and nothing when the list in the
 * store is empty. An entry's counts become at most two lines: one for routines, visits and notes,
 * one for failed attempts. Whether the first is worded for a connection or for a login depends on
 * the user of the current session.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { networkManager } from '@/network/networkManager';
import { selectUnsentWork } from '@/state/unsentWork';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * A list of one text or none, so that callers can spread or join it; a missing count is taken as
 * 0. A count of 1 picks the text 'one', 2 picks 'many'.
 */
const countOf = (what: 'routines' | 'visits' | 'notes' | 'attempts', count = 0) =>
  count > 0
    ? [translate(`mobile.login.unsent.${what}.${count === 1 ? 'one' : 'many'}`, { count })]
    : [];

/** Whose work still waits on this device: the next one to sign in may be the last to see them today. */
export function UnsentWork() {
  const unsent = useSelector(selectUnsentWork);
  if (unsent.length === 0) return null;
  // The session isn't in the store, so its change alone redraws nothing; endSession dispatches a
  // copied list for that.
  const { userId: sessionUserId } = networkManager.session;
  return (
    <View style={styles.box}>
      <BaseText style={styles.title}>{translate('mobile.login.unsent.title')}</BaseText>
      {unsent.flatMap(({ userId, userName, routines, visits, notes, attempts }) => {
        const isInSession = userId === String(sessionUserId);
        const waiting = {
          [isInSession ? 'byConnection' : 'byLogin']: [
            ...countOf('routines', routines),
            ...countOf('visits', visits),
            ...countOf('notes', notes),
          ],
          byAuthor: countOf('attempts', attempts),
        };
        return Object.entries(waiting).flatMap(([way, work]) =>
          work.length === 0 ? (
            []
          ) : (
            <BaseText key={`${userId} ${way}`} style={styles.text}>
              {translate(`mobile.login.unsent.${way}`, {
                name: userName || userId,
                work: work.join(', '),
              })}
            </BaseText>
          ),
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 12, gap: 4, borderRadius: 8, backgroundColor: colors.white },
  title: { ...fonts.BOLD_14_20, color: colors.black },
  text: { ...fonts.REGULAR_14_20, color: colors.black },
});
