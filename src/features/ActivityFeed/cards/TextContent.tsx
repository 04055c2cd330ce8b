/*
 * Shows the text of a post, cut to a limit until it is opened, and exchanges it for a translation
 * on request. The translation is kept in the store under the post's id, while the opened posts are
 * remembered in a set outside the component, so both outlive the card. A press on a cut text
 * unfolds it, and a later one goes to the caller. The language button asks for a translation if
 * there is none yet, and otherwise switches between the two texts.
 */
import { useState } from 'react';
import { ActivityIndicator, LayoutAnimation, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { registerPostsView, showTranslation, translationFetch } from '../actions';
import { FEED_LIST_CONTENT_MAX_LENGTH } from '../constants';
import { getLanguageToTranslate, getTranslatedFromText } from '../languages';
import { selectTranslation } from '../selectors';
import { MarkedText } from '../text/MarkedText';
import { readMarkup } from '../text/markup';
import type { TFeedPost } from '../types';

const textContentTestIDs = createParentTestIDObject('TextContent', [
  'SeeMore',
  'TranslateButton',
  'TranslatedFromText',
]);

/**
 * It lasts 200 milliseconds and serves both unfolding and a change of language, as either may
 * change the height of the card.
 */
const UNFOLDING = LayoutAnimation.create(200, 'easeInEaseOut', 'opacity');

/** Posts whose long texts have been opened: a card that comes back into sight is as high as it was. */
const unfolded = new Set<string>();

type TProps = {
  /**
   * These three fields are enough, so a text can be shown without a whole post.
   */
  post: Pick<TFeedPost, 'id' | 'content' | 'language'>;
  /** The text is whole, and can be copied. */
  isDetailed?: boolean;
  /** Leads to the post. Of a text that is cut, the first press shows the rest. */
  onPress?: () => void;
};

/** What a post says, also in the language of its reader. */
export function TextContent({ post, isDetailed = false, onPress }: TProps) {
  const dispatch = useDispatch();
  const { id: postId, language } = post;
  const translation = useSelected(selectTranslation, postId);
  // Both are needed: while a translation is on its way, or if none came, there is no text and the
  // original stays.
  const isTranslated = Boolean(translation?.isShown && translation.text);
  const written = readMarkup(isTranslated ? translation?.text : post.content);

  // Measured on the text that is read from the markup, not on the raw content. A text of exactly
  // the maximum length isn't cut; one character more is.
  const isLong = !isDetailed && written.text.length > FEED_LIST_CONTENT_MAX_LENGTH;
  // The starting value counts at mounting only. A card that begins with a short text starts as
  // whole, so a longer translation that comes later isn't cut while the card stays mounted.
  const [isWhole, setIsWhole] = useState(!isLong || unfolded.has(postId));
  const isCut = isLong && !isWhole;
  // The animation must be set up before the state changes, since it applies to the next layout.
  // Adding to the set draws nothing by itself; the state does that for this card, and the set is
  // for later mounts.
  const unfold = () => {
    LayoutAnimation.configureNext(UNFOLDING);
    unfolded.add(postId);
    setIsWhole(true);
  };

  const offered = getLanguageToTranslate(language);
  // A press while the translation loads does nothing, so it isn't asked for twice. Once there is a
  // text, a press just flips isShown, without a request.
  const changeLanguage = () => {
    if (!offered || translation?.isLoading) return;
    LayoutAnimation.configureNext(UNFOLDING);
    if (translation?.text) dispatch(showTranslation(!translation.isShown, { postId }));
    else {
      dispatch(translationFetch.request({ language: offered }, { postId }));
      // A reader who asks for a translation is also registered as having seen the post; switching
      // back and forth later doesn't register it again.
      dispatch(registerPostsView([postId]));
    }
  };

  // The dots and "see more" are children of the text, so they follow its last words in the same
  // line.
  const text = (
    <MarkedText
      text={written}
      maxLength={isCut ? FEED_LIST_CONTENT_MAX_LENGTH : undefined}
      isSelectable={isDetailed}
      style={styles.text}
    >
      {isCut && '...'}
      {isCut && (
        <BaseText {...textContentTestIDs.SeeMore} style={styles.more}>
          {translate('mobile.feed.post.content.see.more').toLowerCase()}
        </BaseText>
      )}
    </MarkedText>
  );
  // With neither a cut text nor an onPress this is undefined, and the text is drawn without
  // anything to press around it.
  const press = isCut ? unfold : onPress;

  return (
    <View>
      {press ? <PressableOpacity onPress={press}>{text}</PressableOpacity> : text}
      {offered && language && (
        <>
          {isTranslated && (
            <BaseText {...textContentTestIDs.TranslatedFromText} style={styles.from}>
              {getTranslatedFromText(language)}
            </BaseText>
          )}
          <View style={styles.languages}>
            <PressableOpacity
              {...textContentTestIDs.TranslateButton}
              onPress={changeLanguage}
              style={styles.translate}
            >
              <BaseText style={styles.translateText}>
                {translate(`mobile.feed.post.content.${isTranslated ? 'original' : 'translate'}`)}
              </BaseText>
            </PressableOpacity>
            {translation?.isLoading && <ActivityIndicator size="small" color={colors.primary500} />}
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { ...fonts.REGULAR_14_20, color: colors.darkBlack },
  more: { ...fonts.MEDIUM_16_24, color: colors.black60 },
  from: { ...fonts.REGULAR_12_16, marginTop: 8, color: colors.gray500 },
  languages: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  translate: { borderBottomWidth: 1, borderColor: colors.primary500 },
  translateText: { ...fonts.MEDIUM_16_28, color: colors.primary500 },
});
