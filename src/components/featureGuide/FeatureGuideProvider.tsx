/*
 * Holds the steps that screens register and draws one of them at a time over everything below.
 * Steps live in a ref, so registering one renders nothing; `start` takes the visible step with the
 * lowest order, measures it and puts step and target in `shown`. The modal layer, the mask and the
 * tooltip are all drawn from `shown`, and a press or the way back empties it through `stop`. A
 * step has to be registered before `start` is called to be considered.
 */
import { createContext, type ReactNode, use, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useHasBeen } from '@/components/hooks/useHasBeen';
import { BaseText } from '@/components/text/BaseText';
import { ModalLayer } from '@/platform/ModalLayer';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getCentre, getMaskPath, SPOTLIGHT_RADIUS, type TSpot } from './spotlight';

export type TTourStep = {
  name: string;
  order: number;
  text: string;
  isVisible: boolean;
  /** Where its target is on the screen. */
  measure: () => Promise<TSpot>;
};

type TTour = {
  registerStep: (step: TTourStep) => void;
  unregisterStep: (name: string) => void;
  /** Shows the first visible step; false when there is none. */
  start: () => Promise<boolean>;
  stop: () => void;
  currentStep?: TTourStep;
};

/**
 * Outside a provider, registering does nothing and `start` answers false, so callers need no check
 * of their own.
 */
const TourContext = createContext<TTour>({
  registerStep: () => {},
  unregisterStep: () => {},
  start: async () => false,
  stop: () => {},
});

/** Points out things on the screens below: each dimmed but for a spotlight, with a word about it. */
export function FeatureGuideProvider({ children }: { children?: ReactNode }) {
  // Keyed by name: a second registration under the same name replaces the first.
  const steps = useRef(new Map<string, TTourStep>());
  const [shown, setShown] = useState<{ step: TTourStep; target: TSpot }>();

  // Made once for the provider's life, so these functions must read the ref and the state updater,
  // not values of a render.
  const operations = useMemo(() => {
    const stop = () => setShown(undefined);
    return {
      registerStep: (step: TTourStep) => {
        steps.current.set(step.name, step);
      },
      unregisterStep: (name: string) => {
        steps.current.delete(name);
        // Only the step that is on show takes the spotlight away with it; removing another leaves
        // the state as it is.
        setShown((now) => (now?.step.name === name ? undefined : now));
      },
      start: async () => {
        // With orders 3, 1 and 2, and 1 invisible, this picks 2. Equal orders keep the order of
        // registration, since the sort is stable.
        const [step] = [...steps.current.values()]
          .filter(({ isVisible }) => isVisible)
          .sort((one, other) => one.order - other.order);
        if (!step) return false;
        const target = await step.measure();
        // Its screen may have gone meanwhile.
        if (!steps.current.has(step.name)) return false;
        setShown({ step, target });
        return true;
      },
      stop,
    };
  }, []);

  const hasShown = useHasBeen(shown !== undefined);
  // A new value for each change of `shown`, so that users of the context learn of `currentStep`;
  // the operations in it stay the same functions.
  const tour = useMemo(() => ({ ...operations, currentStep: shown?.step }), [operations, shown]);
  return (
    <TourContext value={tour}>
      {children}
      {hasShown && (
        <ModalLayer isVisible={shown !== undefined} onBack={operations.stop}>
          {shown && (
            <Spotlight target={shown.target} text={shown.step.text} onPress={operations.stop} />
          )}
        </ModalLayer>
      )}
    </TourContext>
  );
}

export const useGuidedTour = () => use(TourContext);

type TSpotlightProps = { target: TSpot; text: string; onPress: () => void };

function Spotlight({ target, text, onPress }: TSpotlightProps) {
  const { width, height } = useWindowDimensions();
  const { x, y } = getCentre(target);
  const isInUpperHalf = y < height / 2;
  // The tooltip goes to the side with more room, 12 beyond the circle. In a window 800 high, a
  // centre at 100 gives top 134, and one at 700 gives bottom 134, which puts the tooltip's lower
  // edge at 666, above the circle's top at 678.
  const place = isInUpperHalf
    ? { top: y + SPOTLIGHT_RADIUS + 12 }
    : { bottom: height - y + SPOTLIGHT_RADIUS + 12 };
  return (
    <PressableOpacity activeOpacity={1} onPress={onPress} style={StyleSheet.absoluteFill}>
      <Svg width={width} height={height}>
        <Path d={getMaskPath({ width, height }, target)} fill={colors.black60} fillRule="evenodd" />
      </Svg>
      <View style={[styles.place, place, x > width / 2 && styles.right]}>
        <View style={styles.tooltip}>
          <BaseText style={fonts.REGULAR_14_20}>{text}</BaseText>
        </View>
      </View>
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 16,
    right: 16,
    alignItems: 'flex-start',
  },
  right: { alignItems: 'flex-end' },
  tooltip: {
    maxWidth: 300,
    minHeight: 44,
    paddingTop: 12,
    paddingBottom: 12,
    paddingHorizontal: 16,
    borderRadius: 6,
    backgroundColor: colors.white,
  },
});
