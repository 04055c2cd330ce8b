/*
 * Draws the button that leads to the notification center, with the unread count in its
 * accessibility label and another icon while there is something unread. The counts from the store
 * also drive an animation: a new counts object starts the shake, which moves one animated value
 * that is turned into an angle. Nothing moves when all is read or the user prefers reduced motion.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useSelector } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { useReducedMotion } from '@/platform/reducedMotion';
import { DEFAULT_HIT_SLOP, USE_NATIVE_DRIVER } from '@/theme/metrics';
import { selectNotificationCounts, selectUnreadNotifications } from '../selectors';
import { withCount } from '../withCount';

/**
 * Positions between the two extremes, ending at 0 so that the icon comes to rest upright. Five
 * steps of 100 ms make half a second.
 */
const SWINGS = [-1, 1, -1, 1, 0];
const SWING_MS = 100;

/** Shakes whenever there is news of unread notifications. */
export function NotificationCenterIcon({ onPress }: { onPress: () => void }) {
  // Compared by identity, without shallowEqual: counts that come in anew with the same numbers
  // have to run the effect again.
  const counts = useSelector(selectNotificationCounts);
  const unread = useSelector(selectUnreadNotifications);
  const isStill = useReducedMotion();
  // The initializer runs once, so renders in the middle of a shake go on with the same value.
  const [swing] = useState(() => new Animated.Value(0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: The same numbers once more are news, too.
  useEffect(() => {
    if (unread === 0 || isStill) return;
    const shake = Animated.sequence(
      SWINGS.map((toValue) =>
        Animated.timing(swing, { toValue, duration: SWING_MS, useNativeDriver: USE_NATIVE_DRIVER }),
      ),
    );
    shake.start();
    // Runs before the next shake and on unmounting, so that two sequences don't pull at the same
    // value.
    return () => shake.stop();
  }, [counts, unread, isStill, swing]);
  const rotate = swing.interpolate({ inputRange: [-1, 1], outputRange: ['-10deg', '10deg'] });

  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <IconButton
        testID="NotificationCenterIcon"
        accessibilityLabel={withCount(translate('mobile.notification.title'), unread)}
        iconName={unread > 0 ? AppIcons.ActiveNotificationIcon : AppIcons.InactiveNotificationIcon}
        hitSlop={DEFAULT_HIT_SLOP}
        onPress={onPress}
      />
    </Animated.View>
  );
}
