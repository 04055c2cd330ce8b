/*
 * Lets the coach tick the focus areas of a Smart Visit and sends them off to have questions made.
 * Areas are fetched by the restaurant's number into the store, copied into shown once there are
 * some, and sorted for the list. The ticks are a set of ids that begins with the critical areas,
 * which stay ticked. Generating filters the sorted areas by that set and dispatches the request;
 * the progress and the unclear state come back through hooks and change the button and the footer.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { ECountryIsoCode } from '@/auth/profile/constants';
import { selectSelectedBrand } from '@/auth/profile/selectors';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { LoadFailed } from '@/components/status/LoadFailed';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { isSame } from '@/utils/records';
import { getLevelName } from '../../Audit/labels';
import { selectStoreInformationByVisitId } from '../../Audit/selectors';
import { getUsaBrandLevelName } from '../../AuditSummary/matrices';
import { EVisitsLogger } from '../../Visits/analytics';
import { configCategoryStatus } from '../../Visits/reports';
import { EBizLevel } from '../../Visits/standards';
import {
  clearFocusAreas,
  focusAreasFetch,
  getFocusAreas,
  postGenerateSmartVisitStandards,
  smartVisitGeneration,
} from '../actions';
import { CheckBoxInfo } from '../components/CheckBoxInfo';
import { getDeviations, isCritical, sortFocusAreas, toCriticalIds } from '../focusAreas';
import { VisitNews } from '../forms/rows';
import type { TVisitCreationParams } from '../navigation';
import { selectFocusAreas } from '../selectors';
import { NEW_QUESTIONS } from '../steps';
import type { TFocusAreaOffer } from '../types';

const TEXTS = 'mobile.coach.visit.creation.smartVisit';

/**
 * For an area that isn't critical this gives false, which React renders as nothing.
 */
const CriticalBadge = ({ area }: { area: TFocusAreaOffer }) =>
  isCritical(area) && (
    <Badge
      title={area.statusLabel ?? ''}
      {...configCategoryStatus.CRITICAL}
      containerStyle={styles.badge}
    />
  );

/** Why an area is worth a look. */
function AreaDetails({ area, countryIsoCode }: { area: TFocusAreaOffer; countryIsoCode?: string }) {
  const brand = useSelector(selectSelectedBrand);
  const deviations = getDeviations(area);
  // Both must hold. Without a country code, or with another brand, the general level names are
  // used.
  const isUsa = countryIsoCode === ECountryIsoCode.USA && brand === EPrimaryBrand.QVR;
  // The function is picked first and then called with the third level. A level without a name
  // stays undefined.
  const level = (isUsa ? getUsaBrandLevelName : getLevelName)(EBizLevel.Level3)?.toUpperCase();
  // A critical area names the level of its deviations, any other has the heading of the top five.
  // Neither heading is seen when there are no deviations.
  const heading = isCritical(area)
    ? translate(`${TEXTS}.list.deviations.L3`, { level })
    : translate(`${TEXTS}.list.deviations.top.5`);
  return (
    <View style={styles.details}>
      <CriticalBadge area={area} />
      <BaseText style={fonts.REGULAR_14_20}>{area.description}</BaseText>
      {deviations.length > 0 && (
        <View>
          <BaseText style={fonts.MEDIUM_14_24}>{heading}</BaseText>
          {deviations.map(({ name }, index) => (
            <BaseText key={name} style={fonts.REGULAR_14_20}>{`${index + 1}. ${name}`}</BaseText>
          ))}
        </View>
      )}
    </View>
  );
}

