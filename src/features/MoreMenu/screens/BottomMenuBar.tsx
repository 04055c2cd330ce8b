/*
 * Draws the menu as a sheet at the foot of the page: a row that leads to the profile, and under it
 * a grid with the micro-apps and the tile for the other role. Selectors tell who is signed in and
 * which roles they have; the micro-apps are asked for on focus and read back from the store.
 * `Loaded` gets both the data and the state of the request, and hands the data to the grid. While
 * the role is being switched, a modal layer covers everything.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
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
import { useLoadOnFocus } from '@/components/hooks/useLoadOnFocus';
import { useRequest } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Loaded } from '@/components/status/Loaded';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { BaseText } from '@/components/text/BaseText';
import { microAppsFetch } from '@/features/MicroApps/actions';
import { selectMenuMicroApps } from '@/features/MicroApps/selectors';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { useBackKey } from '@/platform/backKey';
import { IS_RTL } from '@/platform/facts';
import { ModalLayer } from '@/platform/ModalLayer';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL, SHEET_MAX_WIDTH } from '@/theme/metrics';
import { RoleTile, useRoleSwitch } from '../components/RoleSwitch';
import { EBottomBarMenuRoutes } from '../constants';

/**
 * The sheet's height without the grid, and that of one row of tiles. They are fixed and not
 * measured, so a change of paddings or fonts in the styles has to be carried over by hand.
 */
const BASE_HEIGHT = 202;
const ROW_HEIGHT = 152;
const ROW_SIZE = 3;

/** It draws and moves more than the rest of the menu. */
const MenuGrid = lazyScreen(async () => (await import('../components/MenuGrid')).MenuGrid);

/** A sheet on an empty page: who is signed in, and what else they may open. */
export function BottomMenuBar() {
  const navigation = useNavigation<{ goBack(): void; navigate(route: string): void }>();
  // The menu can stay mounted under the profile, so the handler is tied to the focus: otherwise
  // the back key on the profile could close the menu instead. `true` says that the press has been
  // dealt with.
  useBackKey(() => {
    navigation.goBack();
    return true;
  }, useIsFocused());
  const userName = useSelector(selectUserName);
  const operationalRole = useSelector(selectUserOperationalRole);
  const isTeamMember =
    useSelector(selectSelectedVendorTool) === EVendorToolApplication.TeamMemberApp;
  const isCoach = useSelector(selectProfileIsVisitAccess);
  const isManager = useSelector(selectProfileIsShiftManagerAccess);
  // Compared with `true`, so that an access that isn't known counts as none.
  const hasRoleSwitch = isCoach === true && isManager === true;
  // Called even when there is no tile, since hooks must run in the same order at each render. The
  // result serves twice: spread into the tile, and for the layer that covers the menu during a
  // switch.
  const roleSwitch = useRoleSwitch();
  const request = useRequest(microAppsFetch);
  // Handed to `Loaded` after the spread of `request`, so it takes the place of the `load` in
  // there. The other order would undo that.
  const load = useLoadOnFocus(request.load);
  // Undefined as long as there is no list, which is kept apart from an empty one.
  const microApps = useSelector(selectMenuMicroApps);
  // The way to the other role doesn't wait for the micro-apps.
  const shown = microApps ?? (hasRoleSwitch ? [] : undefined);
  // Unknown micro-apps count as none, so the sheet may grow once they come.
  const count = (microApps?.length ?? 0) + (hasRoleSwitch ? 1 : 0);
  // Up to three tiles, or none, take one row: 202 + 152 = 354. Three micro-apps and the role tile
  // are four and take two: 202 + 304 = 506. It stays at two rows beyond that, as the grid goes on
  // with another page after six tiles.
  const height = BASE_HEIGHT + (count > ROW_SIZE ? 2 : 1) * ROW_HEIGHT;

  // The first button fills the page behind the sheet: a press beside the sheet closes the menu, a
  // press on it doesn't. The height is given as `flexBasis`, because a fixed `height` would leave
  // less room to adapt. The layer's `onBack` does nothing, so a switch that has begun can't be
  // left halfway.
  return (
    <View style={styles.screen}>
      <PressableOpacity
        activeOpacity={1}
        style={styles.page}
        accessibilityLabel={translate('common.close')}
        onPress={() => navigation.goBack()}
      />
      <View style={[styles.sheet, { flexBasis: height }]}>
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
            <SvgIcon name={AppIcons.ArrowRight} width={16} height={16} isRTL={IS_RTL} />
          </PressableOpacity>
          <Loaded
            data={shown}
            {...request}
            load={load}
            isPart
            failedTitle={translate('mobile.mapp.errors.unableToFetchMapps')}
          >
            {(data) => (
              <MenuGrid
                microApps={data}
                roleTile={hasRoleSwitch ? <RoleTile key="role" {...roleSwitch} /> : undefined}
              />
            )}
          </Loaded>
        </ScrollView>
      </View>
      {/* This home's tasks have ended: nothing may be entered here until the other one shows. */}
      <ModalLayer isVisible={roleSwitch.isSwitching} onBack={() => {}}>
        <LoadingScreen />
      </ModalLayer>
    </View>
  );
}

/**
 * `page` is positioned absolutely and takes no room, so `flex-end` moves the sheet alone to the
 * bottom. `flex: 1` on the texts pushes the arrow to the far end of the row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  page: { ...StyleSheet.absoluteFill, backgroundColor: colors.gray100 },
  sheet: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: SHEET_MAX_WIDTH,
    // On a phone that lies on its side the sheet is as high as the screen, and scrolls.
    flexShrink: 1,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white,
  },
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
});
