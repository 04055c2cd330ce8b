/*
 * Offers the roles found in the route's vendorTools, under a greeting, and dispatches
 * setSelectedVendorTool for the one pressed. Without a list, or with an empty one, it draws
 * nothing and sends the user back to the login screens. The only state of its own is a flag that
 * blocks the shift manager's button from its press until the screen gains focus again.
 */
import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { memo, useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { greetForChoice } from '@/auth/profile/greeting';
import { selectProfileFirstName } from '@/auth/profile/selectors';
import { navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';

/**
 * The ids get the parent's name in front, such as VendorToolSelector_TeamMemberApp.
 */
export const vendorToolSelectorTestIDs = createParentTestIDObject('VendorToolSelector', [
  'ShiftManagerAppButton',
  'AreaCoachAppButton',
  'TeamMemberApp',
]);

/** In the order in which they are shown. */
const ROLES = [
  {
    tool: EVendorToolApplication.ShiftManager,
    texts: 'mobile.vendorTools.selector.shiftManagerApp',
    testID: vendorToolSelectorTestIDs.ShiftManagerAppButton,
  },
  {
    tool: EVendorToolApplication.AreaCoachVisit,
    texts: 'mobile.vendorTools.selector.areaCoachApp',
    testID: vendorToolSelectorTestIDs.AreaCoachAppButton,
  },
  {
    tool: EVendorToolApplication.TeamMemberApp,
    texts: 'mobile.vendorTools.selector.teamMemberInterface',
    testID: vendorToolSelectorTestIDs.TeamMemberApp,
  },
];

type TParams = { vendorTools?: readonly EVendorToolApplication[] };

export const VendorToolSelector = memo(function VendorToolSelector() {
  const dispatch = useDispatch();
  // The screen may be opened without params, which counts the same as an empty list.
  const { vendorTools = [] } = useRoute<RouteProp<{ selector?: TParams }>>().params ?? {};
  const name = useSelector(selectProfileFirstName);
  // The shift manager's start asks the back end: a second press must not ask again.
  const [isManagerStarting, setIsManagerStarting] = useState(false);
  // Runs at each focus, so whoever comes back can start again. Without useCallback the effect
  // would be new at every render, and the render caused by the press would clear the flag at once.
  useFocusEffect(useCallback(() => setIsManagerStarting(false), []));

  const hasChoice = vendorTools.length > 0;
  // Dispatching belongs in an effect, not in the render. It depends on the boolean because the
  // default list is a new array at each render and would run it again each time.
  useEffect(() => {
    if (!hasChoice) dispatch(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
  }, [hasChoice, dispatch]);
  // Stands below the hooks, since React needs the same hooks in the same order at every render.
  if (!hasChoice) return null;

  const choose = (tool: EVendorToolApplication) => {
    // Set before the dispatch; the other roles have no such lock.
    if (tool === EVendorToolApplication.ShiftManager) setIsManagerStarting(true);
    dispatch(setSelectedVendorTool(tool));
  };

  // The order comes from ROLES, not from the params: TeamMemberApp before ShiftManager in
  // vendorTools still shows ShiftManager first.
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <View>
          <BaseText style={styles.title}>{greetForChoice(name)}</BaseText>
          <BaseText style={styles.title}>
            {translate('mobile.vendorTools.selector.chooseRole')}
          </BaseText>
        </View>
        {ROLES.filter(({ tool }) => vendorTools.includes(tool)).map(({ tool, texts, testID }) => (
          <View key={tool} style={styles.role}>
            <SecondaryButtonLarge
              text={translate(`${texts}.name`)}
              onPress={() => choose(tool)}
              isDisabled={tool === EVendorToolApplication.ShiftManager && isManagerStarting}
              nativeComponentTestProps={testID}
            />
            <BaseText style={styles.description}>{translate(`${texts}.description`)}</BaseText>
          </View>
        ))}
      </ScrollView>
    </SafeAreaView>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480,
    gap: 32,
    padding: GRID_OFFSET_HORIZONTAL,
  },
  title: { ...fonts.BOLD_20_30, textAlign: 'center', color: colors.black },
  role: { gap: 8 },
  description: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
