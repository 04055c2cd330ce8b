/*
 * Renders the bar from which photos, documents and a poll are added to a post. useActions reads
 * the draft and describes the actions on offer, and AttachmentsBar draws them as labelled rows or,
 * when collapsed, as icons in one row with a button to expand. The draft decides what is disabled,
 * while the size is local state that starts expanded. Pressing an action puts the keyboard away,
 * collapses the bar and then runs the action.
 */
import { useEffect, useState } from 'react';
import { Keyboard, LayoutAnimation, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectIsPollCreationVisible } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { onKeyboardShow } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { FILE_SELECTION_LIMIT, IMAGE_SELECTION_LIMIT } from '../../constants';
import {
  selectIsPostAsGroup,
  selectNewPostAttachments,
  selectNewPostMedias,
  selectNewPostPoll,
} from '../../draft/selectors';
import { useAttachments } from '../useAttachments';

/** With the keyboard up there is room for one row. */
export const COLLAPSED_HEIGHT = 56;

/**
 * Takes 200 milliseconds; views that appear or go, such as the labels, fade by their opacity.
 */
const CHANGE = LayoutAnimation.create(200, 'easeInEaseOut', 'opacity');

/** What a post can have beside its text. A group holds no polls, and a poll goes without documents. */
function useActions() {
  const { addPhotos, addDocument, isPicking, addPoll } = useAttachments();
  const photos = useSelector(selectNewPostMedias);
  const documents = useSelector(selectNewPostAttachments);
  // The poll is undefined when there is none. A poll with nothing typed in it counts as one here.
  const hasPoll = useSelector(selectNewPostPoll) !== undefined;
  const mayHavePoll = useSelector(selectIsPollCreationVisible);
  const isPostAsGroup = useSelector(selectIsPostAsGroup);
  // The name of an action is its React key and also the end of its translation key. Documents and
  // poll exclude each other in both directions. isPicking belongs to that rule: a document still
  // being picked isn't in the list yet, so without it a poll could be added in the meantime.
  // Photos depend on their own limit alone.
  return [
    {
      name: 'addPhotos',
      icon: AppIcons.Image,
      color: colors.orange800,
      ground: colors.orange050,
      isDisabled: photos.length >= IMAGE_SELECTION_LIMIT,
      run: addPhotos,
    },
    {
      name: 'addDocument',
      icon: AppIcons.Clip,
      color: colors.secondary800,
      ground: colors.secondary050,
      isDisabled: documents.length >= FILE_SELECTION_LIMIT || hasPoll || isPicking,
      run: addDocument,
    },
    ...(mayHavePoll && !isPostAsGroup
      ? [
          {
            name: 'addPoll',
            icon: AppIcons.Poll,
            color: colors.green600,
            ground: colors.green050,
            isDisabled: documents.length > 0 || hasPoll || isPicking,
            isNew: true,
            run: addPoll,
          },
        ]
      : []),
  ];
}

/** Adds to a post. It makes itself small for the keyboard, and once it has been of use. */
export function AttachmentsBar() {
  const actions = useActions();
  const [isExpanded, setIsExpanded] = useState(true);
  // configureNext applies to the next layout change, so it has to come before the state is set.
  const resize = (isLarge: boolean) => {
    LayoutAnimation.configureNext(CHANGE);
    setIsExpanded(isLarge);
  };
  // What onKeyboardShow returns becomes the cleanup of the effect, and the empty list subscribes
  // once for each mount. The state is set directly here, without the animation that resize
  // configures.
  useEffect(() => onKeyboardShow(() => setIsExpanded(false)), []);

  return (
    <View style={[styles.bar, !isExpanded && styles.collapsed]}>
      {actions.map(({ name, icon, color, ground, isDisabled, isNew, run }) => {
        // For addPhotos the key is mobile.feed.createPost.addPhotos. The label also goes to
        // accessibilityLabel, since a collapsed bar shows the icon without its text.
        const label = translate(`mobile.feed.createPost.${name}`);
        return (
          <PressableOpacity
            key={name}
            accessibilityLabel={label}
            disabled={isDisabled}
            onPress={() => {
              // The bar is already shrinking when the action starts, so a sheet or picker opens
              // after the keyboard has been told to go.
              Keyboard.dismiss();
              resize(false);
              run();
            }}
            style={styles.action}
          >
            <View style={[styles.icon, { backgroundColor: isDisabled ? colors.gray100 : ground }]}>
              <SvgIcon
                name={icon}
                width={24}
                height={24}
                color={isDisabled ? colors.gray300 : color}
              />
            </View>
            {isExpanded && (
              <BaseText style={[styles.label, isDisabled && styles.disabled]}>{label}</BaseText>
            )}
            {isExpanded && isNew && (
              <BaseText style={styles.new}>{translate('mobile.common.new')}</BaseText>
            )}
          </PressableOpacity>
        );
      })}
      {!isExpanded && (
        <PressableOpacity
          onPress={() => {
            // The listener above reacts to the keyboard showing, not to its being there. If it
            // stayed up, nothing would collapse the expanded bar again.
            Keyboard.dismiss();
            resize(true);
          }}
          style={styles.expand}
        >
          <BaseText style={fonts.REGULAR_14_24}>{translate('mobile.common.expand')}</BaseText>
          <SvgIcon name={AppIcons.ArrowDownSmall} width={16} height={16} />
        </PressableOpacity>
      )}
    </View>
  );
}

/**
 * A collapsed bar is 56 high, which is COLLAPSED_HEIGHT: 44 for the row and 6 of padding above and
 * below. The icon fits within the row, with 24 and twice 8 making 40. Change these numbers
 * together with the constant, as the screen uses it for its scroll view.
 */
const styles = StyleSheet.create({
  bar: { ...FORM_COLUMN, paddingVertical: 6, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  collapsed: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  icon: { padding: 8, borderRadius: 20 },
  label: fonts.REGULAR_14_24,
  disabled: { color: colors.gray400 },
  new: {
    ...fonts.MEDIUM_12_16,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.green600,
    color: colors.green600,
  },
  expand: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    marginLeft: 'auto',
  },
});
