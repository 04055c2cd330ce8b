/*
 * Lets the user pick in whose name to write: their own or that of a group. useAuthors asks for the
 * fixed and the custom groups, reads both from the store and makes one list of sections out of
 * them, with a joint state for loading and failure. CustomGroupList shows these and keeps the tick
 * to itself until the button hands it to onSubmit. The same component works on a screen and in a
 * bottom sheet, and only the list and the bar around the button differ.
 */
import { BottomSheetSectionList } from '@gorhom/bottom-sheet';
import { memo, useEffect } from 'react';
import { ActivityIndicator, SectionList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { selectUserName } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useLatestState } from '@/components/hooks/useLatestState';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL, INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { customAuthorsFetch, fixedAuthorsFetch } from '../../actions';
import { FEED_SELECT_GROUP_AS_PERSONAL_ID } from '../../constants';
import { selectCustomAuthors, selectFixedAuthors } from '../../selectors';
import type { TPostAuthor } from '../../stateTypes';

type TProps = {
  title?: string;
  /** Fills a screen; otherwise it scrolls in a sheet. */
  isNormalList?: boolean;
  /**
   * Ticked at the start. It needn't be among the groups that are loaded.
   */
  initSelected?: TPostAuthor;
  /** Called with nobody when none is ticked. */
  onSubmit: (author?: TPostAuthor) => void;
};

/**
 * Later pages are asked for with a copy of this in which only the offset differs, so they belong
 * to the same empty query.
 */
const FIRST_PAGE = { offset: 0, query: '' };

/** The user and the groups that the user can write for. */
function useAuthors() {
  const dispatch = useDispatch();
  const name = useSelector(selectUserName);
  const fixed = useSelector(selectFixedAuthors);
  const custom = useSelector(selectCustomAuthors);
  const fixedRequest = useRequest(fixedAuthorsFetch);
  // Until the first page is there both numbers are 0, and as 0 < 0 is false no next page is
  // offered. With nextOffset 20 of 45 the next request starts at 20; at 45 of 45 there is nothing
  // more to load.
  const { nextOffset: offset = 0, totalElements = 0 } = custom ?? {};
  const { request: customRequest, listProps } = usePaging({
    ...useRequest(customAuthorsFetch, FIRST_PAGE),
    loadNext:
      offset < totalElements
        ? () => dispatch(customAuthorsFetch.request(undefined, { ...FIRST_PAGE, offset }))
        : undefined,
  });

  // Taken out of the request objects so that the effect depends on the two functions alone, not on
  // loading or failure.
  const loadFixed = fixedRequest.load;
  const loadCustom = customRequest.load;
  // Both lists are asked for when the component appears, even if the store already holds them, so
  // what is known shows at once and is then refreshed.
  useEffect(() => {
    loadFixed();
    loadCustom();
  }, [loadFixed, loadCustom]);
  // Asks again only for the list that failed. It serves the retry button as well as the return of
  // the network, where with no failure it does nothing.
  const retry = () => {
    if (fixedRequest.hasFailed) loadFixed();
    if (customRequest.hasFailed) loadCustom();
  };
  useNetworkReturn(retry);

  // The personal account is put together here under a fixed id, so it can be chosen before any
  // group has arrived. The other two sections are empty until their answers are in the store.
  const sections: { title: string; description?: string; data: readonly TPostAuthor[] }[] = [
    {
      title: translate('mobile.feed.personal.account'),
      data: [{ id: FEED_SELECT_GROUP_AS_PERSONAL_ID, name }],
    },
    {
      title: translate('mobile.feed.tabs.groups.tab.title'),
      description: translate('mobile.feed.fixed.group.description'),
      data: fixed ?? emptyArray,
    },
    { title: translate('mobile.feed.customGroups'), data: custom?.items ?? emptyArray },
  ];

  // A section without entries is dropped along with its heading. Once the first custom groups are
  // there, loading more of them no longer counts as isLoading, and pageFooter goes below the list
  // separately. isMissing is true while either list has never arrived, which lets the message tell
  // a failed first load from a failed refresh.
  return {
    sections: sections.filter(({ data }) => data.length > 0),
    isLoading: fixedRequest.isLoading || (customRequest.isLoading && !custom),
    hasFailed: fixedRequest.hasFailed || customRequest.hasFailed,
    isMissing: !fixed || !custom,
    retry,
    onEndReached: listProps.onEndReached,
    pageFooter: listProps.ListFooterComponent,
  };
}

