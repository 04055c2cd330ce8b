/*
 * Renders the row at the top of the feed: the notification center header and a plus button for
 * making something new. Pressing plus fills the shared bottom sheet with two items, one for a post
 * and one for a recognition, and then opens it. Choosing an item goes through closeThen, whose
 * callback dispatches the draft action, navigates and logs the click.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { EActivityFeedEventLogger, EActivityFeedNavigatorRoutes } from '../../constants';
import { openComposer } from '../../draft/actions';
import type { TComposer } from '../../draft/types';
import type { TActivityFeedParams } from '../../routes';

/** Leads from the feed to its composers. */
export function ActivityFeedHeader() {
  const { navigate } = useNavigation<NavigationProp<TActivityFeedParams>>();
  const { setBottomSheetOptions, handleOpen, closeThen } = useBottomSheet();
  const dispatch = useDispatch();

  // The same value is the payload of openComposer and the name of the route, so draft and screen
  // can't disagree about which composer is meant. The dispatch comes before the navigation: what
  // the reducers change for it is in the store before the new screen first renders.
  const open = (route: TComposer, where: string) =>
    closeThen(() => {
      dispatch(openComposer(route));
      navigate(route);
      logClick({ where });
    });

  const offer = () => {
    const { CREATE_POST, CREATE_RECOGNITION } = EActivityFeedNavigatorRoutes;
    const { CREATE_NEW_POST, CREATE_NEW_RECOGNITION } = EActivityFeedEventLogger;
    // The sheet is shared through its provider, so its content is set on each press, before
    // handleOpen shows it.
    setBottomSheetOptions({
      title: translate('mobile.feed.createTools'),
      body: (
        <>
          <BottomSheetItemComponent
            title={translate('mobile.common.post')}
            iconName={AppIcons.AddPost}
            onPress={() => open(CREATE_POST, CREATE_NEW_POST)}
          />
          <BottomSheetItemComponent
            title={translate('mobile.common.recognition')}
            iconName={AppIcons.AddRecognition}
            onPress={() => open(CREATE_RECOGNITION, CREATE_NEW_RECOGNITION)}
          />
        </>
      ),
    });
    handleOpen();
  };

  return (
    <View style={styles.row}>
      <NotificationCenterHeader />
      <IconButton
        accessibilityLabel={translate('mobile.feed.createTools')}
        iconName={AppIcons.Plus}
        iconWidth={20}
        iconHeight={20}
        hitSlop={{ top: 12, bottom: 12, left: 12, right: 12 }}
        onPress={offer}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 16 } });
