/*
 * Shows groups from two sources in one flat list: those sorted under levels, which come in one
 * request, and custom groups, which come page by page. listRows merges both into rows of three
 * kinds, and the list draws, keys and recycles them by kind. A group id in the route's params is
 * an invitation: that group is fetched by itself, the selector is given its id, and the list
 * scrolls to it once it stands first among the custom groups. A refresh drops the invitation and
 * loads both sources again.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { Loaded } from '@/components/status/Loaded';
import { PageFooter } from '@/components/status/PageFooter';
import { SectionHeader } from '@/components/status/SectionHeader';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { listCell } from '@/platform/listCell';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { customGroupsFetch, groupsFetch, invitedGroupFetch } from '../../actions';
import { GroupedListItemHeader } from '../../audience/components/GroupedListItemHeader';
import { getGroupName, getSortedFeedGroups, getViewersByGroupLevel } from '../../audience/levels';
import {
  EActivityFeedNavigatorRoutes,
  EFeedPostGroupType,
  type EViewersGroupLevel,
} from '../../constants';
import type { TActivityFeedParams } from '../../routes';
import { selectCustomGroups, selectGroups } from '../../selectors';
import type { TFeedCustomGroup, TViewerGroup } from '../../types';

/**
 * The same shape as the params of GROUP_POSTS, so a row can be handed to navigate as it is.
 */
type TGroupRow = TActivityFeedParams['GROUP_POSTS'];
/**
 * The kinds are told apart by their keys. A group has a title as well, so groupId has to be looked
 * for before title.
 */
type TRow = { level: EViewersGroupLevel } | { title: string } | TGroupRow;

const { STATIC_GROUP, CUSTOM_GROUP } = EFeedPostGroupType;

/** The levels, with the groups of the one that is open, and then those that people have put together. */
function listRows(
  groups: readonly TViewerGroup[],
  openLevel: EViewersGroupLevel | undefined,
  customGroups: readonly TFeedCustomGroup[],
): TRow[] {
  // Without an open level no comparison matches and only the levels show. With levels A and B, and
  // B open with two groups, the rows are A, B and the two groups.
  const ofLevels = getSortedFeedGroups(getViewersByGroupLevel(groups, false)).flatMap(
    ({ level, groups: ofLevel }): TRow[] => [
      { level },
      ...(level === openLevel ? ofLevel : []).map((group) => ({
        groupId: group.id,
        title: getGroupName(group),
        type: STATIC_GROUP,
      })),
    ],
  );
  // No heading without groups below it.
  if (customGroups.length === 0) return ofLevels;
  return [
    ...ofLevels,
    { title: translate('mobile.feed.customGroups') },
    ...customGroups.map(({ id, name }) => ({ groupId: id, title: name, type: CUSTOM_GROUP })),
  ];
}

/**
 * The type is part of the key, since a group of a level and a custom group could share an id, and
 * keys must be unique in the list.
 */
const keyOf = (row: TRow) =>
  'level' in row ? row.level : 'groupId' in row ? `${row.type}/${row.groupId}` : row.title;

/**
 * FlashList reuses a cell for rows of the same type, so kinds with different layouts are kept
 * apart.
 */
const kindOf = (row: TRow) => ('level' in row ? 'level' : 'groupId' in row ? 'group' : 'title');

function GroupsListItem({ group }: { group: TGroupRow }) {
  const { navigate } = useNavigation<NavigationProp<TActivityFeedParams>>();
  return (
    <PressableOpacity
      onPress={() => navigate(EActivityFeedNavigatorRoutes.GROUP_POSTS, group)}
      style={[styles.group, group.type === STATIC_GROUP && styles.ofLevel]}
    >
      <BaseText style={styles.name}>{group.title}</BaseText>
      <ForwardArrow color={colors.gray500} />
    </PressableOpacity>
  );
}

