/*
 * Shows a card that leads to the chat, or holds its place while it isn't known whether the user
 * may have it. BotEntry asks for access when it mounts, and again when the network returns after a
 * failure; the answer comes back through the store and decides between the card, a blank space of
 * the same height, and nothing. Card then moves between a high and a low form as isAtTop changes,
 * with one animated value behind its height, colour, scale and titles.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useRequest } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { useReducedMotion } from '@/platform/reducedMotion';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { chatAccessFetch } from '../actions';
import { selectChatAccessMeta, selectHasChatAccess } from '../selectors';

const ANIMATION_MS = 200;
const HEIGHT = { atTop: 112, scrolled: 66 };
const AVATAR_SIZE = 70;
const BUBBLE_SIZE = 42;

type TProps = {
  /** Of the list below. Otherwise the card is only as high as its button. */
  isAtTop?: boolean;
  /** Whether that list has come. */
  isListThere?: boolean;
};

function Card({ isAtTop }: { isAtTop: boolean }) {
  const isStill = useReducedMotion();
  // Made once, by the state initialiser, and kept for the life of the card. It starts at the end
  // that fits isAtTop, so the first render shows no movement.
  const [size] = useState(() => new Animated.Value(isAtTop ? 1 : 0));
  useEffect(() => {
    // Height and background colour can't run on the native driver, so the whole change runs in
    // JavaScript. With reduced motion the duration is 0 and the card jumps to its new form.
    const change = Animated.timing(size, {
      toValue: isAtTop ? 1 : 0,
      duration: isStill ? 0 : ANIMATION_MS,
      useNativeDriver: false,
    });
    change.start();
    return () => change.stop();
  }, [size, isAtTop, isStill]);
  // Maps 0 to the scrolled value and 1 to the one at the top. Halfway, the height is 89 (between
  // 66 and 112) and the scale is 0.85. The cast is for the types alone: colours pass through here
  // as strings.
  const between = <Value extends number | string>(scrolled: Value, atTop: Value) =>
    size.interpolate({ inputRange: [0, 1], outputRange: [scrolled, atTop] as number[] });

  return (
    <Animated.View
      testID="BotEntry"
      style={[
        styles.card,
        !isAtTop && styles.floating,
        {
          height: between(HEIGHT.scrolled, HEIGHT.atTop),
          backgroundColor: between(colors.white, colors.gray100),
        },
      ]}
    >
      <View style={styles.row}>
        <Animated.View style={{ transform: [{ scale: between(0.7, 1) }] }}>
          <SvgIcon name={AppIcons.AIBot} width={AVATAR_SIZE} height={AVATAR_SIZE} />
          <SvgIcon
            name={AppIcons.ChatBubble}
            width={BUBBLE_SIZE}
            height={BUBBLE_SIZE}
            containerStyle={styles.bubble}
          />
        </Animated.View>
        <View style={styles.column}>
          <Animated.View
            aria-hidden={!isAtTop}
            style={[
              styles.titles,
              { height: between(0, 32), marginBottom: between(0, 8), opacity: size },
            ]}
          >
            <BaseText style={styles.title}>{translate('mobile.feed.dud.bot.header.text')}</BaseText>
            <BaseText style={styles.tag}>
              {translate('mobile.feed.dud.bot.personal.assistant')}
            </BaseText>
          </Animated.View>
          <PrimaryButton
            text={translate('mobile.feed.dud.bot.chat.text')}
            onPress={() => navigateWithinAppNavigator(EAppNavigatorRoutes.MY_AI_COACH)}
            style={styles.button}
          />
        </View>
      </View>
    </Animated.View>
  );
}

/** The way to the chat, for those whose brand has one. */
export function BotEntry({ isAtTop = true, isListThere = false }: TProps) {
  const hasAccess = useSelector(selectHasChatAccess);
  const { load, hasFailed } = useRequest(chatAccessFetch, useSelector(selectChatAccessMeta));
  useEffect(load, [load]);
  // A return of the network asks again just when the last request failed; an answer already there
  // is left alone.
  useNetworkReturn(() => {
    if (hasFailed) load();
  }, false);
  // The posts below mustn't move under a finger: the card finds its room there. Where there is none, that goes
  // before they have come, or else once they are scrolled or nobody looks at them.
  const isFocused = useIsFocused();
  // The room is held from the start if access is still unknown then. It is never given back once
  // it is gone, so a user known at mount to have no access sees no blank space at all.
  const [hasRoom, setHasRoom] = useState(hasAccess === undefined);
  // A failure counts as "no" as long as nothing is known. An earlier answer outlives a later
  // failure.
  const isNone = hasAccess === false || (hasAccess === undefined && hasFailed);
  // Setting state while rendering makes React render again at once, and the check of hasRoom keeps
  // that from looping. If the answer is "no" while the user looks at the top of a loaded list, the
  // blank stays; scrolling makes isAtTop false, and then it goes.
  if (isNone && hasRoom && !(isAtTop && isListThere && isFocused)) setHasRoom(false);
  if (hasAccess) return <Card isAtTop={isAtTop} />;
  // These are the card's own resting heights, so the card can take the place of the blank without
  // moving the list.
  const height = isAtTop ? HEIGHT.atTop : HEIGHT.scrolled;
  return hasRoom && <View style={{ height, backgroundColor: colors.gray100 }} />;
}

const styles = StyleSheet.create({
  card: { justifyContent: 'center' },
  floating: { zIndex: 100, boxShadow: '0 2px 4px rgba(0, 0, 0, 0.2)' },
  row: {
    ...FORM_COLUMN,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  bubble: { position: 'absolute', top: -8, right: -12 },
  column: { flex: 1 },
  titles: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    overflow: 'hidden',
  },
  title: fonts.BOLD_14_20,
  tag: {
    ...fonts.REGULAR_12_16,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    color: colors.green600,
    backgroundColor: colors.green050,
  },
  button: { height: 48 },
});
