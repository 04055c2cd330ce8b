/*
 * Renders the editor for the poll in the draft: a question, its options and the buttons to add an
 * option or remove the poll. It keeps no state of its own. Each change is dispatched as an action,
 * and the new text comes back through selectNewPostPoll as the value of the field. Options are
 * addressed by their place in the answers, both for changing and for removing.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { takingAway } from '@/utils/taps';
import { POLL_OPTION_LIMIT, POLL_OPTION_MAX_LENGTH } from '../../constants';
import {
  addPollOption,
  onChangePollOption,
  onChangePollQuestion,
  removePoll,
  removePollOption,
} from '../../draft/actions';
import { selectNewPostPoll } from '../../draft/selectors';

/** The poll of a new post, if it has one. The draft holds each letter as soon as it is typed. */
export function PollEditor() {
  const dispatch = useDispatch();
  const poll = useSelector(selectNewPostPoll);
  // Without a poll nothing is drawn, so the parent can render this component unconditionally. The
  // hooks stand above this return because React needs them to run in the same order on each
  // render.
  if (!poll) return null;
  const { text: question, answers } = poll;
  // True while the question and all options are empty strings: '' with ['', ''] gives true, and ''
  // with ['Yes', ''] gives false. It is used for autoFocus, which counts when the field mounts, so
  // a poll that comes back from the draft with text in it doesn't pull up the keyboard.
  const isNew = [question, ...answers.map(({ text }) => text)].every((text) => text === '');
  const placeholder = translate('mobile.feed.createPost.question.placeholder');
  return (
    <View style={styles.box}>
      <SvgIcon name={AppIcons.Poll} width={24} height={24} />
      <MultilineTextInput
        autoHeight
        // Brings the new poll into sight.
        autoFocus={isNew}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        value={question}
        onChangeText={(text) => dispatch(onChangePollQuestion(text))}
      />
      {answers.map(({ text }, index) => {
        // People count from one and the draft from zero: index 0 is shown as “Option 1”, and its
        // button is read out as “Remove: Option 1”. The names follow the place, so after the first
        // of three options is removed, the former second one becomes “Option 1”. The texts stay
        // right although the keys are indexes, because each field gets its value from the draft.
        // The button for adding goes once the number of answers reaches POLL_OPTION_LIMIT.
        const name = translate('mobile.feed.createPost.option', { index: index + 1 });
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row shows what the draft has at its place
          <View key={index} style={styles.option}>
            <MultilineTextInput
              autoHeight
              accessibilityLabel={name}
              placeholder={name}
              maxLength={POLL_OPTION_MAX_LENGTH}
              value={text}
              onChangeText={(value) => dispatch(onChangePollOption({ optionIndex: index, value }))}
              containerStyle={styles.optionText}
            />
            <IconButton
              accessibilityLabel={translate('mobile.feed.createPost.removeOption', { name })}
              iconName={AppIcons.TrashBin}
              iconColor={colors.gray500}
              onPress={takingAway(() => dispatch(removePollOption(index)))}
            />
          </View>
        );
      })}
      {answers.length < POLL_OPTION_LIMIT && (
        <PressableOpacity onPress={() => dispatch(addPollOption())} style={styles.add}>
          <BaseText style={fonts.REGULAR_14_24}>
            {translate('mobile.feed.createPost.addOption')}
          </BaseText>
        </PressableOpacity>
      )}
      <View style={styles.foot}>
        <BaseText style={styles.duration}>
          {translate('mobile.feed.createPost.pollDuration')}
        </BaseText>
        <UnderlinedButton
          text={translate('mobile.feed.createPost.removePoll')}
          onPress={() => dispatch(removePoll())}
        />
      </View>
    </View>
  );
}

/**
 * The text of an option takes the width that its remove button leaves. The foot may wrap, so a
 * long duration text pushes the button to a second line instead of squeezing it.
 */
const styles = StyleSheet.create({
  box: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 8, borderColor: colors.gray200 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  optionText: { flex: 1 },
  add: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 4,
    borderColor: colors.gray400,
  },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  duration: { ...fonts.REGULAR_14_24, color: colors.gray500 },
});
