/*
 * Lists the visit types that can be created and leads from the pressed one to the choice of a
 * store. The types are read from the Redux store, while `Loaded` gets them together with the
 * progress of their request and the function that fetches them. Once they are known, the list
 * narrows them to those at store level, and a press passes the type on as route params.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { fetchVisitTypes, visitTypesFetch } from '../../Visits/actions';
import { EVisitsLogger } from '../../Visits/analytics';
import { EOtherVisitTypes, EVisitLevel, EVisitTypePermission } from '../../Visits/constants';
import { selectAllVisitTypes } from '../../Visits/selectors';
import type { TVisitType } from '../../Visits/types';
import { ECalendarNavigatorRoutes } from '../constants';
import type { TSchedulingParams } from './navigation';

const VISIT_ICON_SIZE = 28;

/** Which kind of visit is planned. */
export function SelectVisit() {
  const dispatch = useDispatch();
  const { navigate } = useNavigation<StackNavigationProp<TSchedulingParams>>();
  useToggleTabBottomNavigation();
  // The permission here has to match the one in `load`: types fetched for one permission and
  // selected by another could leave the list without its data.
  const types = useSelected(selectAllVisitTypes, EVisitTypePermission.CREATION);
  // Keeps the same identity between renders as long as `dispatch` does, so `Loaded` isn't handed a
  // new function each time.
  const load = useCallback(
    () => dispatch(fetchVisitTypes({ permission: EVisitTypePermission.CREATION })),
    [dispatch],
  );
  const choose = (type: TVisitType) => {
    // Only this type is logged, and it is recognised by its name, not its id. The navigation below
    // follows for every type, logged or not.
    if (type.name === EOtherVisitTypes.SmartVisit) {
      logClick({
        where: EVisitsLogger.SMART_VISIT_BUTTON,
        screen_class: EVisitsLogger.SELECT_VISIT_TYPE,
      });
    }
    // The route requires both country lists, so a type that has none sends empty arrays instead of
    // undefined.
    navigate(ECalendarNavigatorRoutes.SELECT_STORE, {
      visitTypeId: type.id,
      visitTypeName: type.name,
      includeCountries: type.includeCountries ?? [],
      excludeCountries: type.excludeCountries ?? [],
    });
  };
  // The filter by level runs on loaded types, so a response with types but none at store level
  // ends in an empty list, which shows `NoDataComponent`.
  return (
    <Loaded
      data={types}
      {...useProgress(visitTypesFetch)}
      load={load}
      onlyMissing
      skeleton={<LoadingOverlay />}
    >
      {(known) => (
        <FlatList
          data={known.filter(({ visitLevel }) => visitLevel === EVisitLevel.STORE_LEVEL)}
          keyExtractor={({ id }) => String(id)}
          style={styles.list}
          contentContainerStyle={FORM_COLUMN}
          ItemSeparatorComponent={ListItemSeparator}
          ListEmptyComponent={NoDataComponent}
          renderItem={({ item }) => (
            <PressableOpacity onPress={() => choose(item)} style={styles.row}>
              <SvgIconFromUri
                iconUrl={item.miniIconUrl}
                iconSize={VISIT_ICON_SIZE}
                color={item.backgroundColor}
              />
              <BaseText style={fonts.REGULAR_16_24}>{item.name}</BaseText>
            </PressableOpacity>
          )}
        />
      )}
    </Loaded>
  );
}

/**
 * The row's height is fixed, so a name that wraps doesn't make its row taller.
 */
const styles = StyleSheet.create({
  list: { backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    height: 61,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
});
