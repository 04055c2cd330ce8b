/*
 * Draws the screen on which a post is written, and joins the typed text, the draft and the
 * publication. useText keeps the text on the screen and passes it on to the draft; useLinks reads
 * the typed text, and useProgress works out from text and draft what is missing and whether there
 * is anything to lose. Both results go to the header, which holds the buttons to publish and
 * close. Below it are the scrolling form and, attached to the keyboard, the bar for attachments.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useScrollToAddition } from '@/components/hooks/useScrollToAddition';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { KeyboardBar, renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { isEmptyOrWhiteSpace } from '@/utils/texts';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { PostAsBox } from '../../audience/components/PostAsBox';
import { ViewersBox } from '../../audience/components/ViewersBox';
import { EActivityFeedEventLogger, POLL_OPTION_REQUIRED_TO_PUBLISH } from '../../constants';
import {
  clearNewPostData,
  newPostGroupsFetch,
  tipsAttachment,
  updateNewPostText,
} from '../../draft/actions';
import { selectNewPostData, selectNewPostPoll, selectNewPostText } from '../../draft/selectors';
import { useHasViewers, useMissingAudience } from '../../recognition/useRecipients';
import { PostTextInput } from '../../text/PostTextInput';
import type { TMarkedText } from '../../text/types';
import { CreatePostHeader } from '../CreatePostHeader';
import { AttachmentsBar, COLLAPSED_HEIGHT } from '../components/AttachmentsBar';
import { PostAttachments } from '../components/PostAttachments';
import { useLinks } from '../useLinks';
import { usePublication } from '../usePublication';

/** How far a post is. A poll alone says nothing, but who has typed one doesn't want to lose it. */
function useProgress(hasText: boolean) {
  // The poll is read in two ways. The one in the draft's data counts for what could be lost, and
  // the one from selectNewPostPoll decides whether answers are demanded.
  const {
    postMedias,
    postAttachments,
    postTips,
    pollAttachment: poll,
  } = useSelector(selectNewPostData);
  const isPollSent = useSelector(selectNewPostPoll) !== undefined;
  const hasViewers = useHasViewers();
  const missingAudience = useMissingAudience();
  const areTipsComing = useIsLoading(tipsAttachment);
  // Tips that are still loading count as content, so the post isn't reported as empty while they
  // are on their way. A list may be absent, which counts the same as an empty one.
  const hasContent =
    hasText ||
    areTipsComing ||
    [postMedias, postAttachments, postTips].some((list) => list?.length);
  // Options left empty don't count: 'Yes', '' and '' make one answer. Without a poll the list is
  // empty, and isPollSent keeps that from being reported as a lack.
  const answers = poll?.answers.filter(({ text }) => text !== '') ?? [];
  const lacksAnswers = isPollSent && answers.length < POLL_OPTION_REQUIRED_TO_PUBLISH;
  // The two results differ on purpose. Chosen viewers are a change but no content, and so is a
  // poll: with nothing but a question typed, hasChanges is true while content is still reported as
  // missing.
  return {
    missing: [
      ...missingAudience,
      ...(hasContent ? [] : [translate('mobile.feed.createPost.missing.content')]),
      ...(lacksAnswers ? [translate('mobile.feed.createPost.missing.answers')] : []),
    ],
    hasChanges: hasViewers || hasContent || answers.length > 0 || Boolean(poll?.text),
  };
}

/**
 * Stands in for a draft without text. Being one constant, it is the same object on each render.
 */
const nothing: TMarkedText = { text: '', mentions: [] };

/** The text as it is typed. The draft follows: phones end apps that are behind the camera, for instance. */
function useText() {
  const dispatch = useDispatch();
  const [written, setWritten] = useLatestState(useSelector(selectNewPostText) ?? nothing);
  // Typing doesn't wait for the store: the draft gets the text through useSettledChange, with
  // DEFAULT_DEBOUNCE_WAIT as the wait. Whoever reads the text from the draft may therefore be a
  // little behind the field.
  const keep = useSettledChange(
    (text: TMarkedText) => dispatch(updateNewPostText(text)),
    DEFAULT_DEBOUNCE_WAIT,
  );
  // The screen's own text comes first, since the field shows that one; the draft is served second.
  const write = (text: TMarkedText) => {
    setWritten(text);
    keep(text);
  };
  return { written, write };
}