/** The groups that the user belongs to; each leads to its posts. */
export function GroupsTab() {
  const dispatch = useDispatch();
  const { setParams } = useNavigation<NavigationProp<TActivityFeedParams, 'GROUPS'>>();
  const { params } = useRoute<RouteProp<TActivityFeedParams, 'GROUPS'>>();
  const invitation = params?.customGroupId;
  const groups = useSelector(selectGroups);
  // Until the first page is there, both numbers are 0 and the end of the list asks for nothing.
  // The shared emptyArray stays the same object, so the memo for the rows isn't run anew on each
  // render.
  const {
    items: customGroups = emptyArray,
    nextOffset = 0,
    totalElements = 0,
  } = useSelected(selectCustomGroups, invitation) ?? {};
  const request = useRequest(groupsFetch);
  const custom = useRequest(customGroupsFetch, { offset: 0 });
  const { load: loadCustom } = custom;
  // At most one level is open; undefined means none.
  const [openLevel, setOpenLevel] = useState<EViewersGroupLevel>();

  useEffect(loadCustom, [loadCustom]);
  useEffect(() => {
    // Asked for by itself, as the group may be on a page that hasn't been loaded yet.
    if (invitation) dispatch(invitedGroupFetch.request(undefined, { groupId: invitation }));
  }, [dispatch, invitation]);
  // Serves the end of the list, the retry button and the return of the network alike, always from
  // the offset that the store holds.
  const loadMore = () => dispatch(customGroupsFetch.request(undefined, { offset: nextOffset }));
  useNetworkReturn(() => {
    if (custom.hasFailed) loadMore();
  });

  // The refresh indicator follows the request for the groups of the levels; loading of custom
  // groups shows in the footer.
  const scrollProps = useScrollProps({
    onRefresh: () => {
      // The group that a notification told of goes back to its place.
      setParams({ customGroupId: undefined });
      request.load();
      loadCustom();
    },
    isRefreshing: request.isLoading,
  });
  const rows = useMemo(
    () => listRows(groups ?? [], openLevel, customGroups),
    [groups, openLevel, customGroups],
  );

  // The levels alone fill a phone's screen, and the group that a notification invites to is below them.
  const list = useRef<FlashListRef<TRow>>(null);
  // The id is made a string because the param is one. With no custom groups it becomes the text
  // "undefined", which doesn't equal a missing invitation, so nothing scrolls then.
  const isInvited = groups !== undefined && String(customGroups[0]?.id) === invitation;
  // An effect event sees the latest rows without being a dependency: opening a level or loading a
  // page doesn't scroll the list again.
  const showInvitation = useEffectEvent(() => {
    // Custom groups come last, so this is the first of them. Four closed levels, the heading and
    // three custom groups make 8 rows; 8 - 3 = 5, right after the heading at 4.
    const index = rows.length - customGroups.length;
    void list.current?.scrollToIndex({ index, viewPosition: 0.5, animated: true });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: The same invitation can come again.
  useEffect(() => {
    // New params run this again even if isInvited was true before.
    if (isInvited) showInvitation();
  }, [isInvited, params]);

  return (
    <Loaded {...request} data={groups}>
      {() => (
        <FlashList
          {...listCell}
          {...scrollProps}
          ref={list}
          data={rows}
          keyExtractor={keyOf}
          getItemType={kindOf}
          renderItem={({ item }) => {
            // This check must stay ahead of the one for title, which group rows would pass too.
            if ('groupId' in item) return <GroupsListItem group={item} />;
            if ('title' in item) return <SectionHeader title={item.title} />;
            // A tap on the open level closes it; a tap on another one opens that in its place.
            const { level } = item;
            return (
              <GroupedListItemHeader
                level={level}
                isExpanded={level === openLevel}
                onPress={() => setOpenLevel(level === openLevel ? undefined : level)}
              />
            );
          }}
          onEndReached={() => {
            // With 45 groups in total, an offset of 40 loads on and one of 45 stops. A running
            // request isn't doubled, and a failed one waits for the retry button or the network.
            if (nextOffset < totalElements && !custom.isLoading && !custom.hasFailed) loadMore();
          }}
          onEndReachedThreshold={0.2}
          ListHeaderComponent={
            <BaseText style={styles.description}>
              {translate('mobile.feed.groups.description')}
            </BaseText>
          }
          ListFooterComponent={
            <PageFooter
              isLoading={custom.isLoading}
              hasFailed={custom.hasFailed}
              onRetry={loadMore}
            />
          }
          style={styles.list}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  description: { ...fonts.REGULAR_14_20, padding: GRID_OFFSET_HORIZONTAL, color: colors.gray600 },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  // As far in as the name of the level.
  ofLevel: { paddingStart: GRID_OFFSET_HORIZONTAL + 40 },
  name: { ...fonts.REGULAR_14_20, flex: 1 },
});
