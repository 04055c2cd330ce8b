/*
 * Shows what folds out under an answer that has second choices: the answer's own evidence, a
 * checkbox row for each second choice, and the info texts. Evidence is either photos or a typed
 * value, and the photo comment type decides which. The parent passes in the answer's evidence,
 * while each row reads its own photos, comment and requirements from the store under a `place`
 * made of ids. Presses and added photos go through the selection functions with that same `place`,
 * so what a row shows and what it changes belong to the same choice.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { CollapsableContainer } from '@/components/accordion/CollapsableContainer';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ROW_COLUMN } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { isPicklistHasValidCommentType } from '../answers';
import { EPickListPhotoButtonType } from '../constants';
import { getPicklistCommentText } from '../labels';
import { chooseSubPicklist, pressSubPicklist, type TAuditStore } from '../selection';
import {
  selectComment,
  selectIsPhotoRequired,
  selectPhotos,
  selectRequiredCommentType,
} from '../selectors';
import type { TAuditPhoto, TPicklist, TSubPicklist } from '../types';
import { PickListAddPhotosButton } from './AddPhotosButton';
import { ImagePreviewItem } from './ImagePreviewItem';
import { PickListInfoBlock } from './PickListInfo';
import { PickListPhotos } from './PickListPhotos';
import { PicklistError, type TMissing } from './PicklistError';
import { formatCommentText, type TCommentText } from './PicklistTitle';
import type { TAddPhotos } from './useAddStandardPhoto';

type TEvidenceProps = {
  photos: readonly TAuditPhoto[];
  commentText: TCommentText;
  missing: TMissing;
  addPhotos: TAddPhotos & { subject?: string };
};

/**
 * The evidence props are passed on untouched to `Evidence`; the rest describes the group and its
 * second choices.
 */
type TProps = TEvidenceProps & {
  isExpanded: boolean;
  visitId: number;
  picklist: TPicklist;
  subPicklists: readonly TSubPicklist[];
};

/** What opens below an answer that has second choices: its own evidence, and these. */
export function SubPicklists({ isExpanded, visitId, picklist, subPicklists, ...evidence }: TProps) {
  return (
    <CollapsableContainer isExpanded={isExpanded}>
      <View role="group" aria-label={picklist.name} style={styles.content}>
        <Evidence {...evidence} />
        {subPicklists.map((item) => (
          <SubPicklistItem key={item.id} visitId={visitId} subPicklist={item} />
        ))}
        <PickListInfoBlock description={picklist.description} auditorNote={picklist.auditorNote} />
      </View>
    </CollapsableContainer>
  );
}

/** The answer's own photos or typed value, or the button for them with what is missing. */
function Evidence({ photos, commentText, missing, addPhotos }: TEvidenceProps) {
  // Three cases follow. An untyped answer with photos shows just those. An untyped one without
  // photos, or a typed one without a value, gets the big button and what is missing. A typed one
  // with a value shows that value, with a photo or what is missing beside it.
  const isTyped = isPicklistHasValidCommentType(addPhotos.photoCommentType);
  if (!isTyped && photos.length > 0) {
    return <PickListPhotos place={addPhotos.place} subject={addPhotos.subject} photos={photos} />;
  }
  // An untyped answer that comes this far has no photos, so it always ends here. Past this point
  // there is a typed value to show.
  if (!isTyped || !commentText.comment) {
    return (
      <View style={styles.evidence}>
        <PickListAddPhotosButton {...addPhotos} buttonType={EPickListPhotoButtonType.BIG_BUTTON} />
        <PicklistError {...missing} />
      </View>
    );
  }
  // A typed answer shows only its first photo, as a small preview. With no photos this is
  // undefined, and the error takes the preview's place.
  const [photo] = photos;
  return (
    <View style={[styles.evidence, styles.typed]}>
      <View style={styles.texts}>
        <BaseText style={styles.comment}>{commentText.comment}</BaseText>
        {!!commentText.title && <BaseText style={styles.detail}>{commentText.title}</BaseText>}
      </View>
      {photo ? (
        <ImagePreviewItem photo={photo} size={40} style={styles.photo} />
      ) : (
        <PicklistError {...missing} containerStyle={styles.error} />
      )}
      <PickListAddPhotosButton {...addPhotos} />
    </View>
  );
}

type TItemProps = { visitId: number; subPicklist: TSubPicklist };

/**
 * Memoised, so that a new render of the group leaves a row alone while its visit id and its second
 * choice are the same objects as before.
 */
