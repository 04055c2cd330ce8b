/*
 * Leads through one page of stars for each focus area and a last page for a comment. A press on
 * the stars updates the ratings, keeps them in the store as progress, and after a short delay
 * moves the pages on; the shared position colours the dots, and the counter follows where the
 * pages rest. Saving sends ratings and comment together as feedback, while skipping just closes.
 * Both the progress and the feedback are built by the same function, so progress can be read back
 * when the sheet opens again.
 */
import { memo, useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useSelector, useStore } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { useLastWord } from '@/components/hooks/useLastWord';
import { useLatestState } from '@/components/hooks/useLatestState';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { SwipedPages, type TSwipedPages } from '@/components/SwipedPages';
import { showSnackbar } from '@/components/snackbar/actions';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { SheetTextInput } from '@/platform/SheetTextInput';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { EVisitsLogger } from '../../Visits/analytics';
import { keepRating, saveVisitFeedback } from '../actions';
import {
  selectActiveVisitFocusAreas,
  selectActiveVisitId,
  selectActiveVisitInfo,
  selectVisitProgress,
} from '../selectors';
import type { TFocusArea, TVisitFeedback } from '../types';
import { StepFlatDots } from './StepFlatDots';
import { VisitRatingSelector } from './VisitRatingSelector';

export const COMMENT_MAX_LENGTH = 200;
/** Stands where a comment on the whole visit has no focus area. */
export const OVERALL_FEEDBACK = 'OVERALL';
/** Time to see what was pressed. */
const DELAY_BEFORE_NEXT_STEP = 300;

const TEXTS = 'mobile.coach.audit.smartVisit.ratingVisit';

type TState = Parameters<typeof selectVisitProgress>[0];

/**
 * Ratings come in the order in which areas were first rated, since a Map keeps the place of a key
 * that is set again. An empty comment adds no entry: SPEED with 4 stars and no comment gives one
 * feedback, and with "ok" there is a second one under OVERALL.
 */
const toFeedbacks = (ratings: ReadonlyMap<string, number>, comment: string): TVisitFeedback[] => [
  ...[...ratings].map(([category, rating]) => ({ category, rating })),
  ...(comment ? [{ category: OVERALL_FEEDBACK, comment }] : []),
];

