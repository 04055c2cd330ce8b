import { type ComponentRef, type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';
import { useGuidedTour } from '@/components/featureGuide/FeatureGuideProvider';
import type { TSpot } from '@/components/featureGuide/spotlight';
import { getISODate } from '@/utils/dates';

type TAnchor = RefObject<ComponentRef<typeof View> | null>;
export type TGuideStep = { anchor: TAnchor; text: string };

/** So far from the anchor's corner its picture begins. */
const INSET = 4;

/** Waits, frame by frame, until the anchor is on the screen; for as long as its screen is there. */
const measure = (anchor: TAnchor, isWanted: () => boolean) =>
  new Promise<TSpot>((resolve) => {
    const look = () => {
      if (!isWanted()) return;
      const lookAgain = () => requestAnimationFrame(look);
      if (!anchor.current) {
        lookAgain();
        return;
      }
      anchor.current.measureInWindow((x, y, width) => {
        if (width > 0) resolve({ x: x + INSET, y: y + INSET });
        else lookAgain();
      });
    };
    look();
  });

/** A tour of what a screen has: its steps belong to the screen, and go with it. */
export function useFeatureGuide() {
  const { registerStep, unregisterStep, start } = useGuidedTour();
  const [steps, setSteps] = useState<readonly TGuideStep[]>([]);
  useEffect(() => {
    let isThere = true;
    const names = steps.map(({ anchor, text }, index) => {
      const name = `guide${getISODate()}_${index}`;
      registerStep({
        name,
        order: index + 1,
        text,
        isVisible: true,
        measure: () => measure(anchor, () => isThere),
      });
      return name;
    });
    return () => {
      isThere = false;
      names.forEach(unregisterStep);
    };
  }, [steps, registerStep, unregisterStep]);
  return { setSteps, start };
}
