import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { selectIsShifManagerVendorTool } from '@/auth/launch/selectors';
import { selectIsAgreementDue } from '@/auth/legal/selectors';
import {
  selectAssignedShiftId,
  selectAssignedStoreId,
  selectIsActivityFeedVisible,
  selectUserId,
  selectUserName,
} from '@/auth/profile/selectors';
import { useLastWord } from '@/components/hooks/useLastWord';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useProgress } from '@/components/hooks/useRequest';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { EActivityFeedNavigatorRoutes } from '@/features/ActivityFeed/constants';
import { EAppNavigatorRoutes, EStoreNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { now } from '@/utils/clock';
import { createUuid } from '@/utils/random';
import { displayLastShiftNotes, dropUnsentNote, keepNote, lastNotesDisplay } from './actions';
import { holdBack } from './records';
import { selectOwnUnsentNotes, selectUnsent } from './selectors';
import type { TNoteDraft } from './types';

/** Tells the leader of a shift, once it is theirs, what the one before has left. */
export function useLastShiftNotes() {
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  const shiftId = useSelector(selectAssignedShiftId);
  const isAgreementDue = useSelector(selectIsAgreementDue);
  const { hasFailed } = useProgress(lastNotesDisplay);
  const ask = useCallback(() => {
    if (storeId && shiftId && !isAgreementDue)
      dispatch(displayLastShiftNotes(undefined, { storeId }));
  }, [dispatch, storeId, shiftId, isAgreementDue]);
  useEffect(ask, [ask]);
  useNetworkReturn(() => {
    if (hasFailed) ask();
  }, false);
}

/** As it is sent. */
export const finishNote = ({ id, value, photos }: TNoteDraft): TNoteDraft => ({
  id,
  value: value.trim(),
  photos,
});

const createDraft = (): TNoteDraft => ({ id: createUuid(), value: '', photos: [] });

/**
 * The note in a form. One that couldn't be sent the last time is there again, until it has arrived after
 * all. Where only its photos are missing, it's there for who asks for it, and holds up no other.
 */
export function useNoteDraft(step: { kind: string }, onArrival: () => void, isWanted = false) {
  const dispatch = useDispatch();
  const unsentNotes = useSelector(selectOwnUnsentNotes);
  const [draft, setDraft, getDraft] = useLatestState<TNoteDraft>(
    () => unsentNotes.find(({ info }) => isWanted || !info) ?? createDraft(),
  );
  const { id, value, photos } = draft;
  const isUnclear = useIsUnclear(step, id);

  const waiting = useSelector(selectUnsent).find((note) => note.id === id);
  /** What of it has been sent, whoever did so: the app does, too, when its author leaves. */
  const sent = useRef<Pick<TNoteDraft, 'value' | 'photos'>>({ value: '', photos: [] });
  const isDropped = useRef(false);
  const follow = useEffectEvent(() => {
    const { value: text, photos: known } = sent.current;
    if (waiting) {
      sent.current = { value: waiting.value.trim(), photos: [...known, ...waiting.photos] };
      return;
    }
    const latest = finishNote(getDraft());
    const isWhole = latest.value === text && latest.photos.every((photo) => known.includes(photo));
    // What was changed since stays.
    if (isWhole && text !== '' && !isDropped.current) onArrival();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: It goes once all of it has arrived.
  useEffect(() => follow(), [waiting]);

  const drop = () => {
    isDropped.current = true;
    dispatch(dropUnsentNote(id));
    for (const photo of photos) void unlinkAttachment(photo);
  };
  const reset = () => {
    isDropped.current = false;
    setDraft(createDraft());
  };
  const unsent = unsentNotes.find((note) => note.id === id);
  // What has arrived stays with the next shift.
  const mayBeThere = isUnclear || unsent?.line ? 'discardUnclear' : 'discard';
  const discarded = unsent?.info ? 'discardPhotos' : mayBeThere;
  return {
    note: { id, value, photos },
    /** With what was entered since it was drawn. */
    getNote(): TNoteDraft {
      const latest = getDraft();
      return { id: latest.id, value: latest.value, photos: latest.photos };
    },
    /** The note as it waits, if it does. */
    unsent,
    /** It was sent, and nobody knows what has become of it. */
    isUnclear,
    change: (change: Partial<TNoteDraft>) => setDraft((current) => ({ ...current, ...change })),
    /** The camera takes its time: the note may have changed meanwhile. */
    addPhoto: (photo: string) =>
      setDraft((current) => ({ ...current, photos: [...current.photos, photo] })),
    removePhoto: (photo: string) =>
      setDraft((current) => ({
        ...current,
        photos: current.photos.filter((path) => path !== photo),
      })),
    reset,
    drop,
    /** Asks first: it can't be undone. */
    discard: () =>
      dispatch(
        openModal({
          name: EModals.CONFIRM,
          params: {
            title: `mobile.shiftnotes.unsent.${discarded}Title`,
            subtitle: `mobile.shiftnotes.unsent.${discarded}Subtitle`,
            confirmButtonText: 'mobile.common.back',
            cancelButtonText: 'mobile.shiftnotes.unsent.discard',
            onConfirm: (close) => close(),
            onCancel: () => {
              drop();
              reset();
            },
          },
        }),
      ),
  };
}

/**
 * Asks before a half-written note goes. Where nobody is asked, since the shift has ended or the phone
 * has put the app away, it waits for its author.
 */
export function useNoteGuard(note: TNoteDraft, isHeld: boolean, drop?: () => void) {
  const dispatch = useDispatch();
  const metaOf = useNoteMeta();
  const isGivenUp = useRef(false);
  useEffect(() => (isHeld ? holdBack(note.id) : undefined), [isHeld, note.id]);
  useLastWord(() => {
    const meta = metaOf(note.id);
    const isEmpty = note.value.trim() === '' && note.photos.length === 0;
    if (isHeld && !isEmpty && !isGivenUp.current && meta) dispatch(keepNote(note, meta));
  });
  useLeaveGuard(isHeld, (leave) => {
    dispatch(
      openModal({
        name: EModals.CONFIRM,
        params: {
          title: 'mobile.shiftnotes.unsavedShiftNoteWarningTitle',
          subtitle: 'mobile.shiftnotes.unsavedShiftNoteWarningSubtitle',
          // The loud button is the one that loses nothing.
          confirmButtonText: 'mobile.common.back',
          cancelButtonText: 'mobile.common.continue',
          onConfirm: (close) => close(),
          onCancel: () => {
            isGivenUp.current = true;
            drop?.();
            leave();
          },
        },
      }),
    );
  });
}

/** Whose note it is, and where it belongs. */
export function useNoteMeta() {
  const userId = useSelector(selectUserId);
  const userName = useSelector(selectUserName);
  const storeId = useSelector(selectAssignedStoreId);
  return (noteId: string) =>
    userId && storeId ? { noteId, userId, userName, storeId, sentAt: now() } : undefined;
}

const openFeed = () =>
  navigateWithinAppNavigator(EAppNavigatorRoutes.STORE_NAVIGATOR, {
    screen: EStoreNavigatorRoutes.FEED,
    params: { screen: EActivityFeedNavigatorRoutes.HOME, pop: true },
  });

/** Leads shift managers from a note to the feed, where their restaurant reads of it. */
export function useWayToFeed() {
  const hasFeed = useSelector(selectIsActivityFeedVisible);
  const isManager = useSelector(selectIsShifManagerVendorTool);
  return hasFeed && isManager ? openFeed : undefined;
}
