import type { BottomSheetBackdropProps } from '@gorhom/bottom-sheet';
import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useStore } from 'react-redux';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { DefaultBottomSheetBackdrop } from '@/components/bottomSheet/DefaultBottomSheetBackdrop';
import { translate } from '@/i18n/translate';
import { ECustomEvents, logClick, logEvent } from '@/utils/analytics';
import { EVisitsLogger } from '../../Visits/analytics';
import { keepRating } from '../actions';
import { SMART_VISIT_RATING_BOTTOM_SHEET_CONTENT_HEIGHT } from '../constants';
import { selectStoreInformationByVisitId, selectVisitProgress } from '../selectors';
import { SmartVisitRating } from './SmartVisitRating';

type TState = Parameters<typeof selectStoreInformationByVisitId>[0];

/** The visit whose sheet is open, or about to be. */
let askedAbout: number | undefined;

type TProps = { visitId: number; onClose: () => void; isClosed: () => boolean };

function Rating({ visitId, onClose, isClosed }: TProps) {
  const dispatch = useDispatch();
  useEffect(
    () => () => {
      askedAbout = undefined;
      // Whoever has closed the sheet has decided. It also goes with its screen, and with the session.
      if (isClosed()) dispatch(keepRating({ visitId }));
    },
    [dispatch, visitId, isClosed],
  );
  return <SmartVisitRating onClose={onClose} />;
}

/**
 * Asks how useful a Smart Visit was, once it is finished. The sheet stays over the summary. Where a phone has
 * taken it away, what was said so far is there again.
 */
export function useRatingSheet(visitId: number, screenClass: string) {
  const { getState, dispatch } = useStore<TState>();
  const { bottom } = useSafeAreaInsets();
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  return () => {
    const { rating = [] } = selectVisitProgress(getState(), visitId) ?? {};
    dispatch(keepRating({ visitId, rating }));
    askedAbout = visitId;
    const visit = {
      store_id: selectStoreInformationByVisitId(getState(), visitId)?.id,
      visit_id: visitId,
    };
    const sheet = { ...visit, screen_class: EVisitsLogger.STAR_RATING };
    logClick({ ...visit, where: EVisitsLogger.FINISH_BUTTON, screen_class: screenClass });
    logEvent(ECustomEvents.ScreenView, sheet);
    logEvent(ECustomEvents.RecognitionSheetPopup, { ...visit, screen_class: screenClass });
    let isClosed = false;
    setBottomSheetOptions({
      title: translate('mobile.coach.audit.smartVisit.ratingVisit.title'),
      body: <Rating visitId={visitId} onClose={handleClose} isClosed={() => isClosed} />,
      bottomSheetProps: {
        onDismiss: () => {
          isClosed = true;
        },
        isForm: true,
        forceSnapPoints: true,
        snapPoints: [SMART_VISIT_RATING_BOTTOM_SHEET_CONTENT_HEIGHT + bottom, '80%'],
        backdropComponent: (props: BottomSheetBackdropProps) => (
          <DefaultBottomSheetBackdrop
            {...props}
            onPress={() => logClick({ ...sheet, where: EVisitsLogger.OUTSIDE_FEEDBACK })}
          />
        ),
      },
    });
    handleOpen();
  };
}

/** Asks again in the summary, where the sheet has gone without an answer. */
export function useUnfinishedRating(visitId: number) {
  const { getState } = useStore<TState>();
  const openRating = useRatingSheet(visitId, useRoute().name);
  const askAgain = useEffectEvent(() => {
    const isOpen = selectVisitProgress(getState(), visitId)?.rating !== undefined;
    if (isOpen && askedAbout !== visitId) openRating();
  });
  useEffect(() => askAgain(), []);
}
