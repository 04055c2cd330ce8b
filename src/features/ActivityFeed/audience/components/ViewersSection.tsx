/*
 * Draws the picker in which the audience of a post or a recognition is chosen. The ticks, the
 * chosen section and the groups on offer come from useAudience; the component itself keeps the
 * search text and which levels are open. getRows joins the two into one flat list of headers,
 * groups and "no data" rows, and the radio buttons of the sections sit in the header of that list.
 * Taps go back to useAudience, and Done calls its save before onDone leaves the screen.
 */
import { FlashList } from '@shopify/flash-list';
import { type ReactNode, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDebounce } from 'use-debounce';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { RadioButton } from '@/components/choices/RadioButton';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListSearchBar } from '@/components/inputs/ListSearchBar';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { listCell } from '@/platform/listCell';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL, INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { toggle } from '@/utils/lists';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { customAuthorsFetch } from '../../actions';
import { EViewerSection, type EViewersGroupLevel } from '../../constants';
import { newPostGroupsFetch } from '../../draft/actions';
import { selectCustomAuthors } from '../../selectors';
import type { TViewerGroup, TViewersByLevel } from '../../types';
import { getGroupName, isAllGroupsEntry, type TLevelGroups } from '../levels';
import { isLevelTicked, type TTicked } from '../selection';
import { useAudience } from '../useAudience';
import { CheckRow } from './CheckRow';
import { CustomGroups } from './CustomGroups';
import { GroupedListItemHeader } from './GroupedListItemHeader';

type TProps = {
  /** What is on offer. */
  viewers: TViewersByLevel;
  /** Chooses whom a recognition is for, and not who sees it. */
  isForRecipients: boolean;
  onDone: () => void;
};

const searchTexts = {
  [EViewerSection.CURRENT_RESTAURANT]: 'mobile.feed.no.search.needed.for.current.restaurant',
  [EViewerSection.CUSTOM_GROUPS]: 'mobile.feed.search.within.custom.groups',
  [EViewerSection.HIERARCHY_LEVEL]: 'mobile.feed.search.within.brand',
} as const;

/**
 * A row carries its open or ticked state already worked out. A none row with a level says that
 * this level has no match; without a level it speaks for the whole search.
 */
type TRow =
  | { type: 'level'; level: EViewersGroupLevel; isOpen: boolean }
  | { type: 'group'; group: TViewerGroup; isTicked: boolean }
  | { type: 'none'; level?: EViewersGroupLevel };

/**
 * Groups need their level in front of the id, because the entry for a whole level has id 0 in each
 * of them: with two levels open in a search, 0 alone would occur twice.
 */
const keyOf = (row: TRow) => {
  if (row.type === 'level') return row.level;
  return row.type === 'group' ? `${row.group.level}/${row.group.id}` : `none/${row.level}`;
};

/**
 * Every level, and the groups of the open one. What a search has found shows in all levels, but for those that
 * the user has folded; one without a match opens to say so.
 */
function getRows(
  offered: readonly TLevelGroups[],
  ticked: TTicked,
  openLevel: EViewersGroupLevel | undefined,
  wanted: string,
  turned: readonly EViewersGroupLevel[],
): TRow[] {
  // Looks in the shown name and in the code, and relies on wanted being in lower case. The line
  // break keeps a match from running from one into the other: name "Area 1" with code "A1" isn't
  // found by "1a". An empty search is contained in every text, so all groups pass.
  const isWanted = (group: TViewerGroup) =>
    `${getGroupName(group)}\n${group.levelId}`.toLowerCase().includes(wanted);
  // Without a search at most one level is open, openLevel. In a search a match opens a level and
  // turned reverses that: a match that was turned gives true !== true, folded; no match but turned
  // gives false !== true, open with a none row.
  const rows = offered.flatMap(({ level, groups }): TRow[] => {
    const isOpen = wanted ? groups.some(isWanted) !== turned.includes(level) : level === openLevel;
    const header = { type: 'level', level, isOpen } as const;
    if (!header.isOpen) return [header];
    // Judged by all groups of the level and not by those found, or a search that leaves one ticked
    // group of five would show the entry for all as ticked. The ticks don't contain that entry, so
    // it can't be looked up like the others.
    const isWhole = isLevelTicked(groups, ticked);
    const found = groups.filter(isWanted).map((group) => ({
      type: 'group' as const,
      group,
      isTicked: isAllGroupsEntry(group) ? isWhole : ticked.has(group.id),
    }));
    return [header, ...(found.length > 0 ? found : [{ type: 'none' as const, level }])];
  });
  // A search without a match needs one row to say so, unless a level opened by hand says it
  // already. Two folded levels give two headers and one none row; once the first is opened, that
  // row stands under its header instead.
  const hasFound = !wanted || offered.some(({ groups }) => groups.some(isWanted));
  return hasFound || rows.some(({ type }) => type === 'none') ? rows : [...rows, { type: 'none' }];
}

