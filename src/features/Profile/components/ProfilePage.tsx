/*
 * Lays out the page that the profiles of different roles share: a greeting with the facts below
 * it, then the achievements, then the logout button. The screens hand in the facts and
 * achievements as ready elements, and the page itself reads only the user's name and the state of
 * the logout. Pulling to refresh is passed through to the caller, who decides what is loaded anew.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { greet } from '@/auth/profile/greeting';
import { selectIsLogoutLoading, selectUserName } from '@/auth/profile/selectors';
import { logOut } from '@/auth/session/actions';
import { useLogout } from '@/auth/session/useLogout';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useDevSettings } from '@/navigation/useDevSettings';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

type TProps = {
  /** Who the user is. */
  facts: ReactNode;
  /** What the user has achieved. */
  children?: ReactNode;
  /**
   * Left out by a role whose profile has nothing to load anew.
   */
  onRefresh?: () => void;
  isRefreshing?: boolean;
};

/** The greeting, what a role shows of its user, and the way out. */
export function ProfilePage({ facts, children, onRefresh, isRefreshing = false }: TProps) {
  const dispatch = useDispatch();
  const userName = useSelector(selectUserName);
  const isLoggingOut = useSelector(selectIsLogoutLoading);
  // Opened by a press on the greeting, which has no other sign of being pressable.
  const { showHiddenMenu } = useDevSettings();
  // Pressing the button only opens the dialog; `logOut` is dispatched from its `onSuccess`, so the
  // session doesn't end by a single tap. While the logout runs, the button is disabled and shows
  // its progress.
  const { showModalLogout } = useLogout();

  return (
    <RefreshableScroll
      testID="scrollview"
      onRefresh={onRefresh}
      isRefreshing={isRefreshing}
      style={styles.page}
      contentContainerStyle={FORM_COLUMN}
    >
      <View style={styles.user}>
        <BaseText style={styles.greeting} onPress={showHiddenMenu}>
          {greet(userName)}
        </BaseText>
        {facts}
      </View>
      {children}
      <View style={styles.logOut}>
        <PrimaryButton
          text={translate('mobile.profile.logOutButton')}
          onPress={() => showModalLogout({ onSuccess: () => dispatch(logOut()) })}
          isDisabled={isLoggingOut}
          isLoading={isLoggingOut}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          nativeComponentTestProps={{ testID: 'logout' }}
        />
      </View>
    </RefreshableScroll>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  user: { gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  greeting: { ...fonts.BOLD_24_32, marginBottom: 8, color: colors.black },
  logOut: { padding: GRID_OFFSET_HORIZONTAL, paddingTop: 24 },
});