const SubPicklistItem = memo(function SubPicklistItem({ visitId, subPicklist }: TItemProps) {
  const { id, name, selected, photoCommentType, maxPhotoCount } = subPicklist;
  const { categoryId, subCategoryId, standardId, picklistId } = subPicklist;
  // Names this choice by all the ids above it plus its own. The selectors, the press handler and
  // the photo button all get this one object, so an id left out here would affect them all.
  const place = {
    visitId,
    categoryId,
    subCategoryId,
    standardId,
    picklistId,
    subPicklistId: id,
  };
  // The handlers get the store itself, which causes no render when the state changes; what the row
  // shows comes from the selectors below.
  const store: TAuditStore = useStore<ReturnType<TAuditStore['getState']>>();
  const photos = useSelected(selectPhotos, place);
  const commentText = getPicklistCommentText(photoCommentType, useSelected(selectComment, place));
  const requiredCommentType = useSelected(selectRequiredCommentType, place);
  const isPhotoRequired = useSelected(selectIsPhotoRequired, place);
  const [photo] = photos;
  // A typed choice shows its photo as a separate thumbnail and keeps the plain photo button. An
  // untyped one shows it within the button, which turns into the image button once there is a
  // photo.
  const isTyped = isPicklistHasValidCommentType(photoCommentType);
  // The checkbox and the photo button are siblings, so a press on the button does not also toggle
  // the choice. The button's `next` is handed to `chooseSubPicklist`, not called here, so adding a
  // photo passes through the choosing of this answer.
  return (
    <View style={styles.item}>
      <PressableOpacity
        role="checkbox"
        aria-checked={selected}
        aria-label={name}
        // As for the answer above it: a second tap of a hurried finger would take the choice back.
        debounceTime={DEFAULT_DEBOUNCE_WAIT}
        onPress={() => pressSubPicklist(store, place)}
        style={styles.choice}
      >
        <SubPicklistTitle
          name={name}
          isSelected={selected}
          commentText={commentText}
          requiredCommentType={requiredCommentType}
          picklistPhotoRequired={isPhotoRequired}
        />
      </PressableOpacity>
      {isTyped && photo && <ImagePreviewItem photo={photo} size={24} style={styles.photo} />}
      <PickListAddPhotosButton
        place={place}
        subject={name}
        photoCount={photos.length}
        maxPhotoCount={maxPhotoCount}
        photoCommentType={photoCommentType}
        precheckFn={(next) => chooseSubPicklist(store, place, next)}
        buttonType={
          isTyped || !photo
            ? EPickListPhotoButtonType.PHOTO_BUTTON
            : EPickListPhotoButtonType.IMAGE_BUTTON
        }
        photo={photo}
      />
    </View>
  );
});

/**
 * A second choice has no choices below it, so the message that asks for one is left out of its
 * errors.
 */
type TTitleProps = Omit<TMissing, 'subPicklistSelectionRequired'> & {
  name?: string;
  isSelected: boolean;
  commentText: TCommentText;
};

/**
 * Draws only what it is given and reads no store. The comment keeps to a single line, and an empty
 * one takes no room.
 */
export const SubPicklistTitle = ({
  name,
  isSelected,
  commentText,
  requiredCommentType,
  picklistPhotoRequired,
}: TTitleProps) => (
  <View style={styles.title}>
    <SvgIcon
      name={
        isSelected ? AppIcons.SquareCheckBoxSelectedFilled : AppIcons.SquareCheckBoxUnselectedFilled
      }
      width={24}
      height={24}
      color={colors.black60}
    />
    <View style={styles.texts}>
      <BaseText style={styles.name}>{name}</BaseText>
      {!!commentText.comment && (
        <BaseText numberOfLines={1} style={styles.detail}>
          {formatCommentText(commentText)}
        </BaseText>
      )}
      <PicklistError
        requiredCommentType={requiredCommentType}
        picklistPhotoRequired={picklistPhotoRequired}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  content: { ...ROW_COLUMN, paddingLeft: 48, paddingBottom: 12 },
  evidence: { marginBottom: 8 },
  typed: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, justifyContent: 'center' },
  comment: { ...fonts.MEDIUM_14_20, color: colors.black },
  detail: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  error: { flexShrink: 1 },
  photo: { marginRight: 8 },
  item: { flexDirection: 'row', alignItems: 'center' },
  choice: { flex: 1, minHeight: 44, justifyContent: 'center', paddingVertical: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...fonts.REGULAR_14_20, color: colors.black },
});