type TSectionProps = { section: EViewerSection; isActive: boolean; children?: ReactNode };

/** One of the ways to choose, with what it offers while it is the chosen one. */
const Section = ({ section, isActive, children }: TSectionProps) => (
  <View>
    <RadioButton
      value={section}
      name={translate(`mobile.feed.viewers.${section}`)}
      isFirstElement
      size={24}
      style={styles.radio}
      customStyleText={styles.radioText}
    />
    {isActive && children}
  </View>
);

export function ViewersSection({ viewers, isForRecipients, onDone }: TProps) {
  const { bottom } = useSafeAreaInsets();
  const audience = useAudience(viewers, isForRecipients);
  const { section, ticked, offered, ownRestaurant, mayChooseCustomGroup } = audience;
  // The level that is open while nothing is searched, at first none. A search leaves it alone, so
  // the same level is open again once the field is emptied.
  const [openLevel, setOpenLevel] = useState<EViewersGroupLevel>();
  // Only watches the request. A failure gives retryGroups a value, which decides both whether the
  // footer offers to try again and whether a returning network does so unasked.
  const groups = useProgress(newPostGroupsFetch);
  // Without its groups, a whole brand would seem to be all that there is to choose.
  const retryGroups = groups.hasFailed ? audience.reopen : undefined;
  useNetworkReturn(() => retryGroups?.());

  const [searchText, setSearchText] = useState('');
  /** Levels that were opened or closed by hand since something else was searched. */
  const [turned, setTurned] = useState<readonly EViewersGroupLevel[]>([]);
  // Meant for CustomGroups alone. The rows of the hierarchy are filtered in memory and needn't
  // wait for a pause in the typing.
  const [customQuery] = useDebounce(searchText.trim(), DEFAULT_DEBOUNCE_WAIT);
  // The rows may lag behind a fast typist, the letters may not.
  const wanted = useDeferredValue(searchText.trim().toLowerCase());

  const { load, hasFailed } = useRequest(customAuthorsFetch, FIRST_PAGE);
  // The first page is loaded for this total, which decides whether the section appears at all.
  // While it is undefined the section stays hidden, unless the request has failed; 0 hides it and
  // 3 shows it.
  const customTotal = useSelected(selectCustomAuthors)?.totalElements;
  // Nobody may take a failure for "none".
  const hasCustomGroups = customTotal === undefined ? hasFailed : customTotal > 0;
  useEffect(() => {
    if (mayChooseCustomGroup) load();
  }, [mayChooseCustomGroup, load]);

  const isHierarchy = section === EViewerSection.HIERARCHY_LEVEL;
  // Nothing is chosen at first where the own restaurant isn't on offer.
  const isOffered = section !== EViewerSection.CURRENT_RESTAURANT || ownRestaurant !== undefined;
  // The levels are rows of the list and not children of their section, so the list is filled for
  // the hierarchy only. In the other sections its header is all there is to see.
  const rows = useMemo(
    () => (isHierarchy ? getRows(offered, ticked, openLevel, wanted, turned) : []),
    [isHierarchy, offered, ticked, openLevel, wanted, turned],
  );
  // During a search a tap changes turned, which overrules what the match has decided. Otherwise it
  // opens the level and thereby closes the one before, or closes it if it was the open one.
  const toggleLevel = (level: EViewersGroupLevel) =>
    wanted
      ? setTurned((levels) => toggle(levels, level))
      : setOpenLevel(level === openLevel ? undefined : level);

  const renderItem = ({ item }: { item: TRow }) => {
    if (item.type === 'none') return <NoDataComponent />;
    if (item.type === 'level') {
      return (
        <GroupedListItemHeader level={item.level} isExpanded={item.isOpen} onPress={toggleLevel} />
      );
    }
    return (
      <CheckRow
        name={getGroupName(item.group)}
        isChecked={item.isTicked}
        onPress={() => audience.tap(item.group)}
      />
    );
  };

  return (
    <View style={styles.screen}>
      <ListSearchBar
        value={searchText}
        onChangeText={(text) => {
          // Each edit also forgets the levels turned by hand, as they were exceptions to the old
          // result. A level folded while "eur" was searched would otherwise stay folded for the
          // next word, even with a match in it.
          setSearchText(text);
          setTurned([]);
        }}
        placeholder={translate(searchTexts[isOffered ? section : EViewerSection.HIERARCHY_LEVEL])}
      />
      <FlashList
        {...listCell}
        data={rows}
        renderItem={renderItem}
        keyExtractor={keyOf}
        getItemType={({ type }) => type}
        extraData={audience}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={FORM_COLUMN}
        ListHeaderComponent={
          <>
            <View style={styles.intro}>
              <BaseText role="heading" style={fonts.MEDIUM_16_24}>
                {translate('mobile.feed.postViewers.title')}
              </BaseText>
              <BaseText style={fonts.REGULAR_14_20}>
                {translate('mobile.feed.postViewers.description')}
              </BaseText>
              {isHierarchy && (
                <View style={styles.hint}>
                  <SvgIcon name={AppIcons.InfoIcon} width={24} height={24} />
                  <BaseText style={styles.hintText}>
                    {translate('mobile.feed.viewers.hierarchy.level.warnings')}
                  </BaseText>
                </View>
              )}
            </View>
            <RadioButton.Group value={section} onValueChange={audience.setSection}>
              <View
                role="radiogroup"
                aria-label={translate('mobile.feed.postViewers.title')}
                style={styles.sections}
              >
                {ownRestaurant && (
                  <Section
                    section={EViewerSection.CURRENT_RESTAURANT}
                    isActive={section === EViewerSection.CURRENT_RESTAURANT}
                  >
                    <CheckRow
                      name={getGroupName(ownRestaurant)}
                      isChecked={ticked.has(ownRestaurant.id)}
                      onPress={() => audience.toggleOwnRestaurant(ownRestaurant)}
                    />
                  </Section>
                )}
                {mayChooseCustomGroup && hasCustomGroups && (
                  <Section
                    section={EViewerSection.CUSTOM_GROUPS}
                    isActive={section === EViewerSection.CUSTOM_GROUPS}
                  >
                    <CustomGroups
                      query={customQuery}
                      chosen={audience.customGroup}
                      onChoose={audience.setCustomGroup}
                    />
                  </Section>
                )}
                <Section section={EViewerSection.HIERARCHY_LEVEL} isActive={isHierarchy} />
              </View>
            </RadioButton.Group>
          </>
        }
        ListFooterComponent={
          isHierarchy ? (
            <>
              {groups.isLoading && (
                <ActivityIndicator size={INDICATOR_SIZE_SMALL} style={styles.loading} />
              )}
              {retryGroups && (
                <RefreshFailed
                  text={translate('mobile.feed.createPost.errors.unableToFetchViewersGroups')}
                  onRetry={retryGroups}
                />
              )}
            </>
          ) : undefined
        }
      />
      <BottomBar style={[FORM_COLUMN, styles.buttons, { paddingBottom: bottom + 4 }]}>
        <PrimaryButton
          text={translate('mobile.common.done')}
          debounceTime={DONE_WAIT}
          onPress={() => {
            // Saves first, because onDone takes the screen away. Whoever goes back instead skips
            // this, and the former audience stays.
            audience.save();
            onDone();
          }}
        />
      </BottomBar>
    </View>
  );
}

/**
 * One object for all renders: were it made anew in each, a load that depends on it would change
 * every time, and the effect would ask again and again. It may stand below the component because
 * it is first read when that renders.
 */
const FIRST_PAGE = { offset: 0, query: '' };
/** As long as the screen takes to go. */
const DONE_WAIT = 750;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  intro: { gap: 8, padding: GRID_OFFSET_HORIZONTAL },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 8,
    borderRadius: 4,
    backgroundColor: colors.black04,
  },
  hintText: { ...fonts.REGULAR_14_20, flex: 1 },
  sections: { gap: 8 },
  radio: { padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  radioText: { ...fonts.MEDIUM_16_24, letterSpacing: 0, marginLeft: 16 },
  loading: { padding: 16 },
  buttons: { paddingTop: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
