/*
 * Takes the note of a recognition in three ways: typed, picked from premade notes, or generated
 * from what has been typed. The field shows the note its parent holds, so typing is reported
 * through onType, and a picked or generated text through onReplace. While a text is being
 * generated, a spinner stands in for the field, and neither the improve button nor the premade
 * notes can be pressed.
 */
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { BaseButton, baseButton, textStyles } from '@/components/buttons/BaseButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL, INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { EActivityFeedEventLogger } from '../../constants';
import {
  recognitionTextGeneration,
  setNewPostUpdate,
  updatePremadeTexts,
  updateRecognitionText,
} from '../../draft/actions';
import { selectIsNewPostUpdate, selectSelectedPremadeTexts } from '../../draft/selectors';
import type { TPremadeText } from '../../draft/types';
import { useHasViewers, useRecipients } from '../useRecipients';
import { PremadeNote } from './PremadeNote';

type TProps = {
  note: string;
  /** As it was typed last, drawn or not. */
  getNote: () => string;
  /**
   * Hears of each change in the field. Nothing here writes typed text to the draft, so that is
   * left to whoever passes this in.
   */
  onType: (note: string) => void;
  /** Another note has taken the place of this one in the draft. */
  onReplace: (note: string) => void;
};

type TImproveProps = { isDisabled: boolean; onPress: () => void };

/**
 * The disabled styles repeat the normal ones first, as later entries in a style array win: only
 * the border and the text colour change. The icon is no style and picks its grey itself.
 */
const ImproveButton = ({ isDisabled, onPress }: TImproveProps) => (
  <BaseButton
    text={translate('mobile.feed.tabs.recognition.note.genAI.text')}
    isDisabled={isDisabled}
    onPress={onPress}
    buttonStyle={styles.improve}
    disabledButtonStyle={[styles.improve, styles.disabledImprove]}
    textStyle={styles.improveText}
    disabledTextStyle={[styles.improveText, styles.disabledText]}
    pressedTextStyle={[styles.improveText, styles.pressedText]}
    underlayColor={colors.primary500}
    leftIconStyle={styles.improveIcon}
    leftIconComponent={
      <SvgIcon
        name={AppIcons.DrovBotAvatar}
        width={26}
        height={26}
        color={isDisabled ? colors.gray400 : colors.primary500}
      />
    }
  />
);

/** What is said to those whom a recognition is for: typed, taken as it is, or written for the user. */
export function RecipientNote({ note, getNote, onType, onReplace }: TProps) {
  const dispatch = useDispatch();
  const premadeNotes = useSelector(selectSelectedPremadeTexts);
  // One of the conditions of the improve button: it stays disabled until the flag is set, which
  // focusing the field does. An undefined flag counts as false.
  const isNews = useSelector(selectIsNewPostUpdate) ?? false;
  const hasViewers = useHasViewers();
  const hasRecipients = useRecipients().length > 0;
  // The field is gone while this is true, so nothing can be typed that the generated text would
  // then overwrite.
  const isBeingWritten = useIsLoading(recognitionTextGeneration);
  const title = translate('mobile.feed.tabs.recognition.note.headerTitle');

  // Runs on focus, before a letter is typed. Calling updatePremadeTexts without an id leaves no
  // premade note selected, and is skipped if none was. The text itself stays, so a premade note
  // can be picked first and then edited.
  const beginToType = () => {
    dispatch(setNewPostUpdate(true));
    if (premadeNotes.some(({ isSelected }) => isSelected)) dispatch(updatePremadeTexts());
  };
  // The draft and the field are told separately: the dispatches select the note and store its
  // text, and onReplace hands it to the parent, without which the field would go on showing the
  // old one.
  const take = ({ id, content }: TPremadeText) => {
    // Also takes the focus from the field. If it kept it, typing on would raise no new focus
    // event, and the note would stay selected though its text had been changed.
    Keyboard.dismiss();
    dispatch(updatePremadeTexts(id));
    dispatch(updateRecognitionText(content));
    onReplace(content);
    logClick({ where: EActivityFeedEventLogger.TEMPLATE_NOTE });
  };

  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <View style={styles.titles}>
          <BaseText style={styles.tag}>
            {translate('mobile.feed.tabs.recognition.note.dudAssist')}
          </BaseText>
          <BaseText role="heading" style={fonts.MEDIUM_16_24}>
            {title}
          </BaseText>
        </View>
        <View style={styles.half}>
          <ImproveButton
            isDisabled={!isNews || !hasViewers || !hasRecipients || isBeingWritten}
            onPress={() =>
              dispatch(recognitionTextGeneration.request(getNote(), { onSuccess: onReplace }))
            }
          />
        </View>
      </View>
      {isBeingWritten ? (
        <View style={[styles.box, styles.waitingBox]}>
          <ActivityIndicator
            size={INDICATOR_SIZE_SMALL}
            color={colors.primary500}
            aria-label={translate('common.loading')}
          />
        </View>
      ) : (
        <MultilineTextInput
          accessibilityLabel={title}
          placeholder={translate('mobile.feed.tabs.recognition.note.placeholder')}
          value={note}
          onChangeText={onType}
          onFocus={beginToType}
          returnKeyType="done"
          submitBehavior="blurAndSubmit"
          style={styles.box}
        />
      )}
      {premadeNotes.length > 0 && (
        <View style={styles.premade}>
          {premadeNotes.map((premade) => (
            <PremadeNote
              key={premade.id}
              note={premade}
              isDisabled={isBeingWritten}
              onPress={() => take(premade)}
            />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * What comes after the spread overrides the base button. The height is fixed, so the vertical
 * padding is dropped to leave the room to the icon and text.
 */
const improveBox = {
  ...baseButton,
  height: 52,
  paddingVertical: 0,
  borderWidth: 2,
  borderColor: colors.primary500,
};

/**
 * The field and the spinner share the box style with its fixed height of 86, so the premade notes
 * below don't jump when one replaces the other. In the header, titles and half both have a flex of
 * 1 and divide the width evenly.
 */
const styles = StyleSheet.create({
  section: {
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  titles: { flex: 1, alignItems: 'flex-start', gap: 4 },
  half: { flex: 1 },
  tag: {
    ...fonts.REGULAR_12_16,
    minWidth: 82,
    paddingHorizontal: 8,
    borderRadius: 4,
    textAlign: 'center',
    color: colors.green600,
    backgroundColor: colors.green050,
  },
  improve: improveBox,
  disabledImprove: { borderColor: colors.gray400 },
  improveIcon: { marginLeft: 0, marginRight: 10 },
  improveText: { ...textStyles, ...fonts.MEDIUM_14_20, color: colors.primary500 },
  disabledText: { color: colors.gray500 },
  pressedText: { color: colors.white },
  box: {
    ...fonts.REGULAR_14_20,
    height: 86,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray300,
  },
  waitingBox: { alignItems: 'center', justifyContent: 'center' },
  premade: { gap: 8 },
});
