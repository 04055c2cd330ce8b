/*
 * Provides the two parts that frame a standard's answers: a title with tags, and a bar of actions.
 * Both read the store through placeOf, so they follow the answers without being told of changes.
 * The title shows what was chosen; the bar offers photos, comment and info for the standard itself
 * and sums up its answers' photos. Below the bar, PicklistError names what is still missing and
 * which answer lacks it.
 */
import { StyleSheet, View } from 'react-native';
import { ElementWithCounter } from '@/components/buttons/ElementWithCounter';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Badge } from '@/components/text/Badge';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL, ROW_COLUMN } from '@/theme/metrics';
import { EScoring } from '../../Visits/standards';
import {
  selectAllPicklistsPhotosForStandard,
  selectIsPhotoRequired,
  selectIsSubPicklistRequired,
  selectPhotos,
  selectRequiredCommentType,
  selectStandardSelectedPicklists,
  selectUnfinishedAnswerName,
} from '../selectors';
import { getStandardTags } from '../tags';
import type { TStandard } from '../types';
import { styles as actionIconStyles } from './ActionIcon';
import { AddPhotosButton } from './AddPhotosButton';
import { ImagePreviewItem } from './ImagePreviewItem';
import { PicklistError } from './PicklistError';
import { placeOf, StandardCommentButton } from './StandardComment';
import { StandardInfoButton } from './StandardInfo';
import { StandardName } from './StandardName';
import { StandardTag } from './StandardTag';

type TProps = { visitId: number; visitTypeName: string; standard: TStandard };

/** What a standard asks, in the colour of its answers. */
export function StandardTitle({ visitId, visitTypeName, standard }: TProps) {
  const tags = getStandardTags(standard, visitTypeName);
  // The same list serves twice: to find a not applicable answer for the badge, and to give the
  // names that a screen reader hears in place of the colour.
  const chosen = useSelected(selectStandardSelectedPicklists, placeOf({ visitId, standard }));
  // Only the first such answer is taken, and the badge shows its own name, not a fixed text.
  const notApplicable = chosen.find(({ scoring }) => scoring === EScoring.NA);
  // The row of tags is left out when there is neither a tag nor such an answer, so its bottom
  // margin leaves no gap above the name.
  return (
    <View style={styles.title}>
      {(tags.length > 0 || notApplicable) && (
        <View style={styles.tags}>
          {tags.map((type) => (
            <StandardTag key={type} type={type} visitType={visitTypeName} />
          ))}
          {notApplicable?.name && (
            // By its grey alone, the title could be one that can't be pressed.
            <Badge
              title={notApplicable.name}
              color={colors.white}
              background={colors.gray600}
              containerStyle={styles.notApplicable}
            />
          )}
        </View>
      )}
      <StandardName {...standard} visitId={visitId} isActive={standard.selected} />
      {chosen.length > 0 && (
        // What the title's colour says.
        <View role="img" aria-label={chosen.map(({ name }) => name).join(', ')} />
      )}
    </View>
  );
}

/** What can be added to a standard as a whole, what its answers have, and what they lack. */
export function StandardActions(props: TProps) {
  const { visitId, standard } = props;
  const place = placeOf(props);
  // Photos of the standard itself, which count towards its maxPhotoCount; those of the answers are
  // read separately below. With 2 here and 3 among the answers, the camera button shows 2 and the
  // thumbnail 3.
  const photos = useSelected(selectPhotos, place);
  const answersPhotos = useSelected(selectAllPicklistsPhotosForStandard, place);
  // Undefined when the answers have no photos, and then the thumbnail and its counter are left
  // out.
  const [firstPhoto] = answersPhotos;
  // The error's props call hooks inside the markup. That works because PicklistError is rendered
  // unconditionally and returns null by itself; putting it behind a condition here would change
  // the hook order.
  return (
    <View>
      <ListItemSeparator hasPaddingHorizontal={false} />
      <View style={styles.actions}>
        <AddPhotosButton
          place={place}
          subject={standard.name}
          photoCount={photos.length}
          maxPhotoCount={standard.maxPhotoCount}
          count={photos.length}
        />
        <StandardCommentButton visitId={visitId} standard={standard} />
        <StandardInfoButton visitId={visitId} standard={standard} />
        {firstPhoto && (
          <ElementWithCounter
            count={answersPhotos.length}
            counterStyle={actionIconStyles.counter}
            containerStyle={styles.photos}
          >
            <ImagePreviewItem photo={firstPhoto} size={32} style={styles.photo} />
          </ElementWithCounter>
        )}
      </View>
      <PicklistError
        requiredCommentType={useSelected(selectRequiredCommentType, place)}
        picklistPhotoRequired={useSelected(selectIsPhotoRequired, place)}
        subPicklistSelectionRequired={useSelected(selectIsSubPicklistRequired, place)}
        subject={useSelected(selectUnfinishedAnswerName, place)}
        containerStyle={styles.error}
      />
    </View>
  );
}

/**
 * The automatic left margin pushes the thumbnail to the far end of the bar, away from the buttons.
 * The photo's zero margin replaces the 4 that ImagePreviewItem sets for strips, which works
 * because the passed style comes last there.
 */
const styles = StyleSheet.create({
  title: { padding: GRID_OFFSET_HORIZONTAL, paddingBottom: 12 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', marginBottom: 6 },
  notApplicable: { marginBottom: 2 },
  actions: {
    ...ROW_COLUMN,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  photos: { marginLeft: 'auto', marginRight: 12 },
  photo: { marginRight: 0 },
  error: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 12 },
});
