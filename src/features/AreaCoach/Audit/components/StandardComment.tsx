/*
 * Lets the coach write one comment on a standard as a whole. The button shows whether there is one
 * and opens a form in the bottom sheet. The form keeps the typed text apart from the saved one and
 * writes to the store on Save, on Cancel after a draft was kept, or when it is left midway. Save
 * and Cancel both end in close, which marks the matter as decided, so that leaving the form
 * afterwards doesn't save again.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useDebouncedCallback } from 'use-debounce';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useLastWord } from '@/components/hooks/useLastWord';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { SheetTextInput } from '@/platform/SheetTextInput';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { fetchActiveVisit, setStandardOrPicklistComment } from '../actions';
import { MAX_TEXT_COMMENT_LENGTH, MIN_HEIGHT_INPUT_COMMENT } from '../constants';
import { selectComment } from '../selectors';
import type { TStandard } from '../types';
import { ActionIcon } from './ActionIcon';
import { StandardName } from './StandardName';

export const standardCommentFormTestIDs = createParentTestIDObject('StandardCommentForm', [
  'CommentInput',
  'SubmitButton',
  'CancelButton',
]);

const PRESS_PAUSE = 250;

type TProps = { visitId: number; standard: TStandard };

/**
 * Has no picklistId, so selectors and actions given this place work on the standard, not on one of
 * its answers. StandardHeader uses it too.
 */
export const placeOf = ({ visitId, standard: { id, categoryId, subCategoryId } }: TProps) => ({
  visitId,
  categoryId,
  subCategoryId,
  standardId: id,
});

/** Opens a sheet for what the coach has to say about a standard as a whole. */
export function StandardCommentButton(props: TProps) {
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  // An empty text counts as no comment, so the counter gets 1 or 0.
  const hasComment = Boolean(useSelected(selectComment, placeOf(props)).text);
  const title = translate('mobile.coach.standard.addComment');
  const open = () => {
    // The form gets the sheet's handleClose as onCancel, and calls it after saving as well as
    // after cancelling.
    const body = <StandardCommentForm {...props} onCancel={handleClose} />;
    setBottomSheetOptions({ title, body });
    handleOpen();
  };
  return (
    <ActionIcon
      accessibilityLabel={`${title}: ${props.standard.name}`}
      iconName={AppIcons.Chat}
      count={Number(hasComment)}
      onPress={open}
      debounceTime={PRESS_PAUSE}
    />
  );
}

export function StandardCommentForm({ onCancel, ...props }: TProps & { onCancel: () => void }) {
  const dispatch = useDispatch();
  const { visitId, standard } = props;
  const place = placeOf(props);
  // Follows the store, so it changes when a fetch brings a newer comment or when a draft is kept.
  const saved = useSelected(selectComment, place).text ?? '';
  // Undefined means that nothing was typed yet, and the field then shows the saved comment, even
  // one that arrives after opening. An emptied field is '' and not undefined, so the old comment
  // doesn't spring back.
  const [text = saved, setText, getText] = useLatestState<string | undefined>(undefined);
  /** What stood there before something half typed was kept. */
  const before = useRef<string>(undefined);
  // The coach may have written something on another device since the visit was opened.
  const isOnline = useSelector(selectIsNetworkConnected);
  // Offline nothing is dispatched, and the form works with the comment in the store.
  useCallOnce(() => isOnline && dispatch(fetchActiveVisit(undefined, { visitId })));
  // A ref and not state, because the callback for leaving has to see the change at once, without
  // another render.
  const isDecided = useRef(false);

  // Text equal to the saved comment causes no dispatch, so opening the form and pressing Save just
  // closes it.
  const keep = (comment: string) => {
    if (comment !== saved)
      dispatch(setStandardOrPicklistComment({ comment: { text: comment } }, place));
  };
  // A notification can lead away in the middle of a sentence. Only "Cancel" throws it away.
  useLastWord(() => {
    // An untouched or emptied field is not kept here; only Save can store an empty comment. With
    // "A" saved and "AB" typed, leaving stores "AB" and remembers "A". If the form is still there
    // and "ABC" follows, ??= holds on to "A", and Cancel writes that back.
    const last = getText();
    if (!last || isDecided.current) return;
    before.current ??= saved;
    keep(last);
  });
  const close = (comment: string) => {
    // Has to be set before onCancel, since closing the sheet can itself count as leaving the form,
    // and a cancelled text would then be saved.
    isDecided.current = true;
    keep(comment);
    onCancel();
  };
  // At once: the app may be gone in a moment. Two presses save once.
  const save = useDebouncedCallback(() => close(getText() ?? saved), DEFAULT_DEBOUNCE_WAIT, {
    leading: true,
    trailing: false,
  });

  // The typed text is also sliced to the maximum, so the state stays within it even if the input
  // hands over more. Cancel takes the remembered comment if a draft was kept, and otherwise the
  // saved one, which changes nothing.
  return (
    <View style={styles.sheet}>
      <StandardName {...standard} visitId={visitId} />
      <MultilineTextInput
        {...standardCommentFormTestIDs.CommentInput}
        accessibilityLabel={translate('mobile.coach.standard.addComment')}
        TextInputComponent={SheetTextInput}
        autoFocus
        value={text}
        onChangeText={(typed) => setText(typed.slice(0, MAX_TEXT_COMMENT_LENGTH))}
        maxLength={MAX_TEXT_COMMENT_LENGTH}
        showCounter
        minHeight={MIN_HEIGHT_INPUT_COMMENT}
        textAlignVertical="top"
        containerStyle={styles.field}
      />
      <View style={styles.buttons}>
        <View style={styles.button}>
          <SecondaryButton
            text={translate('mobile.common.cancel')}
            onPress={() => close(before.current ?? saved)}
            nativeComponentTestProps={standardCommentFormTestIDs.CancelButton}
          />
        </View>
        <View style={styles.button}>
          <PrimaryButton
            text={translate('mobile.common.save')}
            onPress={save}
            nativeComponentTestProps={standardCommentFormTestIDs.SubmitButton}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { padding: GRID_OFFSET_HORIZONTAL, paddingBottom: 0 },
  field: { marginTop: 16 },
  buttons: { flexDirection: 'row', gap: 16, marginTop: 24 },
  button: { flex: 1 },
});
