/*
 * Draws one tip's bookmark control from two pieces of the store: the bookmark's id and whether a
 * change is under way. A press only dispatches a request; the icon changes once the selectors give
 * something new, so nothing is kept locally.
 */
import { memo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP, INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { bookmarkCreation, bookmarkRemoval } from '../actions';
import { selectBookmarkId, selectIsChanging } from '../selectors';
import type { TTip } from '../types';

type TProps = {
  tip: TTip;
  /** Among the saved tips there is nothing but to take one away. */
  isCross?: boolean;
};

/** Saves a tip, or takes it from the saved ones. Shows what the back end has. */
export const BookmarkButton = memo(function BookmarkButton({ tip, isCross = false }: TProps) {
  const { id: tipId, title } = tip;
  const dispatch = useDispatch();
  // Three cases are told apart below: undefined while it isn't known, another empty value for a
  // tip that isn't saved, and an id for one that is.
  const bookmarkId = useSelected(selectBookmarkId, tipId);
  // Removal needs both ids: the bookmark's for the request, the tip's to say which tip is
  // changing.
  const toggle = () =>
    dispatch(
      bookmarkId
        ? bookmarkRemoval.request(undefined, { tipId, bookmarkId })
        : bookmarkCreation.request(undefined, { tipId }),
    );

  // This hook has to stay above every return, or the number of hooks would differ between renders.
  // While it holds, the spinner replaces the button, so a second press can't send the request
  // again.
  if (useSelected(selectIsChanging, tipId)) {
    return (
      <View style={styles.place}>
        <ActivityIndicator
          aria-label={translate('common.loading')}
          size={INDICATOR_SIZE_SMALL}
          color={colors.primary500}
        />
      </View>
    );
  }
  // Without knowing whether the tip is saved, a press could not choose between saving and
  // removing, so only the space is kept.
  if (bookmarkId === undefined) return <View style={styles.place} />;
  return (
    <IconButton
      accessibilityLabel={translate(`mobile.tips.bookmarks.${bookmarkId ? 'remove' : 'add'}`, {
        title,
      })}
      iconName={isCross ? AppIcons.Cross : AppIcons.Bookmark}
      iconColor={bookmarkId && !isCross ? colors.gray500 : colors.gray200}
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={toggle}
      style={styles.place}
    />
  );
});

/**
 * Shared by the spinner, the gap and the button, so the layout around them doesn't jump.
 */
const styles = StyleSheet.create({ place: { width: 24, height: 24, alignSelf: 'flex-end' } });
