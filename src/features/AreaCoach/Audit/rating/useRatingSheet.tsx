import type { BottomSheetBackdropProps } from '@gorhom/bottom-sheet';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'react-redux';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { DefaultBottomSheetBackdrop } from '@/components/bottomSheet/DefaultBottomSheetBackdrop';
import { translate } from '@/i18n/translate';
import { ECustomEvents, logClick, logEvent } from '@/utils/analytics';
import { EVisitsLogger } from '../../Visits/analytics';
import { SMART_VISIT_RATING_BOTTOM_SHEET_CONTENT_HEIGHT } from '../constants';
import { selectStoreInformationByVisitId } from '../selectors';
import { SmartVisitRating } from './SmartVisitRating';

type TState = Parameters<typeof selectStoreInformationByVisitId>[0];

/** Asks how useful a Smart Visit was, once it is finished. The sheet stays over the summary. */
export function useRatingSheet(visitId: number, screenClass: string) {
  const { getState } = useStore<TState>();
  const { bottom } = useSafeAreaInsets();
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  return () => {
    const visit = {
      store_id: selectStoreInformationByVisitId(getState(), visitId)?.id,
      visit_id: visitId,
    };
    const sheet = { ...visit, screen_class: EVisitsLogger.STAR_RATING };
    logClick({ ...visit, where: EVisitsLogger.FINISH_BUTTON, screen_class: screenClass });
    logEvent(ECustomEvents.ScreenView, sheet);
    logEvent(ECustomEvents.RecognitionSheetPopup, { ...visit, screen_class: screenClass });
    setBottomSheetOptions({
      title: translate('mobile.coach.audit.smartVisit.ratingVisit.title'),
      body: <SmartVisitRating onClose={handleClose} />,
      bottomSheetProps: {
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
