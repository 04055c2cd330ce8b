/*
 * Lets the user pick a number of stars and send it once for a tip. The chosen number lives here
 * until submit dispatches the request; the answer comes back through the store as myRating, which
 * the parent passes in again. From then on the stars show myRating, can't be changed, and the
 * button is gone.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { StarRating } from '@/components/choices/StarRating';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { tipRating } from '../actions';
import { ETipEventLogger } from '../constants';

type TProps = {
  tipId: string;
  /** What the user has said before: it can't be changed. */
  myRating: number;
  /** What they have said here has arrived. */
  onRated: () => void;
};

/** Asks how helpful the tip was. */
export function TipRatingSelector({ tipId, myRating, onRated }: TProps) {
  const dispatch = useDispatch();
  const [stars, setStars, getStars] = useLatestState(0, 'stars');
  const isSending = useIsLoading(tipRating);
  const question = translate('mobile.tips.tip.rating.question');
  const [hasSubmitted, setHasSubmitted] = useState(false);
  // Both parts are needed: a tip that was rated earlier has myRating above 0 from the start, and
  // without hasSubmitted it would call onRated as soon as it is shown. After a failed request
  // myRating is still 0, so nothing is told and the button can be pressed again.
  const isRated = hasSubmitted && myRating > 0;
  // The parent passes a new function with each render. As an effect event it stays out of the
  // dependencies, so the effect runs when isRated changes and not whenever the parent renders.
  const tellRated = useEffectEvent(onRated);
  useEffect(() => {
    if (isRated) tellRated();
  }, [isRated]);
  const submit = () => {
    setHasSubmitted(true);
    // Takes the number through getStars and not from the stars of the render that made this
    // function.
    dispatch(tipRating.request(undefined, { tipId, value: getStars() }));
    logClick({ where: ETipEventLogger.TipFinishBtn });
  };
  return (
    <View style={styles.block}>
      <BaseText style={fonts.SEMIBOLD_16_24}>{question}</BaseText>
      <StarRating
        accessibilityLabel={question}
        value={myRating || stars}
        onChange={myRating ? undefined : setStars}
        size={48}
        filledIconName={AppIcons.TipRatingStarFilled}
        outlineIconName={AppIcons.TipRatingStarOutline}
        style={styles.stars}
      />
      {!myRating && (
        <PrimaryButton
          text={translate('mobile.tips.tip.rating.submitTitle')}
          isDisabled={stars === 0 || isSending}
          onPress={submit}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12, marginTop: 24 },
  // The stars and what is around them need the whole width of a small phone.
  stars: { justifyContent: 'space-evenly', marginHorizontal: -12 },
});
