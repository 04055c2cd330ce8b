/*
 * Draws the row of icons below an answer, with its note and its error message. The item decides
 * between two forms: one button for corrective actions, or the camera, comment and photo buttons.
 * The second form is a memoised component that gets single fields instead of the item, so that a
 * new answer alone doesn't draw it again. Whether routineItemMeta is there decides if photos and
 * comments can be changed or only looked at.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ElementWithCounter } from '@/components/buttons/ElementWithCounter';
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BaseText } from '@/components/text/BaseText';
import { EChecklistRoutes } from '@/features/Routines/constants';
import { CHECKLIST_IMAGE_SELECTION_LIMITS } from '@/features/Routines/photos/constants';
import type { TChecklistItem, TRoutineItemMeta } from '@/features/Routines/questions/types';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/service';
import { files } from '@/platform/files';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { isMarkedOutOfRange } from '../rules';
import { useCommentSheet } from './comment/useCommentSheet';
import { useNameOf } from './inputs/question';
import { usePhotoLimitSheet } from './photos/usePhotoLimitSheet';

/**
 * Black means that something is there. An empty text, false and undefined all count as nothing and
 * give grey.
 */
const colorOf = (isThere: unknown) => (isThere ? colors.black : colors.gray400);

/** What the colour says to those who see it: whether something was entered already. */
const withEntry = (label: string, ...entered: (string | null | undefined)[]) =>
  [label, ...entered].filter(Boolean).join(', ');

type TProps = {
  item: TChecklistItem;
  /** None in a past routine, where nothing can be changed. */
  routineItemMeta?: TRoutineItemMeta;
  /** What is wrong with the answer. */
  errorMessage?: string;
  /** What else there is to say of it. */
  note?: string;
  onCorrectiveActionsPress: () => void;
};

/** Stands beside the icons: it comes and goes with the network, and nothing moves for it. */
const Note = ({ text }: { text?: string }) =>
  text ? (
    <BaseText aria-live="polite" style={styles.note}>
      {text}
    </BaseText>
  ) : null;

/** What goes with an answer: photos and a comment or, when it is out of range, corrective actions. */
export function AttachmentsBarView({
  item,
  routineItemMeta,
  errorMessage,
  note,
  onCorrectiveActionsPress,
}: TProps) {
  const { correctiveActions } = item;
  const nameOf = useNameOf();
  // Only ticked actions count. They blacken the icon and are read out after its label; without
  // corrective actions the list is empty and the icon stays grey.
  const taken = correctiveActions?.actions?.filter(({ selected }) => selected) ?? [];
  // A comment on the corrective actions keeps their button in place even when the answer isn't
  // marked as out of range, so what was written can still be reached.
  const asksForActions = isMarkedOutOfRange(item) || correctiveActions?.comment;
  return (
    <>
      {asksForActions ? (
        <View style={styles.bar}>
          <IconButton
            accessibilityLabel={withEntry(
              nameOf(translate('mobile.popup.correctiveActions.title')),
              ...taken.map(({ action }) => action),
            )}
            iconName={AppIcons.CorrectiveIcon}
            iconColor={colorOf(taken.length > 0)}
            hitSlop={DEFAULT_HIT_SLOP}
            onPress={onCorrectiveActionsPress}
          />
          <Note text={note} />
        </View>
      ) : (
        <Attachments
          id={item.id}
          name={item.name}
          type={item.type}
          comment={item.comment}
          attachments={item.attachments}
          routineItemMeta={routineItemMeta}
          note={note}
        />
      )}
      {errorMessage ? (
        <BaseText role="alert" style={styles.error}>
          {errorMessage}
        </BaseText>
      ) : null}
    </>
  );
}

/**
 * Each field listed here is compared by memo. Adding the value or the whole item would make this
 * part draw again with every answer.
 */
type TAttachmentsProps = Pick<TProps, 'routineItemMeta' | 'note'> &
  Pick<TChecklistItem, 'id' | 'name' | 'type' | 'comment' | 'attachments'>;

/** Knows nothing of the answer, which doesn't draw it again. */
const Attachments = memo(function Attachments({
  id,
  name,
  type,
  comment,
  attachments = [],
  routineItemMeta,
  note,
}: TAttachmentsProps) {
  const readonly = !routineItemMeta;
  const nameOf = useNameOf();
  const openComment = useCommentSheet(routineItemMeta);
  const openPhotoLimit = usePhotoLimitSheet();

  // Serves the camera and the thumbnail alike. In a past routine the camera is disabled, but the
  // thumbnail still leads here, with routineItemMeta undefined.
  const openPhotos = () =>
    navigate(EChecklistRoutes.ADD_PHOTOS, { name, attachments, routineItemMeta });

  const [firstPhoto] = attachments;
  // Photos that exist are shown even if the question supports neither photos nor comments. Only
  // when there is nothing to show or to press does the row shrink to the note.
  if (!type.imageSupported && !type.commentSupported && !firstPhoto) return <Note text={note} />;
  // At the limit the camera stays enabled but opens the sheet about the limit instead. The
  // thumbnail goes on opening the photos, however many there are.
  const hasRoom = attachments.length < CHECKLIST_IMAGE_SELECTION_LIMITS;
  return (
    <View style={styles.bar}>
      {type.imageSupported && (
        <IconButton
          accessibilityLabel={nameOf(translate('mobile.coach.audit.photos.header.photo.title'))}
          iconName={AppIcons.Camera}
          iconColor={colorOf(firstPhoto)}
          hitSlop={DEFAULT_HIT_SLOP}
          disabled={readonly}
          onPress={hasRoom ? openPhotos : openPhotoLimit}
        />
      )}
      {type.commentSupported && (
        <IconButton
          accessibilityLabel={withEntry(
            nameOf(translate('mobile.feed.createComment.title')),
            comment,
          )}
          iconName={AppIcons.Message}
          iconColor={colorOf(comment)}
          hitSlop={DEFAULT_HIT_SLOP}
          disabled={readonly && !comment}
          onPress={() => openComment({ id, comment })}
        />
      )}
      <Note text={note} />
      {firstPhoto && (
        <ElementWithCounter
          accessibilityLabel={`${translate('mobile.checklists.photos')}: ${attachments.length}, ${name}`}
          count={attachments.length}
          onPress={openPhotos}
          containerStyle={styles.photos}
        >
          <Image
            source={{
              uri: files.toDisplayUri(firstPhoto.imageUrl ?? firstPhoto.imageThumbnail ?? ''),
            }}
            style={styles.thumbnail}
          />
        </ElementWithCounter>
      )}
    </View>
  );
});

/**
 * The bar's minimum height equals the thumbnail's 32, so the first photo by itself doesn't make
 * the row taller. The note may shrink, which leaves the icons and the count their width.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 32 },
  // The count stands out at the right.
  photos: { marginLeft: 'auto', marginRight: 12 },
  thumbnail: { width: 32, height: 32, borderRadius: 2 },
  note: { ...fonts.REGULAR_12_16, flexShrink: 1, color: colors.gray600 },
  error: { ...fonts.REGULAR_12_16, height: 20, color: colors.primary500 },
});