/** How useful the visit was, one focus area after the other, and a comment at the end. */
export const VisitRatingStepper = memo(function VisitRatingStepper({
  onClose,
}: {
  onClose: () => void;
}) {
  const { dispatch, getState } = useStore<TState>();
  const visitId = useSelector(selectActiveVisitId);
  const storeId = useSelector(selectActiveVisitInfo)?.store?.id;
  // Without areas the comment page is the sole one, and the counter says 1/1.
  const areas: TFocusArea[] = useSelector(selectActiveVisitFocusAreas) ?? emptyArray;
  // Read once and without a subscription, because keep writes to the same place: these are
  // starting values, not something to follow.
  const [earlier] = useState(() => selectVisitProgress(getState(), visitId ?? 0)?.rating ?? []);
  // The overall comment has no rating, so it falls out here and is picked up for the comment state
  // instead.
  const [ratings, setRatings, getRatings] = useLatestState<ReadonlyMap<string, number>>(
    () =>
      new Map(
        earlier.flatMap(({ category, rating }) => (category && rating ? [[category, rating]] : [])),
      ),
  );
  const [comment, setComment, getComment] = useLatestState(
    () => earlier.find(({ category }) => category === OVERALL_FEEDBACK)?.comment ?? '',
  );
  // Set when the pages have come to rest, so it can lag behind the page that is already on its
  // way.
  const [step, setStep] = useState(0);
  const pages = useRef<TSwipedPages>(null);
  const position = useSharedValue(0);
  const nextStep = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The page that has come, or is on its way. */
  const coming = useRef(0);
  // Closing within the delay must not leave a timer that still moves pages which are gone.
  useEffect(() => () => clearTimeout(nextStep.current), []);

  // A call can come in between, and the phone take the sheet away.
  const keep = () => {
    if (visitId === null) return;
    // Reads through the getters, as this also runs right after setRatings, when the rendered
    // ratings are still the ones from before the press.
    dispatch(keepRating({ visitId, rating: toFeedbacks(getRatings(), getComment()) }));
  };
  useLastWord(keep);

  const logHere = (where: string, params: object) =>
    logClick({ where, screen_class: EVisitsLogger.STAR_RATING, store_id: storeId, ...params });

  const rate = (index: number, { code }: TFocusArea, rating: number) => {
    // Meant for the next area, whose stars are still sliding in.
    if (index < coming.current) return;
    logHere(EVisitsLogger.RATE, { rating_value: rating });
    setRatings((last) => new Map(last).set(code, rating));
    // Has to come after setRatings, or the newest stars would be missing from what is kept.
    keep();
    // Another press within the delay corrects the first. The old timer goes and the wait starts
    // again, so 2 and then 4 stars store 4 and move on by one page.
    clearTimeout(nextStep.current);
    nextStep.current = setTimeout(() => {
      // Set as the page starts to move. From then on a late press on area 0 is ignored, as 0 is
      // less than 1.
      coming.current = index + 1;
      pages.current?.goTo(coming.current);
    }, DELAY_BEFORE_NEXT_STEP);
  };
  const skip = () => {
    // Dispatches no feedback. What was kept as progress is dropped by the Rating wrapper in
    // useRatingSheet, once the dismissed sheet unmounts.
    onClose();
    logHere(EVisitsLogger.SKIP_FEEDBACK, { visit_id: visitId });
  };
  const save = () => {
    if (visitId === null) return;
    // Taken when the button is pressed, from the getters, so the last stars and the last typed
    // text are both in it.
    const feedbacks = toFeedbacks(getRatings(), getComment());
    dispatch(saveVisitFeedback({ visitId, feedbacks }));
    onClose();
    dispatch(
      showSnackbar({ text: translate('mobile.visit.summary.smartVisit.thanksForFeedback') }),
    );
  };

  return (
    <PressableOpacity
      activeOpacity={1}
      accessible={false}
      tabIndex={-1}
      onPress={() => Keyboard.dismiss()}
      style={styles.container}
    >
      <BaseText style={styles.title}>{translate(`${TEXTS}.rate.title`)}</BaseText>
      <View style={styles.row}>
        <BaseText style={fonts.REGULAR_14_20}>{translate(`${TEXTS}.rate.subtitle`)}</BaseText>
        <BaseText role="status" style={fonts.REGULAR_14_20}>
          {`${step + 1}/${areas.length + 1}`}
        </BaseText>
      </View>
      <StepFlatDots length={areas.length + 1} animValue={position} />
      <SwipedPages
        ref={pages}
        position={position}
        isSwipable={false}
        onRest={setStep}
        style={styles.pages}
      >
        {areas.map((area, index) => (
          <VisitRatingSelector
            key={area.code}
            ratingCategory={area.name}
            defaultRating={ratings.get(area.code)}
            handleSubmitRating={(rating) => rate(index, area, rating)}
            handleSkip={skip}
          />
        ))}
        <View style={styles.last}>
          <MultilineTextInput
            TextInputComponent={SheetTextInput}
            value={comment}
            onChangeText={setComment}
            accessibilityLabel={translate(`${TEXTS}.overall`)}
            placeholder={translate(`${TEXTS}.overall`)}
            maxLength={COMMENT_MAX_LENGTH}
            showCounter
            textAlignVertical="top"
            minHeight={100}
            style={styles.comment}
          />
          <SecondaryButtonLarge text={translate(`${TEXTS}.rate`)} onPress={save} />
        </View>
      </SwipedPages>
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  container: { flex: 1, paddingTop: 16, paddingHorizontal: 10 },
  title: { ...fonts.MEDIUM_16_24, color: colors.black },
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 4, marginBottom: 12 },
  pages: { minHeight: 190 },
  last: { gap: 12 },
  comment: { borderRadius: 8 },
});
