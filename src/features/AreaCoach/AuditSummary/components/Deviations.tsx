/*
 * Shows each deviating standard of a visit as an expandable card, with an optional edit button by
 * its header. Deviations lays out the cards, Header fills the part that sums a standard up, and
 * Details fills the body, going down through the selected picklists to their selected
 * sub-picklists. The photo strips at these levels come from DeviationPhotos, which brings its own
 * preview modal. Standards, picklists and sub-picklists get just the visit id and the item as
 * props: from these they build the ids with which they read comments and photos from the store.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { ExpandedGroup, ExpandedItem } from '@/components/accordion/ExpandedGroup';
import { ElementWithCounter } from '@/components/buttons/ElementWithCounter';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { PhotoPostItem } from '@/components/photos/PhotoPostItem';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { styles as actionIconStyles } from '../../Audit/components/ActionIcon';
import { addressOf, ImagePreviewItem } from '../../Audit/components/ImagePreviewItem';
import {
  formatCommentText,
  PicklistTitle,
  type TCommentText,
} from '../../Audit/components/PicklistTitle';
import { StandardName } from '../../Audit/components/StandardName';
import { getPicklistCommentText } from '../../Audit/labels';
import {
  selectComment,
  selectPhotos,
  selectPicklistSelectedSubPicklists,
  selectPicklistsPhotos,
  selectStandardSelectedPicklists,
} from '../../Audit/selectors';
import type { TAuditPhoto, TPicklist, TStandard, TSubPicklist } from '../../Audit/types';

type TPhotosProps = { photos: readonly TAuditPhoto[]; comment?: TCommentText };

/** The photos of one item side by side, each with its label and what was typed for the item. */
function DeviationPhotos({ photos, comment }: TPhotosProps) {
  // The hook has to stay above the early return: the list can go from empty to filled between two
  // renders, and React needs the same hooks in the same order each time.
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  // An empty list draws neither strip nor modal, so Picklist and SubPicklist can pass on whatever
  // was selected without checking it first.
  if (photos.length === 0) return null;
  return (
    <>
      <ScrollView horizontal contentContainerStyle={styles.photos}>
        {photos.map((photo, index) => (
          <View key={photo.localId} style={styles.photoColumn}>
            <PhotoPostItem
              uri={photo.localUrl || photo.presignedUrl || ''}
              photoPostStyle={styles.photo}
              isDetailedMode
              number={index + 1}
              onPress={() => showPreviewModalWithIndex(index)}
            />
            {!!photo.photoLabel && <BaseText style={styles.text}>{photo.photoLabel}</BaseText>}
            {!!comment?.comment && (
              <BaseText style={styles.text}>{formatCommentText(comment)}</BaseText>
            )}
          </View>
        ))}
      </ScrollView>
      <ImagePreviewModal
        imageUrls={photos.map((photo) => ({ url: addressOf(photo) }))}
        initialIndex={previewIndex}
        onRequestClose={closePreviewModal}
      />
    </>
  );
}

type TItemProps<Item> = { visitId: number; item: Item };

/**
 * Comment and photos are looked up with the same ids object. The useSelected call inside the JSX
 * is still a hook: it must run on each render, so don't wrap it in a condition or put a return
 * before it.
 */
function SubPicklist({ visitId, item }: TItemProps<TSubPicklist>) {
  // The spread comes first so that the fields named after it win. The item's own id is handed on a
  // second time as subPicklistId, next to whatever parent ids the item carries.
  const ids = { ...item, visitId, subPicklistId: item.id };
  const comment = getPicklistCommentText(item.photoCommentType, useSelected(selectComment, ids));
  return (
    <View style={styles.subItem}>
      <BaseText style={styles.text}>{item.name}</BaseText>
      {!!comment.comment && <BaseText style={styles.text}>{formatCommentText(comment)}</BaseText>}
      <DeviationPhotos photos={useSelected(selectPhotos, ids)} />
    </View>
  );
}

/**
 * Works like SubPicklist one level higher, then draws the selected children below its own photos.
 * Two hooks sit inside the JSX, so an early return above it would change the hook order.
 */
function Picklist({ visitId, item }: TItemProps<TPicklist>) {
  const ids = { ...item, visitId, picklistId: item.id };
  // The stored comment goes through getPicklistCommentText together with the item's
  // photoCommentType, and the title receives the result rather than the raw comment.
  const comment = getPicklistCommentText(item.photoCommentType, useSelected(selectComment, ids));
  return (
    <View style={styles.item}>
      <PicklistTitle
        name={item.name}
        scoring={item.scoring}
        scoringValue={item.scoringValue}
        bizType={item.bizType}
        commentText={comment}
        isSelected
        showFullText
      />
      <DeviationPhotos photos={useSelected(selectPhotos, ids)} />
      {useSelected(selectPicklistSelectedSubPicklists, ids).map((sub) => (
        <SubPicklist key={sub.id} visitId={visitId} item={sub} />
      ))}
    </View>
  );
}

/** How often the same was wrong in the last visits. */
const repetitionOf = ({
  numberOfDeviatedRepetitions: count,
  deviatedInPreviousVisit,
}: TStandard) =>
  count
    ? `occurred in ${count} ${
        deviatedInPreviousVisit
          ? 'out of the last 4 visits including the previous one'
          : 'out of last 4 visits'
      }`
    : '';