/** Chooses what a Smart Visit looks at. The back end makes its questions from that. */
export function SmartVisitCreation() {
  const { name: route, params } = useRoute<RouteProp<TVisitCreationParams, 'SmartVisitCreation'>>();
  const { visitId, corvelNumber, countryIsoCode } = params;
  const dispatch = useDispatch();
  const { handleOpen, setBottomSheetOptions } = useBottomSheet();
  const offered = useSelector(selectFocusAreas);
  const { isLoading, hasFailed } = useProgress(focusAreasFetch);
  const isGenerating = useIsLoading(smartVisitGeneration);
  // True while it isn't known whether an earlier request for this visit arrived. The footer then
  // says so, and the button isn't held back by it.
  const isUnclear = useIsUnclear(NEW_QUESTIONS, visitId);
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;

  // Shared by the retry button and the pull to refresh.
  const load = () => dispatch(getFocusAreas(corvelNumber));
  // Dispatches directly because load is a new function on every render: as a dependency it would
  // fetch again each time.
  useEffect(() => {
    dispatch(getFocusAreas(corvelNumber));
  }, [dispatch, corvelNumber]);
  useClearedAfter(clearFocusAreas);

  // An answer that is empty, or says the same, changes nothing: what was chosen stays.
  const [shown, setShown] = useState(offered);
  // Follows shown and not offered, so an empty answer leaves the critical areas as they were.
  const critical = useMemo(() => toCriticalIds(shown), [shown]);
  // The getter reads the choice at the moment of the call, even if a tick hasn't been rendered
  // yet.
  const [chosen, setChosen, getChosen] = useLatestState(critical, 'areas');
  // State is set while rendering, so React renders again before anything outdated is seen. It ends
  // there, because shown is then the same as offered. An equal list in a new array replaces shown
  // but keeps the ticks; a list that differs puts them back to its critical areas.
  if (offered !== shown && offered.length > 0) {
    setShown(offered);
    if (!isSame(offered, shown)) setChosen(toCriticalIds(offered));
  }
  const areas = useMemo(() => sortFocusAreas(shown), [shown]);
  // Comparing sizes is enough because critical rows are disabled and stay in the set. With 2
  // critical areas and 3 chosen, the button offers to unselect; with 2 and 2 it offers to select
  // all. If all areas are critical, it keeps offering that.
  const isMoreChosen = chosen.size > critical.size;

  const log = (where: string, screenClass: string, rest = {}) =>
    logClick({ where, screen_class: screenClass, store_id: storeId, visit_id: visitId, ...rest });
  // Only the first tick is logged for as long as the screen is mounted. A ref remembers this
  // without a render.
  const hasLogged = useRef(false);
  const toggle = ({ id }: TFocusAreaOffer) => {
    if (!hasLogged.current) log(EVisitsLogger.FOCUS_AREA, EVisitsLogger.AREA_LIST);
    hasLogged.current = true;
    // Changes a copy, since last can be the critical set itself, for instance after unselecting
    // all. Changing that one would spoil the comparison of sizes.
    setChosen((last) => {
      const next = new Set(last);
      // Delete says whether the id was there, so one call both unticks and tests. From {1, 2}, a
      // press on 3 gives {1, 2, 3}, and another press gives {1, 2} again.
      if (!next.delete(id)) next.add(id);
      return next;
    });
  };
  // The sheet gets its title and body before it is opened, so it doesn't open with those of
  // another area.
  const explain = (area: TFocusAreaOffer) => {
    log(EVisitsLogger.INFO_ICON, route, { focus_area_name: area.name });
    setBottomSheetOptions({
      title: area.name,
      body: <AreaDetails area={area} countryIsoCode={countryIsoCode} />,
    });
    handleOpen();
  };
  const generate = () => {
    log(EVisitsLogger.GENERATE_QUESTION_BUTTON, EVisitsLogger.AREA_LIST);
    // Starting from the areas gives the request the order of the list and the codes, and leaves
    // out ids that are no longer offered.
    const focusAreaId = areas
      .filter(({ id }) => getChosen().has(id))
      .map(({ id, code }) => ({ id, code }));
    // The button looks at the size of the set as last rendered. This looks at what is really left
    // to send.
    if (focusAreaId.length === 0) return;
    // The screen doesn't navigate here, since the request can still be refused or its answer lost.
    dispatch(postGenerateSmartVisitStandards({ visitId, focusAreaId, storeId }));
  };

  const { refreshControl } = useScrollProps({ onRefresh: load, isRefreshing: isLoading });
  // Loading and failure take over the screen only while there is nothing to show. With areas on
  // it, a refresh that fails leaves the list and the ticks in place.
  if (areas.length === 0 && isLoading) return <LoadingOverlay />;
  if (areas.length === 0 && hasFailed) return <LoadFailed onRetry={load} />;
  return (
    <View style={styles.page}>
      <FlatList
        data={areas}
        keyExtractor={({ id }) => String(id)}
        refreshControl={refreshControl}
        contentContainerStyle={FORM_COLUMN}
        ListHeaderComponent={
          <View style={styles.header}>
            <BaseText style={styles.hint}>{translate(`${TEXTS}.selected`)}</BaseText>
            <UnderlinedButton
              text={translate(
                isMoreChosen ? `${TEXTS}.unselect.all` : 'mobile.calendar.filter.selectAll',
              )}
              onPress={() =>
                setChosen(isMoreChosen ? critical : new Set(areas.map(({ id }) => id)))
              }
            />
          </View>
        }
        renderItem={({ item }) => {
          const isSelected = chosen.has(item.id);
          return (
            <View style={styles.row}>
              <PressableOpacity
                role="checkbox"
                aria-checked={isSelected}
                accessibilityLabel={item.name}
                disabled={isCritical(item)}
                onPress={() => toggle(item)}
                style={styles.area}
              >
                <CheckBoxInfo
                  isSelected={isSelected}
                  isDisabled={isCritical(item)}
                  content={
                    <>
                      <CriticalBadge area={item} />
                      <BaseText style={fonts.MEDIUM_16_24}>{item.name}</BaseText>
                      <BaseText numberOfLines={2} style={styles.hint}>
                        {item.description}
                      </BaseText>
                    </>
                  }
                />
              </PressableOpacity>
              <IconButton
                accessibilityLabel={`${translate(`${TEXTS}.explain`)}: ${item.name}`}
                iconName={AppIcons.InfoIcon}
                iconWidth={28}
                iconHeight={28}
                iconColor={colors.gray500}
                onPress={() => explain(item)}
              />
            </View>
          );
        }}
        ListFooterComponent={
          <View style={styles.footer}>
            <VisitNews text={isUnclear ? translate('mobile.common.unclear.title') : ''} />
            <PrimaryButton
              text={translate('mobile.visit.creation.smartVisit.generate.questions')}
              isDisabled={isGenerating || chosen.size === 0}
              onPress={generate}
            />
          </View>
        }
      />
      {isGenerating && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  header: { alignItems: 'flex-start', gap: 8, padding: GRID_OFFSET_HORIZONTAL },
  hint: { ...fonts.REGULAR_14_20, color: colors.gray600 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
  },
  area: { flex: 1, paddingVertical: 16 },
  badge: { alignSelf: 'flex-start', marginBottom: 4 },
  details: { gap: 12, padding: GRID_OFFSET_HORIZONTAL },
  footer: { padding: GRID_OFFSET_HORIZONTAL },
});
