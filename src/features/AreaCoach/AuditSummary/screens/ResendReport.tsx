/*
 * Lets the coach list one or more addresses and mails a visit's report to them. Each row edits its
 * recipient through callbacks into the one list held by ResendReport, and the button opens up once
 * every row holds a valid address. Sending takes a turn per visit, which outlives the screen, so a
 * second request can't start while the first is going on. Success closes the screen if it is still
 * open and shows a snackbar; a failure opens a modal and keeps the addresses for another try.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import * as v from 'valibot';
import { IconButton } from '@/components/buttons/IconButton';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useLatestState } from '@/components/hooks/useLatestState';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { inputStyles } from '@/components/inputs/inputStyles';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { showSnackbar } from '@/components/snackbar/actions';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { closeScreen, isScreenOpen } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isUnanswered } from '@/network/failures';
import { isOfEndedSession } from '@/network/responseError';
import { begin, isGoingOn } from '@/network/turns';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { resendVisitPdfReport } from '../api';
import { MAX_EMAIL_LENGTH, MAX_EMAILS_NUMBER } from '../constants';
import { EAuditSummaryRoutes, type TAuditSummaryParams } from '../navigation';
import { generateNewEmailWithId, type TEmailRecipient } from '../recipients';

/**
 * These are fixed objects, so every row carries the same ids; what tells rows apart is their
 * accessibility label.
 */
const testIds = createParentTestIDObject('ResendReport', [
  'AddEmailButton',
  'ResendReportButton',
  'EmailGroup',
]);
const rowTestIds = createParentTestIDObject('EmailGroup', [
  'RemoveButton',
  'EmailInput',
  'ErrorText',
]);

const address = v.pipe(v.string(), v.trim(), v.email());
const isAddress = (text: string) => v.is(address, text);

type TRowProps = {
  recipient: TEmailRecipient;
  /** Its place among others, for those who can't see it. */
  number?: number;
  onChange: (email: string) => void;
  /**
   * Left out for a single row, which then shows no remove button.
   */
  onRemove?: () => void;
};

function EmailGroup({ recipient: { email }, number, onChange, onRemove }: TRowProps) {
  // Nobody is corrected in the middle of a word.
  const [isTyping, setIsTyping] = useState(false);
  // An empty field isn't marked as wrong, though it does keep the button disabled; with several
  // rows a hint explains that instead.
  const isWrong = !isTyping && email !== '' && !isAddress(email);
  const placeholder = translate('mobile.coach.audit.resendReport.input.placeholder');
  // The label joins placeholder and number: 'Please input email 2' among several rows, and just
  // 'Please input email' for a single one, where trim removes the space that join leaves. The
  // remove button names the address, or the row's number while the field is empty.
  return (
    <View {...testIds.EmailGroup}>
      <View style={styles.row}>
        <View style={styles.field}>
          <BaseTextInput
            nativeComponentTestProps={rowTestIds.EmailInput}
            accessibilityLabel={[placeholder, number].join(' ').trim()}
            placeholder={placeholder}
            value={email}
            onChangeText={onChange}
            onFocus={() => setIsTyping(true)}
            onBlur={() => setIsTyping(false)}
            maxLength={MAX_EMAIL_LENGTH}
            inputMode="email"
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="email"
            style={[inputStyles.default, styles.input, isWrong && styles.wrong]}
          />
        </View>
        {onRemove && (
          <IconButton
            {...rowTestIds.RemoveButton}
            accessibilityLabel={`${translate('mobile.coach.audit.resendReport.removeEmail')} ${email || number}`}
            iconName={AppIcons.RoundCross}
            onPress={onRemove}
          />
        )}
      </View>
      {isWrong && (
        <BaseText {...rowTestIds.ErrorText} role="alert" style={styles.error}>
          {translate('mobile.coach.audit.resendReport.input.error.invalidEmail')}
        </BaseText>
      )}
    </View>
  );
}

/**
 * The order matters: without a network the advice is about the network, whatever the error was.
 * Only then does a missing answer count, with its warning that the mail may have gone out.
 * Anything else shows its own message, and a thrown value that is no Error gives no subtitle.
 */
function describe(error: unknown, isOnline: boolean) {
  if (!isOnline) return translate('mobile.coach.audit.errors.needsNetwork');
  if (isUnanswered(error)) return translate('mobile.coach.audit.resendReport.unanswered');
  return error instanceof Error ? error.message : undefined;
}

