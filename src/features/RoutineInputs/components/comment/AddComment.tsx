/*
 * Holds the text of a comment while it is being written and offers to save or cancel it. Typing
 * changes the local text at once and is passed on to onType with a delay, while handleOnSend gets
 * the text only from the save button. Keeping a draft and closing the sheet are left to the
 * caller.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import {
  selectIsSetChecklistItemPropertyLoading,
  selectIsSetChecklistItemPropertyV2Loading,
} from '@/features/Routines/answers/selectors';
import { translate } from '@/i18n/translate';
import { isEmptyOrWhiteSpace } from '@/utils/texts';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { AddCommentInput } from './AddCommentInput';

type TProps = {
  comment?: string | null;
  /** Told what is typed whenever that rests, and when the sheet goes. */
  onType?: (text: string) => void;
  handleOnSend: (text: string) => void;
  onClose: () => void;
  readonly?: boolean;
};

/** What a sheet shows of a question's comment. Nothing is saved before the button is pressed. */
export function AddComment({ comment, onType, handleOnSend, onClose, readonly = false }: TProps) {
  // Read on the first draw only: a later change of the comment doesn't replace what is being
  // typed. To begin with another text the component has to be mounted anew, for instance with
  // another key.
  const [text, setText] = useState(comment ?? '');
  const keep = useSettledChange((typed: string) => onType?.(typed), DEFAULT_DEBOUNCE_WAIT);
  const { includeDynamicRoutine } = useFeatureDecisions();
  // The two ways of saving keep their loading state apart, so the flag decides which one blocks
  // the button.
  const isSaving = useSelector(
    includeDynamicRoutine()
      ? selectIsSetChecklistItemPropertyV2Loading
      : selectIsSetChecklistItemPropertyLoading,
  );
  // A text of spaces alone can't be saved, so a comment can't be emptied from here.
  const canSave = !readonly && !isSaving && !isEmptyOrWhiteSpace(text);
  const save = useOnceDrawn(canSave ? () => handleOnSend(text) : undefined);
  return (
    <View style={styles.container}>
      <AddCommentInput
        content={text}
        handleOnChange={(typed) => {
          setText(typed);
          keep(typed);
        }}
        canEdit={!readonly}
      />
      <PrimaryButton
        text={translate('mobile.common.save')}
        isDisabled={!canSave}
        onPress={save}
        style={styles.button}
      />
      <SecondaryButton
        text={translate('mobile.common.cancel')}
        onPress={onClose}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { gap: 8, paddingTop: 12, paddingHorizontal: 20, paddingBottom: 12 },
  button: { height: 48 },
});
