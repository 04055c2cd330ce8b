/*
 * Puts the way to the notification center, and on some screens a help button, on the right of a
 * header. The selected tool decides on both: TeamMemberApp hides the icon, and help needs
 * ShiftManager as well as a category.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { HelpButton } from '@/features/Tips/components/HelpButton';
import type { ETipsCategoryType } from '@/features/Tips/constants';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { NotificationCenterIcon } from './NotificationCenterIcon';

type TProps = {
  /** Which tips help with the screen. */
  categoryType?: ETipsCategoryType;
  containerStyle?: StyleProp<ViewStyle>;
};

/**
 * It needs nothing from the component, so it stands outside and stays the same function through
 * all renders.
 */
const openCenter = () => navigateWithinAppNavigator(EAppNavigatorRoutes.NOTIFICATION_CENTER_V2);

/** The right side of a home screen's header. Team members have no notification center. */
export function NotificationCenterHeader({ categoryType, containerStyle }: TProps) {
  // The two conditions are separate: a tool that is neither of those named gets the icon without
  // help.
  const tool = useSelector(selectSelectedVendorTool);
  return (
    <View style={[styles.row, containerStyle]}>
      {tool !== EVendorToolApplication.TeamMemberApp && (
        <NotificationCenterIcon onPress={openCenter} />
      )}
      {categoryType && tool === EVendorToolApplication.ShiftManager && (
        <HelpButton categoryType={categoryType} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
});
