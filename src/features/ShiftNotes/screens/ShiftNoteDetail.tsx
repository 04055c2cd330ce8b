/*
 * Draws the entries of one shift, picked by the checklistInstanceId in the route, as blocks
 * grouped by type. The screen starts the request and reads the stored answer, then filters its
 * notes once for each row of the kinds table. Kind draws such a group with its title and
 * separators, and leaves the look of a single entry to the component named in the table. A further
 * type of entry therefore needs a row there: entries whose type has no row are filtered out
 * without a word.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { ImageViewer } from '@/components/photos/ImageViewer';
import { Loaded } from '@/components/status/Loaded';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { BulletText } from '@/components/text/BulletText';
import { EChecklistRoutes } from '@/features/Routines/constants';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes, EStoreNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { formatLocaleLongDate } from '@/utils/dates';
import { detailFetch } from '../actions';
import { COMMENTS_TO_SHOW_NUMBER, ENoteType, GROUPED_NOTES_LIMIT_NUMBER } from '../constants';
import { useWayToFeed } from '../hooks';
import { formatLocaleShortTime } from '../records';
import { selectShiftNoteDetail } from '../selectors';
import type { TShiftNoteEntry, TShiftNotesParams } from '../types';

/**
 * The comparison makes an empty list give false, which React draws as nothing. The bare length
 * would give 0, and React Native fails on a number outside a text element.
 */
const Photos = ({ images }: Pick<TShiftNoteEntry, 'images'>) =>
  images.length > 0 && (
    <ImageViewer shouldShowImagePreview images={images.map(({ imageUrl: url }) => ({ url }))} />
  );

/**
 * The name takes the width that is left, which pushes the time to the right edge. With created
 * undefined, the name stands alone.
 */
const Credit = ({ createdBy, created }: Pick<TShiftNoteEntry, 'createdBy' | 'created'>) => (
  <View style={styles.row}>
    <BaseText style={[styles.credit, styles.wide]}>
      {translate('mobile.shiftNote.credit', { name: createdBy })}
    </BaseText>
    {created && <BaseText style={styles.credit}>{formatLocaleShortTime(created)}</BaseText>}
  </View>
);

/**
 * Spreading the entry hands Photos and Credit more than they declare, and each picks out its own
 * fields.
 */
const Note = (entry: TShiftNoteEntry) => (
  <>
    <BaseText style={fonts.REGULAR_14_24}>{entry.value}</BaseText>
    <Photos {...entry} />
    <Credit {...entry} />
  </>
);

/**
 * Each action's text is also its React key, so the texts within one entry have to differ. The
 * entry's own comment comes after the photos, in a row of its own.
 */
const CorrectiveAction = (entry: TShiftNoteEntry) => (
  <>
    <BaseText style={fonts.BOLD_14_20}>{entry.checklistItemName}</BaseText>
    <BaseText style={fonts.REGULAR_14_24}>{entry.value}</BaseText>
    <BaseText style={fonts.MEDIUM_14_20}>
      {`${translate('mobile.shiftNote.correctiveAction.actionsToFollow')}:`}
    </BaseText>
    {entry.actions.map((action) => (
      <BulletText
        key={action}
        text={action}
        textStyle={fonts.REGULAR_14_20}
        containerStyle={styles.action}
      />
    ))}
    <Photos {...entry} />
    {entry.comment !== '' && (
      <View style={styles.row}>
        <SvgIcon name={AppIcons.BlackChat} width={24} height={24} color={colors.black} />
        <BaseText style={[fonts.REGULAR_14_20, styles.wide]}>{entry.comment}</BaseText>
      </View>
    )}
    <Credit {...entry} />
  </>
);

/**
 * What the user reads here is the comment, not the value as in the other two. Images of such an
 * entry aren't drawn.
 */
const Comment = (entry: TShiftNoteEntry) => (
  <>
    <BaseText style={fonts.BOLD_14_20}>{entry.checklistItemName}</BaseText>
    <BaseText style={fonts.REGULAR_14_24}>{entry.comment}</BaseText>
    <Credit {...entry} />
  </>
);

/**
 * One row of the table below. The type is both what entries are filtered by and the React key of
 * the block, so no two rows may share one.
 */
type TKind = {
  type: ENoteType;
  icon: string;
  title: TTextKey;
  /**
   * Capitalised because JSX takes a lower-case tag for a built-in element, not for a variable that
   * holds a component.
   */
  Entry: (entry: TShiftNoteEntry) => ReactNode;
  /** Of more than these, the others are found behind "View more". */
  shown?: number;
};

/** From top to bottom. */
const kinds: readonly TKind[] = [
  {
    type: ENoteType.NOTE,
    icon: AppIcons.UserAvatar,
    title: 'mobile.coach.visit.picklist.notePlaceHolder',
    Entry: Note,
  },
  {
    type: ENoteType.CORRECTIVE_ACTION,
    icon: AppIcons.CorrectiveIcon,
    title: 'mobile.correctiveActions.title',
    Entry: CorrectiveAction,
  },
  {
    type: ENoteType.COMMENT,
    icon: AppIcons.MessageQuestion,
    title: 'mobile.shiftNote.questionWithComment.title',
    Entry: Comment,
    shown: COMMENTS_TO_SHOW_NUMBER,
  },
];

