/*
 * Provides the functions with which anything below opens a sheet about a post, and draws that
 * sheet beside its children. Opening likes, views or groups stores a kind and a post id, and the
 * render picks the sheet from them. The guest explanation and the deletion go through the shared
 * bottom sheet instead, so they leave this state alone.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheet } from '@/components/bottomSheet/BottomSheet';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { useAppBottomSheet } from '@/components/bottomSheet/useAppBottomSheet';
import { BulletText } from '@/components/text/BulletText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { postRemoval } from '../actions';
import { GroupsSheet } from './GroupsSheet';
import { Likers, Viewers } from './PeopleSheet';
import { useDeletionSheet } from './useDeletionSheet';
import { PostSheetsContext, type TPostSheets } from './usePostSheets';

/**
 * The kind is also part of the title's translation key, so renaming one means renaming its text.
 */
type TSheet = { kind: 'reactions' | 'views' | 'shared'; postId: string };

const HEIGHTS = ['40%', '60%'];

const POST_KEYS = {
  sheet: 'mobile.feed.post.details.sheet',
  question: 'mobile.feed.post.details.post.remove.description',
};

/**
 * The sheets of all posts below. What a guest is, and what can be done with a post, shows in the
 * screens' shared sheet, which also opens over these.
 */
export function PostSheets({ children }: { children?: ReactNode }) {
  const manage = useDeletionSheet(POST_KEYS);
  const { ref, resetRef, handleOpen } = useAppBottomSheet();
  const shared = useBottomSheet();
  // Undefined until something is first opened, so no sheet is mounted before. Nothing sets it
  // back: the last one stays mounted after closing.
  const [sheet, setSheet] = useState<TSheet>();

  // The value keeps its identity when only `sheet` changes, so opening a sheet doesn't redraw all
  // users of the context.
  const sheets = useMemo((): TPostSheets => {
    // setSheet takes effect with the next render, so handleOpen is called before the new sheet has
    // been drawn.
    const opener = (kind: TSheet['kind']) => (postId: string) => {
      resetRef();
      setSheet({ kind, postId });
      handleOpen();
    };
    return {
      openReactions: opener('reactions'),
      openViews: opener('views'),
      openGroups: opener('shared'),
      // The content is set before the shared sheet opens. GroupsSheet also calls this, and its own
      // sheet stays as it is.
      openGuest: () => {
        shared.setBottomSheetOptions({
          title: translate('mobile.feed.post.guest.label'),
          body: (
            <View style={styles.explanation}>
              {['point1', 'point2'].map((point) => (
                <BulletText
                  key={point}
                  text={translate(`mobile.feed.post.bottomSheet.guest.description.${point}`)}
                  textStyle={fonts.REGULAR_16_24}
                />
              ))}
            </View>
          ),
        });
        shared.handleOpen();
      },
      // The removal is only built here; it is dispatched once the user has confirmed it.
      openManagement: (postId) => manage(postRemoval.request(undefined, { postId })),
    };
  }, [handleOpen, manage, resetRef, shared]);

  const title = sheet && translate(`mobile.feed.feeds.sheet.${sheet.kind}.title`);
  // One ref serves both branches, as only one of them is drawn at a time. The key mounts a new
  // sheet when likes give way to views, while another post of the same kind just changes postId in
  // the mounted one.
  return (
    <PostSheetsContext value={sheets}>
      {children}
      {sheet?.kind === 'shared' && (
        <GroupsSheet
          ref={ref}
          title={title}
          postId={sheet.postId}
          onPressGuest={sheets.openGuest}
        />
      )}
      {sheet && sheet.kind !== 'shared' && (
        <BottomSheet
          key={sheet.kind}
          ref={ref}
          headerTitle={title}
          forceSnapPoints
          snapPoints={HEIGHTS}
          scrolls={false}
        >
          {sheet.kind === 'reactions' ? (
            <Likers postId={sheet.postId} />
          ) : (
            <Viewers postId={sheet.postId} />
          )}
        </BottomSheet>
      )}
    </PostSheetsContext>
  );
}

const styles = StyleSheet.create({ explanation: { gap: 8, padding: GRID_OFFSET_HORIZONTAL } });