type TAuthorRowProps = { author: TPostAuthor; isSelected: boolean; onPress: () => void };

/**
 * The tick is drawn only for the selected author, and aria-checked says the same to screen
 * readers.
 */
const AuthorRow = ({ author, isSelected, onPress }: TAuthorRowProps) => (
  <PressableOpacity
    role="radio"
    aria-checked={isSelected}
    accessibilityLabel={author.name}
    onPress={onPress}
    style={styles.row}
  >
    <BaseText style={styles.name}>{author.name}</BaseText>
    {isSelected && (
      <SvgIcon name={AppIcons.Check} width={24} height={24} color={colors.primary500} />
    )}
  </PressableOpacity>
);

/** In whose name something is written: at most one is ticked, and another tap takes that back. */
export const CustomGroupList = memo(function CustomGroupList({
  title = translate('mobile.feed.postAs'),
  isNormalList = false,
  initSelected,
  onSubmit,
}: TProps) {
  const { bottom } = useSafeAreaInsets();
  const { sections, isLoading, hasFailed, isMissing, retry, onEndReached, pageFooter } =
    useAuthors();
  // getSelected is for submit, which reads the choice at the moment of the tap on the button.
  const [selected, setSelected, getSelected] = useLatestState(
    initSelected,
    isNormalList ? 'author' : undefined,
  );
  // Inside a sheet the list has to be the one from the bottom sheet library, so that scrolling and
  // dragging the sheet work together.
  const List = isNormalList
    ? SectionList<TPostAuthor, (typeof sections)[number]>
    : BottomSheetSectionList<TPostAuthor, (typeof sections)[number]>;

  // A sheet stands beside the screens, over their messages.
  const Bar = isNormalList ? BottomBar : View;

  /** A group may not be loaded yet, or stand on a later page: it stays chosen all the same. */
  const submit = () => {
    const author = getSelected();
    // The loaded entry is preferred to the one that was handed in, since its name may have
    // changed. With nobody ticked the search finds nothing, and undefined is passed on.
    onSubmit(sections.flatMap(({ data }) => data).find(({ id }) => id === author?.id) ?? author);
  };

  // A tap compares with the selection as it is at that moment: the same id clears it, another one
  // replaces it. The failure message waits until nothing is loading, and it has its own text only
  // when a list is missing altogether. The button stands outside the list, so it stays in reach
  // while the list scrolls.
  return (
    <>
      <View role="radiogroup" accessibilityLabel={title} style={styles.list}>
        <List
          sections={sections}
          extraData={selected}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <AuthorRow
              author={item}
              isSelected={item.id === selected?.id}
              onPress={() => setSelected((author) => (item.id === author?.id ? undefined : item))}
            />
          )}
          renderSectionHeader={({ section: { title, description } }) => (
            <View style={styles.header}>
              <BaseText role="heading" style={styles.title}>
                {title}
              </BaseText>
              {!!description && <BaseText style={styles.description}>{description}</BaseText>}
            </View>
          )}
          stickySectionHeadersEnabled={false}
          onEndReached={onEndReached}
          onEndReachedThreshold={0.2}
          ListFooterComponent={
            <>
              {isLoading && (
                <ActivityIndicator size={INDICATOR_SIZE_SMALL} style={styles.loading} />
              )}
              {hasFailed && !isLoading && (
                <RefreshFailed
                  onRetry={retry}
                  text={isMissing ? translate('mobile.common.loadFailed.title') : undefined}
                />
              )}
              {pageFooter}
            </>
          }
          contentContainerStyle={FORM_COLUMN}
        />
      </View>
      <Bar style={[styles.buttons, { paddingBottom: bottom + 10 }]}>
        <PrimaryButton text={translate('mobile.common.done')} debounceTime={200} onPress={submit} />
      </Bar>
    </>
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  header: { gap: 4, paddingTop: 24, paddingBottom: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  title: fonts.MEDIUM_16_24,
  description: { ...fonts.REGULAR_14_20, color: colors.gray700 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 56,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  name: { ...fonts.REGULAR_16_24, flex: 1 },
  loading: { padding: 16 },
  buttons: { ...FORM_COLUMN, paddingTop: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
