/*
 * Gathers what can be done in the open visit and shows it as a row of icon buttons on a tablet, or
 * as a menu behind one header button elsewhere. The visit and its guide come from the store. Some
 * actions go to a screen of the audit with the visit's id and type, the one for a failed attempt
 * asks first, and those for completing a visit dispatch. `useGuide` decides from the guide's text
 * whether there is an entry for it, and hands back the sheet, the way to open it and the anchor
 * that the tour points at.
 */
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { MoreActionHeader } from '@/components/headers/MoreActionHeader';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { IS_TABLET } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { autoCompleteVisit, setAuditGuidesShown } from '../Audit/actions';
import { EAuditRoutes } from '../Audit/constants';
import {
  selectActiveVisitGuide,
  selectActiveVisitInfo,
  selectIsQAActiveVisit,
} from '../Audit/selectors';
import { is3rdPStandardType } from '../Audit/tags';
import type { TAuditGuide } from '../Audit/types';
import { EScoring } from '../Visits/standards';
import { useFailedAttemptConfirmModal } from './failedAttempt';
import { GuideBottomSheet } from './GuideBottomSheet';
import { useFeatureGuide } from './useFeatureGuide';

export const moreBottomSheetIds = createParentTestIDObject('MoreBottomSheet', ['List', 'ListItem']);

const LABELS = 'mobile.coach.visit.header.more.bottomSheet';

/**
 * On a tablet `label` is the button's React key as well as its accessible name, so no two actions
 * of a visit may share one.
 */
type TAction = { label: string; iconName: string; onItemPress: () => void };

/** What else can be done in an open visit: behind three dots, or on a tablet side by side. */
export function MoreActions({ visitId, visitType }: { visitId: number; visitType: string }) {
  const dispatch = useDispatch();
  const info = useSelected(selectActiveVisitInfo);
  const isForQuality = useSelected(selectIsQAActiveVisit);
  const canAutoComplete = useFeatureDecisions().includeAuditAutoCompletion();
  // All hooks stand above the early return, since React needs the same ones in each render; `info`
  // can therefore still be missing here.
  const { hasGuide, anchor, openGuide, guideSheet } = useGuide(visitType, info?.wikiLink);
  // Gives back a handler and doesn't navigate yet, hence the second pair of brackets where it is
  // called directly.
  const open = (screen: string) => () =>
    navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_HOME, {
      screen,
      params: { visitId, visitType },
    });
  const askAboutFailure = useFailedAttemptConfirmModal((close) => {
    open(EAuditRoutes.FailedVisitAttempt)();
    close();
  });
  // Nothing can be done in a visit that isn't there yet.
  if (!info) return null;

  const autoComplete = (label: string, scoring?: EScoring): TAction => ({
    label,
    iconName: AppIcons.Check,
    onItemPress: () => dispatch(autoCompleteVisit({ scoring })),
  });
  const search = {
    label: translate(`${LABELS}.search`),
    iconName: AppIcons.Search,
    onItemPress: open(EAuditRoutes.StandardSearch),
  };
  const information = {
    label: translate(`${LABELS}.visitInfo`),
    iconName: AppIcons.BoxedMenu,
    onItemPress: open(EAuditRoutes.VisitInformation),
  };
  const failure = {
    label: translate(`${LABELS}.failedVisit`),
    iconName: AppIcons.BoxedCross,
    onItemPress: askAboutFailure,
  };
  // A test visit doesn't get this entry, whatever its type.
  const canFail = is3rdPStandardType(visitType) && !info.testVisit;
  const failures = canFail ? [failure] : [];
  const guide = {
    label: translate(`${LABELS}.visitGuideTitle`),
    iconName: AppIcons.LightBulbOutline,
    onItemPress: openGuide,
  };
  const forDevelopers = canAutoComplete
    ? [
        autoComplete('Autocomplete this visit'),
        autoComplete('Autocomplete this visit with all G score', EScoring.G),
      ]
    : [];

  return (
    <>
      {IS_TABLET ? (
        <View style={styles.row}>
          {[search, information, ...failures, ...forDevelopers].map((action) => (
            <ActionButton key={action.label} {...action} />
          ))}
          {isForQuality && hasGuide && (
            <View ref={anchor}>
              <ActionButton {...guide} />
            </View>
          )}
        </View>
      ) : (
        <MoreActionHeader
          ref={anchor}
          moreSheetData={[
            search,
            information,
            ...(isForQuality && hasGuide ? [guide] : []),
            ...failures,
            ...forDevelopers,
          ]}
          listTestId={moreBottomSheetIds.List}
          itemTestId={moreBottomSheetIds.ListItem}
        />
      )}
      {guideSheet}
    </>
  );
}

const ActionButton = ({ label, iconName, onItemPress }: TAction) => (
  <IconButton
    accessibilityLabel={label}
    iconName={iconName}
    iconColor={colors.gray500}
    debounceTime={DEFAULT_DEBOUNCE_WAIT}
    onPress={onItemPress}
  />
);

/** What a guide says: the back end's text, or the app's own for such visits. Empty if there is neither. */
function readGuide(guide: TAuditGuide | undefined, visitType: string) {
  // For the type "Stuffed Crust" the key is "guidance.visit.type.Stuffed Crust". If `translate`
  // gives back just that, the app has no text of its own.
  const key = `guidance.visit.type.${visitType}`;
  const own = translate(key);
  // An empty text from the back end falls through to the app's own. Without a guide record the
  // result is undefined, even if the app has a text.
  return guide && (guide.localizedContent || (own === key ? '' : own));
}

/**
 * The guide for a type of visits. It opens by itself until it was closed once; then a word shows where
 * it can be found again.
 */
function useGuide(visitType: string, wikiLink?: string) {
  const dispatch = useDispatch();
  const guide = useSelected(selectActiveVisitGuide);
  const content = readGuide(guide, visitType);
  const hasGuide = Boolean(content);
  const isDue = hasGuide && !guide?.hasShown;
  const [isOpen, setIsOpen] = useState(isDue);
  // The initial state knows only the first render. This opens the sheet when the guide arrives
  // later, and leaves one opened by hand alone as long as `isDue` stays the same.
  useEffect(() => setIsOpen(isDue), [isDue]);

  const anchor = useRef<ComponentRef<typeof View>>(null);
  const { setSteps, start } = useFeatureGuide();
  const hasToured = useRef(false);
  useEffect(() => {
    // The anchor is one ref for both layouts: the guide's button on a tablet, the header
    // elsewhere.
    setSteps([{ anchor, text: translate(`${LABELS}.visitGuideTooltipTitle`) }]);
  }, [setSteps]);

  const close = async () => {
    setIsOpen(false);
    // A guide that was opened by hand after its first showing just closes, without another
    // dispatch or tour.
    if (!isDue) return;
    dispatch(setAuditGuidesShown(visitType));
    // Keeps what `start` resolves to, so after a falsy result the next closing of a guide that is
    // due tries again.
    if (!hasToured.current) hasToured.current = await start();
  };
  return {
    hasGuide,
    anchor,
    openGuide: () => setIsOpen(true),
    guideSheet: !!content && (
      <GuideBottomSheet
        isOpen={isOpen}
        onClose={() => void close()}
        content={content}
        wikiLink={wikiLink}
      />
    ),
  };
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 26 } });
