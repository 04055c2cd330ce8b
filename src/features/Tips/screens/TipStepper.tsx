/*
 * Leads through a tip's steps as swiped pages and asks for a rating on the last one. The route
 * gives just the id; the tip comes from the store and is requested there by the same id. Once its
 * details are known it is reported as completed, long before the last step is reached. Resting on
 * the last page sets a mark that decides whether leaving is logged, and an arrived rating closes
 * the screen.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useDispatch } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { SwipedPages, type TSwipedPages } from '@/components/SwipedPages';
import { Loaded } from '@/components/status/Loaded';
import { useBackKey } from '@/platform/backKey';
import { colors } from '@/theme/colors';
import { logClick } from '@/utils/analytics';
import { tipCompletion, tipFetch } from '../actions';
import { StepDots } from '../components/StepDots';
import { StepItem } from '../components/StepItem';
import { StepperHeader } from '../components/StepperHeader';
import { TipRatingSelector } from '../components/TipRatingSelector';
import { ETipEventLogger } from '../constants';
import { isCompleted, selectTipDetails } from '../selectors';
import type { TTip, TTipStep, TTipsParams } from '../types';

type TStepsProps = {
  tip: TTip & { steps: readonly TTipStep[] };
  onLastStep: () => void;
  onRated: () => void;
};

function Steps({ tip: { id, myRating, steps }, onLastStep, onRated }: TStepsProps) {
  // Shared by the pages and the dots, so the dots can follow a swipe.
  const position = useSharedValue(0);
  const pages = useRef<TSwipedPages>(null);
  // The index and not the number: three steps give 2. The page with this index carries the rating,
  // and resting on it counts as having seen the whole tip.
  const last = steps.length - 1;
  return (
    <>
      <SwipedPages
        ref={pages}
        position={position}
        onRest={(index) => index === last && onLastStep()}
      >
        {steps.map((step, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: steps have no ids, and keep their places
          <StepItem key={index} step={step}>
            {index === last && (
              <TipRatingSelector tipId={id} myRating={myRating} onRated={onRated} />
            )}
          </StepItem>
        ))}
      </SwipedPages>
      <StepDots
        length={steps.length}
        position={position}
        goTo={(index) => pages.current?.goTo(index)}
      />
    </>
  );
}

/** A tip, step by step. At the end the user says how helpful it was. */
export function TipStepper() {
  const { id: tipId } = useRoute<RouteProp<TTipsParams, 'TIP_STEPPER'>>().params;
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const tip = useSelected(selectTipDetails, tipId);

  // Once is enough, even if it doesn't arrive: it is said again the next time.
  const isRead = useRef(false);
  // False while the details are missing, so nothing is reported for a tip that couldn't be shown.
  // It turns false again when the reducer adds the completed status.
  const mustTell = tip !== undefined && !isCompleted(tip);
  useEffect(() => {
    if (!mustTell || isRead.current) return;
    // Set before the dispatch: the status changes only with the success, and until then another
    // run of the effect would send the request again.
    isRead.current = true;
    dispatch(tipCompletion.request(undefined, { tipId }));
  }, [mustTell, dispatch, tipId]);

  // A ref, since nothing that is drawn depends on it and the handlers read it when they are
  // called.
  const hasSeenAll = useRef(false);
  // Serves both header buttons, which do the same and differ in the place that is logged. Someone
  // who leaves before the last step isn't logged.
  const leave = (where: ETipEventLogger) => {
    navigation.goBack();
    if (hasSeenAll.current) logClick({ where });
  };
  useBackKey(() => {
    // The screen can stay mounted beneath another one, and a back key pressed there must not be
    // logged as leaving the tip.
    if (hasSeenAll.current && navigation.isFocused()) {
      logClick({ where: ETipEventLogger.TipLastStepAndroidBackBtn });
    }
    // The handler just logs and doesn't navigate, so it reports the key as not handled and leaves
    // the way back to others.
    return false;
  });

  return (
    <View style={styles.screen}>
      <StepperHeader
        title={tip?.title}
        onBack={() => leave(ETipEventLogger.TipLastStepBackBtn)}
        onClose={() => leave(ETipEventLogger.TipLastStepExitBtn)}
      />
      <Loaded {...useRequest(tipFetch, { tipId })} data={tip}>
        {(known) => (
          <Steps
            tip={known}
            onLastStep={() => {
              // The mark stays set when the user swipes back to an earlier step, so leaving from
              // there is logged too.
              hasSeenAll.current = true;
              logClick({ where: ETipEventLogger.TipLastStep });
            }}
            // By then something else may have opened over it.
            onRated={() => navigation.isFocused() && navigation.goBack()}
          />
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.gray100 } });
