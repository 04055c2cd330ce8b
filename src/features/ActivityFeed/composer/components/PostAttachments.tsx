/*
 * Shows what the draft holds beside the text: tips, photos, documents, link previews and the poll.
 * The lists come from the store, and each removal is dispatched back to it, so the view follows
 * the draft without state of its own. Pressing a photo leads to the screen with the selected
 * photos.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { FilesList } from '../../cards/FilesList';
import { LinkPreviews } from '../../cards/LinkPreviews';
import { PhotoGrid } from '../../cards/PhotoGrid';
import { TipCards } from '../../cards/TipCards';
import { EActivityFeedNavigatorRoutes } from '../../constants';
import { removeAttachment, removeMedia, removePostTip } from '../../draft/actions';
import {
  selectNewPostAttachments,
  selectNewPostMedias,
  selectNewPostTips,
} from '../../draft/selectors';
import type { TActivityFeedParams } from '../../routes';
import { PollEditor } from './PollEditor';

/**
 * hasText decides whether the first part gets a line above it, and links are used only when there
 * are neither photos nor documents.
 */
type TProps = { hasText: boolean; links: readonly string[] };

/** What a new post has beside its text, each thing with a way to take it off again. */
export function PostAttachments({ hasText, links }: TProps) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation<NavigationProp<TActivityFeedParams>>();
  const photos = useSelector(selectNewPostMedias);
  const documents = useSelector(selectNewPostAttachments);
  const tips = useSelector(selectNewPostTips);

  // Each entry is either an element or false. The order of the keys is the order on the screen.
  const parts = {
    tips: tips.length > 0 && (
      <TipCards tips={tips} onRemove={(tipId) => dispatch(removePostTip(tipId))} />
    ),
    photos: photos.length > 0 && (
      <PhotoGrid
        photos={photos.map(({ path }) => ({ url: path }))}
        onPress={() => navigate(EActivityFeedNavigatorRoutes.SELECTED_PHOTOS)}
        onDelete={(index) => {
          // The grid reports a place, while the action takes the photo itself. An index without a
          // photo is ignored.
          const photo = photos[index];
          if (photo) dispatch(removeMedia(photo));
        }}
      />
    ),
    documents: documents.length > 0 && (
      <FilesList
        files={documents.map((file) => ({ ...file, url: file.path }))}
        onRemove={(id) => {
          // The list was given copies with a url, so the draft's own document is looked up by its
          // id.
          const document = documents.find((one) => one.id === id);
          if (document) dispatch(removeAttachment(document));
        }}
      />
    ),
  };
  // Empty parts are filtered out before the index is counted. Without text, but with photos and
  // documents, the photos have index 0 and no line, and the documents have index 1 and a line
  // between the two.
  return (
    <View style={styles.parts}>
      {Object.entries(parts)
        .filter(([, part]) => part)
        .map(([name, part], index) => (
          <Fragment key={name}>
            {(hasText || index > 0) && <ListItemSeparator hasPaddingHorizontal={false} />}
            {part}
          </Fragment>
        ))}
      {!parts.photos && !parts.documents && <LinkPreviews links={links} />}
      <PollEditor />
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 12, paddingTop: 4, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
