/*
 * Draws the top of an open visit's screen and keeps the stored mark for a completable visit in
 * step with its progress. AuditVisitHeader reads the progress, has the mark updated, and hands the
 * number to ActiveVisitTopBar, which reads the rest of the visit itself. The mark is updated only
 * in that outer component, so the bar used alone shows progress without changing it. A feature
 * toggle adds the InfoBar below.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { GeneralHeaderLeft } from '@/components/headers/GeneralHeaderLeft';
import { useSelected } from '@/components/hooks/useSelected';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { goBack, navigateWithinAppNavigator } from '@/navigation/service';
import { OFFLINE_TAB_WIDTH, useOfflineTabInHeader } from '@/network/connectivity/OfflineToast';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { IS_TABLET } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { setIsVisitCompletableStatus } from '../Audit/actions';
import { COMPLETE_PROGRESS } from '../Audit/constants';
import {
  selectIsVisitCompletable,
  selectVisitInfoById,
  selectVisitPercentage,
} from '../Audit/selectors';
import { getCountryVisitTitle, isCountryVisit } from '../Visits/places';
import { AreaCoachCustomHeaderTitle } from './AreaCoachCustomHeaderTitle';
import { InfoBar } from './InfoBar';
import { MoreActions } from './MoreActions';
import { VisitProgress } from './VisitProgress';

type TProps = {
  visitId: number;
  title?: string;
  hideProgress?: boolean;
  hideOptions?: boolean;
  /**
   * Without an icon there is no right button, whatever the label, colour and handler say.
   */
  rightIcon?: string;
  rightIconColor?: string;
  rightIconLabel?: string;
  onRightButtonPress?: () => unknown;
  /**
   * Used by the left button and the title alike; goBack if left out.
   */
  onLeftButtonPress?: () => unknown;
};

/** A visit can be finished as long as all of it is done. */
function useVisitComplete(visitId: number, progress: number) {
  const dispatch = useDispatch();
  const isCompletable = useSelected(selectIsVisitCompletable, visitId);
  // Anything but exactly COMPLETE_PROGRESS counts as unfinished.
  const status = progress === COMPLETE_PROGRESS;
  // Before anything is drawn: each choice takes the mark back, and it must not flicker.
  useLayoutEffect(() => {
    // The comparison ends the cycle: the dispatch changes isCompletable, the effect runs again and
    // finds both equal. It works both ways, so a visit that falls back from complete loses its
    // mark.
    if (status !== isCompletable) dispatch(setIsVisitCompletableStatus({ visitId, status }));
  }, [dispatch, visitId, status, isCompletable]);
}

/** The header of all screens of an open visit. */
export function AuditVisitHeader(props: TProps) {
  const progress = useSelected(selectVisitPercentage, props.visitId);
  useVisitComplete(props.visitId, progress);
  const hasInfoBar = useFeatureDecisions().includeAreaCoachInfoBar();
  return (
    <>
      <ActiveVisitTopBar {...props} progress={progress} />
      {hasInfoBar && <InfoBar visitId={props.visitId} />}
    </>
  );
}

/**
 * Expects the progress from its caller, so that the bar and the completable mark rest on the same
 * number.
 */
export function ActiveVisitTopBar({
  visitId,
  title,
  progress,
  hideProgress = false,
  hideOptions = false,
  rightIcon,
  rightIconColor,
  rightIconLabel,
  onRightButtonPress,
  onLeftButtonPress = goBack,
}: TProps & { progress: number }) {
  const { top } = useSafeAreaInsets();
  // Goes with the besideOfflineTab style below, which leaves OFFLINE_TAB_WIDTH free at the right
  // while there is no connection.
  useOfflineTabInHeader();
  const isOnline = useSelector(selectIsNetworkConnected);
  // An unknown visit gives an empty object: the bar is still drawn, without a place, and the
  // screen can still be left.
  const { store, location, visitTypeId, visitTypeName, visitLevel } =
    useSelected(selectVisitInfoById, visitId) ?? {};
  // A country visit is named by its location. Without one it falls back to the store's number like
  // other levels, and if that is missing too there is no subtitle.
  const place =
    isCountryVisit(visitLevel) && location ? getCountryVisitTitle(location) : store?.corvelNumber;

  // The top padding adds 6 to the safe area, so an inset of 47 gives 53. As onLeftButtonPress has
  // a default, the title normally has a handler and leaves the focus to the button.
  return (
    <View style={[styles.bar, { paddingTop: top + 6 }, !isOnline && styles.besideOfflineTab]}>
      <GeneralHeaderLeft spokenTitle={title} onPress={onLeftButtonPress} />
      <AreaCoachCustomHeaderTitle
        visitTypeId={visitTypeId}
        visitTypeName={visitTypeName}
        title={title}
        subtitle={place}
        onPress={onLeftButtonPress}
      />
      {!hideProgress && (
        <PressableOpacity
          accessibilityLabel={`${translate('mobile.common.progress')}: ${progress}%, ${translate('mobile.coach.audit.unfinished')}`}
          hitSlop={DEFAULT_HIT_SLOP}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
          onPress={() =>
            navigateWithinAppNavigator(EAppNavigatorRoutes.AUDIT_UNFINISHED_STANDARDS, {
              visitId,
              visitTypeName,
            })
          }
          style={styles.progress}
        >
          <VisitProgress progress={progress} />
        </PressableOpacity>
      )}
      {!hideOptions && (
        <View style={styles.end}>
          <MoreActions visitId={visitId} visitType={visitTypeName ?? ''} />
        </View>
      )}
      {rightIcon && (
        <View style={styles.end}>
          <IconButton
            accessibilityLabel={rightIconLabel}
            iconName={rightIcon}
            iconColor={rightIconColor}
            onPress={onRightButtonPress}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 6,
    backgroundColor: colors.white,
  },
  progress: { marginRight: IS_TABLET ? 26 : 16 },
  end: { marginRight: 20 },
  besideOfflineTab: { paddingRight: OFFLINE_TAB_WIDTH },
});
