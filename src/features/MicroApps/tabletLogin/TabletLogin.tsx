/*
 * Takes a code from the camera or the keyboard, has it checked, and asks the user to confirm
 * before logging in. `way` decides what shows: the choice of ways, the reader or the digit field.
 * Both paths dispatch `tabletCodeCheck` with an `onAnswer` callback in the action's meta; a valid
 * code leads to `ask`, whose dialog dispatches either `tabletLogin` or `tabletLoginRefusal`. The
 * sagas call the callbacks on success, so the answers come back here as plain calls.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useLatestState } from '@/components/hooks/useLatestState';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useBackKey } from '@/platform/backKey';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { TitleBar } from '../components/TitleBar';
import { openMoreMenu } from '../open';
import { tabletCodeCheck, tabletLogin, tabletLoginRefusal } from './actions';
import { CodeInput } from './CodeInput';
import { CodeReader } from './CodeReader';
import { LoginWays, type TWay } from './LoginWays';

const CODE_LENGTH = 6;
const text = (key: string) => translate(`mobile.restaurantMicroApp.${key}`);

/** Lets the user in on the restaurant's tablet, by the code that it shows: scanned or typed. */
export function TabletLogin() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const tool = useSelector(selectSelectedVendorTool);
  // The refusal isn't among these, so sending one brings no overlay and doesn't lock the digit
  // field.
  const isLoading = useIsLoading(tabletCodeCheck, tabletLogin);
  const [way, setWay, getWay] = useLatestState<TWay | undefined>(undefined, 'way');
  const [code, setCode] = useKeptState('code', '');
  const [isWrong, setIsWrong] = useState(false);

  const sayDone = () =>
    dispatch(
      openModal({
        name: EModals.CONFIRM_V3,
        params: {
          title: text('login.modal.success.title'),
          subtitle: text('login.modal.success.subtitle'),
          cancelButtonText: 'mobile.common.ok',
          // The button labelled OK leads on to the menu of the present role; without a role it
          // opens nothing.
          onCancel: () => tool && openMoreMenu(tool),
        },
      }),
    );
  // `valid` is handed in rather than read from `code`, which is emptied by then and never holds a
  // scanned one.
  const ask = (valid: string) =>
    dispatch(
      openModal({
        name: EModals.CONFIRM_V2,
        params: {
          subtitle: text('login.modal.confirmation'),
          confirmButtonText: 'mobile.login.button',
          onConfirm: (close) => {
            close();
            dispatch(tabletLogin.request(undefined, { code: valid, onSuccess: sayDone }));
          },
          onCancel: () => dispatch(tabletLoginRefusal.request()),
        },
      }),
    );

  const sayWrong = () =>
    dispatch(
      openModal({
        name: EModals.CONFIRM_V2,
        params: {
          title: text('login.modal.failed.title'),
          subtitle: text('login.modal.failed.retrySubtitle'),
          showConfirmButton: false,
          cancelButtonText: 'mobile.common.ok',
        },
      }),
    );

  const enter = (digits: string) => {
    setCode(digits);
    setIsWrong(false);
    // `code` is still the value from before this change, since `setCode` shows only in the next
    // render. So '12345' growing to '123456' is sent, while a repeated '123456' is not; after a
    // digit is deleted, the same code can be sent again.
    if (digits.length < CODE_LENGTH || digits === code) return;
    const onAnswer = (isValid: boolean) => {
      setIsWrong(!isValid);
      // A wrong code stays in the field to be corrected. Once the user has left the screen, a
      // valid one brings no question over another screen.
      if (!isValid || !navigation.isFocused()) return;
      setCode('');
      ask(digits);
    };
    dispatch(tabletCodeCheck.request(undefined, { code: digits, onAnswer }));
  };

  const scan = (value: string) => {
    // The camera tells a code again and again, and has done its part with the first.
    if (!value || isLoading || getWay() !== 'scan') return;
    // Takes the reader off the screen, and makes the check above turn back further codes until
    // scanning is chosen again.
    setWay(undefined);
    // The digit field isn't in use here, so a wrong scan is told by a dialog instead of a coloured
    // frame.
    const onAnswer = (isValid: boolean) => {
      if (!navigation.isFocused()) return;
      if (isValid) ask(value);
      else sayWrong();
    };
    dispatch(tabletCodeCheck.request(undefined, { code: value, onAnswer }));
  };

  // While a way is open, Back returns to the choice of ways instead of leaving the screen; the
  // typed digits aren't cleared.
  useBackKey(() => {
    setWay(undefined);
    return true;
  }, Boolean(way) && navigation.isFocused());

  const label = text('login.otp.description');
  return (
    <View style={styles.screen}>
      <TitleBar title={text('title')} onClose={() => navigation.goBack()} />
      <View style={styles.screen}>
        {way === 'scan' && <CodeReader onCode={scan} />}
        {way === 'digits' && (
          <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
            <BaseText style={styles.text}>{label}</BaseText>
            <CodeInput
              label={label}
              length={CODE_LENGTH}
              value={code}
              isWrong={isWrong}
              isDisabled={isLoading}
              onChange={enter}
            />
            {isWrong && (
              <BaseText role="alert" style={styles.wrong}>
                {text('login.otp.inputAgain')}
              </BaseText>
            )}
          </ScrollView>
        )}
        {!way && (
          <ScrollView contentContainerStyle={styles.content}>
            <BaseText style={styles.text}>{text('login.description')}</BaseText>
            <LoginWays onChoose={setWay} />
          </ScrollView>
        )}
        {way && <LoginWays chosen={way} onChoose={setWay} />}
        {isLoading && <LoadingOverlay />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { ...FORM_COLUMN, alignItems: 'center', gap: 24, padding: 32 },
  text: { ...fonts.REGULAR_16_20, textAlign: 'center' },
  wrong: { ...fonts.REGULAR_14_24, textAlign: 'center', color: colors.primary500 },
});
