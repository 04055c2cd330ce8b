import { useNavigation } from '@react-navigation/native';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { greet } from '@/auth/profile/greeting';
import {
  selectProfileIsShiftManagerAccess,
  selectProfileIsVisitAccess,
  selectUserName,
  selectUserOperationalRole,
} from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL, SHEET_MAX_WIDTH } from '@/theme/metrics';
import { RoleSwitch } from '../components/RoleSwitch';
import { EBottomBarMenuRoutes } from '../constants';

const BASE_HEIGHT = 202;
const ENTRIES_HEIGHT = 152;

/** A sheet over the dimmed screen: who is signed in, and what else they may open. */
export function BottomMenuBar() {
  const navigation = useNavigation<{ goBack(): void; navigate(route: string): void }>();
  const userName = useSelector(selectUserName);
  const operationalRole = useSelector(selectUserOperationalRole);
  const isTeamMember =
    useSelector(selectSelectedVendorTool) === EVendorToolApplication.TeamMemberApp;
  const isCoach = useSelector(selectProfileIsVisitAccess);
  const isManager = useSelector(selectProfileIsShiftManagerAccess);
  const hasEntries = isCoach && isManager;

  return (
    <View style={styles.screen}>
      <Pressable
        style={styles.dim}
        accessibilityLabel={translate('common.close')}
        role="button"
        onPress={() => navigation.goBack()}
      />
      <View style={[styles.sheet, hasEntries && styles.sheetWithEntries]}>
        <BaseText style={styles.title}>
          {translate('mobile.coach.visit.header.more.bottomSheet.title')}
        </BaseText>
        <ScrollView>
          <PressableOpacity
            style={styles.user}
            onPress={() => navigation.navigate(EBottomBarMenuRoutes.PROFILE)}
          >
            <View style={styles.userTexts}>
              <BaseText style={styles.greeting}>{greet(userName)}</BaseText>
              {!isTeamMember && (
                <View style={styles.role}>
                  <SvgIcon
                    name={AppIcons.Profile}
                    width={28}
                    height={28}
                    color={colors.primary500}
                  />
                  <BaseText style={styles.roleText}>{operationalRole}</BaseText>
                </View>
              )}
            </View>
            <SvgIcon name={AppIcons.ArrowRight} width={16} height={16} />
          </PressableOpacity>
          {hasEntries && (
            <View style={styles.entries}>
              <RoleSwitch />
            </View>
          )}
        </ScrollView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  sheet: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: SHEET_MAX_WIDTH,
    // On a phone that lies on its side the sheet is as high as the screen, and scrolls.
    flexBasis: BASE_HEIGHT,
    flexShrink: 1,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white,
  },
  sheetWithEntries: { flexBasis: BASE_HEIGHT + ENTRIES_HEIGHT },
  title: {
    ...fonts.BOLD_20_30,
    padding: GRID_OFFSET_HORIZONTAL,
    textAlign: 'center',
    color: colors.black,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
  },
  user: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: GRID_OFFSET_HORIZONTAL,
    padding: GRID_OFFSET_HORIZONTAL,
  },
  userTexts: { flex: 1, gap: 8 },
  greeting: { ...fonts.BOLD_20_30, color: colors.black },
  role: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  roleText: { ...fonts.REGULAR_16_24, flex: 1 },
  entries: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
