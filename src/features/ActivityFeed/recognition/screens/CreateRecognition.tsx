/*
 * Shows the form for a recognition: author, viewers, recipients, award and note, under a header
 * that publishes or closes. The boxes take their choices from the draft in the store, while the
 * note lives in useNote and reaches the draft once typing settles. From both the screen works out
 * what is still missing and hands that to the header. Publishing and discarding go through
 * usePublication, and a note being generated holds publishing back.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { showSnackbar } from '@/components/snackbar/actions';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useIsOpen } from '@/navigation/useIsOpen';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { PostAsBox } from '../../audience/components/PostAsBox';
import { ViewersBox } from '../../audience/components/ViewersBox';
import { CreatePostHeader } from '../../composer/CreatePostHeader';
import { usePublication } from '../../composer/usePublication';
import { EActivityFeedEventLogger } from '../../constants';
import {
  newPostGroupsFetch,
  recognitionTextGeneration,
  updateRecognitionText,
} from '../../draft/actions';
import {
  selectPostAs,
  selectRecognitionText,
  selectSelectedAwardBadge,
  selectSelectedPremadeTexts,
} from '../../draft/selectors';
import { AwardBadgesSelector } from '../components/AwardBadgesSelector';
import { RecipientNote } from '../components/RecipientNote';
import { RecipientsBox } from '../components/RecipientsBox';
import { useHasViewers, useMissingAudience, useRecipients } from '../useRecipients';

/** The note as it is typed. The draft follows, so that it is there when the composer is opened again. */
function useNote() {
  const dispatch = useDispatch();
  const premadeNotes = useSelector(selectSelectedPremadeTexts);
  // The draft gives the text to start with. getNote is for callbacks that may run later than the
  // render they were made in, such as the answer to a request.
  const [note, setNote, getNote] = useLatestState(useSelector(selectRecognitionText));
  const keep = useSettledChange(
    (text: string) => dispatch(updateRecognitionText(text)),
    DEFAULT_DEBOUNCE_WAIT,
  );
  // The field changes with each stroke, the store only after a pause, so that typing doesn't run
  // the reducers for every letter.
  const type = (text: string) => {
    setNote(text);
    keep(text);
  };
  const isOpen = useIsOpen();
  /** With what the draft has already. What the user wrote can be had back. */
  const replace = (text: string) => {
    // Whoever has left meanwhile finds it in the draft: an "Undo" elsewhere would reach nothing.
    if (!isOpen()) return;
    // Read before the new text is set, since this is what "Undo" puts back.
    const before = getNote();
    // The draft has the new text by now. A write still waiting from the last strokes would put the
    // old one over it.
    keep.cancel();
    setNote(text);
    // Blank text and an untouched premade note are no loss, so neither gets an "Undo". A premade
    // note with a single letter changed counts as typed.
    const isTyped = before.trim() !== '' && !premadeNotes.some(({ content }) => content === before);
    if (!isTyped || text === before) return;
    dispatch(
      showSnackbar({
        text: translate('mobile.feed.recognition.note.replaced'),
        action: {
          label: translate('mobile.feed.recognition.note.undo'),
          // Goes through type and not just setNote, so that the draft gets the old text back as
          // well.
          onPress: () => type(before),
        },
      }),
    );
  };
  return { note, getNote, type, replace };
}

/** Thanks colleagues, where others can read it. */
export function CreateRecognition() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { bottom } = useSafeAreaInsets();
  useToggleTabBottomNavigation(false);

  const hasAuthor = useSelector(selectPostAs) !== undefined;
  useCallOnce(() => {
    // Tells in which groups the user is a guest. What a kept draft offers stays.
    if (!hasAuthor) dispatch(newPostGroupsFetch.request(undefined, {}));
  });

  const { note, getNote, type, replace } = useNote();
  const hasViewers = useHasViewers();
  const hasRecipients = useRecipients().length > 0;
  const hasAward = useSelector(selectSelectedAwardBadge) !== undefined;
  // Lists the names in the order of the form. With an author chosen and nothing else there yet, it
  // holds the titles of viewers, recipients, award and note. Whatever is filled in gives false,
  // which the filter takes out.
  const missing = [
    ...useMissingAudience(),
    !hasRecipients && translate('mobile.feed.createRecognition.recipients.title'),
    // One is chosen by itself, once the awards are there.
    !hasAward && translate('mobile.feed.createRecognition.award'),
    !note && translate('mobile.feed.tabs.recognition.note.headerTitle'),
  ].filter((name) => name !== false);

  // The flag is kept in the store, so a composer that is opened again during a request still knows
  // that a note is on its way.
  const isNoteBeingWritten = useIsLoading(recognitionTextGeneration);
  const { isPublishing, isUnclear, publish, discard } = usePublication('CREATE_RECOGNITION', {
    where: EActivityFeedEventLogger.PUBLISH_RECOGNITION,
  });
  // An author or an award alone isn't worth a question, so the form then closes at once. With
  // viewers, recipients or a note, goBack is handed to discard, which has the user confirm first.
  const close = () => {
    if (!hasViewers && !hasRecipients && !note) goBack();
    else discard(goBack);
  };

  return (
    <View style={styles.screen}>
      <CreatePostHeader
        headerTitle={translate('mobile.feed.createRecognition.headerTitle')}
        missing={missing}
        // The note shows that it is on its way.
        isPublishDisabled={isNoteBeingWritten}
        isPublishing={isPublishing}
        isUnclear={isUnclear}
        onPublishPress={publish}
        onClose={() => {
          // A press on close does nothing while publishing, so the draft isn't discarded under a
          // request that is still running.
          if (!isPublishing) close();
        }}
      />
      <View style={styles.screen}>
        {renderKeyboardScroll({
          keyboardShouldPersistTaps: 'handled',
          showsVerticalScrollIndicator: false,
          style: styles.screen,
          contentContainerStyle: [FORM_COLUMN, { paddingBottom: bottom }],
          children: (
            <>
              <PostAsBox />
              <ViewersBox />
              <View style={styles.intro}>
                <BaseText role="heading" style={fonts.MEDIUM_16_24}>
                  {translate('mobile.feed.createRecognition.recipients.sectionTitle')}
                </BaseText>
                <BaseText style={fonts.REGULAR_14_20}>
                  {translate('mobile.feed.createRecognition.recipients.sectionDescription')}
                </BaseText>
              </View>
              <RecipientsBox />
              <AwardBadgesSelector />
              <RecipientNote note={note} getNote={getNote} onType={type} onReplace={replace} />
            </>
          ),
        })}
        {isPublishing && <LoadingOverlay />}
      </View>
    </View>
  );
}

/**
 * The first style serves the whole view, the part below the header and the scroll, so each fills
 * the room it is given. The loading overlay sits in the second of them, beside the form and apart
 * from the header.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  intro: {
    gap: 8,
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
  },
});