/**
 * Sums a standard up without opening it: a thumbnail with the number of photos, and a chat icon if
 * there is a comment. The texts and photos themselves are left to Details.
 */
function Header({ visitId, item }: TItemProps<TStandard>) {
  const ids = { ...item, visitId, standardId: item.id };
  const own = useSelected(selectPhotos, ids);
  // The standard's own photos go first, so the thumbnail, photos[0], is one of them whenever there
  // is one. The counter covers both lists: 2 own photos and 3 from picklists show the first own
  // photo with a 5.
  const photos = [...own, ...useSelected(selectPicklistsPhotos, ids)];
  const { text } = useSelected(selectComment, ids);
  // A count of 0 or undefined gives an empty string, and the line is left out. A count of 3 with
  // deviatedInPreviousVisit set reads “occurred in 3 out of the last 4 visits including the
  // previous one”.
  const repetition = repetitionOf(item);
  return (
    <View style={styles.header}>
      {!!repetition && <BaseText style={styles.repetition}>{repetition}</BaseText>}
      <StandardName {...item} visitId={visitId} isActive />
      <View style={styles.evidence}>
        {photos[0] && (
          <ElementWithCounter count={photos.length} counterStyle={actionIconStyles.counter}>
            <ImagePreviewItem photo={photos[0]} size={32} style={styles.thumbnail} />
          </ElementWithCounter>
        )}
        {!!text && (
          <ElementWithCounter count={1} counterStyle={actionIconStyles.counter}>
            <SvgIcon name={AppIcons.Chat} width={24} height={24} color={colors.gray600} />
          </ElementWithCounter>
        )}
      </View>
    </View>
  );
}

/**
 * Lists just the standard's own photos under the photos title; those of the picklists follow
 * within each Picklist. The number here can therefore be lower than the one on the Header's
 * counter.
 */
function Details({ visitId, item }: TItemProps<TStandard>) {
  const ids = { ...item, visitId, standardId: item.id };
  const { text } = useSelected(selectComment, ids);
  // DeviationPhotos copes with an empty list by itself, but the title above it does not, hence the
  // length check further down.
  const photos = useSelected(selectPhotos, ids);
  return (
    <View style={styles.details}>
      {!!text && (
        <View>
          <BaseText style={styles.title}>{translate('mobile.coach.standard.comment')}</BaseText>
          <BaseText style={styles.text}>{text}</BaseText>
        </View>
      )}
      {photos.length > 0 && (
        <View>
          <BaseText style={styles.title}>{translate('mobile.coach.standard.photos')}</BaseText>
          <DeviationPhotos photos={photos} />
        </View>
      )}
      {useSelected(selectStandardSelectedPicklists, ids).map((picklist) => (
        <Picklist key={picklist.id} visitId={visitId} item={picklist} />
      ))}
    </View>
  );
}

/**
 * Without onEdit the cards have no edit button, which makes the list read-only.
 */
type TProps = {
  visitId: number;
  /**
   * Shown in the order given. Each standard's id serves both as the React key and as the id of its
   * ExpandedItem, so an id must not occur twice in the list.
   */
  deviations: readonly TStandard[];
  /** Leads back to the standard in the visit. */
  onEdit?: (standard: TStandard) => void;
};

/** What was not as it should be: one at a time opens to say why. */
export const Deviations = ({ visitId, deviations, onEdit }: TProps) => (
  <ExpandedGroup>
    <View style={styles.none} />
    {deviations.map((standard) => (
      <View key={standard.id} style={styles.deviation}>
        <ExpandedItem
          id={standard.id}
          expandHeader={<Header visitId={visitId} item={standard} />}
          headerActions={
            onEdit && (
              <View style={styles.edit}>
                <SecondaryButton
                  text={translate('mobile.coach.standard.edit.deviation')}
                  accessibilityLabel={`${translate('mobile.coach.standard.edit.deviation')}: ${standard.name}`}
                  onPress={() => onEdit(standard)}
                />
              </View>
            )
          }
        >
          <Details visitId={visitId} item={standard} />
        </ExpandedItem>
      </View>
    ))}
  </ExpandedGroup>
);

/**
 * A photo and its column share the width of 160, so that the label and comment wrap below the
 * picture instead of widening the strip. Change the two together.
 */
const styles = StyleSheet.create({
  // The group opens its first child: this way all begin closed.
  none: { height: 0 },
  deviation: { marginBottom: 16 },
  header: { gap: 4, padding: 16 },
  repetition: { ...fonts.REGULAR_12_20, color: colors.primary700 },
  evidence: { flexDirection: 'row', gap: 16 },
  thumbnail: { marginRight: 0 },
  edit: { paddingHorizontal: 16, paddingBottom: 16 },
  details: { gap: 16, padding: 16, paddingTop: 0 },
  title: fonts.MEDIUM_14_20,
  text: fonts.REGULAR_14_20,
  item: { gap: 8 },
  subItem: { gap: 8, paddingLeft: 16 },
  photos: { gap: 8 },
  photoColumn: { width: 160, gap: 4 },
  photo: { width: 160, height: 104 },
});