/** Writes to colleagues: a text with photos, and documents or a poll. */
export function CreatePost() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { bottom } = useSafeAreaInsets();
  useToggleTabBottomNavigation(false);

  const { written, write } = useText();
  const field = useRef<{ focus: () => void }>(null);
  const { setScroll, follow } = useScrollToAddition();
  // Spaces and line breaks alone are no text, so they neither satisfy the demand for content nor
  // draw a line above the attachments.
  const hasText = !isEmptyOrWhiteSpace(written.text);
  // Takes the typed text rather than the draft's. isBlocked disables publishing, while isToBeTold
  // decides on the message, so publishing can be disabled without the message being shown.
  const { links, isBlocked, isToBeTold } = useLinks(written);
  const { missing, hasChanges } = useProgress(hasText);

  const areGroupsLoading = useIsLoading(newPostGroupsFetch);
  const { isPublishing, isUnclear, publish } = usePublication('CREATE_POST', {
    where: EActivityFeedEventLogger.PUBLISH_POST,
    isHeld: hasChanges,
  });
  // The draft is cleared here only if it has no changes and isn't being published; a publication
  // under way may still need it. In the other cases this function leaves the draft alone and just
  // goes back. hasChanges is also handed to usePublication as isHeld.
  const close = () => {
    if (!hasChanges && !isPublishing) dispatch(clearNewPostData());
    goBack();
  };

  // onLayout measures the View around the form, and each new height goes to follow, so that the
  // scroll view can move to what was added. The pressable area below lies outside that View, as
  // its height changes for other reasons. Pressing it puts a visible keyboard away, or else
  // focuses the text. The loading overlay sits beside the scroll view and the bar, not around the
  // header.
  return (
    <View style={styles.screen}>
      <CreatePostHeader
        missing={missing}
        obstacle={isToBeTold ? translate('mobile.feed.createPost.unauthorizedLink') : undefined}
        isPublishDisabled={isBlocked}
        isPublishing={isPublishing}
        isUnclear={isUnclear}
        onPublishPress={publish}
        onClose={close}
      />
      <View style={styles.screen}>
        {renderKeyboardScroll({
          ref: setScroll,
          barHeight: COLLAPSED_HEIGHT,
          keyboardShouldPersistTaps: 'handled',
          style: styles.screen,
          contentContainerStyle: [FORM_COLUMN, styles.content],
          children: (
            <>
              <View onLayout={({ nativeEvent }) => follow(nativeEvent.layout.height)}>
                <PostAsBox />
                <ViewersBox />
                <ListItemSeparator hasPaddingHorizontal={false} />
                <PostTextInput
                  ref={field}
                  written={written}
                  onChange={write}
                  isDisabled={isPublishing}
                />
                <PostAttachments hasText={hasText} links={links} />
              </View>
              {/* For a quick finger; everybody else finds the field itself. */}
              <PressableOpacity
                activeOpacity={1}
                accessible={false}
                tabIndex={-1}
                onPress={() => (Keyboard.isVisible() ? Keyboard.dismiss() : field.current?.focus())}
                style={styles.rest}
              />
            </>
          ),
        })}
        <KeyboardBar offset={{ opened: bottom }} style={styles.bar}>
          <BottomBar style={{ paddingBottom: bottom }}>
            <AttachmentsBar />
          </BottomBar>
        </KeyboardBar>
        {(isPublishing || areGroupsLoading) && <LoadingOverlay />}
      </View>
    </View>
  );
}

/**
 * content grows to at least the height of the scroll view, and rest takes what the form leaves of
 * it. Under a long form rest still keeps 44 to press on.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1 },
  rest: { flexGrow: 1, minHeight: 44 },
  bar: { borderTopWidth: 1, borderColor: colors.gray200, backgroundColor: colors.white },
});
