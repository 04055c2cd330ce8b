/*
 * One modal for several questions, set up wholly by the params it was opened with: what it says,
 * whether there is a field, and which request confirming makes. Confirming builds the action from
 * the written text, dispatches it and marks the modal as submitted. An effect then closes it once
 * the given request family is no longer running. Without confirmText it is a plain notice with one
 * button.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { MODAL_TITLE_ID } from '@/components/modals/constants';
import { GeneralModal } from '@/components/modals/frames/GeneralModal';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import type { TRequestFamily } from '@/state/loading';
import { fonts } from '@/theme/fonts';

type TChatConfirmParams = {
  title?: string;
  subtitle?: string;
  /** Something to write. */
  field?: { value?: string; placeholder?: string; isLong?: boolean };
  /** Without it there is nothing to confirm. */
  confirmText?: string;
  cancelText?: string;
  /** What confirming asks for, with what is written. */
  makeRequest?: (text: string) => UnknownAction;
  /** The modal waits for the end of that request. */
  family?: TRequestFamily;
};

/**
 * Adds the params to the shared interface under the modal's name, so that whoever opens it by that
 * name can have the params checked.
 */
declare module '@/components/modals/types' {
  interface IModalParams {
    DUD_CONFIRM_MODAL: TChatConfirmParams;
  }
}

/** Asks about a conversation or an answer, with or without a field. */
export function ConfirmModal() {
  const dispatch = useDispatch();
  const close = useCloseModal();
  const params = useSelector(selectModalParams<TChatConfirmParams>);
  const { title, subtitle, field, confirmText, makeRequest, family } = params;
  const { cancelText = translate('mobile.common.cancel') } = params;
  // The field starts with the given value. Where there is no field the text stays empty, and
  // makeRequest gets an empty string it can ignore.
  const [text, setText, getText] = useLatestState(field?.value ?? '');
  const [isSubmitted, setIsSubmitted, getIsSubmitted] = useLatestState(false);
  // The family is optional but a hook must be called on each render, so the choice is made in its
  // arguments.
  const isRunning = useIsLoading(...(family ? [family] : []));
  useEffect(() => {
    // Nothing runs before confirming either, so isSubmitted is what keeps the modal from closing
    // as soon as it opens. How the request ended isn't looked at here.
    if (isSubmitted && !isRunning) close();
  }, [isSubmitted, isRunning, close]);

  const confirm = () => {
    // Asks for the latest value instead of the rendered one: a second press may come before the
    // next render, and must not send the request twice.
    if (getIsSubmitted() || !makeRequest) return;
    dispatch(makeRequest(getText()));
    // Comes after the dispatch, so that the request has reached the store before the effect looks
    // at whether it is running.
    setIsSubmitted(true);
  };
  // With no title, the subtitle carries MODAL_TITLE_ID in its place. Cancelling stays possible
  // while the request runs; it closes the modal and does nothing to the request.
  return (
    <GeneralModal containerStyles={styles.card}>
      {!!title && <ModalTitle style={styles.title}>{title}</ModalTitle>}
      {!!subtitle && (
        <BaseText id={title ? undefined : MODAL_TITLE_ID} style={styles.subtitle}>
          {subtitle}
        </BaseText>
      )}
      {field && (
        <MultilineTextInput
          accessibilityLabel={field.placeholder ?? title}
          placeholder={field.placeholder}
          value={text}
          onChangeText={setText}
          editable={!isRunning}
          multiline={field.isLong ?? false}
          submitBehavior={field.isLong ? 'newline' : 'submit'}
          containerStyle={styles.wide}
          style={[styles.field, field.isLong && styles.longField]}
        />
      )}
      <View style={styles.buttons}>
        {confirmText && (
          <PrimaryButton
            text={confirmText}
            onPress={confirm}
            isLoading={isRunning}
            isDisabled={isRunning}
          />
        )}
        <SecondaryButton text={cancelText} onPress={close} />
      </View>
    </GeneralModal>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  title: { ...fonts.SEMIBOLD_16_24, textAlign: 'center' },
  subtitle: { ...fonts.REGULAR_14_20, textAlign: 'center' },
  wide: { alignSelf: 'stretch' },
  field: fonts.REGULAR_14_18,
  longField: { height: 95, paddingTop: 8 },
  buttons: { alignSelf: 'stretch', gap: 8 },
});