/**
 * The params are nested as the navigators are: each level names the screen to open in the one
 * below it, down to the history tab. With pop, a tab navigator that is already in the stack is
 * gone back to, where otherwise another would be put on top. It needs nothing from the entry, so
 * every block can share this one function.
 */
const openRoutineHistory = () =>
  navigateWithinAppNavigator(EAppNavigatorRoutes.STORE_NAVIGATOR, {
    screen: EStoreNavigatorRoutes.CHECKLISTS,
    params: {
      screen: EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR,
      params: { screen: EChecklistRoutes.CHECKLISTS_HISTORY },
      pop: true,
    },
  });

/**
 * Without shown, slice(0, undefined) keeps the whole list. Were shown 3, five entries would give
 * those at index 0, 1 and 2. Separators come before each entry but the first, so none is left
 * hanging below the last.
 */
function Kind({ kind, entries }: { kind: TKind; entries: readonly TShiftNoteEntry[] }) {
  const { icon, title, Entry, shown } = kind;
  // Leaves before the closing separator as well, so that an absent kind doesn't leave two lines in
  // a row.
  if (entries.length === 0) return null;
  // Counts all entries, not just those drawn, and reaching the limit is enough: with a limit of 3,
  // the third entry brings the button. Plain notes never get it, however many there are, as the
  // button leads to the routine history.
  const hasMore = kind.type !== ENoteType.NOTE && entries.length >= GROUPED_NOTES_LIMIT_NUMBER;
  return (
    <>
      <View style={styles.kind}>
        <View style={styles.row}>
          <SvgIcon name={icon} width={24} height={24} color={colors.primary500} />
          <Badge
            title={translate(title)}
            color={colors.black}
            background={colors.gray200}
            textStyle={styles.kindTitle}
            containerStyle={styles.square}
          />
        </View>
        {entries.slice(0, shown).map((entry, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: Entries have no ids, and keep their places.
          <Fragment key={index}>
            {index > 0 && <ListItemSeparator hasPaddingHorizontal={false} />}
            <Entry {...entry} />
          </Fragment>
        ))}
        {hasMore && (
          <UnderlinedButton
            text={translate('mobile.shiftNote.viewMore')}
            onPress={openRoutineHistory}
            containerStyle={styles.more}
          />
        )}
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} />
    </>
  );
}

/** All that one shift has left for the next: notes, and what went wrong or was remarked. */
export function ShiftNoteDetail() {
  useToggleTabBottomNavigation(false);
  // The type argument only tells the compiler which params to expect; nothing checks at run time
  // that the id is there.
  const { params } = useRoute<RouteProp<TShiftNotesParams, 'SHIFT_NOTE_DETAIL'>>();
  const { checklistInstanceId } = params;
  // May give nothing to call, and then the button at the bottom is left out.
  const openFeed = useWayToFeed();
  // Used twice: its state goes to Loaded as a whole, and its load and isLoading drive pulling down
  // to refresh.
  const request = useRequest(detailFetch, { checklistInstanceId });
  // The stored detail is undefined until an answer has come, so its fields are read only in the
  // function given to Loaded. The hook within the JSX still runs on every render, and has to stay
  // outside that function to keep the order of hooks.
  return (
    <Loaded {...request} data={useSelected(selectShiftNoteDetail, checklistInstanceId)}>
      {({ shiftStartTimestamp, shiftType, notes }) => (
        <RefreshableScroll
          onRefresh={request.load}
          isRefreshing={request.isLoading}
          style={styles.screen}
          contentContainerStyle={FORM_COLUMN}
        >
          <BaseText role="heading" style={styles.title}>
            {`${formatLocaleLongDate(shiftStartTimestamp)} - ${shiftToTranslateMapping(shiftType)}`}
          </BaseText>
          <ListItemSeparator hasPaddingHorizontal={false} />
          {kinds.map((kind) => (
            <Kind
              key={kind.type}
              kind={kind}
              entries={notes.filter(({ type }) => type === kind.type)}
            />
          ))}
          {openFeed && (
            <View style={styles.feed}>
              <PrimaryButtonLarge
                text={translate('mobile.shiftNote.showInActivityFeed.button')}
                onPress={openFeed}
              />
            </View>
          )}
        </RefreshableScroll>
      )}
    </Loaded>
  );
}

/**
 * Horizontal padding belongs to the title and to each block, not to the scrolled content. That is
 * why separators between blocks run across its full width, while those between entries are
 * indented with their block.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  title: {
    ...fonts.MEDIUM_16_24,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  kind: { gap: 12, paddingVertical: 16, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  kindTitle: { letterSpacing: 1, textTransform: 'uppercase' },
  square: { borderRadius: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wide: { flex: 1 },
  action: { paddingLeft: 8 },
  credit: { ...fonts.REGULAR_14_20, color: colors.gray500 },
  feed: { margin: GRID_OFFSET_HORIZONTAL },
  more: { alignSelf: 'flex-end' },
});
