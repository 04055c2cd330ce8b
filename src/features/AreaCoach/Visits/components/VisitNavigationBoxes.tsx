import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { images } from '@/components/images/images';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import {
  EAppNavigatorRoutes,
  EAreaCoachVisitsHomeRoutes,
  EVisitCreationRoutes,
} from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { visitTypesFetch } from '../actions';
import { EVisitsLogger } from '../analytics';
import { EOtherVisitTypes, EVisitTypePermission } from '../constants';
import { navigateToVisitCreation, useStartVisit } from '../hooks';
import { selectAllVisitTypes, selectVisitTypeByNameCreation } from '../selectors';
import type { TVisitTypeTile } from '../types';
import { HomeVisitTypeIcon } from './HomeVisitTypeIcon';

type TBoxProps = {
  title: string;
  description: string;
  left?: ReactNode;
  badge?: ReactNode;
  /** Its way is still to come. */
  isToCome?: boolean;
  /** Its way isn't known yet. */
  isLoading?: boolean;
  onPress: () => void;
};

const VisitNavigationBox = ({
  title,
  description,
  left,
  badge,
  isToCome = false,
  isLoading = false,
  onPress,
}: TBoxProps) => (
  <PressableOpacity
    // Without the names of the pictures.
    accessibilityLabel={isToCome ? undefined : `${title}: ${description}`}
    disabled={isToCome || isLoading}
    onPress={onPress}
    style={styles.box}
  >
    {isToCome ? (
      <View style={styles.comingSoon}>
        <Image source={images.comingSoon} resizeMode="cover" style={styles.picture} />
        <BaseText style={styles.title}>{translate('mobile.common.commingSoon')}</BaseText>
      </View>
    ) : (
      <View style={styles.header}>
        <View style={styles.left}>{left}</View>
        {badge}
        {isLoading ? (
          <ActivityIndicator size="small" color={colors.primary500} />
        ) : (
          <SvgIcon name={AppIcons.ArrowRight} width={12} height={12} isRTL={IS_RTL} />
        )}
      </View>
    )}
    <BaseText style={styles.title}>{title}</BaseText>
    <BaseText style={styles.description}>{description}</BaseText>
  </PressableOpacity>
);

const logHomeClick = (where: string) =>
  logClick({ where, screen_class: EVisitsLogger.AREA_COACH_VISITS_HOME });

function startSmartVisit(type: TVisitTypeTile) {
  logHomeClick(EVisitsLogger.SMART_VISIT_WIDGET);
  navigateToVisitCreation(type);
}

function CalendarBox() {
  const { navigate } = useNavigation<{ navigate: (route: string) => void }>();
  return (
    <VisitNavigationBox
      title={translate('mobile.coach.smartVisit.calendar')}
      description={translate('mobile.coach.smartVisit.calendar.description')}
      left={<SvgIcon name={AppIcons.CalendarRed} width={36} height={36} />}
      onPress={() => {
        logHomeClick(EVisitsLogger.CALENDAR_SECTION);
        navigate(EAreaCoachVisitsHomeRoutes.AreaCoachCalendarVisit);
      }}
    />
  );
}

/** The ways to a new visit: by its date, by its type, or by what the restaurant needs most. */
export function VisitNavigationBoxesCombine() {
  const types = useSelected(selectAllVisitTypes, EVisitTypePermission.CREATION);
  const smartVisit = useSelected(selectVisitTypeByNameCreation, EOtherVisitTypes.SmartVisit);
  const { onItemPress } = useStartVisit({ onStartVisit: startSmartVisit });
  const { isLoading } = useProgress(visitTypesFetch);
  return (
    <View style={styles.boxes}>
      <CalendarBox />
      <VisitNavigationBox
        title={translate('mobile.coach.smartVisit.allVisitsType')}
        description={translate('mobile.coach.smartVisit.allVisits.description')}
        left={types
          ?.slice(0, 2)
          .map((type) => (
            <HomeVisitTypeIcon
              key={type.id}
              type={type}
              isOnlyIcon
              iconSize={25}
              containerStyle={styles.tile}
            />
          ))}
        onPress={() =>
          navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION, {
            screen: EVisitCreationRoutes.AllVisitType,
          })
        }
      />
      <VisitNavigationBox
        title={translate('mobile.coach.smartVisit')}
        description={translate('mobile.coach.smartVisit.description')}
        left={<SvgIcon name={AppIcons.SmartVisit} width={36} height={36} />}
        badge={
          <Badge
            title={translate('mobile.coach.smartVisit.visitTime')}
            color={colors.green500}
            background={colors.green050}
            containerStyle={styles.badge}
          />
        }
        // Not as long as nobody knows which types there are.
        isToCome={types !== undefined && !smartVisit}
        isLoading={types === undefined && isLoading}
        onPress={() => onItemPress(EOtherVisitTypes.SmartVisit, smartVisit)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 },
  box: {
    flexGrow: 1,
    flexBasis: '45%',
    gap: 4,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36 },
  left: { flexGrow: 1, flexDirection: 'row', gap: 8 },
  badge: { flexShrink: 1 },
  tile: { width: 36, height: 36 },
  comingSoon: {
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: -12,
    marginHorizontal: -12,
    marginBottom: 8,
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  title: { ...fonts.SEMIBOLD_16_24, color: colors.black },
  description: fonts.REGULAR_14_20,
});
