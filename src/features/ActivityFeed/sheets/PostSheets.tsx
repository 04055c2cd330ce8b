import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { BottomSheet } from '@/components/bottomSheet/BottomSheet';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { useAppBottomSheet } from '@/components/bottomSheet/useAppBottomSheet';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BulletText } from '@/components/text/BulletText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { postRemoval } from '../actions';
import { GroupsSheet } from './GroupsSheet';
import { Likers, Viewers } from './PeopleSheet';
import { PostSheetsContext, type TPostSheets } from './usePostSheets';

type TSheet = { kind: 'reactions' | 'views' | 'shared'; postId: string };

const HEIGHTS = ['40%', '60%'];

/**
 * The sheets of all posts below. What a guest is, and what can be done with a post, shows in the
 * screens' shared sheet, which also opens over these.
 */
export function PostSheets({ children }: { children?: ReactNode }) {
  const dispatch = useDispatch();
  const { ref, resetRef, handleOpen } = useAppBottomSheet();
  const shared = useBottomSheet();
  const [sheet, setSheet] = useState<TSheet>();

  const sheets = useMemo((): TPostSheets => {
    const opener = (kind: TSheet['kind']) => (postId: string) => {
      resetRef();
      setSheet({ kind, postId });
      handleOpen();
    };
    const remove = (postId: string) =>
      dispatch(
        openModal({
          name: EModals.CONFIRM_V2,
          params: {
            subtitle: 'mobile.feed.post.details.post.remove.description',
            confirmButtonText: 'mobile.common.delete',
            cancelButtonText: 'mobile.common.no',
            onConfirm: (close) => {
              close();
              dispatch(postRemoval.request(undefined, { postId }));
            },
          },
        }),
      );
    return {
      openReactions: opener('reactions'),
      openViews: opener('views'),
      openGroups: opener('shared'),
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
      openManagement: (postId) => {
        shared.setBottomSheetOptions({
          title: translate('mobile.feed.post.details.sheet.title'),
          body: (
            <BottomSheetItemComponent
              title={translate('mobile.feed.post.details.sheet.option.delete')}
              iconName={AppIcons.TrashBin}
              iconColor={colors.black}
              onPress={() => shared.closeThen(() => remove(postId))}
            />
          ),
        });
        shared.handleOpen();
      },
    };
  }, [dispatch, handleOpen, resetRef, shared]);

  const title = sheet && translate(`mobile.feed.feeds.sheet.${sheet.kind}.title`);
  return (
    <PostSheetsContext value={sheets}>
      {children}
      {sheet?.kind === 'shared' && <GroupsSheet ref={ref} title={title} postId={sheet.postId} />}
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