/** Sends a visit's report by mail once more, to whom the coach names. */
export function ResendReport() {
  const { key, params } =
    useRoute<RouteProp<TAuditSummaryParams, typeof EAuditSummaryRoutes.RESEND_REPORT>>();
  const { visitId } = params;
  // Takes the store itself, so that the connection is looked up at the moment of failure and not
  // as it was at some earlier render.
  const { dispatch, getState } = useStore<Parameters<typeof selectIsNetworkConnected>[0]>();
  const [recipients, setRecipients, getRecipients] = useLatestState(
    () => [generateNewEmailWithId()],
    'recipients',
  );
  const [isSending, setIsSending] = useState(false);
  // An empty text is no address, so one blank row is enough to hold the whole list back.
  const isReady = recipients.every(({ email }) => isAddress(email));
  const hasEmptyField = recipients.length > 1 && recipients.some(({ email }) => email === '');

  const send = async () => {
    // The turn is named after the visit, so reports of different visits don't block each other.
    const mail = { key: 'reportMail', part: visitId };
    // isSending can't do this alone: it starts as false again when the screen is reopened during a
    // request. Nothing is awaited between this check and begin, so two quick presses can't slip in
    // between.
    if (isGoingOn(mail)) return;
    const end = begin(mail);
    setIsSending(true);
    try {
      await resendVisitPdfReport(
        visitId,
        getRecipients().map(({ email }) => email.trim()),
      );
      // Also where the screen was made anew meanwhile.
      if (isScreenOpen(key)) closeScreen(EAuditSummaryRoutes.RESEND_REPORT);
      // Shown even if the coach has left the screen, since the report has gone out either way.
      dispatch(showSnackbar({ text: translate('mobile.coach.audit.summary.resent.successfully') }));
    } catch (error) {
      // No modal for a session that has ended; the finally block still runs.
      if (isOfEndedSession(error)) return;
      const subtitle = describe(error, selectIsNetworkConnected(getState()));
      dispatch(openModal({ name: EModals.HANDLE_ERROR, params: { subtitle } }));
    } finally {
      // Runs after success, failure and the early return alike. A turn that isn't ended would
      // block further sending for this visit.
      end();
      setIsSending(false);
    }
  };

  // Rows are keyed and updated by id, not by position, so removing the first of three leaves the
  // other two with their own text and typing state. Numbers and remove buttons appear from two
  // rows on, and adding stops at MAX_EMAILS_NUMBER. The setters work on the rows they are handed
  // rather than on those of this render, so quick changes don't overwrite each other.
  return renderKeyboardScroll({
    style: styles.screen,
    contentContainerStyle: styles.content,
    children: (
      <>
        <BaseText style={styles.question}>
          {translate('mobile.coach.audit.resendReport.whoAreRecipients')}
        </BaseText>
        {recipients.map((recipient, index) => (
          <EmailGroup
            key={recipient.id}
            recipient={recipient}
            number={recipients.length > 1 ? index + 1 : undefined}
            onChange={(email) =>
              setRecipients((rows) =>
                rows.map((row) => (row.id === recipient.id ? { ...row, email } : row)),
              )
            }
            onRemove={
              recipients.length > 1
                ? () => setRecipients((rows) => rows.filter(({ id }) => id !== recipient.id))
                : undefined
            }
          />
        ))}
        {recipients.length < MAX_EMAILS_NUMBER && (
          <UnderlinedButton
            nativeComponentTestProps={testIds.AddEmailButton}
            text={translate('mobile.coach.audit.resendReport.button.addEmail')}
            onPress={() => setRecipients((rows) => [...rows, generateNewEmailWithId()])}
          />
        )}
        {hasEmptyField && (
          <BaseText style={styles.hint}>
            {translate('mobile.coach.audit.resendReport.emptyField')}
          </BaseText>
        )}
        <PrimaryButton
          nativeComponentTestProps={testIds.ResendReportButton}
          text={translate('mobile.coach.audit.resendReport.button.resendReport')}
          isDisabled={!isReady || isSending}
          isLoading={isSending}
          onPress={() => void send()}
        />
      </>
    ),
  });
}

/**
 * The wrong style comes last in the input's style list, so its colours win over the default ones.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { gap: 16, padding: 16, width: '100%', maxWidth: 560, alignSelf: 'center' },
  question: fonts.REGULAR_16_24,
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  field: { flex: 1 },
  input: { width: '100%' },
  wrong: { borderColor: colors.primary500, color: colors.primary500 },
  hint: { ...fonts.REGULAR_14_20, textAlign: 'center' },
  error: { ...fonts.REGULAR_12_20, marginTop: 4, color: colors.primary500 },
});
