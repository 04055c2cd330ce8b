import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useLatestState } from '@/components/hooks/useLatestState';
import { areScreensTakenAway } from '@/navigation/service';
import { isSame } from '@/utils/records';
import { EViewerSection, FEED_SELECT_GROUP_AS_PERSONAL_ID } from '../constants';
import {
  cleanRecognitionRecipients,
  newPostGroupsFetch,
  updateNewPostRecipientsSectionSelected,
  updateNewPostSelectedViewers,
  updateNewPostViewerSectionSelected,
  updateNewPostViewers,
  updateNewPostViewersAsCG,
  updateRecognitionGroup,
} from '../draft/actions';
import {
  selectNewPostRecipientsSectionSelected,
  selectNewPostSelectedViewers,
  selectNewPostViewerOutsideOfHierarchy,
  selectNewPostViewerSectionSelected,
  selectNewPostViewersAsCG,
  selectPostAs,
  selectRecipientsGroup,
} from '../draft/selectors';
import type { TFeedCustomGroup, TViewerGroup, TViewersByLevel } from '../types';
import { getOfferedLevels, getViewersToPost, withoutNarrower } from './levels';
import { getChosen, getGroupToOpen, getTicked, tapGroup } from './selection';

/** In an order of their own: a group brings its viewers in any. */
const idsToPost = (chosen?: TViewersByLevel) =>
  getViewersToPost(chosen)
    .map(({ id }) => id)
    .sort((one, other) => one - other);

/** What is chosen in the picker. The draft has it once the user is done. */
export function useAudience(viewers: TViewersByLevel, isForRecipients: boolean) {
  const dispatch = useDispatch();
  const store = useStore<Parameters<typeof selectPostAs>[0]>();
  const isPersonal = useSelector(selectPostAs)?.id === FEED_SELECT_GROUP_AS_PERSONAL_ID;
  const isShiftManager =
    useSelector(selectSelectedVendorTool) === EVendorToolApplication.ShiftManager;
  const outside = useSelector(selectNewPostViewerOutsideOfHierarchy);
  const ownRestaurant = isPersonal && isShiftManager ? outside : undefined;

  const chosenBefore = useSelector(
    isForRecipients ? selectRecipientsGroup : selectNewPostSelectedViewers,
  );
  const sectionBefore = useSelector(
    isForRecipients ? selectNewPostRecipientsSectionSelected : selectNewPostViewerSectionSelected,
  );
  const [customGroupBefore] = useSelector(selectNewPostViewersAsCG);

  const mayChooseCustomGroup = isPersonal && !isForRecipients;
  const [section, setSection, getSection] = useLatestState(
    ownRestaurant || mayChooseCustomGroup
      ? (sectionBefore ?? EViewerSection.CURRENT_RESTAURANT)
      : EViewerSection.HIERARCHY_LEVEL,
    'section',
  );
  const [tickedBefore] = useKeptState('tickedBefore', () => getTicked(chosenBefore));
  const [ticked, setTicked, getTickedNow] = useLatestState(tickedBefore, 'ticked');
  const [customGroup, setCustomGroup, getCustomGroup] = useLatestState<
    TFeedCustomGroup | undefined
  >(customGroupBefore, 'customGroup');
  const offered = useMemo(() => getOfferedLevels(viewers), [viewers]);

  /**
   * What was on offer before the first tap. Whoever goes back without being done finds it again: with fewer
   * levels, what is chosen in them would be lost, and a whole brand would read what was for a country.
   */
  const [, setUntouched, getUntouched] = useLatestState<TViewersByLevel | undefined>(
    undefined,
    'untouched',
  );
  const restore = useEffectEvent(() => {
    // Who has been signed out has no draft any more.
    const hasDraft = selectPostAs(store.getState()) !== undefined;
    const untouched = getUntouched();
    if (untouched && hasDraft && !areScreensTakenAway()) dispatch(updateNewPostViewers(untouched));
  });
  useEffect(() => () => restore(), []);

  /** Whose own groups are to be offered, too. */
  const [openedId, setOpenedId] = useState<number>();
  const open = (groupId?: number) => {
    setOpenedId(groupId);
    if (groupId !== undefined) dispatch(newPostGroupsFetch.request(undefined, { groupId }));
  };

  const tap = (group: TViewerGroup) => {
    setUntouched((before) => before ?? viewers);
    const next = tapGroup(offered, getTickedNow(), group);
    setTicked(next);
    dispatch(updateNewPostViewers(withoutNarrower(viewers, group.level)));
    open(getGroupToOpen(offered, next, group.level));
  };

  /** Only this restaurant, or any of the others: never both. */
  const toggleOwnRestaurant = ({ id }: TViewerGroup) =>
    setTicked((before) =>
      before.has(id) ? new Set([...before].filter((other) => other !== id)) : new Set([id]),
    );

  const save = () => {
    const lastSection = getSection();
    const lastTicked = getTickedNow();
    const isOfCustomGroup = lastSection === EViewerSection.CUSTOM_GROUPS;
    // What was chosen of the others stays behind a custom group, and needs what was on offer.
    if (!isOfCustomGroup) setUntouched(undefined);
    // Viewers and recipients share what is on offer: looking at one must not change it after the other.
    const chosen =
      chosenBefore && lastTicked === tickedBefore
        ? chosenBefore
        : getChosen(offered, lastTicked, ownRestaurant);
    if (isForRecipients) {
      dispatch(updateNewPostRecipientsSectionSelected(lastSection));
      dispatch(updateRecognitionGroup(chosen));
      return;
    }
    const newCustomGroup = isOfCustomGroup ? getCustomGroup() : undefined;
    const isSameAudience =
      newCustomGroup?.id === customGroupBefore?.id &&
      (isOfCustomGroup || isSame(idsToPost(chosen), idsToPost(chosenBefore)));
    // Whom a recognition is for was chosen among those who could see it.
    if (!isSameAudience) dispatch(cleanRecognitionRecipients());
    dispatch(updateNewPostViewerSectionSelected(lastSection));
    dispatch(updateNewPostViewersAsCG(newCustomGroup ? [newCustomGroup] : []));
    if (!isOfCustomGroup) dispatch(updateNewPostSelectedViewers(chosen));
  };

  return {
    mayChooseCustomGroup,
    ownRestaurant,
    section,
    setSection,
    ticked,
    offered,
    tap,
    /** When they couldn't be loaded. */
    reopen: openedId === undefined ? undefined : () => open(openedId),
    toggleOwnRestaurant,
    customGroup,
    setCustomGroup,
    save,
  };
}
