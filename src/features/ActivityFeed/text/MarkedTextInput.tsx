/*
 * Edits a text with mentions, which the parent owns and gets back through onChange. The native
 * field holds its own copy of the text and can be ahead of the last render, so refs record what it
 * has reported, and each change is worked out against the text that was drawn. A typed "@" starts
 * a range that follows the caret; the name in it drives the people search, and choosing somebody
 * replaces the range with a mention.
 */
import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import {
  placeCaret,
  StyledTextInput,
  type TStyledTextInputProps,
  type TTextField,
} from '@/platform/StyledTextInput';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { getFullName } from '@/utils/texts';
import { MAX_MENTIONS_COUNT } from '../constants';
import { UserRecordItem } from '../people/UserRecordItem';
import { usePeopleSearch } from '../people/usePeopleSearch';
import type { TFeedUser } from '../types';
import {
  editText,
  getMaxLength,
  limitText,
  MENTION_TRIGGER,
  mentionUser,
  readNameBeginning,
} from './editing';
import { MarkedPieces } from './MarkedText';
import type { TMarkedText, TRange } from './types';

/** With more letters, nobody found means that no name is being typed. */
const LONGEST_OPEN_SEARCH = 3;

/**
 * The props left out are those that this component sets itself, or, like `limit` and `written`,
 * offers in another form.
 */
type TProps = Omit<
  TStyledTextInputProps,
  'ref' | 'value' | 'children' | 'onChange' | 'onChangeText' | 'onSelectionChange' | 'maxLength'
> & {
  ref?: Ref<{ focus: () => void }>;
  written: TMarkedText;
  onChange: (written: TMarkedText) => void;
  /** How many characters the text can have; blanks at its beginning don't count. */
  limit: number;
};

/** A field in which colleagues are mentioned with an "@". Those who are meant can be chosen below it. */
export function MarkedTextInput({ ref, written, onChange, limit, style, ...rest }: TProps) {
  const { text, mentions } = written;
  const field = useRef<TTextField>(null);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }));

  /** What the field itself holds, as far as it has told. */
  const held = useRef({ text, selection: { start: text.length, end: text.length } });
  // Runs before the screen is painted, so the caret isn't seen in a wrong place first.
  useLayoutEffect(() => {
    const { current } = held;
    // Plain typing ends here: the parent hands back what the field already holds, and moving the
    // caret would only disturb it.
    if (current.text === text) return;
    // It gets another text than the one typed: what follows the caret stays behind it.
    const caret = Math.max(0, text.length - current.text.length + current.selection.end);
    // With 10 characters held, the caret at 6 and a new text of 17, the caret goes to 17 - 10 + 6
    // = 13, and 4 characters stay behind it. A cleared text would give -4, hence the lower bound
    // of 0.
    held.current = { text, selection: { start: caret, end: caret } };
    if (field.current) placeCaret(field.current, caret);
  }, [text]);

  /** What was selected in the text that is drawn: a busy phone tells several changes before the next one. */
  const selectedBefore = useRef(held.current.selection);

  /** From an "@" to the caret. */
  const [typedName, setTypedName] = useState<TRange>();
  const followName = (newText: string, end: number) =>
    setTypedName((name) => {
      // The start stays at the "@" and only the end moves. The test is against undefined because
      // an empty beginning, just after the "@", is still a name being typed.
      const followed = name && { start: name.start, end };
      return followed && readNameBeginning(newText, followed) !== undefined ? followed : undefined;
    });
  const nameBeginning = typedName && readNameBeginning(text, typedName);
  const { users = emptyArray, isLoading, hasFailed } = usePeopleSearch(nameBeginning || undefined);
  // A search that is running or has failed says nothing about whether such a person exists.
  const isNobody = users.length === 0 && !isLoading && !hasFailed;
  // Setting state while rendering makes React render again at once, and without typedName the
  // condition can't hold a second time. "Ann" with 3 letters stays open without a match; "Anna"
  // with 4 is given up.
  if (nameBeginning && nameBeginning.length > LONGEST_OPEN_SEARCH && isNobody)
    setTypedName(undefined);

  const changeText = (newText: string) => {
    // If the held text is already ahead of the drawn one, this is a further change before a
    // render. The older selection is kept then, because editText compares with `written`, which is
    // older as well.
    if (held.current.text === text) selectedBefore.current = held.current.selection;
    const { caret, ...edited } = editText(written, newText, selectedBefore.current);
    // Keeps the count of characters behind the caret: with 10 in newText, 8 after editing and the
    // caret at 5, the field's caret is 10 - 8 + 5 = 7, with 3 behind it either way.
    const heldCaret = newText.length - edited.text.length + caret;
    held.current = { text: newText, selection: { start: heldCaret, end: heldCaret } };

    // The text must have grown, so deleting back to an "@" doesn't begin a new name.
    const isTrigger = newText.length > text.length && edited.text[caret - 1] === MENTION_TRIGGER;
    // At the maximum of mentions a further "@" is ordinary text, and a name that was being typed
    // is merely followed.
    if (isTrigger && mentions.length < MAX_MENTIONS_COUNT)
      setTypedName({ start: caret - 1, end: caret });
    else followName(edited.text, caret);
    onChange(limitText(edited, limit));
  };

  const mention = (user: TFeedUser) => {
    if (!typedName) return;
    setTypedName(undefined);
    field.current?.focus();
    // This text comes from outside the field, so it is the layout effect above that places the
    // caret behind the mention.
    onChange(limitText(mentionUser(written, typedName, user), limit));
  };

  // Props before {...rest}, such as autoCorrect, can be overridden by the caller; those after it,
  // such as value and maxLength, can't.
  return (
    <>
      <StyledTextInput
        autoCorrect={false}
        spellCheck
        placeholderTextColor={colors.gray500}
        aria-label={rest.placeholder}
        {...rest}
        ref={field}
        value={text}
        allowFontScaling={ALLOW_FONT_SCALING}
        maxLength={getMaxLength(text, limit)}
        onChangeText={changeText}
        onSelectionChange={({ nativeEvent: { selection } }) => {
          held.current.selection = selection;
          // Checked against the held text, as the selection may be told before that text has been
          // drawn. Moving the caret out of the name thus ends the search.
          if (typedName) followName(held.current.text, selection.start);
        }}
        style={[styles.field, style]}
      >
        <MarkedPieces text={written} />
      </StyledTextInput>
      <View aria-live="polite" style={users.length > 0 && styles.users}>
        {users.map((user) => (
          <PressableOpacity
            key={user.velmoraId}
            aria-label={getFullName(user)}
            onPress={() => mention(user)}
            style={styles.user}
          >
            <UserRecordItem {...user} />
          </PressableOpacity>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    ...fonts.REGULAR_14_20,
    minHeight: 50,
    paddingVertical: 15,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    color: colors.black,
    textAlign: 'auto',
    textAlignVertical: 'top',
  },
  users: { borderTopWidth: 1, borderColor: colors.gray400 },
  user: { borderBottomWidth: 1, borderColor: colors.gray400 },
});
