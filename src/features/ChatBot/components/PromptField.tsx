/*
 * The bar under the chat in which a prompt is written and sent. Each change goes to the local
 * state at once and to onKeep through a settling delay, so an unsent text can come back later as
 * the draft. Sending, by the keyboard or the button, passes the text to onSubmit and then empties
 * the field by the same way as typing.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL, hitSlop } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

type TProps = {
  /** What was written the last time, and not sent. */
  draft?: string;
  onKeep: (text: string) => void;
  onSubmit: (text: string) => void;
  onFocus: () => void;
};

/** Where the user writes. The keyboard stays for the next prompt. */
export function PromptField({ draft = '', onKeep, onSubmit, onFocus }: TProps) {
  const { bottom } = useSafeAreaInsets();
  const [text, setText, getText] = useLatestState(draft);
  // Who comes back at once finds it, too: a phone's screen takes its time to go.
  const keep = useSettledChange(onKeep, DEFAULT_DEBOUNCE_WAIT);
  // Both steps belong together: text set without keep would show in the field but leave an older
  // draft behind.
  const write = (typed: string) => {
    setText(typed);
    keep(typed);
  };
  // Spaces and line breaks alone count as blank, which disables the button and pales its icon.
  const isBlank = text.trim() === '';
  const placeholder = translate('mobile.feed.dud.bot.chat.text.placeholder');
  // The keyboard's send key gets here even when the button is disabled, hence a check of its own.
  const submit = () => {
    // Reads the latest text, which may be newer than the one last rendered. It is sent as written:
    // "  hi " keeps its spaces, while "   " isn't sent.
    const prompt = getText();
    if (prompt.trim() === '') return;
    onSubmit(prompt);
    // Goes through write and not setText, so that the kept draft is emptied too. Otherwise the
    // prompt just sent would come back as unsent.
    write('');
  };
  return (
    <BottomBar style={[styles.bar, { paddingBottom: bottom }]}>
      <View style={styles.row}>
        <View style={styles.field}>
          <BaseTextInput
            value={text}
            onChangeText={write}
            onFocus={onFocus}
            onSubmitEditing={submit}
            submitBehavior="submit"
            returnKeyType="send"
            accessibilityLabel={placeholder}
            placeholder={placeholder}
            cursorColor={colors.primary500}
            selectionColor={colors.primary500}
            style={styles.input}
          />
        </View>
        <PressableOpacity
          accessibilityLabel={translate('mobile.feed.dud.bot.send')}
          disabled={isBlank}
          hitSlop={hitSlop}
          onPress={submit}
        >
          <SvgIcon
            name={AppIcons.SendButton}
            width={40}
            height={40}
            color={isBlank ? colors.primary050 : colors.primary500}
          />
        </PressableOpacity>
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.white },
  row: {
    ...FORM_COLUMN,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    height: 50,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  field: { flex: 1 },
  input: { ...fonts.REGULAR_16_24, flexGrow: 1, height: 48 },
});
