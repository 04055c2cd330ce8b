/*
 * Draws one answer as a row and connects it to the store. All it reads and changes goes through
 * one place object: the selectors take it for photos, comment, second choices and missing parts,
 * and the two selection functions take it for a press or a new photo. Whether the answer has
 * second choices decides the layout. Without them, the row itself offers info, camera and photos;
 * with them, it shows an arrow and hands the photos, comment and missing parts to SubPicklists.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL, ROW_COLUMN } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { EScoring } from '../../Visits/standards';
import { getPickListColor, getPicklistCommentText } from '../labels';
import { choosePicklist, pressPicklist, type TAuditStore } from '../selection';
import {
  selectComment,
  selectIsPhotoRequired,
  selectIsSubPicklistRequired,
  selectPhotos,
  selectPickListSubPicklists,
  selectRequiredCommentType,
} from '../selectors';
import type { TPicklist } from '../types';
import { PickListAddPhotosButton } from './AddPhotosButton';
import { PickListInfoButton } from './PickListInfo';
import { PickListPhotos } from './PickListPhotos';
import { PicklistTitle } from './PicklistTitle';
import { SubPicklists } from './SubPicklists';

export const pickListItemIds = createParentTestIDObject('PickListItem', ['ItemCore']);
export const pickListIconsIds = createParentTestIDObject('PickListIcons', ['CameraButton']);

type TProps = {
  visitId: number;
  picklist: TPicklist;
  /**
   * Held by PickList, which opens one row at a time; the row only reports presses on its arrow.
   */
  isExpanded: boolean;
  /**
   * Has to keep its identity between renders, or memo can't skip the rows that didn't change.
   */
  onExpandIconPress: (picklistId: number) => void;
  /** A search has led here. */
  isFound: boolean;
};

/** One answer. A press chooses it or takes it back; what it then asks for stands in the same row. */
export const PickListItem = memo(function PickListItem({
  visitId,
  picklist,
  isExpanded,
  onExpandIconPress,
  isFound,
}: TProps) {
  const { id, name, scoring, selected, photoCommentType } = picklist;
  const { categoryId, subCategoryId, standardId } = picklist;
  // Built anew on each render, so it can't serve as a stable dependency or memo key. Its
  // picklistId is what tells this answer apart from the standard, whose own place has none.
  const place = { visitId, categoryId, subCategoryId, standardId, picklistId: id };
  // Taking the store itself subscribes the row to nothing; the selectors below do that. The
  // handlers pass it on, so the state need not be captured at render time.
  const store: TAuditStore = useStore<ReturnType<TAuditStore['getState']>>();
  const photos = useSelected(selectPhotos, place);
  const comment = useSelected(selectComment, place);
  const subPicklists = useSelected(selectPickListSubPicklists, place);
  // Each of these values comes from a hook, so all three must be read on every render, whichever
  // layout is drawn. The object goes to PicklistTitle and, in an expandable row, to SubPicklists
  // as well.
  const missing = {
    requiredCommentType: useSelected(selectRequiredCommentType, place),
    picklistPhotoRequired: useSelected(selectIsPhotoRequired, place),
    subPicklistSelectionRequired: useSelected(selectIsSubPicklistRequired, place),
  };

  const commentText = getPicklistCommentText(photoCommentType, comment);
  // Depends on the second choices that the selector returns, not on whether one of them is
  // selected.
  const isExpandable = subPicklists.length > 0;
  const addPhotos = {
    place,
    subject: name,
    photoCount: photos.length,
    maxPhotoCount: picklist.maxPhotoCount,
    photoCommentType,
    keyName: picklist.keyName,
    // Adding a photo goes through choosePicklist, with the button's continuation handed on as
    // next. The row's own press uses pressPicklist instead, which can also take the answer back.
    precheckFn: (next: () => void) => choosePicklist(store, place, next),
  };
  return (
    <View
      style={[
        styles.row,
        selected && { borderLeftColor: getPickListColor(scoring).iconColor },
        isFound && styles.found,
      ]}
    >
      <View style={styles.top}>
        <PressableOpacity
          {...pickListItemIds.ItemCore}
          role="checkbox"
          aria-checked={selected}
          aria-label={name}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          onPress={() => pressPicklist(store, place)}
          style={styles.answer}
        >
          <PicklistTitle
            {...missing}
            name={name}
            scoring={scoring}
            scoringValue={picklist.scoringValue}
            bizType={picklist.bizType}
            isSelected={selected}
            commentText={commentText}
            isExpandable={isExpandable}
            isExpanded={isExpanded}
            subPicklistsText={subPicklists
              .flatMap((item) => (item.selected ? [item.name] : []))
              .join(', ')}
          />
        </PressableOpacity>
        {isExpandable ? (
          <IconButton
            accessibilityLabel={name}
            aria-expanded={isExpanded}
            iconName={AppIcons.Back}
            iconWidth={12}
            iconHeight={12}
            iconColor={colors.gray400}
            hitSlop={ARROW_HIT_SLOP}
            onPress={() => onExpandIconPress(id)}
            style={[styles.arrow, isExpanded ? styles.down : !IS_RTL && styles.forward]}
          />
        ) : (
          <View style={styles.icons}>
            {(picklist.description || picklist.auditorNote) && (
              <PickListInfoButton
                name={name}
                description={picklist.description}
                auditorNote={picklist.auditorNote}
              />
            )}
            {scoring !== EScoring.NA && (
              <PickListAddPhotosButton {...addPhotos} {...pickListIconsIds.CameraButton} />
            )}
          </View>
        )}
      </View>
      {isExpandable ? (
        <SubPicklists
          isExpanded={isExpanded}
          visitId={visitId}
          picklist={picklist}
          subPicklists={subPicklists}
          photos={photos}
          commentText={commentText}
          missing={missing}
          addPhotos={addPhotos}
        />
      ) : (
        <PickListPhotos place={place} subject={name} photos={photos} />
      )}
    </View>
  );
});

/**
 * Widens the touch area by 16 on each side, as the arrow itself is drawn only 12 by 12. Being a
 * module constant, it is the same object on every render.
 */
const ARROW_HIT_SLOP = { top: 16, bottom: 16, left: 16, right: 16 };

/**
 * The row's left border is 4 wide even when transparent, so choosing an answer recolours it
 * without moving the content. The arrow is a single Back icon turned by style: down when expanded,
 * in either reading direction; mirrored when collapsed in a left-to-right layout; and left as it
 * is when collapsed in a right-to-left one.
 */
const styles = StyleSheet.create({
  row: {
    paddingRight: GRID_OFFSET_HORIZONTAL,
    // What is chosen is told by more than the colour of its text.
    borderLeftWidth: 4,
    borderLeftColor: colors.transparent,
  },
  found: { backgroundColor: colors.blue050 },
  top: { ...ROW_COLUMN, flexDirection: 'row', alignItems: 'center' },
  answer: {
    flex: 1,
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: 12,
    paddingLeft: 12,
  },
  arrow: { margin: 16, marginRight: 6 },
  forward: { transform: [{ scaleX: -1 }] },
  down: { transform: [{ rotate: '-90deg' }] },
  icons: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12 },
});
