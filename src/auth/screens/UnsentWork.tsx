import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { networkManager } from '@/network/networkManager';
import { selectUnsentWork } from '@/state/unsentWork';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

const countOf = (what: 'routines' | 'visits' | 'notes', count = 0) =>
  count > 0
    ? [translate(`mobile.login.unsent.${what}.${count === 1 ? 'one' : 'many'}`, { count })]
    : [];

/** Whose work still waits on this device: the next one to sign in may be the last to see them today. */
export function UnsentWork() {
  const unsent = useSelector(selectUnsentWork);
  if (unsent.length === 0) return null;
  const { userId: sessionUserId } = networkManager.session;
  return (
    <View style={styles.box}>
      <BaseText style={styles.title}>{translate('mobile.login.unsent.title')}</BaseText>
      {unsent.map(({ userId, userName, routines, visits, notes }) => {
        const isInSession = userId === String(sessionUserId);
        const key = `mobile.login.unsent.${isInSession ? 'byConnection' : 'byLogin'}` as const;
        const work = [
          ...countOf('routines', routines),
          ...countOf('visits', visits),
          ...countOf('notes', notes),
        ].join(', ');
        return (
          <BaseText key={userId} style={styles.text}>
            {translate(key, { name: userName || userId, work })}
          </BaseText>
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
