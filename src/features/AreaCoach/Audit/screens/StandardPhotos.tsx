import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PhotoNote } from '@/components/photos/PhotoNote';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { EPhotoCommentType, PHOTO_COMMENT_TYPES } from '../../Visits/standards';
import { isPicklistHasValidCommentType } from '../answers';
import { CommentInput } from '../comments/CommentInput';
import { PicklistSubtitleInput } from '../comments/PicklistSubtitleInput';
import { PicklistTitle } from '../components/PicklistTitle';
import { StandardName } from '../components/StandardName';
import { type EAuditRoutes, EPicklistSpecialName } from '../constants';
import { getPickListColor } from '../labels';
import type { TAuditParams } from '../navigation';
import { PhotoList } from '../photos/PhotoList';
import { useItem } from '../photos/useItem';

/** The photos of a standard or of one of its answers, and what is typed with that answer. */
export function StandardPhotos() {
  const place = useRoute<RouteProp<TAuditParams, typeof EAuditRoutes.StandardPhotos>>().params;
  const { bottom } = useSafeAreaInsets();
  const { standard, picklist, subPicklist, photoCommentType, photoCommentRange, ...photos } =
    useItem(place);
  const isTyped = isPicklistHasValidCommentType(photoCommentType);
  const isOther = picklist?.keyName === EPicklistSpecialName.Other;
  const answered = standard?.selected ? standard.activeColor : undefined;
  const color = picklist ? getPickListColor(picklist.scoring).textColor : answered;

  return renderKeyboardScroll({
    keyboardShouldPersistTaps: 'handled',
    showsVerticalScrollIndicator: false,
    contentContainerStyle: [styles.content, { paddingBottom: bottom + GRID_OFFSET_HORIZONTAL }],
    children: (
      <>
        {!isTyped && <PhotoNote message={translate('mobile.coach.audit.photos.info')} />}
        <View style={styles.titles}>
          {standard && (
            <StandardName
              {...standard}
              visitId={place.visitId}
              isActive={color !== undefined}
              activeColor={color}
            />
          )}
          {picklist && (
            <PicklistTitle
              name={picklist.name}
              scoring={picklist.scoring}
              scoringValue={picklist.scoringValue}
              bizType={picklist.bizType}
              isSelected
            />
          )}
          {subPicklist && <BaseText style={styles.second}>{subPicklist.name}</BaseText>}
          {isOther && photoCommentType !== EPhotoCommentType.NOTE && (
            <PicklistSubtitleInput place={place} />
          )}
          {picklist && (
            <CommentInput
              place={place}
              photoCommentType={photoCommentType}
              photoCommentRange={photoCommentRange}
            />
          )}
        </View>
        {(photos.isPhotoRequired || !PHOTO_COMMENT_TYPES.includes(photoCommentType ?? '')) && (
          <PhotoList
            place={place}
            photoCommentType={photoCommentType}
            maxPhotoCount={photos.maxPhotoCount}
          />
        )}
      </>
    ),
  });
}

const styles = StyleSheet.create({
  content: FORM_COLUMN,
  titles: { gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  second: { ...fonts.REGULAR_14_20, marginLeft: 40 },
});
