/*
 * Draws the way to add photos or a typed value to an item, as a small icon, a button across the
 * row or a preview of the first photo. Each form takes its press handler from
 * `useAddStandardPhoto` and its spoken label from `labelOf`, so they differ in looks and not in
 * what a press does. `photoCommentType` decides both the title and the icon.
 * `PickListAddPhotosButton` picks the form for an answer, while `AddPhotosButton` can also be used
 * by itself.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { BaseButton, baseButton } from '@/components/buttons/BaseButton';
import { ElementWithCounter } from '@/components/buttons/ElementWithCounter';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { EPhotoCommentType } from '../../Visits/standards';
import { EPickListPhotoButtonType } from '../constants';
import { getPhotoHeaderTitle } from '../photoTitle';
import type { TAuditPhoto } from '../types';
import { ActionIcon } from './ActionIcon';
import { ImagePreviewItem } from './ImagePreviewItem';
import { type TAddPhotos, useAddStandardPhoto } from './useAddStandardPhoto';

/**
 * Keyed by plain strings, so a type that isn't listed gives undefined despite the declared value
 * type. The lookup below then falls back to the camera.
 */
const commentIcons: Record<string, string> = {
  [EPhotoCommentType.TEMPERATURE]: AppIcons.Temperature,
  [EPhotoCommentType.TIME]: AppIcons.BeltTime,
  [EPhotoCommentType.HUMIDITY]: AppIcons.Humidity,
  [EPhotoCommentType.NOTE]: AppIcons.Note,
  [EPhotoCommentType.NUMBER]: AppIcons.Number,
  [EPhotoCommentType.PERCENTAGE]: AppIcons.Percentage,
  [EPhotoCommentType.DATE]: AppIcons.CalendarDate,
};
/** A picture of what an answer asks for first: its typed value, or photos. */
export const getIconByPhotoCommentType = (type?: string) =>
  (type && commentIcons[type]) || AppIcons.Camera;

type TProps = TAddPhotos & {
  /** The item's name. */
  subject?: string;
  testID?: string;
};

/**
 * The title alone would sound the same at each item, so the name follows it: the title "Photo" and
 * the subject "Fridge" give "Photo: Fridge".
 */
const labelOf = ({ subject = '', photoCommentType }: TProps) =>
  `${getPhotoHeaderTitle(photoCommentType)}: ${subject}`;

/** The camera at a standard, or the small button at an answer. */
export function AddPhotosButton({
  style,
  count,
  testID,
  ...item
}: TProps & { style?: StyleProp<ViewStyle>; count?: number }) {
  // Without a `style` the icon's own default spacing applies, and a `count` of 0 shows no counter,
  // since `ActionIcon` turns it into undefined.
  return (
    <ActionIcon
      accessibilityLabel={labelOf(item)}
      iconName={getIconByPhotoCommentType(item.photoCommentType)}
      count={count}
      onPress={useAddStandardPhoto(item)}
      style={style}
      testID={testID}
    />
  );
}

/** A button across the row that says what is to be added. */
function PickListAddButton(item: TProps) {
  return (
    <BaseButton
      text={getPhotoHeaderTitle(item.photoCommentType)}
      accessibilityLabel={labelOf(item)}
      onPress={useAddStandardPhoto(item)}
      buttonStyle={styles.bigButton}
      underlayColor={colors.gray200}
      textStyle={styles.bigButtonText}
      leftIconComponent={
        <SvgIcon
          name={getIconByPhotoCommentType(item.photoCommentType)}
          width={24}
          height={24}
          color={colors.gray400}
        />
      }
    />
  );
}

/** The first photo, and how many there are. */
function PhotosPreviewButton({ photo, ...item }: TProps & { photo?: TAuditPhoto }) {
  // The number comes from `photoCount`, not from the photo: while `photo` is undefined the
  // counter's element stays and can still be pressed.
  return (
    <ElementWithCounter
      accessibilityLabel={labelOf(item)}
      count={item.photoCount}
      onPress={useAddStandardPhoto(item)}
      containerStyle={styles.end}
      counterStyle={styles.counter}
    >
      {photo && <ImagePreviewItem photo={photo} size={24} style={styles.preview} />}
    </ElementWithCounter>
  );
}

type TPickListProps = TProps & {
  buttonType?: keyof typeof EPickListPhotoButtonType;
  /** The first of them. */
  photo?: TAuditPhoto;
};

/** The way to an answer's photos and typed value, in one of its three sizes. */
export function PickListAddPhotosButton({ buttonType, photo, ...item }: TPickListProps) {
  // Each size is a component of its own that calls the hook once. Another `buttonType` therefore
  // mounts another component instead of changing the order of hooks in this one.
  switch (buttonType) {
    case EPickListPhotoButtonType.BIG_BUTTON:
      return <PickListAddButton {...item} />;
    case EPickListPhotoButtonType.IMAGE_BUTTON:
      return <PhotosPreviewButton {...item} photo={photo} />;
    // Also taken when no `buttonType` is given.
    default:
      return <AddPhotosButton {...item} style={styles.end} />;
  }
}

/**
 * `marginLeft: 'auto'` takes up the free space of a row and so pushes the button to its end. The
 * counter has a `minWidth` rather than a width, so a longer number can widen it.
 */
const styles = StyleSheet.create({
  end: { marginLeft: 'auto' },
  bigButton: {
    ...baseButton,
    marginBottom: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.black,
  },
  bigButtonText: { ...fonts.MEDIUM_14_20, color: colors.black },
  counter: {
    top: -8,
    left: -8,
    minWidth: 24,
    height: 24,
    paddingHorizontal: 0,
    textAlign: 'center',
  },
  preview: { marginRight: 0 },
});
